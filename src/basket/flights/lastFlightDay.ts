import type { Day } from '@/core/day';
import type { FlightProduct } from '../flightBasket';
import { areAllInactive } from '../ticketState';

/** Ignores flights without active tickets. */
export const getLastFlightDay = (products: readonly Pick<FlightProduct, 'Legs' | 'Tickets'>[]): Day | undefined =>
  products
    .filter((product) => !areAllInactive(product))
    .flatMap(({ Legs }) => Legs.flatMap(({ Segments }) => Segments.map(({ DepartureDate }) => DepartureDate)))
    .sort()
    .at(-1)
    ?.slice(0, 10);
