/*
 * Checks the result lists of flights, buses and hotels: their scroll position, the announced
 * number of results, late failures and the places offered again. Two helpers read the state of a
 * list, one from its status message and one from the position of its first card.
 */
import type { Page } from '@playwright/test';
import * as bus from './busBooking';
import { expect, test } from './fixtures';
import { cards, search } from './flightSearch';
import { labels } from './labels';
import { popup } from './popup';

const found = (page: Page) => page.getByRole('status').filter({ hasText: /bulundu$/ });
/**
 * Measured from the top edge of the window, so it changes as the list scrolls. A card without a
 * box gives -1, which counts as moved too.
 */
const top = async (page: Page) => {
  const box = await cards(page).first().boundingBox();
  return box?.y ?? -1;
};

test('sorting scrolls to the top, and the number of flights is announced', async ({ page }) => {
  await search(page);
  await expect(cards(page).first()).toBeVisible();
  await expect(found(page)).toHaveText(/^\d+ uçuş bulundu$/);
  const start = await top(page);
  // The wheel scrolls what lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(180, 400);
  await page.mouse.wheel(0, 3000);
  // Without proof that the list has moved, its return to the start after sorting would mean
  // nothing.
  await expect.poll(() => top(page)).not.toBe(start);
  await page.getByRole('button', { name: 'Sırala' }).click();
  await page.getByRole('radio').last().click();
  await page.getByRole('button', { name: labels.apply }).click();
  await expect.poll(() => top(page)).toBe(start);

  const all = await found(page).textContent();
  await page.getByRole('button', { name: 'Filtrele' }).click();
  await expect(page.getByRole('button', { name: 'Kapat' })).toHaveCount(0);
  await page.getByRole('tab', { name: 'Havayolu' }).click();
  await page.getByRole('checkbox').first().click();
  await page.getByRole('button', { name: labels.apply }).click();
  // Passes only if the chosen airline doesn't have all the flights, as the number must change.
  await expect(found(page)).not.toHaveText(all!);
});

test('after choosing seats, the next title has the focus', async ({ page }) => {
  await bus.search(page);
  await expect(found(page)).toHaveText(/^\d+ otobüs bulundu$/);
  await bus.openBookingPage(page);
  await expect(page.getByRole('heading', { name: 'Ödeme bilgileri', level: 1 })).toBeFocused();
});

test('seats that fail to load after their page was closed show no error', async ({ page, sandbox }) => {
  await bus.search(page);
  await sandbox.next({ path: '/v1/bus/sales/BusTripDetails', delay: 1500, status: 500 });
  await bus.cards(page).first().click();
  await page.getByRole('button', { name: 'Kapat' }).last().click();
  // The failure comes after 1.5 seconds, so 2.5 seconds outlast it. Without the wait, the check
  // would pass before an error could appear.
  await page.waitForTimeout(2500);
  await expect(popup(page)).toHaveCount(0);
});

test('recent places are offered again, airports as towns for hotels', async ({ page }) => {
  await bus.search(page, 'İzmir');
  // Loading the page anew shows that the place was stored and not just kept in memory.
  await page.goto('/');
  await page.getByRole('tab', { name: labels.busTab }).click();
  await expect(page.getByRole('button', { name: /^Nereye.*İzmir/ })).toBeVisible();

  await page.getByRole('tab', { name: 'Uçak' }).click();
  await page.getByRole('button', { name: /^Nereye/ }).click();
  await page.getByRole('textbox').fill('adb');
  await page.getByRole('button', { name: /ADB/ }).first().click();
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: /Antalya$/ }).click();
  // The airport was picked as ADB, yet hotels must offer the town. The exact name keeps out longer
  // entries that merely contain it.
  await page.getByRole('dialog').getByRole('button', { name: 'İzmir', exact: true }).click();
  await page.getByRole('button', { name: labels.searchHotels, exact: true }).click();
  await expect(page.getByTestId('hotel-card').first()).toBeVisible();
});
