import { type Browser, chromium, type Page } from '@playwright/test';
import { getLaunchOptions } from '../scripts/browser.mjs';
import { keyPressLimit, measureKeyPresses } from './booking';
import type { Measurement } from './flights';

type Marks = { readonly firstText: number; readonly button: number; readonly opened: number };

/** Runs in a page before its own scripts. */
export const recordFirstText = () => {
  const watch = new MutationObserver(() => {
    if (!document.getElementById('root')?.textContent?.trim()) return;
    watch.disconnect();
    Object.assign(globalThis, { firstText: performance.now() });
  });
  watch.observe(document, { childList: true, subtree: true, characterData: true });
};

/** Opens a page with an empty cache, a CPU slowed down four times and a network of 1.6 Mbit/s. */
async function openOnSlowPhone(app: Browser, url: string) {
  const context = await app.newContext({ viewport: { width: 375, height: 664 }, locale: 'tr-TR' });
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  const speed = (1.6 * 1024 * 1024) / 8;
  await phone.send('Network.enable');
  await phone.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: speed,
    uploadThroughput: speed,
  });
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.addInitScript(recordFirstText);
  await page.goto(url);
  await page.waitForFunction(() => (globalThis as unknown as Marks).firstText);
  const [seen, text] = await page.evaluate(() => [
    performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
    (globalThis as unknown as Marks).firstText,
  ]);
  return { context, page, seen: seen!, text: text! };
}

/** Time from a tap to the first frame that shows `opened`. */
async function measureOpening(page: Page, button: RegExp, opened: string) {
  const place = await page.getByRole('button', { name: button }).boundingBox();
  await page.evaluate((wanted) => {
    const watch = new MutationObserver(() => {
      if (!document.querySelector(wanted)) return;
      watch.disconnect();
      requestAnimationFrame(() => setTimeout(() => Object.assign(globalThis, { opened: performance.now() })));
    });
    addEventListener('pointerup', () => Object.assign(globalThis, { pressed: performance.now() }), true);
    Object.assign(globalThis, { opened: 0 });
    watch.observe(document, { childList: true, subtree: true });
  }, opened);
  await page.mouse.click(place!.x + place!.width / 2, place!.y + place!.height / 2);
  await page.waitForFunction(() => (globalThis as unknown as Marks).opened);
  return page.evaluate(() => {
    const { opened: end, pressed } = globalThis as unknown as Marks & { readonly pressed: number };
    return end - pressed;
  });
}

/** The largest blank area, in pixels of height, while the calendar scrolls fast. */
async function measureBlankArea(page: Page) {
  const most = page.evaluate(async () => {
    const calendar = document.querySelector('[aria-modal]')!;
    let worst = 0;
    for (const end = performance.now() + 1500; performance.now() < end; ) {
      await new Promise(requestAnimationFrame);
      let scroller = calendar.querySelector('.days')!.parentElement!;
      while (scroller.scrollHeight <= scroller.clientHeight + 200) scroller = scroller.parentElement!;
      const { top, bottom } = scroller.getBoundingClientRect();
      const seen = [...calendar.querySelectorAll('.days')]
        .map(({ parentElement }) => parentElement!.getBoundingClientRect())
        .reduce((sum, month) => sum + Math.max(0, Math.min(bottom, month.bottom) - Math.max(top, month.top)), 0);
      worst = Math.max(worst, bottom - top - seen);
    }
    return worst;
  });
  await page.mouse.move(180, 500);
  for (let turn = 0; turn < 12; turn++) await page.mouse.wheel(0, 400);
  return most;
}

const getMedian = (times: readonly number[]) => [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

/** The home screen on a slow phone. `empty`: the URL of the baseline app. */
export async function measureSlowPhone(url: string, empty: string, runs = 5): Promise<readonly Measurement[]> {
  const app = await chromium.launch(getLaunchOptions());
  const [seen, text, baseline, calendar, blankAreas, place, letter]: number[][] = [[], [], [], [], [], [], []];
  for (let run = 0; run < runs; run++) {
    const plain = await openOnSlowPhone(app, empty);
    baseline!.push(plain.text);
    await plain.context.close();
    const { context, page, ...first } = await openOnSlowPhone(app, url);
    seen!.push(first.seen);
    text!.push(first.text);
    await page.getByRole('button', { name: 'Uçuş ara' }).waitFor();
    // Wait until the other areas have loaded
    await page.waitForTimeout(6000);
    calendar!.push(await measureOpening(page, /^Gidiş tarihi/, '[data-day]'));
    blankAreas!.push(await measureBlankArea(page));
    await page.keyboard.press('Escape');
    await page.waitForTimeout(1000);
    place!.push(await measureOpening(page, /^Nereden/, '[aria-modal] input'));
    await page.locator('[aria-modal] input').click();
    letter!.push(await measureKeyPresses(page, 'diyarbakir'));
    await context.close();
  }
  await app.close();
  return [
    // Twice the latency of this network
    { name: 'First paint, slow phone', value: getMedian(seen!), baseline: 300, limit: 1000 },
    {
      name: 'First text, slow phone',
      value: getMedian(text!),
      baseline: getMedian(baseline!),
      limit: 2 * getMedian(baseline!),
    },
    { name: 'Opening the calendar, slow phone', value: getMedian(calendar!), baseline: 16, limit: 250 },
    {
      name: 'Blank area while scrolling it fast, slow phone',
      value: getMedian(blankAreas!),
      baseline: 0,
      limit: 5,
      unit: 'px',
    },
    { name: 'Opening the place search, slow phone', value: getMedian(place!), baseline: 16, limit: 250 },
    { name: 'Key press in the place search, slow phone', value: getMedian(letter!), baseline: 1, limit: keyPressLimit },
  ];
}
