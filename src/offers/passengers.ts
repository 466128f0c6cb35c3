import type { BasketPassenger } from '@/basket/flightBasket';
import { isOfferable } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { GenderType } from '@/core/user';
import type { ImageName } from '@/ui/ImageAssets';

/** Someone whose tickets can be given back or changed. */
export interface OfferPassenger {
  readonly id: number;
  readonly firstName: string;
  readonly lastName: string;
  readonly ticketInfo: string;
  /** Each product once for every ticket that he holds in it. */
  readonly productIds: readonly number[];
  readonly avatar: ImageName;
  readonly paxType: number;
  /** The place in the list. */
  readonly index: number;
  /** Only where each ticket has a row of its own. */
  readonly status?: string;
  readonly ticketNumber?: string;
  readonly ticketId?: number;
}

interface Ticket {
  readonly Id: number;
  readonly PassengerId?: number;
  readonly TicketNumber?: string;
  readonly TicketStatus?: string;
}
interface Product {
  readonly Id: number;
  readonly Tickets: readonly Ticket[];
}
/** Flights and buses alike. */
export interface TicketedBasket {
  readonly products: readonly Product[];
  readonly passengers: readonly BasketPassenger[];
}

const within = ({ products }: TicketedBasket, only: readonly number[] | null) =>
  only ? products.filter(({ Id }) => only.includes(Id)) : products;

export function OfferPassenger(
  passenger: BasketPassenger,
  products: readonly Product[],
  text: Lookup,
  index = 0,
): OfferPassenger {
  const { Id, FirstName, LastName, Gender, Type } = passenger;
  const own = products.flatMap((product) =>
    product.Tickets.filter(({ PassengerId }) => PassengerId === Id).map((ticket) => ({ product, ticket })),
  );
  const numbers = own.flatMap(({ ticket }) => (isOfferable(ticket) && ticket.TicketNumber) || []);
  return {
    id: Id ?? 0,
    firstName: FirstName ?? '',
    lastName: LastName ?? '',
    ticketInfo: `${text('AutomatedOfferTicketNumber') ?? ''} ${numbers.join(', ')}`,
    productIds: own.map(({ product }) => product.Id),
    avatar: Gender === GenderType.Female.id ? 'avatar_female' : 'avatar_male',
    paxType: Type ?? 0,
    index,
  };
}

/** Who holds a ticket that can still be given back or changed, in the order of these tickets. */
export function getPassengers(
  basket: TicketedBasket,
  only: readonly number[] | null,
  text: Lookup,
): readonly OfferPassenger[] {
  const products = within(basket, only);
  const holders = new Set(
    products.flatMap(({ Tickets }) => Tickets.filter(isOfferable)).map((each) => each.PassengerId),
  );
  return [...holders]
    .flatMap((id) => basket.passengers.find(({ Id }) => Id === id) ?? [])
    .map((passenger, index) => OfferPassenger(passenger, products, text, index));
}

/** A row for each ticket, whatever became of it: on a journey with two buses they are cancelled one by one. */
export function getZelviTripPassengers(
  basket: TicketedBasket,
  only: readonly number[] | null,
  text: Lookup,
): readonly OfferPassenger[] {
  const products = within(basket, only);
  const rows = products.flatMap(({ Tickets }) =>
    Tickets.flatMap((ticket) => {
      const passenger = basket.passengers.find(({ Id }) => Id === ticket.PassengerId);
      return passenger ? { passenger, ticket } : [];
    }),
  );
  return rows.map(({ passenger, ticket: { Id: ticketId, TicketNumber, TicketStatus: status } }, index) => ({
    ...OfferPassenger(passenger, products, text, index),
    status,
    ticketId,
    ticketNumber: TicketNumber,
    ticketInfo: TicketNumber ?? '',
  }));
}

/** Whether one demand can be about all of them: they hold the same products, each once. */
export const areOnSameProducts = (passengers: readonly OfferPassenger[]) => {
  const ids = passengers.flatMap(({ productIds }) => productIds);
  return ids.every((id) => ids.filter((other) => other === id).length === passengers.length);
};
