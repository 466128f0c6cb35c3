/*
 * Defines the sort orders for flight offers and applies the one selected for departures or
 * returns. `SortTypes` ties each id in the state to title keys, a direction and usually a function
 * that turns an offer into a number; `sortFlights` finds the entry by id and compares those
 * numbers. Airline names depend on the language and the offers, so that order has no fixed
 * function and gets one built for each sort.
 */
import type { RootState } from '@/core/state';
import { createSortOrder, rankAlphabetically } from '@/criteria/filter/sortOrder';
import type { FlightOffer } from './searchResults';
import type { FlightSort } from './slice';

/**
 * Smaller numbers come first, unless the order is descending.
 */
type SortKey = (offer: FlightOffer) => number;
const price: SortKey = (offer) => offer.price;
const departure: SortKey = ({ leg }) => leg.DepartureDateCal;
/** Sponsored offers, without arrival, come last. */
const arrival: SortKey = ({ leg }) => leg.ArrivalDateCal ?? Number.MAX_VALUE;
const duration: SortKey = ({ leg }) => leg.DurationInMin;

const [early, late] = ['FlightEarlyToLateLowercase', 'FlightLateToEarlyLowercase'];

/** Returns are sorted by ids 2 to 5 as well, with the titles of 6 to 9. */
export const SortTypes = {
  PRICE_LH: createSortOrder(0, 'FlightPrice', 'FlightIncreasingLowercase', price),
  PRICE_HL: createSortOrder(1, 'FlightPrice', 'FlightDecreasingLowercase', price, true),
  DEPARTURE_DEPART_EL: createSortOrder(2, 'FlightDepartureDepartTime', early, departure),
  DEPARTURE_DEPART_LE: createSortOrder(3, 'FlightDepartureDepartTime', late, departure, true),
  DEPARTURE_ARRIVE_EL: createSortOrder(4, 'FlightDepartureArriveTime', early, arrival),
  DEPARTURE_ARRIVE_LE: createSortOrder(5, 'FlightDepartureArriveTime', late, arrival, true),
  RETURN_DEPART_EL: createSortOrder(6, 'FlightReturnDepartTime', early, departure),
  RETURN_DEPART_LE: createSortOrder(7, 'FlightReturnDepartTime', late, departure, true),
  RETURN_ARRIVE_EL: createSortOrder(8, 'FlightReturnArriveTime', early, arrival),
  RETURN_ARRIVE_LE: createSortOrder(9, 'FlightReturnArriveTime', late, arrival, true),
  TOTAL_JOURNEY_TIME: createSortOrder(10, 'FlightTotalJourneyTime', 'FlightShorterLowercase', duration),
  AIRLINE_COMPANY: createSortOrder<FlightOffer>(11, 'FlightAirlineCompany', 'A-Z'),
};

/** Maps code + language code to an airline's name. */
type AirlineNames = RootState['StaticData']['localizedAirlines']['values'];

/** Sorts by the name of the first airline. */
function createAirlineSortKey(offers: readonly FlightOffer[], names: AirlineNames, languageCode: string): SortKey {
  // The keys are the offer objects themselves, so the returned function must be given the same
  // objects, not copies.
  const airlineNames = new Map(
    offers.map((offer) => {
      const code = offer.leg.Segments[0]?.MarketingAirline ?? '';
      // An airline without a name in this language goes by its code: 'TK' with 'tr' looks up
      // 'TKtr' and otherwise stays 'TK'.
      return [offer, names[code + languageCode] ?? code];
    }),
  );
  // Names are ranked once per sort, so each comparison only has to subtract two numbers.
  const ranks = rankAlphabetically([...airlineNames.values()]);
  return (offer) => ranks.get(airlineNames.get(offer) ?? '') ?? 0;
}

export interface SortInputs {
  readonly sortModel: FlightSort;
  readonly localizedAirlines: AirlineNames;
  readonly langCode: string;
}
/** Sorts equal offers by price; ties keep their order. */
export function sortFlights(
  offers: readonly FlightOffer[],
  { sortModel, localizedAirlines, langCode }: SortInputs,
  isReturnList: boolean,
): readonly FlightOffer[] {
  const id = isReturnList ? sortModel.returnSortType : sortModel.departureSortType;
  // An id that no entry has falls back to the lowest price first.
  const type = Object.values(SortTypes).find((each) => each.id === id) ?? SortTypes.PRICE_LH;
  const measure = type.getSortValue ?? createAirlineSortKey(offers, localizedAirlines, langCode);
  // A difference of 0 is falsy, so `||` goes on to the price.
  const compare = (a: FlightOffer, b: FlightOffer) => measure(a) - measure(b) || a.price - b.price;
  // `sort` works in place, so it gets a copy and the caller's list keeps its order. Descending
  // swaps the arguments instead of reversing the result, so full ties stay in their original
  // order. The price comparison turns round as well: of two flights at 08:00 for 90 and 100, the
  // latest-first order puts the one for 100 first.
  return [...offers].sort(type.isDescending ? (a, b) => compare(b, a) : compare);
}
