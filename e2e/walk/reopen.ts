import { press } from '../controls';
import { expect, navigate } from '../fixtures';
import { labels } from '../labels';
import type { BookedPurchase } from './charges';
import { readPopup, type WalkContext } from './context';
import { checkFoundPrice, checkTicket } from './shownPrices';

/** Restarts the app before paying and opens the reservation again. */
export const reopenReservation = async (context: WalkContext, wasAtBank = false) => {
  const { page, sandbox } = context;
  const reserved = (await sandbox.calls('/v1/flight/booking/reserve')).at(-1)!;
  await page.goto('/');
  // On start, the app checks the pending payment
  if (wasAtBank) expect(await readPopup(context)).toContain('henüz görünmüyor');
  await expect(page.getByRole('button', { name: labels.searchFlights })).toBeVisible();
  await navigate(page, 'Payment', { basketId: reserved.body.BasketId });
  await expect(page.getByRole('button', { name: labels.pay })).toBeVisible();
};
/** Opens the booking from the confirmation page. */
export const openBooking = async (context: WalkContext, paid: BookedPurchase) => {
  const { page } = context;
  const codes = page.getByRole('button', { name: /^[A-Z\d]+ \(Kopyala\)$/ }).filter({ visible: true });
  const bookingButton = page.getByRole('button', { name: /^(Seyahatlerime git|Rezervasyonumu göster)$/ });
  if (!(await bookingButton.isVisible()) || !(await codes.first().isVisible())) return;
  const code = (await codes.first().getAttribute('aria-label'))!.split(' ')[0]!;
  const isGuest = (await bookingButton.textContent()) === 'Rezervasyonumu göster';
  await bookingButton.click();
  await expect(bookingButton).toBeHidden();
  await expect(page.getByText(code).filter({ visible: true }).first()).toBeVisible();
  // Members see the list of their trips
  if (isGuest) await checkTicket(context, paid);
};

const kinds = { flight: 'Uçak', bus: 'Otobüs', hotel: 'Otel' } as const;
/** Finds the booking by its code. */
export const searchBooking = async (context: WalkContext, paid: BookedPurchase) => {
  const { page, sandbox } = context;
  const { kind, codes, travellers } = (await sandbox.bookings()).find(({ id }) => id === paid.booking)!;
  await navigate(page, 'ReservationControl');
  await page.getByRole('radio', { name: kinds[kind] }).click();
  await page.getByLabel(kind === 'hotel' ? 'Rezervasyon kodu' : 'PNR', { exact: true }).fill(codes[0]!);
  await page.getByLabel('Soyadın').fill(travellers[0]!.LastName);
  await press(page, 'Sorgula');
  await expect(page.getByRole('button', { name: /^(Uçuş detayları|Detayları göster)$/ }).last()).toBeVisible();
  await checkFoundPrice(context, paid);
};
