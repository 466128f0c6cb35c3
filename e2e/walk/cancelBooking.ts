import { type Money, roundToCents } from '../../sandbox/money';
import { heading, press } from '../controls';
import { expect, navigate } from '../fixtures';
import { labels } from '../labels';
import { closePopupWithText } from '../popup';
import { type WalkContext, waitForFirst } from './context';

const kinds = { flight: 'Uçak', bus: 'Otobüs', hotel: 'Otel' } as const;

/** Returns false if the airline refuses a refund. */
const acceptRefundOffer = async ({ page, sandbox }: WalkContext): Promise<boolean> => {
  for (const checkbox of await page.getByRole('checkbox').all()) await checkbox.click();
  await press(page, labels.continue);
  await expect(heading(page, 'Uçuş seç')).toBeVisible();
  for (const checkbox of await page.getByRole('checkbox').filter({ visible: true }).all()) await checkbox.click();
  await press(page, labels.continue);
  await press(page, 'Teklif al');
  await press(page, labels.ok);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  const accept = page.getByRole('button', { name: 'Onayla' });
  const isRefused = () => page.getByRole('note').filter({ hasText: 'reddedildi' }).isVisible();
  if ((await waitForFirst({ isRefused, isOffered: () => accept.first().isVisible() })) === 'isRefused') return false;
  for (let count = await accept.count(); count > 0; count--) {
    await accept.first().click();
    await closePopupWithText(page, 'Onaylıyor musun?', labels.yes);
    await press(page, labels.ok);
  }
  await sandbox.putForward({ minutes: 10 });
  return true;
};

/** Cancels the latest booking by its code and checks that no more is refunded than was paid. */
export const cancelBooking = async (context: WalkContext) => {
  const { page, sandbox } = context;
  const { id, kind, codes, travellers } = (await sandbox.bookings()).findLast(({ state }) => state === 'paid')!;
  await navigate(page, 'ReservationControl');
  await page.getByRole('radio', { name: kinds[kind] }).click();
  await page.getByLabel(kind === 'hotel' ? 'Rezervasyon kodu' : 'PNR', { exact: true }).fill(codes[0]!);
  await page.getByLabel('Soyadın').fill(travellers[0]!.LastName);
  await press(page, 'Sorgula');
  await press(page, 'İptal ve iade');
  const isRefused = () => page.getByRole('alertdialog').isVisible();
  const isOpen = () => page.getByRole('button', { name: labels.continue }).last().isVisible();
  // Some airlines only refund by phone
  if ((await waitForFirst({ isRefused, isOpen })) === 'isRefused') return;
  if (kind === 'flight') {
    if (!(await acceptRefundOffer(context))) return;
  } else {
    if (kind === 'bus') await page.getByRole('checkbox').first().click();
    await press(page, labels.continue);
    await closePopupWithText(page, /iptal|geri alınamaz/, labels.yes);
    await closePopupWithText(page, /iptal edildi/);
  }
  const { entries, faults } = await sandbox.ledger();
  expect(faults).toEqual([]);
  const balance = (entries as readonly Money[]).reduce((sum, { amount }) => sum + amount, 0);
  expect(roundToCents(balance), 'no more is refunded than was paid').toBeGreaterThanOrEqual(0);
  expect((await sandbox.bookings()).find((booking) => booking.id === id)?.state).toMatch(/[rR]efunded|cancelled/);
};
