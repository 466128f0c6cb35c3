import { expect, navigate } from '../journey';
import { type Ground, hear } from './ground';

/** A reserved flight waits for its payment: the app is closed and opened anew, and the reservation in it. */
export const openReservationAgain = async (ground: Ground, wasAtBank = false) => {
  const { page, sandbox } = ground;
  const reserved = (await sandbox.calls('/v1/flight/booking/reserve')).at(-1)!;
  await page.goto('/');
  // What became of the payment is asked for at the start
  if (wasAtBank) expect(await hear(ground)).toContain('ödeme bulunamadı');
  await expect(page.getByRole('button', { name: 'Uçuş ara' })).toBeVisible();
  await navigate(page, 'Payment', { basketId: reserved.body.BasketId });
  await expect(page.getByRole('button', { name: 'Ödemeyi yap' })).toBeVisible();
};
/** What was bought can be found from the page that says so. */
export const findBooking = async ({ page }: Ground) => {
  const codes = page.getByRole('button', { name: /^[A-Z\d]+ \(Kopyala\)$/ }).filter({ visible: true });
  const way = page.getByRole('button', { name: /^(Seyahatlerime git|Rezervasyonumu göster)$/ });
  if (!(await way.isVisible())) return;
  const code = (await codes.first().getAttribute('aria-label'))!.split(' ')[0]!;
  await way.click();
  await expect(way).toBeHidden();
  await expect(page.getByText(code).filter({ visible: true }).first()).toBeVisible();
};
