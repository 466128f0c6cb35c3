import { type Agreed, back, card, type Journey, pick, says, see, signIn, tap, type } from '../steps';

/** A card: the company's name is a picture. */
const bus = /^\d\d:\d\d - \d\d:\d\d .*\sTL/;
const search = [tap('Otobüs'), tap('Otobüs ara'), see(bus)];
const seat = [tap(/^Koltuk \d+, .*boş$/), tap('Kadın')];
const toBooking = [...search, tap(bus), ...seat, tap('Onayla ve devam et'), see('Ödeme seçenekleri')];
// Once the seats are held under these names, only the card can be typed again
const contact = [type('E-posta', 'deniz@example.com'), type('Cep telefonu', '5321234567'), see('Ödeme seçenekleri')];
const people = [type('T.C. kimlik no', '10000000146'), type('Ad', 'Deniz'), type('Soyad', 'Kaya'), ...contact];
// Without a Turkish number nobody is insured, so that saved cards are offered
const foreigner = [
  ...pick(/^Uyruk/, 'Ülke/bölge ara', 'alman', /Almanya/),
  ...[type('Ad', 'Jonas'), type('Soyad', 'Weber'), type('Pasaport no', 'C01X00T47')],
  ...[tap(/^Pasaport geçerlilik/), type('Yıl', '2031'), tap('OK')],
  ...contact,
];

export const journeys: readonly Journey[] = [
  {
    name: 'bus search',
    steps: [...search, tap(/^Sonraki gün/), see(bus), tap('Sırala'), tap('Fiyat (artan)'), tap('Uygula'), see(bus)],
  },
  { name: 'bus seats', steps: [...toBooking, back, tap('Vazgeç'), see('Ödeme seçenekleri')] },
  {
    name: 'bus paid',
    steps: [...toBooking, ...people, ...card, tap('Ödemeyi yap'), tap('Onayla'), says('Tebrikler!')],
  },
  {
    name: 'bus member',
    steps: [
      ...signIn,
      ...toBooking,
      ...foreigner,
      type('Kampanya kodu', 'LORMO10'),
      tap('Uygula'),
      see('Kaldır'),
      tap(/^Banka\/Kredi/),
      ...card,
      tap('Ödemeyi yap'),
      tap('Onayla'),
      says('Tebrikler!'),
    ],
  },
];
export const agreed: readonly Agreed[] = [
  // Without an offer no insurance was bought, and the ticket says so
  { what: 'shows nonsense', call: /QueryInsurance/, ways: ['silence', 'dead', 'html', 'refused', 'session'] },
  // Without the saved cards there is no choice of a new one to tap: its form stands there at once
  { what: 'can’t be completed without a reload', call: /getUserUserCreditCards/, ways: ['empty', 'dead'] },
  // The page asks to stay until the booking is known, and says so when it isn't after a minute
  { what: 'a spinner without end', call: /makebook/, ways: ['dead'] },
  // The first bus is booked as soon as the server answers again, and has used up the code
  { what: 'can’t be completed without a reload', call: /makebook/, ways: ['dead'] },
];
