import { type Agreed, back, card, type Journey, says, secret, see, tap, type } from '../steps';
import { signInAsMehmet } from './payment';

const hotel = /^Mavi Resort & Spa .*\s(TL|EUR)$/;
const search = [tap('Otel'), tap('Otel ara'), see(hotel)];
const toGuests = [...search, tap(hotel), tap('Odayı seç'), see('Ödemeye geç')];
const guest = [
  type('E-posta', 'deniz@example.com'),
  type('Cep telefonu', '5321234567'),
  type('Ad', 'Deniz'),
  type('Soyad', 'Kaya'),
  type('Cinsiyet', 'Kadın'),
  ...[tap(/^Doğum tarihi/), type('Yıl', '1990'), tap('OK')],
];
const toPayment = [...toGuests, ...guest, tap('Ödemeye geç'), says('Ödeme seçenekleri')];

export const journeys: readonly Journey[] = [
  {
    name: 'hotel search',
    steps: [
      ...search,
      ...[tap('Sırala ve filtrele'), type('Sıralama', 'Fiyat (artan)'), tap('Uygula'), see(/^\w.*\s(TL|EUR)$/)],
      ...[tap('Menü'), tap('Para birimini seç'), tap('Euro'), tap(/^uygula$/i), see(/\sEUR$/)],
    ],
  },
  {
    name: 'hotel signed in among the guests',
    steps: [
      ...search,
      ...[tap(/^Martı Otel .*\sTL$/), tap('Odayı seç'), type('Ad', 'Deniz'), tap('Giriş yap')],
      ...[type('E-posta', 'ayse.yilmaz@example.com'), secret('Şifre', 'Lormo2024'), tap('Giriş yap')],
      // A tenth less
      see('10152 TL'),
    ],
  },
  { name: 'hotel left', steps: [...toPayment, back, tap('Tamam'), see(hotel)] },
  { name: 'hotel paid', steps: [...toPayment, ...card, tap('Ödemeyi yap'), tap('Onayla'), says('Tebrikler!')] },
  {
    name: 'hotel member',
    steps: [...signInAsMehmet, ...toPayment, ...card, tap('Ödemeyi yap'), tap('Onayla'), says('Tebrikler!')],
  },
];
export const agreed: readonly Agreed[] = [
  // A refused search leads home, whose menu has the same name as that of the results
  { what: 'can’t be completed without a reload', call: /hotel\/reservation\/search$/, ways: ['refused', 'session'] },
  // The page asks to stay until the booking is known, and says so when it isn't after a minute
  { what: 'a spinner without end', call: /reservation\/book$/, ways: ['dead'] },
];
