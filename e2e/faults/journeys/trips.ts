import { type ExpectedFinding, type Journey, menu, see, signIn, tap } from '../steps';

export const trips = [...signIn, ...menu('Seyahatlerim'), see(/^PNR/)];

export const journeys: readonly Journey[] = [
  {
    name: 'tickets',
    steps: [...trips, tap(/İstanbul.*Ankara/), tap('Detaylar'), see('Yolcu bilgileri'), see(/^PN4Z2T|PNR/)],
    instead: [tap('Otobüs'), see(/AŞTİ/)],
  },
  { name: 'past tickets', steps: [...trips, tap('Geçmiş'), see(/PNR/), tap('İade ve iptal'), see(/PNR/)] },
  { name: 'stays', steps: [...trips, tap('Otel'), tap(/Mavi Koy/), tap('Detaylar'), see('Misafirler')] },
];
export const expectedFindings: readonly ExpectedFinding[] = [
  // After viewing a ticket, the app asks for a rating on any screen
  { what: 'a late reply opens a popup', call: /\/getBasket$/i, faultTypes: ['late'] },
];
