/*
 * Follows hotel prices, rooms and guests through the pages between the result list and the booked
 * trip. Some tests watch the layout: scroll positions, a long guest dialog and the footer of the
 * hotel page. Others compare what the pages show with the store or with the request bodies
 * recorded by the sandbox, so that a price, room or age can't change on the way. The test of a
 * stay booked elsewhere alters a server response instead, as the booking form isn't used to create
 * such a stay.
 */
import { answerBank, expect, navigate, signIn, test } from './fixtures';
import { cards, chooseRoom, continueButton, fillGuest, guest, reserve, rooms, search } from './hotelBooking';
import { labels } from './labels';
import { expectPaymentSuccess, payNow } from './payment';

test('signing in shows member prices and keeps the scroll position', async ({ page }) => {
  await search(page);
  await cards(page).first().waitFor();
  const list = page.getByTestId('hotel-list');
  const hotels = () =>
    page.evaluate(() => lormo!.store.getState().Hotel.search.base.results!.HotelList.map(({ NetPrice }) => NetPrice));
  // Each attempt scrolls further until more than 50 hotels are loaded. That takes the list well
  // past its start, so a reload from the top would be noticed.
  await expect(async () => {
    await list.evaluate((view) => view.scrollBy(0, 3000));
    expect((await hotels()).length).toBeGreaterThan(50);
  }).toPass();
  const before = await hotels();
  // Looks up the card under a fixed point of the screen. A card that is merely present in the page
  // wouldn't prove that the position was kept.
  const getVisibleCard = () =>
    page.evaluate(() => document.elementFromPoint(187, 400)?.closest('[data-testid=hotel-card]')?.textContent);
  // The first 12 characters identify the card. Its price comes later in the text and may change
  // after signing in.
  const visibleCard = (await getVisibleCard())!.slice(0, 12);
  await signIn(page);
  // Prices are compared by position in the list, and one that has dropped is enough to show that
  // member prices have arrived.
  await expect.poll(async () => (await hotels()).some((price, at) => price < before[at]!)).toBe(true);
  // The list mustn't shrink to its first page when the prices are refreshed, or the scroll
  // position would be lost.
  expect((await hotels()).length).toBeGreaterThanOrEqual(before.length);
  expect(await getVisibleCard()).toContain(visibleCard);
});

test('a long list of guests scrolls without moving the page', async ({ page }) => {
  // At this height the guests don't fit, so the dialog has to scroll.
  await page.setViewportSize({ width: 375, height: 400 });
  await page.goto('/');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: /çocuk$/ }).click();
  for (const age of ['3', '7', '12']) {
    await page.getByRole('button', { name: 'Çocuk +' }).click();
    await page.getByRole('combobox').last().selectOption(age);
  }
  await page.getByRole('button', { name: labels.apply }).scrollIntoViewIfNeeded();
  // Scrolling the button into view moves any scrollable ancestor. Zero here means that the
  // dialog's own list moved and the page behind it didn't.
  expect(await page.evaluate(() => document.scrollingElement!.scrollTop)).toBe(0);
  await page.getByRole('button', { name: labels.apply }).click();
  await expect(page.getByRole('button', { name: /1 yetişkin, 3 çocuk$/ })).toBeVisible();
});

test('the hotel footer shows the lowest price, scrolls to the rooms and hides there', async ({ page }) => {
  await page.setViewportSize({ width: 375, height: 664 });
  await search(page);
  // With a discount, so there is also an old price
  await cards(page).filter({ hasText: /%\d/ }).first().click();
  const footerButton = page.getByRole('button', { name: 'Odaları gör' });
  await expect(page.getByText('En düşük fiyat')).toBeVisible();
  // Takes the price of every room offer on the page. Only texts that consist of digits and the
  // currency match, and \s also covers a no-break space.
  const prices = await page
    .getByRole('group', { name: /\sTL$/ })
    .getByText(/^\d+\sTL$/)
    .allInnerTexts();
  // parseInt stops at the first character that isn't a digit, so "3650 TL" counts as 3650.
  const lowest = Math.min(...prices.map((text) => Number.parseInt(text, 10)));
  const total = page.locator('[aria-live=polite]', { hasText: /\sTL$/ });
  await expect(total).toHaveText(`${lowest} TL`);
  await expect(total).toBeInViewport();
  await footerButton.click();
  await expect(footerButton).toBeHidden();
  await expect(rooms(page).first()).toBeInViewport();
  // Wheel events go to whatever is under the pointer, so it is moved over the page first. The
  // distance is larger than needed, to reach the top for certain.
  await page.mouse.move(180, 300);
  await page.mouse.wheel(0, -20_000);
  await expect(footerButton).toBeVisible();
});

