import type { Baskets } from '@/basket/calls';
import type { BasketPassenger } from '@/basket/flightBasket';
import { heldUntil } from '@/basket/flights/heldUntil';
import { areReplaced, isOver, statusNow, type Ticketed, travellersWith } from '@/basket/flown';
import { FlightStatus, wasBought } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { Money } from '@/refdata/money';
import { phoneText } from '@/refdata/phoneNumber';
import { momentText } from '@/ui/dayText';

interface Row {
  readonly code: string;
  readonly title: string;
  readonly date: string;
  /** Who travels here, where it isn't everyone, and what became of it, where others stand otherwise. */
  readonly note: string;
}
/** The found booking in short: enough to see that it is the right one. */
export interface Summary {
  readonly rows: readonly Row[];
  readonly people: readonly string[];
  readonly amount: Money;
  readonly status: string;
  readonly isHeld: boolean;
  /** Until when it can be paid. */
  readonly heldUntil?: string;
  /** Or was: a reservation that ran out or was given up never had tickets. */
  readonly isBought: boolean;
}

/** A sum is told in the currency of the prices, whatever the buyer's was. */
const fareOf = ({ totalFare, products }: Baskets['flight' | 'bus']) =>
  Money(totalFare, products[0]?.PriceSummary.Currency ?? '');
const nameOf = ({ FirstName, LastName }: BasketPassenger) => `${FirstName ?? ''} ${LastName ?? ''}`;

/** An identity number is never shown whole: "(100***)". */
const person = (passenger: BasketPassenger) => {
  const { IdentityNo, MobilePhoneNumber: phone } = passenger;
  return [nameOf(passenger), IdentityNo && `(${IdentityNo.slice(0, 3)}***)`, phone && phoneText(phone)]
    .filter(Boolean)
    .join(' ');
};

interface Way {
  readonly code?: string;
  readonly from?: string;
  readonly to?: string;
  readonly time: string;
}
/** A product whose tickets were all changed is gone: others have taken its place. */
function summaryOf<Product extends Ticketed>(
  products: readonly Product[],
  passengers: readonly BasketPassenger[],
  read: { readonly status: (product: Product) => string; readonly ways: (product: Product) => readonly Way[] },
  text: Lookup,
) {
  const whoAndWhetherStill = (passenger: BasketPassenger) => {
    const tickets = products.flatMap(({ Tickets }) =>
      Tickets.filter(({ PassengerId }) => PassengerId === passenger.Id),
    );
    const isOut = tickets.length > 0 && tickets.every(isOver);
    return isOut
      ? `${person(passenger)} · ${text(`ShoppingStatus${tickets.at(-1)?.TicketStatus}`)}`
      : person(passenger);
  };
  const shown = products.filter((product) => !areReplaced(product));
  const status = shown[0] ? read.status(shown[0]) : '';
  const rows = shown
    .flatMap((product) => {
      const travellers = travellersWith(product, passengers);
      const names = travellers.length < passengers.length ? travellers.map(nameOf).join(', ') : '';
      const own = read.status(product);
      const note = [names, own !== status && own].filter(Boolean).join(' · ');
      return read.ways(product).map((way) => ({ ...way, note }));
    })
    .sort((a, b) => a.time.localeCompare(b.time))
    .map(({ code = '', from, to, time, note }) => ({ code, title: `${from}-${to}`, date: momentText(time), note }));
  return { rows, status, people: passengers.map(whoAndWhetherStill) };
}

export function flightSummary(basket: Baskets['flight'], text: Lookup): Summary {
  const { products, passengers } = basket;
  const hidden: readonly string[] = [FlightStatus.PRE_BOOKING, FlightStatus.RESERVATION_CANCEL];
  const shown = products.filter((product) => !hidden.includes(product.FlightStatus ?? ''));
  const is = (status: string) => products.some((product) => product.FlightStatus === status);
  const isHeld = products[0]?.FlightStatus === FlightStatus.RESERVATION && !is(FlightStatus.BOOKING);
  return {
    ...summaryOf(
      shown,
      passengers,
      {
        status: (product) => text(`ShoppingStatus${statusNow(product, product.FlightStatus)}`) ?? '',
        ways: ({ BookingCode: code, Legs }) =>
          Legs.map(({ Segments }) => ({
            code,
            from: Segments[0]!.Origin,
            to: Segments.at(-1)!.Destination,
            time: Segments[0]!.DepartureDate,
          })),
      },
      text,
    ),
    amount: fareOf(basket),
    isHeld,
    heldUntil: isHeld ? heldUntil(products) : undefined,
    isBought: products.some((product) => wasBought(product.FlightStatus)),
  };
}
export const busSummary = (basket: Baskets['bus'], text: Lookup): Summary => ({
  ...summaryOf(
    basket.products,
    basket.passengers,
    {
      status: (product) => text(`ShoppingStatus${statusNow(product, product.BusStatus)}`) ?? '',
      ways: ({ BookingCode: code, Segments: [first] }) => [
        { code, from: first!.Origin, to: first!.Destination, time: first!.DepartureTime },
      ],
    },
    text,
  ),
  amount: fareOf(basket),
  isHeld: false,
  isBought: true,
});
