/*
 * Tests hotel search and booking from the result list to payment and cancellation, including what
 * goes wrong on the way. The helpers read names and prices from the rendered cards, and the tests
 * compare these with the store, which also holds hotels that aren't rendered. Delays, empty
 * replies and sold-out rooms are set up in the sandbox just before the step they should affect.
 * Booking tests end with the ledger, whose list of faults has to be empty.
 */
import type { Page } from '@playwright/test';
import { answerBank, expect, getCurrentRoute, navigate, signIn, test } from './fixtures';
import { cards, chooseRoom, continueButton, fillGuest, guest, reserve, rooms, search } from './hotelBooking';
import { labels } from './labels';
import { expectPaymentSuccess, fillCard, payNow, readAmountToPay } from './payment';
import { closePopupWithText, popup } from './popup';

const searchPath = '/v1/hotel/reservation/search';
/** The lines of each card: the name first, the price last. */
const texts = async (page: Page) => {
  // allInnerTexts doesn't wait and returns an empty list if no card is there yet.
  await cards(page).first().waitFor();
  return (await cards(page).allInnerTexts()).map((text) => text.split('\n'));
};
const names = async (page: Page) => (await texts(page)).map((lines) => lines[0]!);
/**
 * Replaces the space before the currency, which may be a no-break one, by a normal space.
 * Comparisons such as endsWith(' EUR') depend on it.
 */
const prices = async (page: Page) => (await texts(page)).map((lines) => lines.at(-1)!.replace(/\s/, ' '));

test('300 hotels load while scrolling, few are rendered, and back keeps the scroll position', async ({
  page,
  sandbox,
}) => {
  await search(page, { ages: [7] });
  await expect(cards(page).first()).toBeVisible();
  // More pages are available
  await expect(page.getByText('30+ otel bulundu')).toBeAttached();
  const list = page.getByTestId('hotel-list');
  let maxRendered = 0;
  await expect(async () => {
    await list.evaluate((view) => view.scrollBy(0, 6000));
    // The highest count of all attempts is kept, because the number of rendered cards varies while
    // scrolling.
    maxRendered = Math.max(maxRendered, await cards(page).count());
    const all = await page.evaluate(() => lormo!.store.getState().Hotel.search.base.results!.HotelList.length);
    expect(all).toBeGreaterThan(300);
  }).toPass({ timeout: 60_000, intervals: [150] });
  // More than 300 hotels are in the store by now, so fewer than 60 cards means that the list
  // renders only a part of them.
  expect(maxRendered).toBeLessThan(60);
  const pages = (await sandbox.calls(searchPath)).map(
    ({ body }) => (body.SearchForm as { ScrollIndex: number }).ScrollIndex,
  );
  // A Set drops duplicates but keeps the order, so both lists are equal only if no page of results
  // was requested twice.
  expect(pages).toEqual([...new Set(pages)]);

  const scrollTop = await list.evaluate((view) => view.scrollTop);
  // A visible card, to avoid scrolling
  await page.mouse.click(187, 400);
  await expect(rooms(page).first()).toBeVisible();
  await page.goBack();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
  // The list must be back at exactly the same pixel, although the hotel page was open in between.
  expect(await list.evaluate((view) => view.scrollTop)).toBe(scrollTop);
});

test('hotels are sorted, filtered, reset and converted', async ({ page }) => {
  await search(page);
  await cards(page).first().waitFor();
  const refine = () => page.getByRole('button', { name: 'Sırala ve filtrele' }).click();
  const apply = () => page.getByRole('button', { name: labels.apply }).click();
  await refine();
  await page.getByLabel('Sıralama').selectOption({ label: 'Fiyat (artan)' });
  await page.getByRole('checkbox', { name: 'Sadece ücretsiz iptal' }).click();
  await page.getByRole('checkbox', { name: '5 yıldız' }).click();
  await apply();
  await expect(cards(page).first()).toContainText('Ücretsiz iptal');
  const sums = (await prices(page)).map((text) => Number.parseFloat(text));
  // An empty list or a single price would count as sorted, so the next check needs several prices.
  expect(sums.length).toBeGreaterThan(2);
  expect(sums).toEqual([...sums].sort((a, b) => a - b));
  // Cards change while more pages load
  await expect(async () => {
    // The short timeout makes an outdated card fail quickly, so that toPass can start over with
    // the current cards.
    for (const card of await cards(page).all())
      await expect(card).toHaveAccessibleName(/5 yıldız.*Ücretsiz iptal/, { timeout: 500 });
  }).toPass();

  await refine();
  await page.getByRole('combobox', { name: 'Misafir puanı' }).selectOption({ label: '8 puan ve üzeri' });
  const slider = page.getByRole('slider', { name: 'Fiyat aralığı' }).last();
  // Home moves the last slider of the range to its minimum. Together with the score filter this is
  // so strict that a popup about the filters appears, and accepting it has to bring hotels back.
  await slider.press('Home');
  await apply();
  await closePopupWithText(page, 'filtre', labels.yes);
  await expect(cards(page).first()).toBeVisible();

  await page.getByRole('button', { name: labels.menu }).click();
  await page.getByRole('menuitem', { name: 'Para birimini seç' }).click();
  await page.getByRole('radio', { name: 'Euro' }).click();
  await page.getByRole('button', { name: /^uygula$/i }).click();
  // Cards are converted one by one or together, so all of them are polled. The store is checked as
  // well, since it also feeds hotels that aren't rendered.
  await expect.poll(async () => (await prices(page)).every((price) => price.endsWith(' EUR'))).toBe(true);
  await expect
    .poll(() => page.evaluate(() => lormo!.store.getState().Hotel.search.base.results!.HotelList[0]!.Currency))
    .toBe('EUR');
});

