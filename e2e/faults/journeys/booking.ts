import { labels } from '../../labels';
import { type ExpectedFinding, type Journey, pick, secret, see, seeSuccess, signIn, tap, type } from '../steps';

/** A card without a discount, which would exclude campaign codes. */
const flight = /\d\d:\d\d - \d\d:\d\d(?!.*İndirim).*Puan/s;
const chosen = [tap(labels.searchFlights), tap(flight), see(labels.goToPayment)];
const typed = [
  secret('T.C. kimlik no', '10000000146'),
  type('Ad', 'Deniz'),
  type('Soyad', 'Kaya'),
  tap(/^Doğum tarihi/),
  tap('Tamam'),
  type('E-posta', 'deniz@example.com'),
  type('Cep telefonu', '5321234567'),
];
const reserved = seeSuccess('Ödeme seçenekleri');

export const journeys: readonly Journey[] = [
  { name: 'booking for a guest', steps: [...chosen, ...typed, tap(labels.goToPayment), reserved] },
  {
    name: 'booking with packages and a code',
    steps: [
      ...signIn,
      ...chosen,
      ...[tap(/^Gidiş uçuşu.*Paket/), tap(/^Plus/)],
      ...[tap(labels.goToPayment), reserved],
      ...[type('Kampanya kodu', 'LORMO10'), tap(labels.apply), seeSuccess('Kaldır')],
      ...[tap('Kaldır'), seeSuccess(labels.apply)],
    ],
  },
  {
    name: 'reservation cancelled',
    steps: [
      ...pick(/^Nereden/, 'Nereden', 'ist', /\(IST\)/),
      ...pick(/^Nereye/, 'Nereye', 'izmir', /\(ADB\)/),
      ...signIn,
      ...[tap(labels.searchFlights), tap(/^Türk Hava Yolları/), tap('Rezerve et')],
      seeSuccess(/^Rezervasyonun hazır/),
      ...[tap(/^Detayları göster/), tap(/İptal et/), tap(labels.ok)],
      seeSuccess('Rezervasyonun iptal edildi.'),
    ],
  },
];
export const expectedFindings: readonly ExpectedFinding[] = [
  // Without the profile, the form asks for a name, which this journey doesn't type
  { what: 'can only be completed after a reload', call: /userDetail/, faultTypes: ['dead'] },
];
