import { labels } from '../../labels';
import { back, type ExpectedFinding, type Journey, secret, see, seeSuccess, tap, type, typeCard } from '../steps';
import { signInAsMehmet } from './payment';

const hotel = /^Mavi Resort & Spa .*\s(TL|EUR)$/;
const search = [tap('Otel'), tap(labels.searchHotels), see(hotel)];
const toGuests = [...search, tap(hotel), tap('Odayı seç'), see(labels.goToPayment)];
const guest = [
  type('E-posta', 'deniz@example.com'),
  type('Cep telefonu', '5321234567'),
  type('Ad', 'Deniz'),
  type('Soyad', 'Kaya'),
  type('Cinsiyet', 'Kadın'),
  ...[tap(/^Doğum tarihi/), type('Yıl', '1990'), tap('Tamam')],
];
const toPayment = [...toGuests, ...guest, tap(labels.goToPayment), seeSuccess('Ödeme seçenekleri')];

export const journeys: readonly Journey[] = [
  {
    name: 'hotel search',
    steps: [
      ...search,
      ...[tap('Sırala ve filtrele'), type('Sıralama', 'Fiyat (artan)'), tap(labels.apply), see(/^\w.*\s(TL|EUR)$/)],
      ...[tap(labels.menu), tap('Para birimini seç'), tap('Euro'), tap(/^uygula$/i), see(/\sEUR$/)],
    ],
  },
  {
    name: 'hotel sign-in on the guest form',
    steps: [
      ...search,
      ...[tap(/^Martı Otel .*\sTL$/), tap('Odayı seç'), type('Ad', 'Deniz'), tap(labels.signIn)],
      ...[type('E-posta', 'ayse.yilmaz@example.com'), secret('Şifre', 'Lormo2024'), tap(labels.signIn)],
      // 10% member discount
      see('10152 TL'),
    ],
  },
  { name: 'hotel payment left', steps: [...toPayment, back, tap(labels.ok), see(hotel)] },
  {
    name: 'hotel paid',
    steps: [...toPayment, ...typeCard(), tap(labels.pay), tap('Onayla'), seeSuccess('Tebrikler!')],
  },
  {
    name: 'hotel member',
    steps: [...signInAsMehmet, ...toPayment, ...typeCard(), tap(labels.pay), tap('Onayla'), seeSuccess('Tebrikler!')],
  },
];
export const expectedFindings: readonly ExpectedFinding[] = [
  // A failed search leads home, where the menu button has the same name
  {
    what: 'can only be completed after a reload',
    call: /hotel\/reservation\/search$/,
    faultTypes: ['refused', 'session'],
  },
  // The page loads the basket, waits for the booking and shows a message after a minute
  { what: 'an endless loading indicator', call: /reservation\/(getBasket|book)$/, faultTypes: ['dead'] },
];