test('sorting by price loads all hotels and shows the cheapest first', async ({ page }) => {
  await search(page, { place: 'berlin-de' });
  await cards(page).first().waitFor();
  const refine = () => page.getByRole('button', { name: 'Sırala ve filtrele' }).click();
  await refine();
  // Applies the dialog once without changes, so the sort order chosen next is the only difference.
  await page.getByRole('button', { name: labels.apply }).click();
  await refine();
  await page.getByLabel('Sıralama').selectOption({ label: 'Fiyat (artan)' });
  // Leaves with the browser's back instead of the apply button. The checks below need the chosen
  // order to take effect all the same.
  await page.goBack();
  const all = () =>
    page.evaluate(() => lormo!.store.getState().Hotel.search.base.results!.HotelList.map(({ NetPrice }) => NetPrice));
  // Nothing is scrolled in this test, so this many hotels can only come from the app loading
  // further pages by itself. It has to, as the cheapest hotel may be on any page.
  await expect.poll(async () => (await all()).length).toBeGreaterThan(60);
  // Calculated anew on each poll, since hotels that arrive meanwhile may be cheaper. Cards round
  // up, so a lowest price of 812.4 appears as 813 TL.
  const lowest = async () => `${Math.ceil(Math.min(...(await all())))} TL`;
  await expect.poll(async () => (await prices(page))[0] === (await lowest())).toBe(true);
  await refine();
  // Unlike the cards, the price range in the dialog shows the exact values.
  await expect(page.getByText(`${Math.min(...(await all()))} TL - ${Math.max(...(await all()))} TL`)).toBeVisible();
});

test('an empty response offers a retry instead of showing no hotels', async ({ page, sandbox }) => {
  // Prepared before the search, as it applies to the next matching request. The retry then gets a
  // normal reply.
  await sandbox.next({ path: '/v1/hotel/reservation/search', reply: 'empty' });
  await search(page);
  await page.getByRole('button', { name: labels.retry }).click();
  await expect(cards(page).first()).toBeVisible();
});

test('late responses never replace newer ones', async ({ page, sandbox }) => {
  await search(page);
  const [first, second] = await names(page);
  // The first hotel's rooms arrive 2.5 seconds late, when the second hotel is already open.
  await sandbox.next({ path: '/v1/hotel/reservation/allocate', delay: 2500 });
  await cards(page).first().click();
  await expect.poll(() => getCurrentRoute(page)).toBe('HotelAllocate');
  await page.goBack();
  await cards(page).nth(1).click();
  await expect(page.getByRole('heading', { name: second, exact: true })).toBeVisible();
  // Outlasts the delayed response. Before it has arrived, the checks below would pass even if it
  // replaced the page.
  await page.waitForTimeout(2500);
  await expect(page.getByRole('heading', { name: second, exact: true })).toBeVisible();
  await expect(page.getByRole('heading', { name: first, exact: true })).toBeHidden();
});

