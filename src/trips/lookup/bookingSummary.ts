import type { Baskets } from '@/basket/api';
import { formatHoldExpiry } from '@/basket/flights/holdExpiry';
import { type BasketPassenger, getFullName } from '@/basket/passenger';
import { FlightStatus, wasBought } from '@/basket/statuses';
import {
  areAllReissued,
  getCurrentStatus,
  getProductTravellers,
  isInactive,
  type TicketedProduct,
} from '@/basket/ticketState';
import type { Lookup } from '@/core/dictionary';
import { isSameId } from '@/core/reply';
import { Money } from '@/refdata/money';
import { formatPhoneNumber } from '@/refdata/phoneNumber';
import { formatDateTime } from '@/ui/formatDay';

interface SummaryRow {
  readonly code: string;
  readonly title: string;
  readonly date: string;
  /** Passengers, if not everybody travels, and the status, if it differs from the booking's. */
  readonly note: string;
}
/** The key facts of a booking. */
export interface Summary {
  readonly rows: readonly SummaryRow[];
  readonly passengers: readonly string[];
  /** 0 if unknown. */
  readonly amount: Money;
  readonly status: string;
  readonly isHeld: boolean;
  /** Payment deadline. */
  readonly heldUntil?: string;
  /** True once tickets were issued, even if refunded. */
  readonly isBought: boolean;
}

/** Uses the currency of the prices, not the buyer's. */
const getPrice = ({ totalFare, products }: Baskets['flight' | 'bus']) =>
  Money(totalFare, products[0]?.PriceSummary.Currency ?? '');

/** Masks the identity number: "(100***)". */
const formatPassenger = (passenger: BasketPassenger) => {
  const { IdentityNo, MobilePhoneNumber: phone } = passenger;
  return [getFullName(passenger), IdentityNo && `(${IdentityNo.slice(0, 3)}***)`, phone && formatPhoneNumber(phone)]
    .filter(Boolean)
    .join(' ');
};

interface SummaryLeg {
  readonly code?: string;
  readonly from?: string;
  readonly to?: string;
  readonly time: string;
}
/** Omits products whose tickets were all replaced. */
function createSummary<Product extends TicketedProduct>(
  products: readonly Product[],
  passengers: readonly BasketPassenger[],
  read: {
    readonly getStatus: (product: Product) => string;
    readonly getLegs: (product: Product) => readonly SummaryLeg[];
  },
  text: Lookup,
) {
  const formatPassengerStatus = (passenger: BasketPassenger) => {
    const tickets = products.flatMap(({ Tickets }) =>
      Tickets.filter(({ PassengerId }) => isSameId(PassengerId, passenger.Id)),
    );
    const hasNoValidTicket = tickets.length > 0 && tickets.every(isInactive);
    return hasNoValidTicket
      ? `${formatPassenger(passenger)} · ${text(`ShoppingStatus${tickets.at(-1)?.TicketStatus}`)}`
      : formatPassenger(passenger);
  };
  const visibleProducts = products.filter((product) => !areAllReissued(product));
  const status = visibleProducts[0] ? read.getStatus(visibleProducts[0]) : '';
  const rows = visibleProducts
    .flatMap((product) => {
      const travellers = getProductTravellers(product, passengers);
      const names = travellers.length < passengers.length ? travellers.map(getFullName).join(', ') : '';
      const ownStatus = read.getStatus(product);
      const note = [names, ownStatus !== status && ownStatus].filter(Boolean).join(' · ');
      return read.getLegs(product).map((leg) => ({ ...leg, note }));
    })
    .sort((a, b) => a.time.localeCompare(b.time))
    .map(({ code = '', from, to, time, note }) => ({
      code,
      title: [from, to].filter(Boolean).join('-'),
      date: formatDateTime(time),
      note,
    }));
  return { rows, status, passengers: passengers.map(formatPassengerStatus) };
}

export function createFlightSummary(basket: Baskets['flight'], text: Lookup): Summary {
  const { products, passengers } = basket;
  const hidden: readonly string[] = [FlightStatus.PRE_BOOKING, FlightStatus.RESERVATION_CANCEL];
  const visibleProducts = products.filter((product) => !hidden.includes(product.FlightStatus ?? ''));
  const hasStatus = (status: string) => products.some((product) => product.FlightStatus === status);
  const isHeld = products[0]?.FlightStatus === FlightStatus.RESERVATION && !hasStatus(FlightStatus.BOOKING);
  return {
    ...createSummary(
      visibleProducts,
      passengers,
      {
        getStatus: (product) => text(`ShoppingStatus${getCurrentStatus(product, product.FlightStatus)}`) ?? '',
        getLegs: ({ BookingCode: code, Legs }) =>
          Legs.map(({ Segments }) => ({
            code,
            from: Segments[0]!.Origin,
            to: Segments.at(-1)!.Destination,
            time: Segments[0]!.DepartureDate,
          })),
      },
      text,
    ),
    amount: getPrice(basket),
    isHeld,
    heldUntil: isHeld ? formatHoldExpiry(products) : undefined,
    isBought: products.some((product) => wasBought(product.FlightStatus)),
  };
}
export const createBusSummary = (basket: Baskets['bus'], text: Lookup): Summary => ({
  ...createSummary(
    basket.products,
    basket.passengers,
    {
      getStatus: (product) => text(`ShoppingStatus${getCurrentStatus(product, product.BusStatus)}`) ?? '',
      getLegs: ({ BookingCode: code, Segments }) =>
        Segments.slice(0, 1).map(({ Origin, Destination, DepartureTime }) => ({
          code,
          from: Origin,
          to: Destination,
          time: DepartureTime,
        })),
    },
    text,
  ),
  amount: getPrice(basket),
  isHeld: false,
  isBought: true,
});
