/*
 * Defines the orders in which bus trips can be listed and applies one to a list. The sort finds
 * its order by id and then compares numbers only, since company names are first turned into
 * alphabetical ranks.
 */
import { createSortOrder, rankAlphabetically } from '@/criteria/filter/sortOrder';
import type { BusTrip } from './trip';

const price = ({ Price }: BusTrip) => Price;
const departure = ({ DepartureDateCal }: BusTrip) => DepartureDateCal;
const arrival = ({ ArrivalDateCal }: BusTrip) => ArrivalDateCal;
const duration = ({ TripDuration }: BusTrip) => TripDuration?.MinDuration ?? 0;
const [early, late] = ['FlightEarlyToLateLowercase', 'FlightLateToEarlyLowercase'];

export const SortTypes = {
  PRICE_LH: createSortOrder(0, 'FlightPrice', 'FlightIncreasingLowercase', price),
  PRICE_HL: createSortOrder(1, 'FlightPrice', 'FlightDecreasingLowercase', price, true),
  DEPARTURE_DEPART_EL: createSortOrder(2, 'BusDepartureTime', early, departure),
  DEPARTURE_DEPART_LE: createSortOrder(3, 'BusDepartureTime', late, departure, true),
  DEPARTURE_ARRIVE_EL: createSortOrder(4, 'FlightDepartureArriveTime', early, arrival),
  DEPARTURE_ARRIVE_LE: createSortOrder(5, 'FlightDepartureArriveTime', late, arrival, true),
  DURATION: createSortOrder(10, 'FlightTotalJourneyTime', 'FlightShorterLowercase', duration),
  BUS_COMPANY: createSortOrder<BusTrip>(11, 'BusBusCompanies', 'A-Z'),
};

const getCompanyName = ({ BusCompany }: BusTrip) => BusCompany?.Name ?? '';
/** Equal trips are sorted by price, then by company; otherwise they keep their order. */
export function sortTrips(trips: readonly BusTrip[], departureSortType: number): readonly BusTrip[] {
  // An id that no order has, such as 7, falls back to the lowest price first.
  const type = Object.values(SortTypes).find(({ id }) => id === departureSortType) ?? SortTypes.PRICE_LH;
  const ranks = rankAlphabetically(trips.map(getCompanyName));
  const company = (trip: BusTrip) => ranks.get(getCompanyName(trip))!;
  // BUS_COMPANY has no value getter, so the company's rank is its measure.
  const measure = type.getSortValue ?? company;
  const compare = (a: BusTrip, b: BusTrip) => measure(a) - measure(b) || a.Price - b.Price || company(a) - company(b);
  // Swapping the arguments also reverses the tie-breakers, yet leaves fully equal trips in their
  // given order. The copy is needed because sort changes the array it is called on.
  return [...trips].sort(type.isDescending ? (a, b) => compare(b, a) : compare);
}
