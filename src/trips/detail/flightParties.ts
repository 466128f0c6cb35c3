import type { BasketModel } from '@/basket/flightBasket';
import { FlightStatus } from '@/basket/statuses';
import { isSameId } from '@/core/reply';

/** Products with the same `GroupId` and their passengers. */
interface FlightParty {
  readonly products: BasketModel['products'];
  readonly passengers: BasketModel['passengers'];
}
/** `SequenceNo` of the first passenger in a new party. */
const nextPartySequenceNo = 100;

const splitBefore = <Item>(items: readonly Item[], startsGroup: (item: Item, before: Item) => boolean) => {
  const starts = items.flatMap((item, index) => (!index || startsGroup(item, items[index - 1]!) ? index : []));
  return starts.map((start, index) => items.slice(start, starts[index + 1]));
};

/** Skips cancelled reservations, and pre-bookings unless a route leg is still in pre-booking. */
export function getFlightParties({ products, passengers, routeLegs }: BasketModel): readonly FlightParty[] {
  const isBookingInProgress = routeLegs.some(({ RouteLegStatus }) => RouteLegStatus === FlightStatus.PRE_BOOKING);
  const visibleProducts = products.filter(
    ({ FlightStatus: status }) =>
      status !== FlightStatus.RESERVATION_CANCEL && (status !== FlightStatus.PRE_BOOKING || isBookingInProgress),
  );
  const passengerGroups = splitBefore(passengers, ({ SequenceNo }) => SequenceNo === nextPartySequenceNo);
  return splitBefore(visibleProducts, (product, before) => !isSameId(product.GroupId, before.GroupId)).map(
    (group, index) => ({
      products: group,
      passengers: passengerGroups[index] ?? [],
    }),
  );
}
