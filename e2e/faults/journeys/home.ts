import { labels } from '../../labels';
import { type ExpectedFinding, type Journey, pick, tap } from '../steps';

export const journeys: readonly Journey[] = [
  { name: 'bus', steps: [tap('Otobüs'), ...pick(/^Nereye/, 'Nereye', 'bursa', /Bursa/), tap(labels.searchBuses)] },
  {
    name: 'hotel',
    steps: [tap('Otel'), ...pick(/Antalya$/, /otel ara$/, 'bodrum', /Bodrum/), tap(labels.searchHotels)],
  },
];

export const expectedFindings: readonly ExpectedFinding[] = [
  // No rows and no message; typing again retries
  { what: 'fails without a message', call: /autocomplete/, faultTypes: ['html', 'empty', 'refused', 'session'] },
];
