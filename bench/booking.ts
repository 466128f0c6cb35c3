import { chromium, type Page } from '@playwright/test';
import { launching } from '../scripts/browser.mjs';
import type { Row } from './flights';

const allocate = '/v1/flight/booking/allocate';
const most = 9;

interface Reply {
  readonly Products: readonly { Tickets: readonly { readonly Id: number }[] }[];
}
/** The allocated flight, with tickets for as many as can travel at once. */
const forNine = (reply: Reply): Reply => ({
  ...reply,
  Products: reply.Products.map((product) => ({
    ...product,
    Tickets: Array.from({ length: most }, (_, at) => ({ ...product.Tickets[0]!, Id: 1000 + at })),
  })),
});

/** What a letter keeps the page busy, the middle one of many: while it is typed, and while its frame is drawn. */
export async function letters(page: Page, text = 'Karaosmanoglu') {
  await page.evaluate(() => {
    const times: number[] = [];
    const { port1, port2 } = new MessageChannel();
    let [start, typed] = [0, 0];
    port1.onmessage = ({ data: isDrawn }) => {
      const took = performance.now() - start;
      if (isDrawn) times.push(typed + took);
      else typed = took;
    };
    // A message comes when the work at hand is done
    addEventListener(
      'beforeinput',
      () => {
        start = performance.now();
        port2.postMessage(false);
        requestAnimationFrame(() => {
          start = performance.now();
          port2.postMessage(true);
        });
      },
      true,
    );
    Object.assign(globalThis, { letterTimes: times });
  });
  await page.keyboard.type(text, { delay: 120 });
  const times = await page.evaluate(() => (globalThis as unknown as { letterTimes: number[] }).letterTimes);
  return times.sort((one, other) => one - other)[Math.floor(times.length / 2)]!;
}

/** The form of a booking for nine, on a phone four times slower than this machine. */
export async function booking(address: string): Promise<readonly Row[]> {
  const app = await chromium.launch(launching());
  const page = await app.newPage({ viewport: { width: 375, height: 664 }, locale: 'tr-TR' });
  await page.route(`**${allocate}`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: forNine(await response.json()) });
  });
  await page.goto(address);
  // The quiet moment in which the other areas load.
  await page.waitForTimeout(4000);
  await page.getByRole('button', { name: 'Uçuş ara' }).click();
  await page.getByTestId('flight-card').first().waitFor();
  await page.waitForTimeout(1000);
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.evaluate(() => {
    const watch = new MutationObserver(() => {
      // The foot with the total comes with the page
      const said = [...document.querySelectorAll('[aria-live=polite]')];
      if (!said.some(({ textContent }) => textContent?.includes('TL'))) return;
      watch.disconnect();
      requestAnimationFrame(() => setTimeout(() => Object.assign(globalThis, { opened: performance.now() })));
    });
    watch.observe(document, { childList: true, subtree: true });
  });
  await page.getByTestId('flight-card').first().click();
  const shown = await page.waitForFunction(() => (globalThis as { opened?: number }).opened);
  const opened = (await shown.jsonValue()) ?? Number.NaN;
  const replied = await page.evaluate((path) => {
    const calls = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return calls.find(({ name }) => name.endsWith(path))?.responseEnd ?? Number.NaN;
  }, allocate);
  await page.waitForTimeout(3000);
  await page.getByLabel('Soyad').nth(4).click();
  await page.waitForTimeout(500);
  const typed = await letters(page);

  await page.setContent('<input autofocus>');
  await page.locator('input').click();
  const plain = await letters(page);
  await app.close();
  return [
    { name: 'The page of nine travellers after the reply', value: opened - replied, floor: 0, limit: 500 },
    { name: 'Work for a letter typed there, on a slow phone', value: typed, floor: plain, limit: 1000 / 60 },
  ];
}
