import type { BusProduct, CheckoutModel } from '@/basket/bus/busBasket';
import { isOfferable } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { dayText } from '@/ui/dayText';
import { oneLine } from '@/ui/oneLine';
import { getPassengers, getZelviTripPassengers, type OfferPassenger } from '../passengers';

interface Means {
  readonly text: Lookup;
  readonly langCode: string;
}
const startOf = ({ Segments }: BusProduct) => Segments[0]?.DepartureTime ?? '';

/** Which seat of which bus: "Ankara – Kayseri, 2 Ocak Cmt 16:00, Koltuk 11"; lines break at the commas. */
function seatText(product: BusProduct, seats: readonly string[], { text, langCode }: Means) {
  const [first, last] = [product.Segments[0], product.Segments.at(-1)];
  const route = `${first?.OriginCity || first?.Origin} – ${last?.DestinationCity || last?.Destination}`;
  const start = startOf(product);
  const time = start && `${dayText(start, langCode)} ${start.slice(11, 16)}`;
  const seat = seats.length ? `${text('BusSeat') ?? ''} ${seats.join(', ')}` : '';
  return [first ? route : '', oneLine(time), oneLine(seat)].filter(Boolean).join(', ');
}

interface Asked extends Means {
  /** The products that it is about; all when null. */
  readonly only: readonly number[] | null;
  /** The bus that was opened. */
  readonly opened?: number;
}
/** Who holds which seat: those of the opened bus first, the others as they leave. */
export function seatRows(basket: CheckoutModel, { only, opened, ...means }: Asked): readonly OfferPassenger[] {
  const rank = ({ Id }: BusProduct) => (Id === opened ? 0 : 1);
  const products = [...basket.products].sort(
    (a, b) => rank(a) - rank(b) || startOf(a).localeCompare(startOf(b)) || a.Id - b.Id,
  );
  const list = products.length > 1 ? getZelviTripPassengers : getPassengers;
  return list({ ...basket, products }, only, means.text).map((row) => {
    const isOwn = (ticket: BusProduct['Tickets'][number]) =>
      row.ticketId === undefined ? ticket.PassengerId === row.id && isOfferable(ticket) : ticket.Id === row.ticketId;
    const product = products.find(({ Tickets }) => Tickets.some(isOwn));
    const seats = product?.Tickets.filter(isOwn).flatMap(({ PassengerSeat }) => `${PassengerSeat ?? ''}` || []);
    return product && seats ? { ...row, ticketInfo: seatText(product, seats, means) } : row;
  });
}

/** The tickets of the chosen rows: on a journey with two buses a row is one ticket. */
export function ticketsOf({ products }: Pick<CheckoutModel, 'products'>, chosen: readonly OfferPassenger[]) {
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  return chosen.flatMap(({ id, ticketId }) =>
    tickets.filter((ticket) => (ticketId === undefined ? ticket.PassengerId === id : ticket.Id === ticketId)),
  );
}
