import type { Page } from '@playwright/test';
import { heading, press, tickCheckbox } from './controls';
import {
  expect,
  getCurrentRoute,
  getSecretNames,
  navigate,
  openHome,
  sendPush,
  signIn,
  skipTime,
  test,
} from './fixtures';
import { labels } from './labels';
import { choosePassengersAndFlights, expireOffers, openRecent, recentBookingButton } from './offers';
import { closePopupWithText, popup } from './popup';

const offer = '/v1/flight/offer';
const cancelBus = '/v1/bus/sales/CancelBusBook';
const requestRefund = async (page: Page, who: readonly RegExp[], flights: readonly RegExp[]) => {
  await choosePassengersAndFlights(page, who, flights);
  await press(page, labels.continue);
  await press(page, 'Teklif al');
  await expect(heading(page, 'Talebin alındı')).toBeVisible();
  await press(page, labels.ok);
};
const trip = (page: Page, place: string) => page.getByRole('button', { name: new RegExp(`${place}.*\\d\\d:\\d\\d`) });
const openTrip = async (page: Page, place: string, tab = 'Uçak') => {
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: tab }).click();
  await trip(page, place).first().click();
  await press(page, 'İptal ve iade');
};

test('one of two travellers requests a refund for the return flight and accepts the offer', async ({
  page,
  sandbox,
}) => {
  await openRecent(page, 'Refund');
  await recentBookingButton(page, 'Antalya').click();
  await press(page, labels.continue);
  await closePopupWithText(page, 'en az 1 yolcu');
  await requestRefund(page, [/Ayşe/], [/^Dönüş/]);
  const [sent] = await sandbox.calls(`${offer}/InsertRefundOffers`);
  expect(sent?.body.SegmentOffersByPassengers).toEqual([{ SegmentType: 2, PassengerIds: [expect.anything()] }]);

  await expect(recentBookingButton(page, 'Antalya')).toHaveText('İade talebin');
  await sandbox.putForward({ minutes: 10 });
  await recentBookingButton(page, 'Antalya').click();
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
  const amount = await page
    .getByText(/^İade tutarı/)
    .locator('..')
    .textContent();
  await press(page, 'Onayla');
  await closePopupWithText(page, 'Onaylıyor musun?', 'Hayır');
  await press(page, 'Onayla');
  await closePopupWithText(page, 'Onaylıyor musun?', labels.yes);
  await expect(heading(page, 'Teklif kabul edildi')).toBeVisible();
  await press(page, labels.ok);
  await expect(page.getByText('Teklifi kabul ettin. İaden işleme alındı.')).toBeVisible();

  await sandbox.putForward({ minutes: 10 });
  const { entries, faults } = await sandbox.ledger();
  expect(faults).toEqual([]);
  expect(entries).toMatchObject([{ why: 'refund', amount: -Number(/[\d.]+/.exec(amount!)![0]) }]);
  await navigate(page, 'Travels');
  await page.getByRole('radio', { name: 'İade' }).click();
  await expect(trip(page, 'Antalya AYT – .*SAW').first()).toBeVisible();

  await navigate(page, 'RecentBaskets', { activeOperation: 'Reissue' });
  await recentBookingButton(page, 'Antalya').click();
  await choosePassengersAndFlights(page, [/Ayşe/, /Kerem/], [/^Dönüş/]);
  await press(page, labels.continue);
  await closePopupWithText(page, 'geçerli bileti yok');
});

test('going back while a request is sent still shows that it was received', async ({ page, sandbox }) => {
  await openRecent(page, 'Refund');
  await recentBookingButton(page, 'Antalya').click();
  await choosePassengersAndFlights(page, [/Ayşe/], [/^Dönüş/]);
  await press(page, labels.continue);
  await sandbox.next({ path: `${offer}/InsertRefundOffers`, delay: 2000 });
  await press(page, 'Teklif al');
  await expect.poll(async () => (await sandbox.calls(`${offer}/InsertRefundOffers`)).length).toBe(1);
  await page.goBack();
  await expect.poll(() => getCurrentRoute(page)).toBe('RefundChooseFlight');
  await expect(heading(page, 'Talebin alındı')).toBeVisible();
  await press(page, labels.ok);
  await expect(recentBookingButton(page, 'Antalya')).toHaveText('İade talebin');
});

