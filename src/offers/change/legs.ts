import type { BasketModel, FlightProduct } from '@/basket/flightBasket';
import type { FlightSegment } from '@/basket/segment';
import { type Id, isSameId } from '@/core/reply';
import type { RootState } from '@/core/state';
import { type FlightInputs, type FlightTexts, getOfferableLegs, OfferFlight } from '../flights';
import type { ChosenFlight } from '../slice';

/** Flights chosen in the search results. */
export type NewFlights = RootState['Flight']['search']['base']['chosenFlights'];
export interface NewLeg {
  readonly Id: Id;
  readonly Segments: readonly FlightSegment[];
}
export interface OldLeg {
  readonly product: FlightProduct;
  readonly leg: FlightProduct['Legs'][number];
  readonly isDeparture: boolean;
}

/** One new flight, or two if both change. */
export const getNewLegs = ({ bundles, departure, return: back }: NewFlights): readonly (NewLeg | undefined)[] =>
  bundles ? [bundles.leg, bundles.bundledReturnLeg] : [departure?.leg, back?.leg];
/** Flights to change, with their products. */
export const getOldLegs = ({ products }: BasketModel, flights: readonly ChosenFlight[]): readonly OldLeg[] =>
  flights.flatMap(({ productId, isDeparture }) => {
    const product = products.find(({ Id }) => isSameId(Id, productId));
    const leg = product?.Legs[isDeparture || product.Legs.length === 1 ? 0 : 1];
    return product && leg ? { product, leg, isDeparture } : [];
  });

/** Whether the new flights equal the old ones. */
export const isSameFlights = (basket: BasketModel, flights: readonly ChosenFlight[], chosen: NewFlights) => {
  const getFlightKey = (leg?: Pick<NewLeg, 'Segments'>) =>
    leg?.Segments.map(({ FlightNo, DepartureDate }) => `${FlightNo} ${DepartureDate}`).join();
  const next = getNewLegs(chosen);
  return getOldLegs(basket, flights).every(({ leg }, index) => getFlightKey(leg) === getFlightKey(next[index]));
};

/** Whether the return would depart before the outbound flight arrives. */
export function isReturnTooEarly(
  basket: BasketModel,
  passengers: readonly Id[],
  flights: readonly ChosenFlight[],
  chosen: NewFlights,
) {
  const next = getNewLegs(chosen);
  const changed = getOldLegs(basket, flights).map(({ leg }) => leg);
  const [outbound, inbound] = getOfferableLegs(basket, passengers).map(({ leg }) => next[changed.indexOf(leg)] ?? leg);
  const [last, first] = [outbound?.Segments.at(-1), inbound?.Segments[0]];
  return !!last && !!first && first.DepartureDate < (last.ArrivalDate ?? last.DepartureDate);
}

/** A flight and its replacement. */
export interface FlightPair {
  readonly old: FlightTexts;
  readonly next?: FlightTexts;
}
/** Pairs old flights with their replacements. */
export function getFlightPairs(
  basket: BasketModel,
  flights: readonly ChosenFlight[],
  chosen: NewFlights,
  inputs: FlightInputs,
): readonly FlightPair[] {
  const next = getNewLegs(chosen);
  return getOldLegs(basket, flights).map((entry, index) => {
    const leg = next[index];
    const product = { Id: entry.product.Id };
    return {
      old: OfferFlight(entry, inputs),
      next: leg && OfferFlight({ product, leg, isDeparture: true }, inputs, 'AutomatedOfferReissueFlight'),
    };
  });
}
