import type { BasketModel, FlightProduct } from '@/basket/flightBasket';
import type { FlightSegment } from '@/basket/segment';
import type { RootState } from '@/core/state';
import { type FlightInputs, OfferFlight, offerableLegs } from '../flights';
import type { ChosenFlight } from '../slice';

/** What was chosen in the results of a flight search. */
export type NewFlights = RootState['Flight']['search']['base']['chosenFlights'];
export interface NewLeg {
  readonly Id: number | string;
  readonly Segments: readonly FlightSegment[];
}
export interface OldLeg {
  readonly product: FlightProduct;
  readonly leg: FlightProduct['Legs'][number];
  readonly isDeparture: boolean;
}

/** The way there, and back when both change. */
export const newLegs = ({ bundles, departure, return: back }: NewFlights): readonly (NewLeg | undefined)[] =>
  bundles ? [bundles.leg, bundles.bundledReturnLeg] : [departure?.leg, back?.leg];
/** The ways that change, of their products. */
export const oldLegs = ({ products }: BasketModel, flights: readonly ChosenFlight[]): readonly OldLeg[] =>
  flights.flatMap(({ productId, isDeparture }) => {
    const product = products.find(({ Id }) => Id === productId);
    const leg = product?.Legs[isDeparture || product.Legs.length === 1 ? 0 : 1];
    return product && leg ? { product, leg, isDeparture } : [];
  });

/** Whether all stays as it is: that is no change to ask for. */
export const isSameFlights = (basket: BasketModel, flights: readonly ChosenFlight[], chosen: NewFlights) => {
  const flown = (leg?: Pick<NewLeg, 'Segments'>) =>
    leg?.Segments.map(({ FlightNo, DepartureDate }) => `${FlightNo} ${DepartureDate}`).join();
  const next = newLegs(chosen);
  return oldLegs(basket, flights).every(({ leg }, index) => flown(leg) === flown(next[index]));
};

/** Whether somebody would fly back before he has arrived: one way changes, the other stays. */
export function isBackTooEarly(
  basket: BasketModel,
  passengers: readonly number[],
  flights: readonly ChosenFlight[],
  chosen: NewFlights,
) {
  const next = newLegs(chosen);
  const changed = oldLegs(basket, flights).map(({ leg }) => leg);
  const [there, back] = offerableLegs(basket, passengers).map(({ leg }) => next[changed.indexOf(leg)] ?? leg);
  const [last, first] = [there?.Segments.at(-1), back?.Segments[0]];
  return !!last && !!first && first.DepartureDate < (last.ArrivalDate ?? last.DepartureDate);
}

/** A flight and the one that takes its place. */
export interface FlightPair {
  readonly old: OfferFlight;
  readonly next?: OfferFlight;
}
/** Old beside new, for what is about to be asked. */
export function changedFlights(
  basket: BasketModel,
  flights: readonly ChosenFlight[],
  chosen: NewFlights,
  inputs: FlightInputs,
): readonly FlightPair[] {
  const next = newLegs(chosen);
  return oldLegs(basket, flights).map((entry, index) => {
    const leg = next[index];
    const product = { Id: entry.product.Id };
    return {
      old: OfferFlight(entry, inputs),
      next: leg && OfferFlight({ product, leg, isDeparture: true }, inputs, 'AutomatedOfferReissueFlight'),
    };
  });
}