test('withdrawn, declined and expired refund offers are listed in the history', async ({ page, sandbox }) => {
  await page.goto('/');
  await signIn(page);
  await openTrip(page, 'Trabzon');
  await requestRefund(page, [/Ayşe/], [/^Gidiş/]);
  await press(page, 'İptal ve iade');
  await press(page, 'Vazgeç');
  await closePopupWithText(page, 'geri çekmek', labels.yes);
  await expect(heading(page, 'Talebin kapatıldı')).toBeVisible();

  await press(page, labels.ok);
  await requestRefund(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await press(page, 'Reddet');
  await closePopupWithText(page, 'Emin misin?', labels.yes);
  await press(page, labels.ok);

  await requestRefund(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await expect(page.getByRole('button', { name: 'Onayla' })).toBeVisible();
  await expireOffers(page, sandbox);
  await press(page, 'Onayla');
  await closePopupWithText(page, 'Yanıt süresi dolduğu için');
  await press(page, 'İptal ve iade');
  await press(page, 'Tamamlanan iade talepleri');
  await expect(page.getByText(/^[123]\. teklif$/)).toHaveText(['3. teklif', '2. teklif', '1. teklif']);
  await expect(page.getByText(/Yanıt süresi dolduğu için|reddettin|geri çektin/).filter({ visible: true })).toHaveText([
    /^Yanıt/,
    /reddettin/,
    /çektin/,
  ]);
});

test('after one of two offers is accepted, the other stays open until it is answered in another tab', async ({
  page,
  context,
  sandbox,
}) => {
  await openRecent(page, 'Refund');
  await recentBookingButton(page, 'Antalya').click();
  await requestRefund(page, [/Ayşe/, /Kerem/], [/^Dönüş/]);
  await sandbox.putForward({ minutes: 10 });
  await recentBookingButton(page, 'Antalya').click();
  const accept = page.getByRole('button', { name: 'Onayla' });
  await expect(accept).toHaveCount(2);
  await accept.first().click();
  await closePopupWithText(page, /Ayşe Yılmaz, Dönüş .*İade tutarı: .*Onaylıyor musun\?/s, labels.yes);
  await press(page, labels.ok);
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
  await expect(accept).toHaveCount(1);

  const other = await context.newPage();
  await other.goto('/Home/RecentBaskets/Refund');
  await recentBookingButton(other, 'Antalya').click();
  await press(other, 'Reddet');
  await closePopupWithText(other, 'Emin misin?', labels.yes);
  await expect(heading(other, 'Talebin kapatıldı')).toBeVisible();
  await accept.click();
  await closePopupWithText(page, 'İade teklifini reddettin.');
  await expect(accept).toHaveCount(0);
  await expect(page.getByText(/Teklifi kabul ettin/)).toBeVisible();
});

test("tickets that can't be refunded show the reason", async ({ page, sandbox }) => {
  await page.goto('/');
  await signIn(page);
  await openTrip(page, 'Lizbon');
  await closePopupWithText(page, 'online yapılamıyor');
  await page.getByRole('radio', { name: 'İade' }).click();
  await trip(page, 'Van').first().click();
  await press(page, 'İptal ve iade');
  await closePopupWithText(page, 'İptal ya da iade edilebilecek biletin yok.');

  const [basket] = (await sandbox.calls(`${offer}/GetOffersByBasketId`)).map(({ body }) => body.BasketId);
  await sandbox.simulate({ what: 'offerRefused', value: 16 });
  await openTrip(page, 'Trabzon');
  await requestRefund(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await expect(page.getByRole('note')).toContainText('Check-in yaptığın için');
  await press(page, 'Tamamlanan iade talepleri');
  await expect(page.getByText(/Check-in yaptığın için/).last()).toBeVisible();

  // A link opens the history of its booking
  await page.goto(`/Home/RefundOfferHistory?basketId=${basket}`);
  await closePopupWithText(page, 'İptal ya da iade edilebilecek biletin yok.');
  await expect(page.getByText('1. teklif')).toBeVisible();
});

test('guests manage refunds and changes by booking code, even after the session has expired', async ({
  page,
  sandbox,
}) => {
  const bookings = await sandbox.bookings();
  const findCode = (about: string, at = 0) =>
    bookings.findLast((one) => JSON.stringify(one).includes(about))!.codes[at]!;
  const find = async (kind: string, about: string, operation: string, at = 0) => {
    await navigate(page, 'ReservationControl');
    await page.getByRole('radio', { name: kind }).click();
    await page.getByLabel(kind === 'Otel' ? 'Rezervasyon kodu' : 'PNR', { exact: true }).fill(findCode(about, at));
    await page.getByLabel('Soyadın').fill('yılmaz');
    await press(page, 'Sorgula');
    await press(page, operation);
  };
  /** A new session has no access to the booking. */
  const expireSession = () => skipTime(page, 61);
  await openHome(page);
  await find('Uçak', '"TZX"', 'İptal ve iade');
  await expect(heading(page, 'Yolcu seç')).toBeVisible();
  await expireSession();
  await requestRefund(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await expect(page.getByRole('button', { name: 'Onayla' })).toBeVisible();
  await expireSession();
  await press(page, 'Onayla');
  await closePopupWithText(page, 'Onaylıyor musun?', labels.yes);
  await expect(heading(page, 'Teklif kabul edildi')).toBeVisible();

  await find('Uçak', '"ASR"', 'Bilet değişikliği');
  await expect(page.getByRole('button', { name: 'Reddet' })).toBeVisible();
  await expireSession();
  await press(page, 'Reddet');
  await closePopupWithText(page, 'emin misin?', labels.yes);
  await expect(heading(page, 'Talebin kapatıldı')).toBeVisible();

  await find('Otobüs', 'Kayseri Otogarı', 'İptal ve iade', 1);
  await page
    .getByRole('checkbox', { name: /Ankara – Kayseri/ })
    .first()
    .click();
  await expect(page.getByRole('checkbox').first()).toBeChecked();
  await expireSession();
  await press(page, labels.continue);
  await closePopupWithText(page, 'geri alınamaz', labels.yes);
  await closePopupWithText(page, 'Biletin iptal edildi.');

  await find('Otel', 'Mavi Koy', 'İptal ve iade');
  await expect(heading(page, 'Konaklamanı iptal et')).toBeVisible();
  await expireSession();
  await press(page, labels.continue);
  await closePopupWithText(page, 'iptal', labels.yes);
  await closePopupWithText(page, 'Konaklaman iptal edildi.');
});

test('a link opens the refund page of its booking; a push message opens the offer', async ({ page, sandbox }) => {
  const { id } = (await sandbox.bookings()).find(({ flight }) => JSON.stringify(flight ?? '').includes('"TZX"'))!;
  const url = `/Home/Refund?basketId=${id}`;
  await page.goto('/');
  await signIn(page);
  await expect.poll(async () => (await sandbox.calls('/v1/meta/flight/isMailingAllowed')).length).toBe(1);
  // Wait until the sign-in is stored
  await expect.poll(() => getSecretNames(page)).toEqual(expect.arrayContaining(['USER', 'USER_PASSWORD']));
  await page.goto(url);
  await requestRefund(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  const message = { title: 'İade teklifin hazır', body: 'Onayını bekliyor.', data: { url } };
  await sendPush(page, message);
  await closePopupWithText(page, message.title, 'Git');
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
});

test('failed requests show an error; lost responses cause no double refunds', async ({ page, sandbox }) => {
  const loseReply = (path: string) => sandbox.next({ path, reply: 'none' });
  await page.goto('/');
  await signIn(page);
  await openTrip(page, 'Trabzon');
  await tickCheckbox(page, /Ayşe/);
  await press(page, labels.continue);
  await tickCheckbox(page, /^Gidiş/);
  await press(page, labels.continue);
  await sandbox.next({ path: `${offer}/InsertRefundOffers`, status: 400, type: 'ErrorCodeAll', name: 'UnknownError' });
  await press(page, 'Teklif al');
  await closePopupWithText(page, /hata/);
  await loseReply(`${offer}/InsertRefundOffers`);
  await press(page, 'Teklif al');
  await expect(heading(page, 'Talebin alındı')).toBeVisible();
  await press(page, labels.ok);

  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  const accept = page.getByRole('button', { name: 'Onayla' });
  await expect(accept).toHaveCount(1);
  await sandbox.next({ path: `${offer}/UpdateOfferStatus`, status: 500 });
  await accept.click();
  await closePopupWithText(page, 'Onaylıyor musun?', labels.yes);
  await closePopupWithText(page, /hata/);
  await loseReply(`${offer}/UpdateOfferStatus`);
  await accept.click();
  await closePopupWithText(page, 'Onaylıyor musun?', labels.yes);
  await expect(heading(page, 'Teklif kabul edildi')).toBeVisible();
  await sandbox.putForward({ minutes: 10 });
  expect(await sandbox.ledger()).toMatchObject({ entries: [{ why: 'refund' }], faults: [] });

  await openTrip(page, 'Alibeyköy', 'Otobüs');
  await page.getByRole('checkbox', { name: /Ayşe/ }).first().click();
  await loseReply(cancelBus);
  await press(page, labels.continue);
  await closePopupWithText(page, 'geri alınamaz', labels.yes);
  await closePopupWithText(page, 'Biletin iptal edildi.');
  expect((await sandbox.ledger()).entries).toMatchObject([{ why: 'refund' }, { why: 'refund', amount: -850 }]);

  await openTrip(page, 'Alibeyköy', 'Otobüs');
  await page.getByRole('checkbox', { name: /Kerem/ }).first().click();
  await sandbox.next({ path: cancelBus, reply: 'empty' });
  await press(page, labels.continue);
  await closePopupWithText(page, 'geri alınamaz', labels.yes);
  await closePopupWithText(page, 'Biletin iptal edildi.');
});

test('cancelling bus seats asks for confirmation with their names and reports seats that failed', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await signIn(page);
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: labels.busTab }).click();
  await trip(page, 'AŞTİ – Kayseri').click();
  await press(page, 'İptal ve iade');
  await press(page, labels.continue);
  await closePopupWithText(page, 'en az 1 yolcu');
  // The trip's other bus is listed below
  const seats = page.getByRole('checkbox');
  await expect(seats).toHaveText([
    /Ayşe.*Ankara – Kayseri,.*\s16:00,\sKoltuk\s11/,
    /Kerem.*Koltuk\s12/,
    /Ayşe.*08:00/,
    /Kerem/,
  ]);
  await seats.first().click();
  await press(page, labels.continue);
  await closePopupWithText(page, /Ayşe Yılmaz: Ankara – Kayseri,.*\s16:00,\sKoltuk\s11.*geri alınamaz/s, 'Hayır');
  expect(await sandbox.calls(cancelBus)).toEqual([]);

  await seats.nth(1).click();
  await sandbox.simulate({ what: 'seatCancellationFails', about: '12' });
  await press(page, labels.continue);
  await closePopupWithText(page, /Ayşe.*Kerem.*geri alınamaz/s, labels.yes);
  await closePopupWithText(page, /620\sTL iade edilecek\. İptal edilemeyen koltuklar: 12\./);
  await expect(page.getByRole('checkbox', { name: /Ayşe.*İstanbul – Ankara/ })).toHaveCount(1);
  await expect(page.getByRole('checkbox', { name: /Ayşe/ })).toHaveCount(1);

  await page.getByRole('checkbox', { name: /Ayşe/ }).click();
  await press(page, labels.continue);
  await closePopupWithText(page, 'İstanbul – Ankara', labels.yes);
  await closePopupWithText(page, 'Biletin iptal edildi.');
  await expect(page.getByRole('tab', { name: labels.busTab })).toBeVisible();
  expect((await sandbox.ledger()).faults).toEqual([]);
});

test('a late reply keeps the screen that the user has opened meanwhile', async ({ page, sandbox }) => {
  const waitForReply = async (path: string) => {
    await sandbox.next({ path, delay: 2000 });
    const reply = page.waitForResponse((response) => response.url().includes(path));
    return async () => {
      await (await reply).finished();
      await page.waitForTimeout(500);
      return getCurrentRoute(page);
    };
  };
  await openRecent(page, 'Refund');
  const getRouteAfterLoading = await waitForReply('/v1/flight/booking/getBasket');
  await recentBookingButton(page, 'Antalya').click();
  await page.goBack();
  expect(await getRouteAfterLoading()).toBe('HomeEntry');

  await openTrip(page, 'AŞTİ – Kayseri', labels.busTab);
  await page.getByRole('checkbox').first().click();
  await press(page, labels.continue);
  const getRouteAfterCancelling = await waitForReply(cancelBus);
  await closePopupWithText(page, 'geri alınamaz', labels.yes);
  await navigate(page, 'Contact');
  expect(await getRouteAfterCancelling()).toBe('Contact');
  await closePopupWithText(page, 'Biletin iptal edildi.');
});

const openStay = async (page: Page, name: string, selection = 'Yaklaşan') => {
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await page.getByRole('radio', { name: selection }).click();
  await page
    .getByRole('button', { name: new RegExp(name) })
    .first()
    .click();
};
const openStayRefund = async (page: Page, name: string) => {
  await openStay(page, name);
  await press(page, 'İptal ve iade');
  await expect(heading(page, 'Konaklamanı iptal et')).toBeVisible();
};

test('cancelling a stay first shows the cost, and a failed cancellation is reported', async ({ page, sandbox }) => {
  await page.goto('/');
  await signIn(page);
  await openStayRefund(page, 'Taş Konak');
  await press(page, labels.continue);
  await closePopupWithText(page, 'ödediğin tutar geri verilmez', 'Hayır');
  await press(page, labels.continue);
  await sandbox.simulate({ what: 'stayCancellationFails' });
  await closePopupWithText(page, 'ödediğin tutar geri verilmez', labels.yes);
  await closePopupWithText(page, 'Konaklaman iptal edilemedi.');

  await openStayRefund(page, 'Mavi Koy');
  await press(page, labels.continue);
  await closePopupWithText(page, /ücretsiz iptal edebilirsin.*Mavi Koy Otel/s, labels.yes);
  await closePopupWithText(page, 'Konaklaman iptal edildi.');
  await expect(popup(page)).toBeHidden();
  await openStay(page, 'Mavi Koy', 'İade');
  await expect(page.getByRole('button', { name: 'Detaylar' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'İptal ve iade' })).toHaveCount(0);
  expect((await sandbox.ledger()).entries).toMatchObject([{ why: 'refund', amount: -14_600 }]);
});

test('a stay whose free cancellation has ended is only cancelled after the fee was shown', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await signIn(page);
  await openStayRefund(page, 'Mavi Koy');
  await press(page, labels.continue);
  // The device's clock is slow
  await sandbox.putForward({ minutes: 25 * 24 * 60 });
  await closePopupWithText(page, /ücretsiz iptal edebilirsin/, labels.yes);
  await closePopupWithText(page, /İptal ücreti: 3650\sTL.*Mavi Koy Otel/s, 'Hayır');
  expect((await sandbox.ledger()).entries).toEqual([]);
  await press(page, labels.continue);
  await closePopupWithText(page, /ücretsiz iptal edebilirsin/, labels.yes);
  await closePopupWithText(page, /İptal ücreti: 3650\sTL/, labels.yes);
  await closePopupWithText(page, 'Konaklaman iptal edildi.');
  expect((await sandbox.ledger()).entries).toMatchObject([{ why: 'refund', amount: -10_950 }]);
});
