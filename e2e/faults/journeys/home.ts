import { type Agreed, type Journey, pick, tap } from '../steps';

export const journeys: readonly Journey[] = [
  { name: 'bus', steps: [tap('Otobüs'), ...pick(/^Nereye/, 'Nereye', 'bursa', /Bursa/), tap('Otobüs ara')] },
  { name: 'hotel', steps: [tap('Otel'), ...pick(/Antalya$/, /otel ara$/, 'bodrum', /Bodrum/), tap('Otel ara')] },
];

export const agreed: readonly Agreed[] = [
  // No rows and no message; typing again asks again
  { what: 'fails without a word', call: /autocomplete/, ways: ['html', 'empty', 'refused', 'session'] },
];
