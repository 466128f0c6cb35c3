import { itemReply, legReply } from '@/basket/sampleReply';
import { getValue } from '@/criteria/filter/sortOrder';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { SearchResults } from './searchResults';
import { SortTypes, sortFlights } from './sort';

const criteria = { preferences: { passengerAndClass: { paxes: { 0: 1 } } } } as unknown as FlightSearchCriteria;
const { departures } = SearchResults(
  {
    CombinableLegsList: [
      itemReply([
        legReply('VF IST 08:00 ESB 09:00', 100),
        legReply('PC IST 08:00 ESB 11:00', 90),
        legReply('TK IST 07:00 ESB 11:00', 100),
        legReply('AJ IST 09:00 ESB 10:00', 120),
      ]),
    ],
  },
  criteria,
)!;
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
] as const)('%s: equal ones by price, then as they came', (name, expected) => {
  expect(order(SortTypes[name].id)).toBe(expected);
});

test('returns have an order of their own', () => {
  expect(order(SortTypes.PRICE_HL.id, SortTypes.DEPARTURE_DEPART_EL.id, true)).toBe('TK PC VF AJ');
});

test('the name of an order', () => {
  const text = (key: string) => ({ FlightAirlineCompany: 'Airline' })[key];
  expect(getValue(SortTypes.AIRLINE_COMPANY, text)).toBe('Airline (A-Z)');
});
