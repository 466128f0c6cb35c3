import { chromium, type Page } from '@playwright/test';
import { getLaunchOptions } from '../scripts/browser.mjs';
import type { Measurement } from './flights';

const allocate = '/v1/flight/booking/allocate';
const maxPassengers = 9;

interface AllocateResponse {
  readonly Products: readonly { Tickets: readonly { readonly Id: number }[] }[];
}
const withNineTickets = (reply: AllocateResponse): AllocateResponse => ({
  ...reply,
  Products: reply.Products.map((product) => ({
    ...product,
    Tickets: Array.from({ length: maxPassengers }, (_, at) => ({ ...product.Tickets[0]!, Id: 1000 + at })),
  })),
});

/** Input that is handled within 50 ms feels instant. */
export const keyPressLimit = 50;
/** The median time per key press: event handling and rendering. */
export async function measureKeyPresses(page: Page, text = 'Karaosmanoglu') {
  await page.evaluate(() => {
    const times: number[] = [];
    const { port1, port2 } = new MessageChannel();
    let [start, typed] = [0, 0];
    port1.onmessage = ({ data: isDrawn }) => {
      const took = performance.now() - start;
      if (isDrawn) times.push(typed + took);
      else typed = took;
    };
    // Messages are delivered after the current task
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

export async function measureBooking(url: string): Promise<readonly Measurement[]> {
  const app = await chromium.launch(getLaunchOptions());
  const page = await app.newPage({ viewport: { width: 375, height: 664 }, locale: 'tr-TR' });
  await page.route(`**${allocate}`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: withNineTickets(await response.json()) });
  });
  await page.goto(url);
  // Wait until the other areas have loaded.
  await page.waitForTimeout(4000);
  await page.getByRole('button', { name: 'Uçuş ara' }).click();
  await page.getByTestId('flight-card').first().waitFor();
  await page.waitForTimeout(1000);
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.evaluate(() => {
    const watch = new MutationObserver(() => {
      // The total appears together with the page
      const liveRegions = [...document.querySelectorAll('[aria-live=polite]')];
      if (!liveRegions.some(({ textContent }) => textContent?.includes('TL'))) return;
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
  const typed = await measureKeyPresses(page);

  await page.setContent('<input autofocus>');
  await page.locator('input').click();
  const plain = await measureKeyPresses(page);
  await app.close();
  return [
    { name: 'Form for nine passengers after the reply', value: opened - replied, baseline: 0, limit: 500 },
    { name: 'Key press in that form, slow phone', value: typed, baseline: plain, limit: keyPressLimit },
  ];
}
