/*
 * Buys a bus ticket and books a hotel stay without an account, then follows what happens to each
 * afterwards. The bus test pays, signs in from the success page and opens the reservation,
 * checking at each stop that no earned points are shown. The hotel test pays in instalments, looks
 * the booking up by code and surname, cancels it and compares the refund with the payment in the
 * sandbox's ledger. The steps build on each other, so each needs the page that the previous one
 * leaves open.
 */
import { fillTraveller, openBookingPage, search as searchBuses } from './busBooking';
import { answerBank, expect, getCurrentRoute, navigate, test } from './fixtures';
import { fillContact } from './flightBooking';
import { chooseRoom, reserve, search as searchHotels } from './hotelBooking';
import { labels } from './labels';
import { fillCard, payNow } from './payment';
import { closePopup, popup } from './popup';

test('a guest buys a ticket and still sees it after signing in, without earning points', async ({ page }) => {
  await searchBuses(page);
  await openBookingPage(page);
  await fillTraveller(page);
  await fillContact(page);
  await fillCard(page);
  await payNow(page).click();
  await answerBank(page);
  await expect(page.getByText('Tebrikler!')).toBeVisible();
  // A locator is evaluated anew at each use, so this one constant serves the success page before
  // and after signing in and the reservation page.
  const earned = page.getByText('Kazanç', { exact: true }).filter({ visible: true });
  await expect(earned).toHaveCount(0);

  await page.getByRole('button', { name: labels.signIn }).click();
  await page.getByLabel('E-posta').last().fill('ayse.yilmaz@example.com');
  await page.getByLabel('Şifre', { exact: true }).fill('Lormo2024');
  await page.getByRole('button', { name: labels.signIn, exact: true }).last().click();
  await expect(page.getByText('Tebrikler!')).toBeVisible();
  await expect(earned).toHaveCount(0);
  await page.getByRole('button', { name: 'Rezervasyonumu göster' }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('BusReservationControlDetail');
  await expect(page.getByText('Deniz Kaya').last()).toBeVisible();
  await expect(earned).toHaveCount(0);
});

test('a free cancellation refunds everything, including interest', async ({ page, sandbox }) => {
  await searchHotels(page);
  await chooseRoom(page);
  await reserve(page);
  await fillCard(page);
  await page.getByRole('button', { name: /^Taksit seçenekleri/ }).click();
  await page.getByRole('radio', { name: /^6 taksit/ }).click();
  await payNow(page).click();
  await answerBank(page);
  const copyButton = page.getByRole('button', { name: /\(Kopyala\)$/ }).first();
  // The button's label starts with the reservation code, so the part before the first space is the
  // code. Without a label, the code is empty.
  const [code = ''] = ((await copyButton.getAttribute('aria-label')) ?? '').split(' ');

  await navigate(page, 'ReservationControl');
  await page.getByRole('radio', { name: 'Otel' }).click();
  await page.getByLabel('Rezervasyon kodu').fill(code);
  // The stay is booked under "Işık", so this also checks that the lookup ignores case, including
  // the Turkish dotless ı.
  await page.getByLabel('Soyadın').fill('ışık');
  await page.getByRole('button', { name: 'Sorgula' }).click();
  await page.getByRole('button', { name: 'İptal ve iade' }).click();
  await page.getByRole('button', { name: labels.continue }).click();
  await closePopup(page, labels.yes);
  await expect(popup(page)).toContainText('Ödediğin tutar iade edilecek.');
  const { entries, faults } = await sandbox.ledger();
  // The ledger lists the payment first and the refund second. A payment of 5000 needs a refund of
  // -5000, so interest that was kept back would fail the comparison.
  const [payment, refund] = entries as readonly { readonly amount: number }[];
  expect([refund?.amount, faults]).toEqual([-payment!.amount, []]);
});
