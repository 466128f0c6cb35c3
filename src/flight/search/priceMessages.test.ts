import { createSampleItem, createSampleLeg } from '@/basket/sampleReply';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { createPriceData } from './priceMessages';
import { SearchResults } from './searchResults';

const criteria = {
  originDestination: { origin: { id: 'istanbul' }, destination: { id: 'ankara' } },
  date: { departure: '2026-12-24', return: '2026-12-27' },
  tripType: { roundTrip: { isSelected: false } },
  preferences: { passengerAndClass: { paxes: { 0: 1 } } },
} as unknown as FlightSearchCriteria;

const offer = (hour: number, fare: number, IsZelviLeg: boolean) => ({
  ...createSampleLeg(`TK IST ${hour}:00 ESB ${hour + 1}:00`, fare),
  IsZelviLeg,
});
const zelvi = offer(10, 150, true);
const other = offer(12, 200, false);

test.each([
  ['cheaper Zelvi flights', [zelvi, other], 150, 25],
  ['only Zelvi flights', [zelvi], 150, undefined],
  ['no Zelvi flights', [other], 200, undefined],
])('%s', (_, legs, cheapestPrice, percent) => {
  const results = SearchResults({ CombinableLegsList: [createSampleItem(legs)] as never }, criteria)!;
  const { difference, ...data } = createPriceData(results, criteria, 'tr', 'TRY');
  const route = { originSlug: 'istanbul', destinationSlug: 'ankara' };
  expect(data).toEqual({
    ...route,
    departureDay: '12-24-2026',
    returnDay: null,
    langCode: 'tr',
    currency: 'TRY',
    cheapestPrice,
  });
  // Only positive differences are sent
  expect(difference > 0 ? difference : undefined).toBe(percent);
});
