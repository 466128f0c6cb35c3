import { chromium } from '@playwright/test';
import { getLaunchOptions } from '../scripts/browser.mjs';
import type { Measurement } from './flights';
import { scrollThrough } from './list';

const hotelCard = '[data-testid=hotel-card]';

export async function measureHotels(url: string): Promise<readonly Measurement[]> {
  const app = await chromium.launch(getLaunchOptions());
  const page = await app.newPage({ viewport: { width: 375, height: 812 }, locale: 'tr-TR' });
  await page.goto(url);
  await page.getByRole('tab', { name: 'Otel' }).click();
  // Wait until the other areas have loaded
  await page.waitForTimeout(4000);
  await page.getByRole('button', { name: 'Otel ara', exact: true }).click();
  await page.locator(hotelCard).first().waitFor();
  const list = page.getByTestId('hotel-list');
  for (let height = 0, still = 0; still < 10; ) {
    const next = await list.evaluate((view) => {
      view.scrollTop = view.scrollHeight;
      return view.scrollHeight;
    });
    still = next === height ? still + 1 : 0;
    height = next;
    await page.waitForTimeout(100);
  }
  await list.evaluate((view) => view.scrollTo(0, 0));
  await page.waitForTimeout(1000);
  const { dropped, most, fit } = await scrollThrough(page, hotelCard);
  await app.close();
  return [
    { name: 'Frames dropped while scrolling 300 hotels', value: dropped, baseline: 0, limit: 5, unit: '%' },
    { name: 'Most hotels in the DOM', value: most, baseline: fit, limit: 59, unit: '' },
  ];
}