test('a family keeps its price and guests from the results to the trip', async ({ page, sandbox }) => {
  // Triples the timeout, as this test walks through the whole booking and the trip pages.
  test.slow();
  await page.goto('/');
  await signIn(page);
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: /çocuk$/ }).click();
  await page.getByRole('button', { name: 'Çocuk +' }).click();
  await page.getByRole('combobox').selectOption('7');
  // Goes from one adult to 2, 3 and back to 2, so the minus button is tested too. Its label
  // contains a real minus sign, not a hyphen.
  for (const change of ['+', '+', '−']) await page.getByRole('button', { name: `Yetişkin ${change}` }).click();
  await page.getByRole('button', { name: labels.apply }).click();
  await expect(page.getByRole('button', { name: /2 yetişkin, 1 çocuk$/ })).toBeVisible();
  await page.getByRole('button', { name: labels.searchHotels, exact: true }).click();

  const card = cards(page).first();
  await expect(card).toContainText('2 yetişkin, 1 çocuk için toplam');
  const price = Number((await card.innerText()).match(/(\d+)\sTL$/)![1]);
  await card.click();
  // The comma before the price stops a partial match: for a price of 650, an offer of 3650 TL
  // doesn't count.
  await expect(page.getByRole('group', { name: new RegExp(`, ${price}\\sTL$`) }).first()).toContainText(
    '2 yetişkin, 1 çocuk',
  );
  await rooms(page).first().click();
  await expect(continueButton(page)).toBeVisible();
  // Hotel cards round prices up
  const quotedPrice = await page
    .getByText(/^[\d.]+\sTL$/)
    .last()
    .textContent();
  // The guest form may show a fraction: 3649.5 is rounded up to the 3650 on the card.
  expect(Math.ceil(Number.parseFloat(quotedPrice!))).toBe(price);
  await page.getByLabel('E-posta').fill('deniz@example.com');
  await page.getByLabel('Cep telefonu').fill('5321234567');
  await fillGuest(page, 0, 'Deniz');
  await fillGuest(page, 1, 'Ada');
  await fillGuest(page, 2, 'Ege', new Date().getFullYear() - 7);
  await continueButton(page).click();
  await expect(page.getByText('Ege Işık (7)')).toBeVisible();

  // Reads the first recorded call of a kind, so the page must already have made it. All four have
  // happened once the payment page lists the guests.
  const getRequest = async (call: string) => (await sandbox.calls(`/v1/hotel/reservation/${call}`))[0]!.body;
  const quote = await getRequest('quote');
  expect(quote).toMatchObject({ PriceKeys: [{ UnitOfRoom: 1 }], RoomId: expect.anything() });
  expect(await getRequest('search')).toMatchObject({
    SearchForm: {
      SearchFilters: [{ Occupancies: [{ PaxList: [{ Type: 1 }, { Type: 1 }, { Type: 2, Age: 7 }] }] }],
    },
  });
  expect(await getRequest('allocate')).toMatchObject({ AdultCount: 2, ChildCount: 1, ChildrenAges: [7] });
  // The room that was quoted must be the one reserved, and the guests must arrive in the order of
  // the form, with an age for the child.
  expect(await getRequest('reserve')).toMatchObject({
    OfferId: quote.RoomId,
    ReservedRooms: [{ Guests: [{ Name: 'Deniz' }, { Name: 'Ada' }, { Name: 'Ege', Age: 7 }] }],
  });

  await page.getByRole('button', { name: /Puanla öde/ }).click();
  await page.getByLabel('Kullanılacak puan').fill('100');
  await page.getByRole('button', { name: 'Puanları kullan' }).click();
  // A saved card is chosen, so only its security code has to be typed.
  await page.getByRole('radio', { name: /^Ev/ }).click();
  await page.getByLabel('Güvenlik kodu (CVV)').fill('123');
  const pay = async (answer: string) => {
    await payNow(page).click();
    await answerBank(page, answer);
  };
  // After the refusal the second attempt follows without entering points, card or code again, so
  // the payment page has to keep them.
  await pay('Reddet: bakiye yetersiz');
  await page.getByRole('alertdialog').getByRole('button', { name: labels.ok }).click();
  await pay('Onayla');
  await expectPaymentSuccess(page);
  // Checked after both attempts, so the ledger covers the declined payment as well as the
  // successful one.
  expect((await sandbox.ledger()).faults).toEqual([]);
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: /^Mavi Resort/ }).click();
  await page.getByRole('button', { name: 'Detaylar' }).click();
  await expect(page.getByText('2 yetişkin, 1 çocuk').filter({ visible: true })).toBeVisible();
  await expect(page.getByText('Ege Işık (7)').filter({ visible: true })).toBeVisible();
});

