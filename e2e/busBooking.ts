import type { Page } from '@playwright/test';
import { expect } from './fixtures';
import { citizenNo } from './flightBooking';
import { labels } from './labels';
import { payNow } from './payment';

export const cards = (page: Page) => page.getByTestId('bus-card');
export const seats = (page: Page) => page.getByTestId('seat');
/** Seats that both men and women can take. */
export const freeSeats = (page: Page) => page.getByRole('button', { name: /^Koltuk \d+, .*boş$/ });
export const continueButton = (page: Page) => page.getByRole('button', { name: 'Onayla ve devam et' });

export const searchFromHome = async (page: Page, to?: string) => {
  await page.getByRole('tab', { name: labels.busTab }).click();
  if (to) {
    await page.getByRole('button', { name: /^Nereye/ }).click();
    await page.getByRole('textbox').fill(to);
    await page.getByRole('button', { name: new RegExp(`^${to}`) }).click();
  }
  await page.getByRole('button', { name: labels.searchBuses }).click();
  await expect(cards(page).first()).toBeVisible();
};
/** Opens the app first. */
export const search = async (page: Page, to?: string) => {
  await page.goto('/');
  await searchFromHome(page, to);
};
/** Scrolls, since the list renders its cards lazily. */
export const openSeatMap = async (page: Page, company: RegExp) => {
  const card = page.getByRole('button', { name: company }).first();
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded();
    await expect(card).toBeVisible({ timeout: 500 });
  }).toPass();
  await card.click();
  await expect(seats(page).first()).toBeVisible();
};
export const selectSeat = async (page: Page, seat = freeSeats(page).first(), sex: 'Kadın' | 'Erkek' = 'Kadın') => {
  const number = /\d+/.exec((await seat.getAttribute('aria-label'))!)![0];
  await seat.click();
  await page.getByRole('button', { name: sex, exact: true }).click();
  await expect(
    page.getByRole('button', { name: new RegExp(`^Koltuk ${number},.*Seçtiğin, ${sex}`) }).last(),
  ).toBeVisible();
  return number;
};
export const openBookingPage = async (page: Page, company = /^Anadolu Yıldızı/, button = payNow(page)) => {
  await openSeatMap(page, company);
  await selectSeat(page);
  await continueButton(page).click();
  await expect(button).toBeVisible();
};
export const traveller = (page: Page, index = 0) => page.getByRole('group', { name: /numaralı koltuk$/ }).nth(index);
export const fillTraveller = async (page: Page, index = 0, name = 'Deniz') => {
  await traveller(page, index).getByLabel('T.C. kimlik no').fill(citizenNo(index));
  await traveller(page, index).getByLabel('Ad', { exact: true }).fill(name);
  await traveller(page, index).getByLabel('Soyad').fill('Kaya');
};
