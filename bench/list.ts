import { chromium, type Page } from '@playwright/test';
import { getLaunchOptions } from '../scripts/browser.mjs';
import { createReply, type Measurement } from './flights';

const search = '/v1/flight/booking/search';

/** Scrolls to the end. Returns the percentage of dropped frames, the most cards in the DOM and how many fit. */
export const scrollThrough = (page: Page, selector: string) =>
  page.evaluate(async (cards) => {
    let list = document.querySelector(cards)?.parentElement ?? null;
    while (list && !/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
    if (!list) throw new Error('There is no list to scroll.');
    const usual: number[] = [];
    for (let last = await new Promise<number>(requestAnimationFrame), at = 0; at < 30; at++) {
      const now = await new Promise<number>(requestAnimationFrame);
      usual.push(now - last);
      last = now;
    }
    const length = usual.sort((a, b) => a - b)[15]!;
    let [dropped, frames, most] = [0, 0, 0];
    for (
      let last = await new Promise<number>(requestAnimationFrame);
      list.scrollTop + list.clientHeight < list.scrollHeight - 1;
    ) {
      list.scrollTop += 120;
      const now = await new Promise<number>(requestAnimationFrame);
      const took = Math.max(1, Math.round((now - last) / length));
      frames += took;
      dropped += took - 1;
      last = now;
      most = Math.max(most, document.querySelectorAll(cards).length);
    }
    const fit = Math.ceil(list.clientHeight / document.querySelector(cards)!.clientHeight);
    return { dropped: (100 * dropped) / frames, most, fit };
  }, selector);

/** Results with 1,000 flights per direction, compared with a plain page of 1,000 boxes. */
export async function measureScrolling(url: string): Promise<readonly Measurement[]> {
  const app = await chromium.launch(getLaunchOptions());
  const page = await app.newPage({ viewport: { width: 375, height: 812 }, locale: 'tr-TR' });
  const body = JSON.stringify(createReply(1000));
  await page.route(`**${search}`, (route) => route.fulfill({ contentType: 'application/json', body }));
  await page.addInitScript(() => {
    const watch = new MutationObserver(() => {
      if (!document.querySelector('[data-testid=flight-card]')) return;
      watch.disconnect();
      requestAnimationFrame(() => Object.assign(globalThis, { firstCard: performance.now() }));
    });
    watch.observe(document, { childList: true, subtree: true });
  });
  await page.goto(url);
  // Wait until the other areas have loaded.
  await page.waitForTimeout(4000);
  await page.getByRole('button', { name: 'Uçuş ara' }).click();
  const shown = await page.waitForFunction(() => (globalThis as { firstCard?: number }).firstCard);
  const firstCard = (await shown.jsonValue()) ?? Number.NaN;
  const [replied, parsing] = await page.evaluate(
    ([path, text]) => {
      const calls = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      const start = performance.now();
      JSON.parse(text);
      const parsed = performance.now() - start;
      return [calls.find(({ name }) => name.endsWith(path))?.responseEnd ?? Number.NaN, parsed] as const;
    },
    [search, body] as const,
  );
  await page.waitForTimeout(1000);
  const { dropped, most, fit } = await scrollThrough(page, '[data-testid=flight-card]');

  await page.goto('about:blank');
  await page.setContent('<p style="height: 160px">Lormo</p>'.repeat(1000));
  await page.addStyleTag({ content: 'body { height: 800px; overflow: auto }' });
  const plain = await scrollThrough(page, 'p');
  await app.close();
  return [
    { name: 'First of 1,000 flights after the reply', value: firstCard - replied, baseline: parsing, limit: 300 },
    {
      name: 'Frames dropped while scrolling 1,000 flights',
      value: dropped,
      baseline: plain.dropped,
      // Without a graphics card, the same build drops between 5 and 18 %
      limit: 20,
      unit: '%',
    },
    { name: 'Most flights in the DOM', value: most, baseline: fit, limit: 99, unit: '' },
  ];
}
