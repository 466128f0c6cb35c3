import { alphabet, sortOrder } from '@/criteria/filter/sortOrder';
import type { BusTrip } from './trip';

const price = ({ Price }: BusTrip) => Price;
const departure = ({ DepartureDateCal }: BusTrip) => DepartureDateCal;
const arrival = ({ ArrivalDateCal }: BusTrip) => ArrivalDateCal;
const duration = ({ TripDuration }: BusTrip) => TripDuration?.MinDuration ?? 0;
const [early, late] = ['FlightEarlyToLateLowercase', 'FlightLateToEarlyLowercase'];

export const SortTypes = {
  PRICE_LH: sortOrder(0, 'FlightPrice', 'FlightIncreasingLowercase', price),
  PRICE_HL: sortOrder(1, 'FlightPrice', 'FlightDecreasingLowercase', price, true),
  DEPARTURE_DEPART_EL: sortOrder(2, 'FlightDepartureDepartTime', early, departure),
  DEPARTURE_DEPART_LE: sortOrder(3, 'FlightDepartureDepartTime', late, departure, true),
  DEPARTURE_ARRIVE_EL: sortOrder(4, 'FlightDepartureArriveTime', early, arrival),
  DEPARTURE_ARRIVE_LE: sortOrder(5, 'FlightDepartureArriveTime', late, arrival, true),
  DURATION: sortOrder(10, 'FlightTotalJourneyTime', 'FlightShorterLowercase', duration),
  BUS_COMPANY: sortOrder<BusTrip>(11, 'BusBusCompanies', 'A-Z'),
};

const companyOf = ({ BusCompany }: BusTrip) => BusCompany?.Name ?? '';
/** Equal trips go by price, then by company, and keep their order where that is equal too. */
export function sortTrips(trips: readonly BusTrip[], departureSortType: number): readonly BusTrip[] {
  const type = Object.values(SortTypes).find(({ id }) => id === departureSortType) ?? SortTypes.PRICE_LH;
  const places = alphabet(trips.map(companyOf));
  const company = (trip: BusTrip) => places.get(companyOf(trip))!;
  const measure = type.measure ?? company;
  const compare = (a: BusTrip, b: BusTrip) => measure(a) - measure(b) || a.Price - b.Price || company(a) - company(b);
  return [...trips].sort(type.isFalling ? (a, b) => compare(b, a) : compare);
}
