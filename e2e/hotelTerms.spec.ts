/*
 * Cancels a stay around the moment when its free cancellation ends. The browser's clock and the
 * sandbox's clock are moved together, first to shortly before the deadline and then past it while
 * the popup is open. The popup must then ask again with the fee, and the ledger shows what was
 * refunded.
 */
import { expect, navigate, signIn, test } from './fixtures';
import { labels } from './labels';

// Berlin is behind Turkey all year, so a deadline formatted in the browser's zone wouldn't read
// 23:00.
test.use({ timezoneId: 'Europe/Berlin' });

test("free cancellation ends in the hotel's time zone, even while the popup is open", async ({ page, sandbox }) => {
  const minutes = 60_000;
  // Ayşe's stay in Kaş is free to cancel until 23:00 in Turkey, 24 days from now
  const lastHour = Date.parse(`${new Date(Date.now() + 24 * 1440 * minutes).toISOString().slice(0, 10)}T20:00Z`);
  const start = lastHour - 30 * minutes;
  await sandbox.putForward({ minutes: Math.round((start - Date.now()) / minutes) });
  await page.clock.install({ time: start });
  await page.goto('/');
  await signIn(page);
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: /^Mavi Koy/ }).click();
  await page.getByRole('button', { name: 'İptal ve iade' }).click();
  const terms = page.getByRole('note').filter({ visible: true });
  await expect(terms).toContainText('23:00 (otelin saatiyle) tarihine kadar ücretsiz');
  await expect(terms).toContainText('Sonrasında iptal ücreti: 3650 TL');

  await page.getByRole('button', { name: labels.continue }).click();
  const popup = page.getByRole('alertdialog');
  await expect(popup).toContainText('ücretsiz iptal edebilirsin');
  // Moves both clocks from 22:30 to 23:30 in Turkey, half an hour past the deadline. If only one
  // moved, page and server would disagree about the fee.
  await sandbox.putForward({ minutes: 60 });
  await page.clock.setSystemTime(start + 60 * minutes);
  await popup.getByRole('button', { name: labels.yes }).click();
  await expect(popup).toContainText('İptal ücreti: 3650 TL');
  await popup.getByRole('button', { name: labels.yes }).click();
  await expect(popup).toContainText('iptal edildi');
  // 14600 was paid and 3650 is kept as the fee, so the refund is booked as -10950.
  expect((await sandbox.ledger()).entries).toContainEqual(expect.objectContaining({ amount: 3650 - 14_600 }));
});
