import type { Page } from '@playwright/test';
import { expect, navigate, secrets, signIn, test } from './journey';
import { heading, letOffersRunOut, openRecent, press, recent, tick } from './offers';
import { agree, popup } from './popup';

const offer = '/v1/flight/offer';
const cancelBus = '/v1/bus/sales/CancelBusBook';
/** Chooses, and asks the agency for its offer. */
const ask = async (page: Page, who: readonly RegExp[], flights: readonly RegExp[]) => {
  await expect(heading(page, 'Yolcu seç')).toBeVisible();
  for (const name of who) await tick(page, name);
  await press(page, 'Devam et');
  await expect(heading(page, 'Uçuş seç')).toBeVisible();
  for (const name of flights) await tick(page, name);
  await press(page, 'Devam et');
  await press(page, 'Teklif al');
  await expect(heading(page, 'Talebin alındı')).toBeVisible();
  await press(page, 'Tamam');
};
const trip = (page: Page, place: string) => page.getByRole('button', { name: new RegExp(`${place}.*\\d\\d:\\d\\d`) });
const openTrip = async (page: Page, place: string, tab = 'Uçak') => {
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: tab }).click();
  await trip(page, place).first().click();
  await press(page, 'İptal ve iade');
};

test('one of two travellers gives the way back alone back: asked, priced, accepted, refunded', async ({
  page,
  sandbox,
}) => {
  await openRecent(page, 'Refund');
  await recent(page, 'Antalya').click();
  await press(page, 'Devam et');
  await agree(page, 'en az 1 yolcu');
  await ask(page, [/Ayşe/], [/^Dönüş/]);
  const [sent] = await sandbox.calls(`${offer}/InsertRefundOffers`);
  expect(sent?.body.SegmentOffersByPassengers).toEqual([{ SegmentType: 2, PassengerIds: [expect.any(Number)] }]);

  await expect(recent(page, 'Antalya')).toHaveText('İade talebin');
  await sandbox.putForward({ minutes: 10 });
  await recent(page, 'Antalya').click();
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
  const amount = await page
    .getByText(/^İade tutarı/)
    .locator('..')
    .textContent();
  await press(page, 'Kabul et');
  await agree(page, 'Onaylıyor musun?', 'Hayır');
  await press(page, 'Kabul et');
  await agree(page, 'Onaylıyor musun?', 'Evet');
  await expect(heading(page, 'Teklif kabul edildi')).toBeVisible();
  await press(page, 'Tamam');
  await expect(page.getByText('Teklifi kabul ettin. İaden işleme alındı.')).toBeVisible();

  await sandbox.putForward({ minutes: 10 });
  const { entries, faults } = await sandbox.ledger();
  expect(faults).toEqual([]);
  expect(entries).toMatchObject([{ why: 'refund', amount: -Number(/[\d.]+/.exec(amount!)![0]) }]);
  await navigate(page, 'Travels');
  await page.getByRole('radio', { name: 'İade' }).click();
  await expect(trip(page, 'Antalya AYT – .*SAW').first()).toBeVisible();
});

