import type { FlightOffer } from '@/basket/searchResults';
import type { Lookup } from '@/core/dictionary';
import type { RootState } from '@/core/state';
import type { FlightSort } from './slice';

type Measure = (offer: FlightOffer) => number;
const price: Measure = (offer) => offer.price;
const departure: Measure = ({ leg }) => leg.DepartureDateCal;
/** Sponsored offers tell no arrival and come last. */
const arrival: Measure = ({ leg }) => leg.ArrivalDateCal ?? Number.MAX_VALUE;
const duration: Measure = ({ leg }) => leg.DurationInMin;

interface SortType {
  readonly id: number;
  readonly base: string;
  readonly tail: string;
  /** None: by the airline's name. */
  readonly measure?: Measure;
  readonly isFalling: boolean;
}
const order = (id: number, base: string, tail: string, measure?: Measure, isFalling = false): SortType => ({
  id,
  base,
  tail,
  measure,
  isFalling,
});
const [early, late] = ['FlightEarlyToLateLowercase', 'FlightLateToEarlyLowercase'];

/** The orders of departures also sort returns, under the names of 6 to 9. */
export const SortTypes = {
  PRICE_LH: order(0, 'FlightPrice', 'FlightIncreasingLowercase', price),
  PRICE_HL: order(1, 'FlightPrice', 'FlightDecreasingLowercase', price, true),
  DEPARTURE_DEPART_EL: order(2, 'FlightDepartureDepartTime', early, departure),
  DEPARTURE_DEPART_LE: order(3, 'FlightDepartureDepartTime', late, departure, true),
  DEPARTURE_ARRIVE_EL: order(4, 'FlightDepartureArriveTime', early, arrival),
  DEPARTURE_ARRIVE_LE: order(5, 'FlightDepartureArriveTime', late, arrival, true),
  RETURN_DEPART_EL: order(6, 'FlightReturnDepartTime', early, departure),
  RETURN_DEPART_LE: order(7, 'FlightReturnDepartTime', late, departure, true),
  RETURN_ARRIVE_EL: order(8, 'FlightReturnArriveTime', early, arrival),
  RETURN_ARRIVE_LE: order(9, 'FlightReturnArriveTime', late, arrival, true),
  TOTAL_JOURNEY_TIME: order(10, 'FlightTotalJourneyTime', 'FlightShorterLowercase', duration),
  AIRLINE_COMPANY: order(11, 'FlightAirlineCompany', 'A-Z'),
};

/** "Price (increasing)" */
export const getValue = ({ base, tail }: SortType, text: Lookup) =>
  `${text(base) ?? ''} (${tail === 'A-Z' ? tail : (text(tail) ?? '')})`;

/** Names of airlines: code and language code → name. */
export type AirlineNames = RootState['StaticData']['localizedAirlines']['values'];

/** The place of each offer's airline in the alphabet; names are compared once, not for each pair of offers. */
function alphabet(offers: readonly FlightOffer[], names: AirlineNames, languageCode: string): Measure {
  const codeOf = ({ leg }: FlightOffer) => leg.Segments[0]?.MarketingAirline ?? '';
  const nameOf = (code: string) => (names[code + languageCode] ?? code).toLowerCase();
  const codes = [...new Set(offers.map(codeOf))];
  const sorted = [...new Set(codes.map(nameOf))].sort((a, b) => a.localeCompare(b));
  const places = new Map(codes.map((code) => [code, sorted.indexOf(nameOf(code))]));
  return (offer) => places.get(codeOf(offer)) ?? 0;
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
  const measure = type.measure ?? alphabet(offers, localizedAirlines, langCode);
  const compare = (a: FlightOffer, b: FlightOffer) => measure(a) - measure(b) || a.price - b.price;
  return [...offers].sort(type.isFalling ? (a, b) => compare(b, a) : compare);
}
