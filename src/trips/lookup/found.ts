import dayjs from 'dayjs';
import type { BasketPassenger } from '@/basket/flightBasket';
import { FlightStatus, TicketStatus } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { Money } from '@/refdata/money';
import type { Baskets } from '../detail/useBasket';

/** The found booking in short: enough to see that it is the right one. */
export interface Summary {
  readonly rows: readonly { readonly code: string; readonly title: string; readonly date: string }[];
  readonly people: readonly string[];
  readonly amount: Money;
  readonly status: string;
  readonly isHeld: boolean;
}

interface Ticketed {
  readonly Tickets: readonly { readonly TicketStatus?: string }[];
}
/** The old ticket of a change that isn't through yet. */
const isGone = ({ Tickets }: Ticketed) =>
  Tickets.some(({ TicketStatus: status }) => status === TicketStatus.BookingToReissue.value);
/** A sum is told in the currency of the prices, whatever the buyer's was. */
const fareOf = ({ totalFare, products }: Baskets['flight' | 'bus']) =>
  Money(totalFare, products[0]?.PriceSummary.Currency ?? '');
const date = (time: string) => dayjs(time).format('DD.MM.YYYY, HH:mm');

/** An identity number is never shown whole: "(100***)". */
const person = ({ FirstName, LastName, IdentityNo, MobilePhoneNumber: phone }: BasketPassenger) =>
  [
    `${FirstName} ${LastName}`,
    IdentityNo && `(${IdentityNo.slice(0, 3)}***)`,
    phone?.startsWith('00') ? `+${phone.slice(2).replace('-', ' ')}` : phone,
  ]
    .filter(Boolean)
    .join(' ');

export function flightSummary(basket: Baskets['flight'], text: Lookup): Summary {
  const hidden: readonly string[] = [FlightStatus.PRE_BOOKING, FlightStatus.RESERVATION_CANCEL];
  const rows = basket.products
    .filter((product) => !isGone(product) && !hidden.includes(product.FlightStatus ?? ''))
    .flatMap(({ BookingCode: code = '', Legs }) =>
      Legs.map(({ Segments }) => ({
        code,
        title: `${Segments[0]!.Origin}-${Segments.at(-1)!.Destination}`,
        date: Segments[0]!.DepartureDate,
      })),
    );
  const status = basket.products[0]?.FlightStatus ?? '';
  return {
    rows: rows.sort((a, b) => a.date.localeCompare(b.date)).map((row) => ({ ...row, date: date(row.date) })),
    people: basket.passengers.map(person),
    amount: fareOf(basket),
    status: text(`ShoppingStatus${status}`) ?? '',
    isHeld:
      status === FlightStatus.RESERVATION &&
      !basket.products.some((product) => product.FlightStatus === FlightStatus.BOOKING),
  };
}
export function busSummary(basket: Baskets['bus'], text: Lookup): Summary {
  const [first] = basket.products;
  return {
    rows: basket.products
      .filter((product) => !isGone(product))
      .map(({ BookingCode: code = '', Segments }) => ({
        code,
        title: `${Segments[0]!.Origin}-${Segments[0]!.Destination}`,
        date: date(Segments[0]!.DepartureTime),
      })),
    people: basket.passengers.map(person),
    amount: fareOf(basket),
    status: text(`ShoppingStatus${first?.BusStatus}`) ?? '',
    isHeld: false,
  };
}
