import type { Day } from '@/core/day';
import type { FlightProduct } from '../flightBasket';
import { areOver } from '../flown';

/** When the last of the flights leaves; nothing without flights. */
export const lastFlightDay = (products: readonly Pick<FlightProduct, 'Legs' | 'Tickets'>[]): Day | undefined =>
  products
    .filter((product) => !areOver(product))
    .flatMap(({ Legs }) => Legs.flatMap(({ Segments }) => Segments.map(({ DepartureDate }) => DepartureDate)))
    .sort()
    .at(-1)
    ?.slice(0, 10);
