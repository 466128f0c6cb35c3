import { type Agreed, type Journey, menu, see, signIn, tap } from '../steps';

const trips = [...signIn, ...menu('Seyahatlerim'), see(/^PNR/)];

export const journeys: readonly Journey[] = [
  {
    name: 'tickets',
    steps: [...trips, tap(/İstanbul.*Ankara/), tap('Detaylar'), see('Yolcu bilgileri'), see(/^PN4Z2T|PNR/)],
    instead: [tap('Otobüs'), see(/AŞTİ/)],
  },
  { name: 'past tickets', steps: [...trips, tap('Geçmiş'), see(/PNR/), tap('İade ve iptal'), see(/PNR/)] },
  { name: 'stays', steps: [...trips, tap('Otel'), tap(/Mavi Koy/), tap('Detaylar'), see('Misafirler')] },
];
export const agreed: readonly Agreed[] = [
  // Whoever has looked at a ticket is asked for a rating, wherever he is by then
  { what: 'a late reply brings up a popup', call: /\/getBasket$/i, ways: ['late'] },
];
