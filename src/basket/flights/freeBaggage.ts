import { inSentence, type Lookup } from '@/core/dictionary';
import type { PriceRow } from '../prices/price';
import { TicketStatus } from '../statuses';
import { checkedBaggage, isLight } from './baggage';
import { type Direction, directionsOf, type FlightPage, type FlightPurchase, travellersOf } from './groups';

const kinds = ['Departure', 'Return', 'Reissue'] as const;
const booked: readonly (string | undefined)[] = [TicketStatus.Booking.value, TicketStatus.PartialRefunded.value];

/** What all travellers together may take along for nothing, as rows of the price. "Light" packages have none to tell. */
export function freeBaggage(purchase: FlightPurchase, page: FlightPage, text: Lookup): readonly PriceRow[] {
  const { products, passengers = [] } = purchase;
  const packages = passengers.flatMap((each) => [each.SelectedFlightPackage, each.SelectedReturnFlightPackage]);
  if (packages.some((each) => isLight(each?.PackageName))) return [];

  /** Tickets tell what is still flown: refunded ones count no more, changed ones apart. */
  const kindOf = ({ group, isReturn }: Direction, traveller?: number | null) => {
    const flown = isReturn ? 'Return' : 'Departure';
    if (page !== 'ticket') return flown;
    const tickets = products
      .filter(({ Id }) => group.some(({ productId }) => productId === Id))
      .flatMap(({ Tickets }) => Tickets.filter(({ PassengerId }) => PassengerId === traveller));
    if (tickets.some((ticket) => booked.includes(ticket.TicketStatus))) return flown;
    return tickets.some((ticket) => ticket.TicketStatus === TicketStatus.Reissue.value) ? 'Reissue' : undefined;
  };
  const taken = directionsOf(purchase, page).flatMap((direction) =>
    travellersOf(purchase).map(({ id, type }) => ({
      kind: kindOf(direction, id),
      baggage: checkedBaggage(direction, type),
    })),
  );
  const value = text('MasterFree') ?? '';
  const rows = kinds.flatMap((kind) => {
    const counts = new Map<number, number>();
    for (const { baggage, ...each } of taken)
      if (baggage && each.kind === kind) counts.set(baggage.weight, (counts.get(baggage.weight) ?? 0) + baggage.count);
    const name = `${text('FlightBaggage') ?? ''} (${inSentence(text(`FlightFlightType${kind}`))})`;
    return [...counts]
      .sort(([a], [b]) => a - b)
      .map(([weight, count]) => ({ label: `${name} ${count}x${weight} kg`, value }));
  });
  return [{ label: text('FlightCabinBaggage') ?? '', value }, ...rows];
}
