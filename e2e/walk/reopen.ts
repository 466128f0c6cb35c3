import { expect, navigate } from '../fixtures';
import { labels } from '../labels';
import { readPopup, type WalkContext } from './context';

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
export const findBooking = async ({ page }: WalkContext) => {
  const codes = page.getByRole('button', { name: /^[A-Z\d]+ \(Kopyala\)$/ }).filter({ visible: true });
  const bookingButton = page.getByRole('button', { name: /^(Seyahatlerime git|Rezervasyonumu göster)$/ });
  if (!(await bookingButton.isVisible()) || !(await codes.first().isVisible())) return;
  const code = (await codes.first().getAttribute('aria-label'))!.split(' ')[0]!;
  await bookingButton.click();
  await expect(bookingButton).toBeHidden();
  await expect(page.getByText(code).filter({ visible: true }).first()).toBeVisible();
};