test('from a trip: a demand is withdrawn, an offer declined, another runs out; the history tells them all', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await signIn(page);
  await openTrip(page, 'Trabzon');
  await ask(page, [/Ayşe/], [/^Gidiş/]);
  await press(page, 'İptal ve iade');
  await press(page, 'Talebi geri çek');
  await agree(page, 'geri çekmek', 'Evet');
  await expect(heading(page, 'Talebin kapatıldı')).toBeVisible();

  await press(page, 'Tamam');
  await ask(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await press(page, 'Reddet');
  await agree(page, 'Emin misin?', 'Evet');
  await press(page, 'Tamam');

  await ask(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await expect(page.getByRole('button', { name: 'Kabul et' })).toBeVisible();
  await letOffersRunOut(page, sandbox);
  await press(page, 'Kabul et');
  await agree(page, 'Yanıt süresi dolduğu için');
  await press(page, 'İptal ve iade');
  await press(page, 'Tamamlanan iade talepleri');
  await expect(page.getByText(/^[123]\. Teklif$/)).toHaveText(['3. Teklif', '2. Teklif', '1. Teklif']);
  await expect(page.getByText(/Yanıt süresi dolduğu için|reddettin|geri çektin/).filter({ visible: true })).toHaveText([
    /^Yanıt/,
    /reddettin/,
    /çektin/,
  ]);
});

test('of two offers the one still asks once the other is accepted; answered elsewhere, it wants no answer', async ({
  page,
  context,
  sandbox,
}) => {
  await openRecent(page, 'Refund');
  await recent(page, 'Antalya').click();
  await ask(page, [/Ayşe/, /Kerem/], [/^Dönüş/]);
  await sandbox.putForward({ minutes: 10 });
  await recent(page, 'Antalya').click();
  const accept = page.getByRole('button', { name: 'Kabul et' });
  await expect(accept).toHaveCount(2);
  await accept.first().click();
  await agree(page, /Ayşe Yılmaz, Dönüş .*İade tutarı: .*Onaylıyor musun\?/s, 'Evet');
  await press(page, 'Tamam');
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
  await expect(accept).toHaveCount(1);

  const other = await context.newPage();
  await other.goto('/Home/RecentBaskets/Refund');
  await recent(other, 'Antalya').click();
  await press(other, 'Reddet');
  await agree(other, 'Emin misin?', 'Evet');
  await expect(heading(other, 'Talebin kapatıldı')).toBeVisible();
  await accept.click();
  await agree(page, 'İade teklifini reddettin.');
  await expect(accept).toHaveCount(0);
  await expect(page.getByText(/Teklifi kabul ettin/)).toBeVisible();
});

test('what can’t be returned says why: a guaranteed connection, a returned ticket, a refusal, a change under way', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await signIn(page);
  await openTrip(page, 'Lizbon');
  await agree(page, 'online yapılamıyor');
  await page.getByRole('radio', { name: 'İade' }).click();
  await trip(page, 'Van').first().click();
  await press(page, 'İptal ve iade');
  await agree(page, 'İptal ya da iade edilebilecek biletin yok.');

  const [basket] = (await sandbox.calls(`${offer}/GetOffersByBasketId`)).map(({ body }) => body.BasketId);
  await sandbox.order({ what: 'offerRefused', value: 16 });
  await openTrip(page, 'Trabzon');
  await ask(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await expect(page.getByRole('note')).toContainText('Check-in yaptığın için');
  await press(page, 'Tamamlanan iade talepleri');
  await expect(page.getByText(/Check-in yaptığın için/).last()).toBeVisible();

  // A link opens the booking that it names, for its history
  await page.goto(`/Home/RefundOfferHistory?basketId=${basket}`);
  await agree(page, 'İptal ya da iade edilebilecek biletin yok.');
  await expect(page.getByText('1. Teklif')).toBeVisible();
});

test('without an account a found booking is given back and changed by its code, also when an hour has passed', async ({
  page,
  request,
  sandbox,
}) => {
  const bookings: readonly { readonly codes: readonly string[] }[] = await (
    await request.get('/sandbox/bookings')
  ).json();
  const codeOf = (about: string, at = 0) => bookings.findLast((one) => JSON.stringify(one).includes(about))!.codes[at]!;
  const find = async (kind: string, about: string, operation: string, at = 0) => {
    await navigate(page, 'ReservationControl');
    await page.getByRole('radio', { name: kind }).click();
    await page.getByLabel(kind === 'Otel' ? 'Rezervasyon kodu' : 'PNR', { exact: true }).fill(codeOf(about, at));
    await page.getByLabel('Soyadın').fill('yılmaz');
    await press(page, 'Sorgula');
    await press(page, operation);
  };
  /** The client begins a new session, which knows nothing of the booking. */
  const letAnHourPass = () =>
    page.evaluate(() => {
      const { now } = Date;
      Date.now = () => now() + 3_700_000;
    });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Uçuş ara' })).toBeVisible();
  await find('Uçak', '"TZX"', 'İptal ve iade');
  await expect(heading(page, 'Yolcu seç')).toBeVisible();
  await letAnHourPass();
  await ask(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  await expect(page.getByRole('button', { name: 'Kabul et' })).toBeVisible();
  await letAnHourPass();
  await press(page, 'Kabul et');
  await agree(page, 'Onaylıyor musun?', 'Evet');
  await expect(heading(page, 'Teklif kabul edildi')).toBeVisible();

  await find('Uçak', '"ASR"', 'Bilet değişikliği');
  await expect(page.getByRole('button', { name: 'Reddet' })).toBeVisible();
  await letAnHourPass();
  await press(page, 'Reddet');
  await agree(page, 'emin misin?', 'Evet');
  await expect(heading(page, 'Talebin kapatıldı')).toBeVisible();

  await find('Otobüs', 'Kayseri Otogarı', 'İptal ve iade', 1);
  await page
    .getByRole('checkbox', { name: /Ankara – Kayseri/ })
    .first()
    .click();
  await expect(page.getByRole('checkbox').first()).toBeChecked();
  await letAnHourPass();
  await press(page, 'Devam et');
  await agree(page, 'geri alınamaz', 'Evet');
  await agree(page, 'Biletin iptal edildi.');

  await find('Otel', 'Mavi Koy', 'İptal ve iade');
  await expect(heading(page, 'Konaklamanı iptal et')).toBeVisible();
  await letAnHourPass();
  await press(page, 'Devam et');
  await agree(page, 'iptal', 'Evet');
  await agree(page, 'Konaklaman iptal edildi.');
});

test('a link opens the refund of the booking that it names; a message leads to the offer', async ({
  page,
  sandbox,
  request,
}) => {
  const bookings: readonly { readonly id: number; readonly flight?: unknown }[] = await (
    await request.get('/sandbox/bookings')
  ).json();
  const { id } = bookings.find(({ flight }) => JSON.stringify(flight ?? '').includes('"TZX"'))!;
  const url = `/Home/Refund?basketId=${id}`;
  await page.goto('/');
  await signIn(page);
  await expect.poll(async () => (await sandbox.calls('/v1/meta/flight/isMailingAllowed')).length).toBe(1);
  // The next page finds who has signed in
  await expect.poll(() => secrets(page)).toEqual(expect.arrayContaining(['USER', 'USER_PASSWORD']));
  await page.goto(url);
  await ask(page, [/Ayşe/], [/^Gidiş/]);
  await sandbox.putForward({ minutes: 10 });
  const message = { title: 'İade teklifin hazır', body: 'Onayını bekliyor.', data: { url } };
  await page.evaluate((detail) => dispatchEvent(new CustomEvent('lormo-push', { detail })), message);
  await agree(page, message.title, 'Git');
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
});

test('what is refused is said; what got no answer is neither asked for nor paid back twice', async ({
  page,
  sandbox,
}) => {
  const lose = (path: string) => sandbox.next({ path, reply: 'none' });
  await page.goto('/');
  await signIn(page);
  await openTrip(page, 'Trabzon');
  await tick(page, /Ayşe/);
  await press(page, 'Devam et');
  await tick(page, /^Gidiş/);
  await press(page, 'Devam et');
  await sandbox.next({ path: `${offer}/InsertRefundOffers`, status: 400, type: 'ErrorCodeAll', name: 'UnknownError' });
  await press(page, 'Teklif al');
  await agree(page, /hata/);
  await lose(`${offer}/InsertRefundOffers`);
  await press(page, 'Teklif al');
  await expect(heading(page, 'Talebin alındı')).toBeVisible();
  await press(page, 'Tamam');

  await sandbox.putForward({ minutes: 10 });
  await press(page, 'İptal ve iade');
  const accept = page.getByRole('button', { name: 'Kabul et' });
  await expect(accept).toHaveCount(1);
  await sandbox.next({ path: `${offer}/UpdateOfferStatus`, status: 500 });
  await accept.click();
  await agree(page, 'Onaylıyor musun?', 'Evet');
  await agree(page, /hata/);
  await lose(`${offer}/UpdateOfferStatus`);
  await accept.click();
  await agree(page, 'Onaylıyor musun?', 'Evet');
  await expect(heading(page, 'Teklif kabul edildi')).toBeVisible();
  await sandbox.putForward({ minutes: 10 });
  expect(await sandbox.ledger()).toMatchObject({ entries: [{ why: 'refund' }], faults: [] });

  await openTrip(page, 'Alibeyköy', 'Otobüs');
  await page.getByRole('checkbox', { name: /Ayşe/ }).first().click();
  await lose(cancelBus);
  await press(page, 'Devam et');
  await agree(page, 'geri alınamaz', 'Evet');
  await agree(page, 'Biletin iptal edildi.');
  expect((await sandbox.ledger()).entries).toMatchObject([{ why: 'refund' }, { why: 'refund', amount: -850 }]);

  await openTrip(page, 'Alibeyköy', 'Otobüs');
  await page.getByRole('checkbox', { name: /Kerem/ }).first().click();
  await sandbox.next({ path: cancelBus, reply: 'empty' });
  await press(page, 'Devam et');
  await agree(page, 'geri alınamaz', 'Evet');
  await agree(page, 'Biletin iptal edildi.');
});

test('a seat is given back on the bus that was opened, after a question that names it; a part that stays is told', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await signIn(page);
  await navigate(page, 'Travels');
  await page.getByRole('tab', { name: 'Otobüs' }).click();
  await trip(page, 'AŞTİ – Kayseri').click();
  await press(page, 'İptal ve iade');
  await press(page, 'Devam et');
  await agree(page, 'en az 1 yolcu');
  // The journey's other bus stands below
  const seats = page.getByRole('checkbox');
  await expect(seats).toHaveText([
    /Ayşe.*Ankara – Kayseri,.*\s16:00,\sKoltuk\s11/,
    /Kerem.*Koltuk\s12/,
    /Ayşe.*08:00/,
    /Kerem/,
  ]);
  await seats.first().click();
  await press(page, 'Devam et');
  await agree(page, /Ayşe Yılmaz: Ankara – Kayseri,.*\s16:00,\sKoltuk\s11.*geri alınamaz/s, 'Hayır');
  expect(await sandbox.calls(cancelBus)).toEqual([]);

  await seats.nth(1).click();
  await sandbox.order({ what: 'seatStays', about: '12' });
  await press(page, 'Devam et');
  await agree(page, /Ayşe.*Kerem.*geri alınamaz/s, 'Evet');
  await agree(page, /620\sTL iade edilecek\. İptal edilemeyen koltuklar: 12\./);
  await expect(page.getByRole('checkbox', { name: /Ayşe.*İstanbul – Ankara/ })).toHaveCount(1);
  await expect(page.getByRole('checkbox', { name: /Ayşe/ })).toHaveCount(1);

  await page.getByRole('checkbox', { name: /Ayşe/ }).click();
  await press(page, 'Devam et');
  await agree(page, 'İstanbul – Ankara', 'Evet');
  await agree(page, 'Biletin iptal edildi.');
  await expect(page.getByRole('tab', { name: 'Otobüs' })).toBeVisible();
  expect((await sandbox.ledger()).faults).toEqual([]);
});

test('a stay is cancelled only after a word on what is lost, and a failure never reads as success', async ({
  page,
  sandbox,
}) => {
  const open = async (name: string, selection = 'Yaklaşan') => {
    await navigate(page, 'Travels');
    await page.getByRole('tab', { name: 'Otel' }).click();
    await page.getByRole('radio', { name: selection }).click();
    await page
      .getByRole('button', { name: new RegExp(name) })
      .first()
      .click();
  };
  const openRefund = async (name: string) => {
    await open(name);
    await press(page, 'İptal ve iade');
    await expect(heading(page, 'Konaklamanı iptal et')).toBeVisible();
  };
  await page.goto('/');
  await signIn(page);
  await openRefund('Taş Konak');
  await press(page, 'Devam et');
  await agree(page, 'ödediğin tutar geri verilmez', 'Hayır');
  await press(page, 'Devam et');
  await sandbox.order({ what: 'stayStays' });
  await agree(page, 'ödediğin tutar geri verilmez', 'Evet');
  await agree(page, 'Konaklaman iptal edilemedi.');

  await openRefund('Mavi Koy');
  await press(page, 'Devam et');
  await agree(page, /ücretsiz iptal edebilirsin.*Mavi Koy Otel/s, 'Evet');
  await agree(page, 'Konaklaman iptal edildi.');
  await expect(popup(page)).toBeHidden();
  await open('Mavi Koy', 'İade');
  await expect(page.getByRole('button', { name: 'Detaylar' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'İptal ve iade' })).toHaveCount(0);
  expect((await sandbox.ledger()).entries).toMatchObject([{ why: 'refund', amount: -14_600 }]);
});
