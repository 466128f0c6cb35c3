import type { Page } from '@playwright/test';
import { openHome } from './fixtures';
import { labels } from './labels';

interface Trip {
  readonly from?: string;
  readonly to?: string;
  readonly isRound?: boolean;
  readonly isNonStop?: boolean;
  /** Only these flights are sold with a cancellation guarantee. */
  readonly isRefundable?: boolean;
  /** Counts by passenger type; default: one adult. */
  readonly paxes?: { readonly [type: number]: number };
}
export const searchFromHome = async (
  page: Page,
  { from = 'SAW', to = 'ESB', isRound = false, isNonStop = false, isRefundable = false, paxes = { 0: 1 } }: Trip = {},
) => {
  await page.evaluate(
    ([origin, destination, nonStop, refundable, travellers]) => {
      const place = (code: string) => ({ code, id: code, label: code, value: code, country: '', isCity: false });
      const payload = { origin: place(origin), destination: place(destination) };
      lormo!.store.dispatch({ type: 'SET_SEARCH_CRITERIA_ROUTES', payload } as never);
      const passengers = { paxes: travellers, cabin: 'FlightEconomy' };
      lormo!.store.dispatch({ type: 'SET_SEARCH_FORM_NONSTOP', payload: nonStop } as never);
      lormo!.store.dispatch({ type: 'SET_SEARCH_FORM_REFUNDABLE', payload: refundable } as never);
      lormo!.store.dispatch({ type: 'SET_SEARCH_FORM_PASSENGER', payload: passengers } as never);
    },
    [from, to, isNonStop, isRefundable, paxes] as const,
  );
  await page.getByRole('radio', { name: isRound ? 'Gidiş-dönüş' : 'Tek yön' }).click();
  await page.getByRole('button', { name: labels.searchFlights }).click();
};
/** Opens the app first. */
export const search = async (page: Page, trip?: Trip) => {
  await openHome(page);
  await searchFromHome(page, trip);
};
export const cards = (page: Page) => page.getByTestId('flight-card');
/** Campaign codes can't be combined with a discount. */
export const cardsWithoutDiscount = (page: Page) => cards(page).filter({ hasNotText: 'İndirim' });
export const prices = async (page: Page) =>
  (await page.getByText(/^[\d.]+\sTL$/).allTextContents()).map((text) => Number.parseFloat(text));
