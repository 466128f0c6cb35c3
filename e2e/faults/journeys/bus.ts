import { labels } from '../../labels';
import { back, type ExpectedFinding, type Journey, pick, see, seeSuccess, signIn, tap, type, typeCard } from '../steps';

/** A card; the company's name is an image. */
const bus = /^\d\d:\d\d - \d\d:\d\d .*\sTL/;
const search = [tap('Otobüs'), tap(labels.searchBuses), see(bus)];
const seat = [tap(/^Koltuk \d+, .*boş$/), tap('Kadın')];
const toBooking = [...search, tap(bus), ...seat, tap('Onayla ve devam et'), see('Ödeme seçenekleri')];
// After prebooking, only the card can be typed again
const contact = [type('E-posta', 'deniz@example.com'), type('Cep telefonu', '5321234567'), see('Ödeme seçenekleri')];
const people = [type('T.C. kimlik no', '10000000146'), type('Ad', 'Deniz'), type('Soyad', 'Kaya'), ...contact];
// No Turkish ID number, so no insurance, which would hide the saved cards
const foreigner = [
  ...pick(/^Uyruk/, 'Ülke/bölge ara', 'alman', /Almanya/),
  ...[type('Ad', 'Jonas'), type('Soyad', 'Weber'), type('Pasaport no', 'C01X00T47')],
  ...[tap(/^Pasaport geçerlilik/), type('Yıl', '2099'), tap('Tamam')],
  ...contact,
];

export const journeys: readonly Journey[] = [
  {
    name: 'bus search',
    steps: [...search, tap(/^Sonraki gün/), see(bus), tap('Sırala'), tap('Fiyat (artan)'), tap(labels.apply), see(bus)],
  },
  { name: 'bus seats', steps: [...toBooking, back, tap('Vazgeç'), see('Ödeme seçenekleri')] },
  {
    name: 'bus paid',
    steps: [...toBooking, ...people, ...typeCard(), tap(labels.pay), tap('Onayla'), seeSuccess('Tebrikler!')],
  },
  {
    name: 'bus member',
    steps: [
      ...signIn,
      ...toBooking,
      ...foreigner,
      type('Kampanya kodu', 'LORMO10'),
      tap(labels.apply),
      see('Kaldır'),
      tap(/^Banka\/Kredi/),
      ...typeCard(),
      tap(labels.pay),
      tap('Onayla'),
      seeSuccess('Tebrikler!'),
    ],
  },
];
export const expectedFindings: readonly ExpectedFinding[] = [
  // Without a quote there is no insurance, and the ticket shows that
  { what: 'shows invalid text', call: /QueryInsurance/, faultTypes: ['silence', 'dead', 'html', 'refused', 'session'] },
  // Without saved cards the card form is already open, so there is no option to tap
  {
    what: 'can only be completed after a reload',
    call: /getUserUserCreditCards/,
    faultTypes: ['empty', 'null', 'type', 'dead'],
  },
  // The page loads the basket, waits for the booking and shows a message after a minute
  { what: 'an endless loading indicator', call: /sales\/(getbasket|makebook)/, faultTypes: ['dead'] },
  // The booking completes once the server responds, which uses up the campaign code
  { what: 'can only be completed after a reload', call: /makebook/, faultTypes: ['dead'] },
];
