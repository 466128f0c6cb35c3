/*
 * Provides the steps that hotel tests share, from the search form to the payment page. The normal
 * order is search, chooseRoom and reserve, each of which starts on the page where the previous one
 * ends. The search criteria go straight into the app's store, while rooms and guests are handled
 * through the visible controls. Locators such as cards and rooms are exported too, so that tests
 * can leave this path at any point.
 */
import type { Page } from '@playwright/test';
import { expect } from './fixtures';
import { chooseDay } from './flightBooking';
import { labels } from './labels';

interface Stay {
  readonly place?: string;
  readonly ages?: readonly number[];
  /** Default: 4. */
  readonly nights?: number;
}
/** Fills the form and searches, for two adults. */
export const searchFromHome = async (page: Page, { place = 'antalya', ages = [], nights = 4 }: Stay = {}) => {
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  // The callback runs in the browser and can't see variables of the test, so place, ages and
  // nights are passed in as an argument.
  await page.evaluate(
    ([id, years, length]) => {
      const location = { id, label: id, value: id, rating: 5, HotelId: 0, LocationId: 7, CityId: 7 };
      lormo!.store.dispatch({ type: 'SET_SEARCH_CRITERIA_LOCATION', payload: { location } } as never);
      const payload = [
        { id: 1, count: 2 },
        { id: 2, count: years.length, ages: years },
      ];
      lormo!.store.dispatch({ type: 'SET_SEARCH_FORM_GUEST', payload } as never);
      const { checkIn } = lormo!.store.getState().Home.base.homeEntry.searchForm.hotel.date;
      // Check-out follows from the check-in day that the form already holds: 1 May and 4 nights
      // give 5 May. Both are handled in UTC, so no local time zone shifts the day.
      const checkOut = new Date(Date.parse(checkIn) + length * 86_400_000).toISOString().slice(0, 10);
      lormo!.store.dispatch({ type: 'SET_SEARCH_FORM_CHECK_OUT_DATE', payload: checkOut } as never);
    },
    [place, ages, nights] as const,
  );
  await page.getByRole('button', { name: labels.searchHotels, exact: true }).click();
};
/** Opens the app first. */
export const search = async (page: Page, stay?: Stay) => {
  await page.goto('/');
  await searchFromHome(page, stay);
};
export const cards = (page: Page) => page.getByTestId('hotel-card');
export const rooms = (page: Page) => page.getByRole('button', { name: 'Odayı seç' });
export const continueButton = (page: Page) => page.getByRole('button', { name: labels.goToPayment });

/**
 * The index starts at 0, although the numbers in the group names needn't.
 */
export const guest = (page: Page, index: number) =>
  page.getByRole('group', { name: /^\d\. (yetişkin|çocuk)/ }).nth(index);
export const fillGuest = async (page: Page, index: number, name: string, year = 1990) => {
  const card = guest(page, index);
  await card.getByLabel('Ad', { exact: true }).fill(name);
  await card.getByLabel('Soyad').fill('Işık');
  // Gender is selected only for birth years up to 2004, so callers can fill a child's card with
  // the same function.
  if (year < 2005) await card.getByLabel('Cinsiyet').selectOption({ label: 'Kadın' });
  await chooseDay(page, card.getByLabel('Doğum tarihi'), [year, 5, 17]);
};
/** Opens the guest form for a hotel's first room. */
export const chooseRoom = async (page: Page, hotel = 0) => {
  await cards(page).nth(hotel).click();
  await rooms(page).first().click();
  await expect(continueButton(page)).toBeVisible();
};
/** Continues to the payment page. */
export const reserve = async (page: Page) => {
  await page.getByRole('textbox', { name: 'E-posta' }).fill('deniz@example.com');
  await page.getByLabel('Cep telefonu').fill('5321234567');
  // Fills two guests, matching the two adults that the search sets. With children, the caller has
  // to fill the remaining cards and continue by itself.
  await fillGuest(page, 0, 'Deniz');
  await fillGuest(page, 1, 'Ada');
  await continueButton(page).click();
};
