/*
 * Sums the free baggage of a purchase into price rows. Each pair of direction and traveller is
 * first given a kind and an allowance, then the pieces are added up by kind and weight. The row
 * for cabin baggage comes first, and every row has the text for "free" as its value.
 */
import { type Lookup, lowerFirstLetter } from '@/core/dictionary';
import { type Id, isSameId } from '@/core/reply';
import type { PriceRow } from '../prices/price';
import { TicketStatus } from '../statuses';
import { getCheckedBaggage, isLightPackage } from './baggage';
import { type Direction, type FlightPage, type FlightPurchase, getDirections, getTravellers } from './groups';

/**
 * The order here is the order of the rows.
 */
const kinds = [
  ['Departure', 'FlightFlightTypeDeparture'],
  ['Return', 'FlightFlightTypeReturn'],
  ['Reissue', 'FlightReissueFlight'],
] as const;
/**
 * A partly refunded ticket still counts as booked.
 */
const booked: readonly (string | undefined)[] = [TicketStatus.Booking.value, TicketStatus.PartialRefunded.value];

/** Price rows for the free baggage of all travellers; empty for "light" packages. */
export function getFreeBaggageRows(purchase: FlightPurchase, page: FlightPage, text: Lookup): readonly PriceRow[] {
  const { products, passengers = [] } = purchase;
  const packages = passengers.flatMap((each) => [each.SelectedFlightPackage, each.SelectedReturnFlightPackage]);
  // One light package, of any traveller in either direction, is enough to leave out all rows.
  if (packages.some((each) => isLightPackage(each?.PackageName))) return [];

  /** On ticket pages, skips refunded tickets and lists changed ones separately. */
  const getKind = ({ group, isReturn }: Direction, traveller?: Id) => {
    const directionKind = isReturn ? 'Return' : 'Departure';
    if (page !== 'ticket') return directionKind;
    const tickets = products
      .filter(({ Id }) => group.some(({ productId }) => isSameId(productId, Id)))
      .flatMap(({ Tickets }) => Tickets.filter(({ PassengerId }) => isSameId(PassengerId, traveller)));
    // A booked ticket wins over a changed one in the same direction. Without either the kind is
    // undefined, which matches no row, so the allowance isn't counted.
    if (tickets.some((ticket) => booked.includes(ticket.TicketStatus))) return directionKind;
    return tickets.some((ticket) => ticket.TicketStatus === TicketStatus.Reissue.value) ? 'Reissue' : undefined;
  };
  const directions = getDirections(purchase, page);
  // Without flights not even the cabin baggage is listed.
  if (!directions.length) return [];
  const allowances = directions.flatMap((direction) =>
    getTravellers(purchase).map(({ id, type }) => ({
      kind: getKind(direction, id),
      baggage: getCheckedBaggage(direction, type),
    })),
  );
  const value = text('MasterFree') ?? '';
  const rows = kinds.flatMap(([kind, titleKey]) => {
    // Number of pieces by weight: two travellers with 1x20 kg each give 20 → 2, shown as "2x20
    // kg".
    const counts = new Map<number, number>();
    for (const { baggage, ...each } of allowances)
      if (baggage && each.kind === kind) counts.set(baggage.weight, (counts.get(baggage.weight) ?? 0) + baggage.count);
    const name = `${text('FlightBaggage') ?? ''} (${lowerFirstLetter(text(titleKey))})`;
    // Lighter pieces come first; a kind without baggage gives no row.
    return [...counts]
      .sort(([a], [b]) => a - b)
      .map(([weight, count]) => ({ label: `${name} ${count}x${weight} kg`, value }));
  });
  return [{ label: text('FlightCabinBaggage') ?? '', value }, ...rows];
}
