import { chromium } from '@playwright/test';
import { getLaunchOptions } from '../scripts/browser.mjs';
import type { Measurement } from './flights';

export async function measureBusSeats(url: string): Promise<readonly Measurement[]> {
  const app = await chromium.launch(getLaunchOptions());
  const page = await app.newPage({ viewport: { width: 375, height: 812 }, locale: 'tr-TR' });
  await page.goto(url);
  await page.getByRole('tab', { name: 'Otobüs' }).click();
  await page.getByRole('button', { name: /^Nereye/ }).click();
  await page.getByRole('textbox').fill('Antalya');
  await page.getByRole('button', { name: /^Antalya/ }).click();
  await page.getByRole('button', { name: 'Otobüs ara' }).click();
  const card = page.getByRole('button', { name: /^Toros Seyahat/ }).first();
  while (!(await card.isVisible())) {
    // In the page, since the list replaces its cards while scrolling
    await page.evaluate(() => [...document.querySelectorAll('[data-testid=bus-card]')].at(-1)?.scrollIntoView());
    await page.waitForTimeout(100);
  }
  const times: number[] = [];
  for (let run = 0; run < 7; run++) {
    await page.evaluate(() => {
      performance.clearResourceTimings();
      const watch = new MutationObserver(() => {
        if (!document.querySelector('[data-testid=seat]')) return;
        watch.disconnect();
        requestAnimationFrame(() => Object.assign(globalThis, { seats: performance.now() }));
      });
      Object.assign(globalThis, { seats: 0 });
      watch.observe(document, { childList: true, subtree: true });
    });
    await card.click();
    await page.waitForFunction(() => (globalThis as { seats?: number }).seats);
    times.push(
      await page.evaluate(() => {
        const calls = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
        const reply = calls.find(({ name }) => name.endsWith('/BusTripDetails'))?.responseEnd ?? Number.NaN;
        return (globalThis as unknown as { seats: number }).seats - reply;
      }),
    );
    await page.getByRole('button', { name: 'Kapat' }).last().click();
    await page.waitForTimeout(500);
  }
  await app.close();
  const value = times.sort((a, b) => a - b)[3]!;
  return [{ name: 'Seat map of a two-deck bus after the reply', value, baseline: 16, limit: 200 }];
}
