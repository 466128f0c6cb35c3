import type { BasketModel } from '@/basket/flightBasket';
import { FlightStatus } from '@/basket/statuses';

/** Products that belong together, with the people who fly with them. */
export interface FlightParty {
  readonly products: BasketModel['products'];
  readonly passengers: BasketModel['passengers'];
}
/** The first traveller of the next party has this number. */
const firstOfNext = 100;

/** Cut before each item that begins anew. */
const cut = <Item>(items: readonly Item[], begins: (item: Item, before: Item) => boolean) => {
  const starts = items.flatMap((item, index) => (!index || begins(item, items[index - 1]!) ? index : []));
  return starts.map((start, index) => items.slice(start, starts[index + 1]));
};

/** What was given up before it was paid is left out, and so is what is still being booked elsewhere. */
export function partiesOf({ products, passengers, routeLegs }: BasketModel): readonly FlightParty[] {
  const isBeingBooked = routeLegs.some(({ RouteLegStatus }) => RouteLegStatus === FlightStatus.PRE_BOOKING);
  const shown = products.filter(
    ({ FlightStatus: status }) =>
      status !== FlightStatus.RESERVATION_CANCEL && (status !== FlightStatus.PRE_BOOKING || isBeingBooked),
  );
  const people = cut(passengers, ({ SequenceNo }) => SequenceNo === firstOfNext);
  return cut(shown, (product, before) => product.GroupId !== before.GroupId).map((group, index) => ({
    products: group,
    passengers: people[index] ?? [],
  }));
}
