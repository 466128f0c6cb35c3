import { type Money, roundToCents } from '../../sandbox/money';
import { heading, press } from '../controls';
import { expect } from '../fixtures';
import { labels } from '../labels';
import { closePopupWithText } from '../popup';
import type { BookedPurchase } from './charges';
import { type WalkContext, waitForFirst } from './context';

/** Returns false if the airline refuses a refund. */
const acceptRefundOffer = async (context: WalkContext): Promise<boolean> => {
  const { page, sandbox } = context;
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
  if ((await waitForFirst(context, { isRefused, isOffered: () => accept.first().isVisible() })) === 'isRefused')
    return false;
  for (let count = await accept.count(); count > 0; count--) {
    await accept.first().click();
    await closePopupWithText(page, 'Onaylıyor musun?', labels.yes);
    await press(page, labels.ok);
  }
  await sandbox.putForward({ minutes: 10 });
  return true;
};

/** Cancels the booking that was just found, and checks that no more is refunded than was paid. */
export const cancelBooking = async (context: WalkContext, paid: BookedPurchase) => {
  const { page, sandbox } = context;
  const { kind } = (await sandbox.bookings()).find(({ id }) => id === paid.booking)!;
  await press(page, 'İptal ve iade');
  const isRefused = () => page.getByRole('alertdialog').isVisible();
  const isOpen = () => page.getByRole('button', { name: labels.continue }).last().isVisible();
  // Some airlines only refund by phone
  if ((await waitForFirst(context, { isRefused, isOpen })) === 'isRefused') return;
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
  expect((await sandbox.bookings()).find(({ id }) => id === paid.booking)?.state).toMatch(/[rR]efunded|cancelled/);
};