test('guest data is validated, the bank declines once, and the stay is paid', async ({ page, sandbox }) => {
  test.slow();
  await search(page, { ages: [7] });
  await chooseRoom(page);
  const child = new Date().getFullYear() - 7;
  // Submits the form and expects one popup with the text. The calls below follow the order of
  // validation: adults' names, e-mail, phone number, then the child.
  const expectError = async (text: string | RegExp) => {
    await continueButton(page).click();
    await closePopupWithText(page, text);
  };
  await expectError('ad ve soyadı');
  await fillGuest(page, 0, 'Deniz', 1990);
  await fillGuest(page, 1, 'Can', 2004);
  await expectError(/e.posta/);
  // Keyboards may add a Turkish İ and a trailing space
  await page.getByLabel('E-posta').fill('DENİZ@example.com ');
  await expectError('cep telefonu');
  // Nine digits are one too few for a mobile number here, whereas the ten below are accepted.
  await page.getByLabel('Cep telefonu').fill('532123456');
  await expectError('cep telefonu');
  await page.getByLabel('Cep telefonu').fill('5321234567');
  await expectError('ad ve soyadı');
  // Born three years too early, the child would be 10 instead of the 7 given in the search, so the
  // date of birth is refused.
  await fillGuest(page, 2, 'Ege', child - 3);
  await expectError('doğum tarihini');
  await expect(guest(page, 2).getByText(/doğum tarihini gir/)).toBeVisible();
  await fillGuest(page, 2, 'Ege', child);
  await page.getByLabel('Yatak tercihi').selectOption({ index: 1 });
  // A double click must not reserve twice. The list below has to contain exactly one reservation,
  // with the e-mail address in lower case, a plain i and no trailing space.
  await continueButton(page).dblclick();
  await expect(payNow(page)).toBeVisible();
  const reserved = await sandbox.calls('/v1/hotel/reservation/reserve');
  expect(reserved.map(({ body }) => body)).toMatchObject([{ Customer: { Email: 'deniz@example.com' } }]);
  await expect(page.getByText('Ege Işık (7)')).toBeVisible();

  await fillCard(page);
  await payNow(page).click();
  await answerBank(page, 'Reddet: bakiye yetersiz');
  await closePopupWithText(page, 'bakiye');
  // Read after the refusal, so it is the amount that the second attempt charges.
  const sum = await readAmountToPay(page);
  await payNow(page).click();
  await answerBank(page);
  await expectPaymentSuccess(page);
  await expect(page.getByText('Rezervasyon kodu', { exact: true }).first()).toBeVisible();
  const { entries, faults } = await sandbox.ledger();
  expect(faults).toEqual([]);
  // A single entry means that the declined attempt has left no charge behind.
  expect(entries).toMatchObject([{ why: 'charge', amount: sum }]);
  await page.goBack();
  // Going back after payment leads to the home page, so a paid booking can't be submitted again
  // from there.
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
});

test('a member pays for a stay entirely with points and cancels it in the trips', async ({ page, sandbox }) => {
  test.slow();
  await search(page, { place: 'agri', nights: 1 });
  await signIn(page, 'mehmet.demir@example.com');
  // Skips the first name: the second hotel is the one that chooseRoom opens with index 1. Its name
  // is used later to find the trip.
  const [, name] = await names(page);
  await chooseRoom(page, 1);
  await reserve(page);
  await page.getByRole('button', { name: /Puanla öde/ }).click();
  await page.getByRole('checkbox', { name: 'Tamamını puanla öde' }).click();
  await page.getByRole('button', { name: 'Puanları kullan' }).click();
  await payNow(page).click();
  await expectPaymentSuccess(page);
  expect((await sandbox.ledger()).faults).toEqual([]);
  // Points cover the whole price, so the payment must finish without the card step, and the test
  // never answers the bank.
  expect(await sandbox.calls('/v1/flight/booking/init3d')).toHaveLength(0);
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
  await page.getByRole('button', { name: 'İptal ve iade' }).click();
  await page.getByRole('button', { name: labels.continue }).click();
  await popup(page).getByRole('button', { name: labels.yes }).click();
  await expect(popup(page)).toContainText('iptal edildi');
  expect((await sandbox.ledger()).faults).toEqual([]);
});

test('explains sold-out hotels, price changes and taken rooms, and lets the user continue', async ({
  page,
  sandbox,
}) => {
  await search(page);
  // Each simulation is set up right before the step it should disturb. Set earlier, it could
  // affect another request.
  await sandbox.simulate({ what: 'hotelGone' });
  await cards(page).first().click();
  await popup(page).getByRole('button').click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
  await sandbox.simulate({ what: 'priceUp', value: 10 });
  await chooseRoom(page);
  await closePopupWithText(page, 'Fiyat değişti');
  await sandbox.simulate({ what: 'roomTaken' });
  await reserve(page);
  await popup(page).getByRole('button').click();
  // When the room is taken, the user returns to the guest form with the guests still filled in, so
  // continuing again is enough to reach payment.
  await expect.poll(() => getCurrentRoute(page)).toBe('HotelGuests');
  await expect(guest(page, 1).getByLabel('Ad', { exact: true })).toHaveValue('Ada');
  await continueButton(page).click();
  await expect(payNow(page)).toBeVisible();
});
