import type { Page } from '@playwright/test';
import * as buses from './busBooking';
import { expect } from './fixtures';
import * as flights from './flightBooking';
import { cards, searchFromHome } from './flightSearch';
import * as hotels from './hotelBooking';
import { labels } from './labels';
import { fillCard, payNow } from './payment';

/** These fill in everything from the home screen to the pay button. */
export const fillFlight = async (page: Page, card = cards(page).first(), number?: string) => {
  await page.getByRole('tab', { name: labels.flightTab }).click();
  // Sold with a cancellation guarantee
  await searchFromHome(page, { isRefundable: true });
  await flights.chooseFlight(page, card);
  await flights.fillTraveller(page, 0, flights.adult);
  await flights.fillContact(page);
  await flights.payButton(page).click();
  await expect(payNow(page)).toBeVisible();
  await fillCard(page, number);
};
export const fillBus = async (page: Page, company?: RegExp, number?: string) => {
  await buses.searchFromHome(page);
  await buses.openBookingPage(page, company);
  await buses.fillTraveller(page);
  await flights.fillContact(page);
  await fillCard(page, number);
};
export const fillHotel = async (page: Page, hotel?: number, number?: string) => {
  await hotels.searchFromHome(page);
  await hotels.chooseRoom(page, hotel);
  await hotels.reserve(page);
  await fillCard(page, number);
};

export const expectBankPage = (page: Page, timeout?: number) =>
  expect(page.frameLocator('iframe').getByRole('button', { name: 'Onayla', exact: true })).toBeVisible({ timeout });
/** Leaves the bank's page. The result approves the payment there, like in the bank's own app. */
export const leaveBankPage = async (page: Page, leave: () => Promise<unknown> = () => page.goBack()) => {
  const bankUrl = (await page.locator('iframe[src]').getAttribute('src'))!;
  await leave();
  return () => page.request.post(`${bankUrl.split('?')[0]}/yes`, { maxRedirects: 0 });
};
