/*
 * Signs in at different points of a hotel booking and checks what has to change and what has to
 * stay. Prices, language and currency follow the account, on the current page as well as on those
 * visited before. Typed guest data survives signing in but must be gone once the stay is paid. The
 * tests share logIn, which expects the sign-in page to be open already.
 */
import type { Page } from '@playwright/test';
import { answerBank, expect, getCurrentRoute, test } from './fixtures';
import { cards, chooseRoom, continueButton, guest, reserve, rooms, search } from './hotelBooking';
import { labels } from './labels';
import { expectPaymentSuccess, fillCard, payNow } from './payment';

const logIn = async (page: Page, email: string) => {
  await page.getByLabel('Şifre', { exact: true }).fill('Lormo2024');
  // The previous page stays mounted
  await page.getByLabel('E-posta', { exact: true }).filter({ visible: true }).last().fill(email);
  // Submits twice in a row, as an impatient user might. The quote count in the first test would
  // reveal it if the repetition led to extra requests.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
};
const readTotal = async (page: Page) => {
  const text = await page
    .getByText(/^[\d.]+\sTL$/)
    .last()
    .textContent();
  // A missing text becomes NaN, which is never less than another number, so a polling caller tries
  // again instead of passing.
  return Number.parseFloat(text ?? '');
};

test('signing in on the guest form applies the member price and keeps the input', async ({ page, sandbox }) => {
  await search(page);
  await cards(page).nth(1).click();
  await rooms(page).first().click();
  await expect(continueButton(page)).toBeVisible();
  const before = await readTotal(page);
  // Fills only some of the fields. The form is incomplete when the user leaves it, and it has to
  // be kept in that state.
  await guest(page, 1).getByLabel('Ad', { exact: true }).fill('Ada');
  await page.getByLabel('Cep telefonu').fill('5551234567');
  await page.getByRole('textbox', { name: /İsteğini/ }).fill('Sessiz bir oda');
  await page.getByRole('button', { name: labels.signIn }).click();
  await logIn(page, 'ayse.yilmaz@example.com');
  await expect.poll(() => getCurrentRoute(page)).toBe('HotelGuests');
  // The new price must be more than 9 % lower: from 1000 it has to fall below 910. The poll
  // bridges the time until the new quote is shown.
  await expect.poll(() => readTotal(page)).toBeLessThan(before * 0.91);
  // Hotel cards round prices up
  const price = Math.ceil(await readTotal(page));
  await expect(guest(page, 1).getByLabel('Ad', { exact: true })).toHaveValue('Ada');
  await expect(page.getByLabel('Cep telefonu')).toHaveValue(/555/);
  await expect(page.getByRole('textbox', { name: /İsteğini/ })).toHaveValue('Sessiz bir oda');
  // One quote as a guest and one after signing in. The second is needed because the price depends
  // on the account.
  expect(await sandbox.calls('/v1/hotel/reservation/quote')).toHaveLength(2);

  // The previous pages show the same price
  await page.goBack();
  await expect(page.getByRole('group', { name: new RegExp(`, ${price}\\sTL$`) }).first()).toBeVisible();
  await page.goBack();
  await expect(cards(page).nth(1)).toContainText(`${price} TL`);
});

test('after signing in on the guest form and paying, the next form has no earlier guests', async ({ page }) => {
  test.slow();
  await search(page);
  await chooseRoom(page);
  await page.getByRole('button', { name: labels.signIn }).click();
  await logIn(page, 'ayse.yilmaz@example.com');
  await expect.poll(() => getCurrentRoute(page)).toBe('HotelGuests');
  // Waits until the sign-in page with its own e-mail field is gone. While two fields match,
  // filling one by its name could fail as ambiguous.
  await expect(page.getByLabel('E-posta')).toHaveCount(1);
  await reserve(page);
  // Selects payment by a new card explicitly, so that fillCard finds its fields whatever else the
  // account can pay with.
  await page.getByRole('radio', { name: /^Banka\/Kredi/ }).click();
  await fillCard(page);
  await payNow(page).click();
  await answerBank(page);
  await expectPaymentSuccess(page);
  await page.goBack();
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: labels.searchHotels, exact: true }).click();
  await chooseRoom(page);
  // The hotel, dates and number of guests are the same as before, so only the completed payment
  // can be the reason for an empty form.
  await expect(guest(page, 0).getByLabel('Ad', { exact: true })).toHaveValue('');
});

test("the account's language and currency apply to all results after signing in", async ({ page }) => {
  await search(page);
  await cards(page).first().waitFor();
  await page.getByRole('button', { name: labels.menu }).click();
  await page.getByRole('menuitem', { name: labels.signIn }).click();
  await logIn(page, 'emma.schneider@example.com');
  await expect(cards(page).first()).toContainText(/Free Wi.Fi/);
  // A translated card has its price in euros at the end and contains none of these Turkish words
  // for common facilities.
  const isTranslated = (card: string) => card.endsWith('EUR') && !/Ücretsiz|Otopark|Havuz|Restoran/i.test(card);
  // Checks every rendered card, since the first one may be up to date while others still show the
  // old language.
  await expect.poll(async () => (await cards(page).allTextContents()).every(isTranslated)).toBe(true);
  const getCurrency = () =>
    page.evaluate(() => lormo!.store.getState().Hotel.search.base.results!.HotelList[0]!.Currency);
  expect(await getCurrency()).toBe('EUR');
});
