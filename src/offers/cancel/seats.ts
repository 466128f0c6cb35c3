import type { BusProduct, CheckoutModel } from '@/basket/bus/busBasket';
import { canRefundOrChange } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { type Id, isSameId } from '@/core/reply';
import { formatDay } from '@/ui/formatDay';
import { toNonBreaking } from '@/ui/toNonBreaking';
import { getPassengers, getZelviTripPassengers, type OfferPassenger } from '../passengers';

interface TextContext {
  readonly text: Lookup;
  readonly langCode: string;
}
const getDepartureTime = ({ Segments }: BusProduct) => Segments[0]?.DepartureTime ?? '';

/** "Ankara – Kayseri, 2 Oca Cmt 16:00, Koltuk 11"; time and seat never wrap. */
function seatText(product: BusProduct, seats: readonly string[], { text, langCode }: TextContext) {
  const [first, last] = [product.Segments[0], product.Segments.at(-1)];
  const places = [first?.OriginCity || first?.Origin, last?.DestinationCity || last?.Destination];
  const start = getDepartureTime(product);
  const time = start && `${formatDay(start, langCode, { hasShortMonth: true })} ${start.slice(11, 16)}`;
  const seat = seats.length ? `${text('BusSeat') ?? ''} ${seats.join(', ')}` : '';
  return [places.filter(Boolean).join(' – '), toNonBreaking(time), toNonBreaking(seat)].filter(Boolean).join(', ');
}

interface SeatRowsArgs extends TextContext {
  /** Product ids to include; all if null. */
  readonly productIds: readonly Id[] | null;
  /** Id of the opened bus. */
  readonly opened?: Id;
}
/** Passengers with their seats: the opened bus first, then by departure. */
export function getSeatRows(
  basket: CheckoutModel,
  { productIds, opened, ...context }: SeatRowsArgs,
): readonly OfferPassenger[] {
  const getRank = ({ Id }: BusProduct) => (isSameId(Id, opened) ? 0 : 1);
  const products = [...basket.products].sort(
    (a, b) => getRank(a) - getRank(b) || getDepartureTime(a).localeCompare(getDepartureTime(b)),
  );
  const list = products.length > 1 ? getZelviTripPassengers : getPassengers;
  return list({ ...basket, products }, productIds, context.text).map((row) => {
    const isOwn = (ticket: BusProduct['Tickets'][number]) =>
      row.ticketId === undefined
        ? isSameId(ticket.PassengerId, row.id) && canRefundOrChange(ticket)
        : isSameId(ticket.Id, row.ticketId);
    const product = products.find(({ Tickets }) => Tickets.some(isOwn));
    const seats = product?.Tickets.filter(isOwn).flatMap(({ PassengerSeat }) => `${PassengerSeat ?? ''}` || []);
    return product && seats ? { ...row, ticketInfo: seatText(product, seats, context) } : row;
  });
}

/** The tickets of the selected rows. With two buses, each row is a single ticket. */
export function getTickets({ products }: Pick<CheckoutModel, 'products'>, chosen: readonly OfferPassenger[]) {
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  return chosen.flatMap(({ id, ticketId }) =>
    tickets.filter((ticket) =>
      ticketId === undefined ? isSameId(ticket.PassengerId, id) : isSameId(ticket.Id, ticketId),
    ),
  );
}
