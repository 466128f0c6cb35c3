import type { Page } from '@playwright/test';
import * as bus from './busBooking';
import { expect, getCurrentRoute, navigate, type Sandbox, test } from './fixtures';
import * as flight from './flightBooking';
import * as flights from './flightSearch';
import * as hotel from './hotelBooking';
import { labels } from './labels';
import { fillCard } from './payment';
import { popup } from './popup';

// Offers expire while the user fills in forms.

const skipHalfAnHour = (sandbox: Sandbox) => sandbox.putForward({ minutes: 31 });
const pay = (page: Page) => page.getByRole('button', { name: labels.pay, exact: true }).click();
/** Expects a popup whose button repeats the search. */
const expectNewSearch = async (page: Page, sandbox: Sandbox, path: string) => {
  const count = async () => (await sandbox.calls(path)).length;
  const before = await count();
  await expect(popup(page)).toContainText(/yeniden/i);
  await popup(page).getByRole('button').click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
  await expect.poll(count).toBe(before + 1);
  await page.goBack();
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
};

/** Some airlines hold seats without a payment. */
const fillFlight = async (page: Page, canBeHeld = false) => {
  await flights.search(page, { from: 'IST', to: 'ADB' });
  const cards = flights.cards(page);
  await flight.chooseFlight(page, (canBeHeld ? cards.filter({ hasText: 'Türk Hava Yolları' }) : cards).first());
  await flight.fillTraveller(page, 0, flight.adult);
  await flight.fillContact(page);
};
test('a flight that expires in the form leads to a new search', async ({ page, sandbox }) => {
  await fillFlight(page);
  await skipHalfAnHour(sandbox);
  await flight.payButton(page).click();
  await expectNewSearch(page, sandbox, '/v1/flight/booking/search');
});

test('an expired reservation leads to a new search and can no longer be paid', async ({ page, sandbox }) => {
  await fillFlight(page, true);
  await page.getByRole('button', { name: 'Rezerve et' }).click();
  await expect(page.getByText('Rezervasyonun hazır')).toBeVisible();
  const code = (await page.getByText(/^PNR: /).textContent())!.slice(5);
  // Held for a day
  await sandbox.putForward({ minutes: 24 * 60 + 1 });
  await fillCard(page);
  await pay(page);
  await expectNewSearch(page, sandbox, '/v1/flight/booking/search');

  await navigate(page, 'ReservationControl');
  await page.getByLabel('PNR').fill(code);
  await page.getByLabel('Soyadın').fill('deniz');
  await page.getByRole('button', { name: 'Sorgula' }).click();
  const found = await page.waitForFunction(() => {
    const [basket] = Object.values(lormo!.store.getState().Shared.basketDetail) as { basketId: number }[];
    return basket?.basketId;
  });
  const basketId = await found.jsonValue();
  await navigate(page, 'Payment', { basketId });
  await expect(page.getByText('Bu uçuş artık senin için ayrılmıyor.')).toBeVisible();
  for (const name of ['Ödeme seçenekleri', /Seyahat sigortası/i, /İptal garantisi/i])
    await expect(page.getByText(name)).toHaveCount(0);
  await page.getByRole('button', { name: 'Yeniden ara' }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
});

test('expired seats lead to a new bus search', async ({ page, sandbox }) => {
  await bus.search(page);
  await bus.openBookingPage(page);
  await bus.fillTraveller(page);
  await flight.fillContact(page);
  await fillCard(page);
  await skipHalfAnHour(sandbox);
  await pay(page);
  await expectNewSearch(page, sandbox, '/v1/bus/sales/search');
});

test('an expired room leads to a new hotel search', async ({ page, sandbox }) => {
  await hotel.search(page);
  await hotel.chooseRoom(page);
  await hotel.reserve(page);
  await fillCard(page);
  await skipHalfAnHour(sandbox);
  await pay(page);
  await expectNewSearch(page, sandbox, '/v1/hotel/reservation/search');
});