test('a stay booked elsewhere shows all rooms and their guests', async ({ page }) => {
  // The handler is registered before the app opens, so no basket can be loaded unaltered. It
  // fetches the real response and changes only the rooms and guests.
  await page.route('**/v1/hotel/reservation/getBasket', async (route) => {
    const response = await route.fetch();
    const basket = await response.json();
    const [product] = basket.Products;
    const [room] = product.Rooms;
    // Each room costs 1000 with no service charge, which gives the 2000 TL expected below.
    const PriceSummary = { ...room.PriceSummary, TotalFare: 1000, ServiceCharge: 0 };
    // The counts add up to three guests: an adult and a child in the first room, one adult in the
    // second.
    product.Rooms = [
      { ...room, PriceSummary, AdultCount: 1, ChildCount: 1 },
      { ...room, PriceSummary, AdultCount: 1, ChildCount: 0 },
    ];
    // Puts the child right after the first adult. The page is expected to hand out guests to the
    // rooms in this order: two to the first room, the remaining one to the second.
    basket.Guests.splice(1, 0, { FullName: 'Ege Işık', Type: 'Child', Age: 7 });
    await route.fulfill({ response, json: basket });
  });
  await page.goto('/');
  await signIn(page);
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('button', { name: /^Mavi Koy/ }).click();
  // The previous page stays mounted
  const visible = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
  await page.getByRole('button', { name: 'Detaylar' }).click();
  await expect(visible('2 oda, 3 misafir')).toBeVisible();
  await expect(visible('2000 TL')).toBeVisible();
  // Goes up two levels from the heading to the element that also contains the list. With
  // innerText, hidden text is left out of the comparison.
  await expect(page.getByRole('heading', { name: 'Misafirler' }).locator('../..')).toContainText(
    '1. oda Ayşe Yılmaz Ege Işık (7) 2. oda Kerem Yılmaz',
    { useInnerText: true },
  );
  await page.goBack();
  await page.getByRole('button', { name: 'İptal ve iade' }).click();
  await expect(visible('2 oda, 3 misafir')).toBeVisible();
});

test('choosing another room keeps the typed guests and reserves that room', async ({ page, sandbox }) => {
  await search(page);
  await chooseRoom(page);
  await fillGuest(page, 0, 'Deniz');
  await page.getByLabel('Cep telefonu').fill('5321234567');
  await page.getByRole('button', { name: 'Geri' }).click();
  await rooms(page).last().click();
  await expect(guest(page, 0).getByLabel('Ad', { exact: true })).toHaveValue('Deniz');
  // The typed digits come back in groups, so the number was kept and formatted, not just left in
  // the field.
  await expect(page.getByLabel('Cep telefonu')).toHaveValue('532 123 45 67');
  await reserve(page);
  await expect(payNow(page)).toBeVisible();
  const roomIds = await page.evaluate(() =>
    lormo!.store.getState().Hotel.allocate.results!.RoomTypes.map(({ RoomId }) => RoomId),
  );
  const [first, last] = [roomIds[0], roomIds.at(-1)];
  // With identical ids the comparisons below couldn't tell the first room from the last.
  expect(first).not.toBe(last);
  const getBodies = async (call: string) =>
    (await sandbox.calls(`/v1/hotel/reservation/${call}`)).map(({ body }) => body);
  // Array lengths must match too: one quote for each room chosen, but a single reservation, for
  // the last one.
  expect(await getBodies('quote')).toMatchObject([{ RoomId: first }, { RoomId: last }]);
  expect(await getBodies('reserve')).toMatchObject([{ OfferId: last }]);
});
