import type { RootState } from '@/core/state';
import { alphabet, sortOrder } from '@/criteria/filter/sortOrder';
import type { FlightOffer } from './searchResults';
import type { FlightSort } from './slice';

type Measure = (offer: FlightOffer) => number;
const price: Measure = (offer) => offer.price;
const departure: Measure = ({ leg }) => leg.DepartureDateCal;
/** Sponsored offers tell no arrival and come last. */
const arrival: Measure = ({ leg }) => leg.ArrivalDateCal ?? Number.MAX_VALUE;
const duration: Measure = ({ leg }) => leg.DurationInMin;

const [early, late] = ['FlightEarlyToLateLowercase', 'FlightLateToEarlyLowercase'];

/** The orders of departures also sort returns, under the names of 6 to 9. */
export const SortTypes = {
  PRICE_LH: sortOrder(0, 'FlightPrice', 'FlightIncreasingLowercase', price),
  PRICE_HL: sortOrder(1, 'FlightPrice', 'FlightDecreasingLowercase', price, true),
  DEPARTURE_DEPART_EL: sortOrder(2, 'FlightDepartureDepartTime', early, departure),
  DEPARTURE_DEPART_LE: sortOrder(3, 'FlightDepartureDepartTime', late, departure, true),
  DEPARTURE_ARRIVE_EL: sortOrder(4, 'FlightDepartureArriveTime', early, arrival),
  DEPARTURE_ARRIVE_LE: sortOrder(5, 'FlightDepartureArriveTime', late, arrival, true),
  RETURN_DEPART_EL: sortOrder(6, 'FlightReturnDepartTime', early, departure),
  RETURN_DEPART_LE: sortOrder(7, 'FlightReturnDepartTime', late, departure, true),
  RETURN_ARRIVE_EL: sortOrder(8, 'FlightReturnArriveTime', early, arrival),
  RETURN_ARRIVE_LE: sortOrder(9, 'FlightReturnArriveTime', late, arrival, true),
  TOTAL_JOURNEY_TIME: sortOrder(10, 'FlightTotalJourneyTime', 'FlightShorterLowercase', duration),
  AIRLINE_COMPANY: sortOrder<FlightOffer>(11, 'FlightAirlineCompany', 'A-Z'),
};

/** Names of airlines: code and language code → name. */
export type AirlineNames = RootState['StaticData']['localizedAirlines']['values'];

/** The place of each offer's airline in the alphabet. */
function airlines(offers: readonly FlightOffer[], names: AirlineNames, languageCode: string): Measure {
  const ofOffers = new Map(
    offers.map((offer) => {
      const code = offer.leg.Segments[0]?.MarketingAirline ?? '';
      return [offer, names[code + languageCode] ?? code];
    }),
  );
  const places = alphabet([...ofOffers.values()]);
  return (offer) => places.get(ofOffers.get(offer) ?? '') ?? 0;
}

export interface SortInputs {
  readonly sortModel: FlightSort;
  readonly localizedAirlines: AirlineNames;
  readonly langCode: string;
}
/** Equal offers go by price, and keep their order where that is equal too. */
export function sortFlights(
  offers: readonly FlightOffer[],
  { sortModel, localizedAirlines, langCode }: SortInputs,
  isReturnList: boolean,
): readonly FlightOffer[] {
  const id = isReturnList ? sortModel.returnSortType : sortModel.departureSortType;
  const type = Object.values(SortTypes).find((each) => each.id === id) ?? SortTypes.PRICE_LH;
  const measure = type.measure ?? airlines(offers, localizedAirlines, langCode);
  const compare = (a: FlightOffer, b: FlightOffer) => measure(a) - measure(b) || a.price - b.price;
  return [...offers].sort(type.isFalling ? (a, b) => compare(b, a) : compare);
}
