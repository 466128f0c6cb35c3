/*
 * Checks the order that `sortFlights` gives to four sample flights, the separate order for
 * returns, and the display text of a sort order. All sorting tests share the one parsed list,
 * which works because sorting copies it. `order` turns each result into a string of airline codes
 * that is easy to compare.
 */
import { createSampleItem, createSampleLeg } from '@/basket/sampleReply';
import { getValue } from '@/criteria/filter/sortOrder';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { SearchResults } from './searchResults';
import { SortTypes, sortFlights } from './sort';

const criteria = { preferences: { passengerAndClass: { paxes: { 0: 1 } } } } as unknown as FlightSearchCriteria;
/**
 * The flights tie on purpose: VF and TK cost 100, VF and PC depart at 08:00, PC and TK arrive at
 * 11:00. Price decides the ties in time, and the original order decides between VF and TK.
 */
const { departures } = SearchResults(
  {
    CombinableLegsList: [
      createSampleItem([
        createSampleLeg('VF IST 08:00 ESB 09:00', 100),
        createSampleLeg('PC IST 08:00 ESB 11:00', 90),
        createSampleLeg('TK IST 07:00 ESB 11:00', 100),
        createSampleLeg('AJ IST 09:00 ESB 10:00', 120),
      ]),
    ],
  },
  criteria,
)!;
/**
 * Keys join airline and language code. By character codes `Çınar` would come last, even after
 * `zelvi Air`; the expected TK PC AJ VF needs it between `Anka` and `Deniz`.
 */
const localizedAirlines = { VFtr: 'zelvi Air', PCtr: 'Çınar', TKtr: 'Anka', AJtr: 'Deniz' };
const order = (departureSortType: number, returnSortType = 0, isReturnList = false) =>
  sortFlights(
    departures,
    { sortModel: { departureSortType, returnSortType }, localizedAirlines, langCode: 'tr' },
    isReturnList,
  )
    .map(({ leg }) => leg.Segments[0]?.MarketingAirline)
    .join(' ');

test.each([
  ['PRICE_LH', 'PC VF TK AJ'],
  ['PRICE_HL', 'AJ VF TK PC'],
  ['DEPARTURE_DEPART_EL', 'TK PC VF AJ'],
  ['DEPARTURE_DEPART_LE', 'AJ VF PC TK'],
  ['DEPARTURE_ARRIVE_EL', 'VF AJ PC TK'],
  ['DEPARTURE_ARRIVE_LE', 'TK PC AJ VF'],
  ['TOTAL_JOURNEY_TIME', 'VF AJ PC TK'],
  ['AIRLINE_COMPANY', 'TK PC AJ VF'],
] as const)('sorts by %s, then by price and original order', (name, expected) => {
  expect(order(SortTypes[name].id)).toBe(expected);
});

test('sorts returns separately', () => {
  // If the order for departures were used by mistake, the result would be AJ VF TK PC.
  expect(order(SortTypes.PRICE_HL.id, SortTypes.DEPARTURE_DEPART_EL.id, true)).toBe('TK PC VF AJ');
});

test('formats the name of a sort order', () => {
  const text = (key: string) => ({ FlightAirlineCompany: 'Airline' })[key];
  // `text` has no entry for `A-Z`, so this also shows that a key without a text is displayed as it
  // is.
  expect(getValue(SortTypes.AIRLINE_COMPANY, text)).toBe('Airline (A-Z)');
});
