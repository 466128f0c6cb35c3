import { type Browser, chromium, type Page } from '@playwright/test';
import { launching } from '../scripts/browser.mjs';
import { letters } from './booking';
import type { Row } from './flights';

type Marks = { readonly firstText: number; readonly button: number; readonly opened: number };

/** Runs in a page before its own scripts. */
export const noteFirstText = () => {
  const watch = new MutationObserver(() => {
    if (!document.getElementById('root')?.textContent?.trim()) return;
    watch.disconnect();
    Object.assign(globalThis, { firstText: performance.now() });
  });
  watch.observe(document, { childList: true, subtree: true, characterData: true });
};

/** A phone four times slower than this machine, on a network of 1.6 Mbit/s, that has never seen the page. */
async function slowPhone(app: Browser, address: string) {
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
  await page.addInitScript(noteFirstText);
  await page.goto(address);
  await page.waitForFunction(() => (globalThis as unknown as Marks).firstText);
  const [seen, text] = await page.evaluate(() => [
    performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
    (globalThis as unknown as Marks).firstText,
  ]);
  return { context, page, seen: seen!, text: text! };
}

/** From a press to the first frame with what it opens. */
async function opening(page: Page, button: RegExp, opened: string) {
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

/** The most of the open calendar that stays empty while a finger throws it down, in pixels. */
async function blank(page: Page) {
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

const middle = (times: readonly number[]) => [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

/** The home screen on a slow phone. `empty`: the page that the first text is measured against. */
export async function home(address: string, empty: string, runs = 5): Promise<readonly Row[]> {
  const app = await chromium.launch(launching());
  const [seen, text, floor, calendar, empties, place, letter]: number[][] = [[], [], [], [], [], [], []];
  for (let run = 0; run < runs; run++) {
    const plain = await slowPhone(app, empty);
    floor!.push(plain.text);
    await plain.context.close();
    const { context, page, ...first } = await slowPhone(app, address);
    seen!.push(first.seen);
    text!.push(first.text);
    await page.getByRole('button', { name: 'Uçuş ara' }).waitFor();
    // The quiet moment in which the other areas load
    await page.waitForTimeout(6000);
    calendar!.push(await opening(page, /^Gidiş tarihi/, '[data-day]'));
    empties!.push(await blank(page));
    await page.keyboard.press('Escape');
    await page.waitForTimeout(1000);
    place!.push(await opening(page, /^Nereden/, '[aria-modal] input'));
    await page.locator('[aria-modal] input').click();
    letter!.push(await letters(page, 'diyarbakir'));
    await context.close();
  }
  await app.close();
  return [
    // A page on this network: the way there, an answer, and the way back
    { name: 'Something to see on a slow phone', value: middle(seen!), floor: 300, limit: 1000 },
    { name: 'First text on a slow phone', value: middle(text!), floor: middle(floor!), limit: 2600 },
    { name: 'The calendar opens there', value: middle(calendar!), floor: 16, limit: 250 },
    { name: 'Empty months while it is thrown down there', value: middle(empties!), floor: 0, limit: 5, unit: 'px' },
    { name: 'The search for a place opens there', value: middle(place!), floor: 16, limit: 250 },
    { name: 'Work for a letter typed into it there', value: middle(letter!), floor: 1, limit: 50 },
  ];
}
