import type { BasketPassenger } from '@/basket/passenger';
import { canRefundOrChange } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { type Id, includesId, isSameId } from '@/core/reply';
import { GenderType } from '@/core/user';
import type { ImageName } from '@/ui/ImageAssets';

/** A passenger with refundable or changeable tickets. */
export interface OfferPassenger {
  readonly id: Id;
  readonly firstName: string;
  readonly lastName: string;
  readonly ticketInfo: string;
  /** One entry per ticket, so products may repeat. */
  readonly productIds: readonly Id[];
  readonly avatar: ImageName;
  readonly paxType: number;
  readonly index: number;
  /** Only set if each ticket has its own row. */
  readonly status?: string;
  readonly ticketNumber?: string;
  readonly ticketId?: Id;
}

interface Ticket {
  readonly Id: Id;
  readonly PassengerId?: Id;
  readonly TicketNumber?: string;
  readonly TicketStatus?: string;
}
interface Product {
  readonly Id: Id;
  readonly Tickets: readonly Ticket[];
}
/** A flight or bus booking. */
export interface TicketedBasket {
  readonly products: readonly Product[];
  readonly passengers: readonly BasketPassenger[];
}

function filterProducts({ products }: TicketedBasket, productIds: readonly Id[] | null) {
  const found = products.filter(({ Id }) => productIds && includesId(productIds, Id));
  // The ids may be those of another booking that was opened since
  return found.length ? found : products;
}

export function OfferPassenger(
  passenger: BasketPassenger,
  products: readonly Product[],
  text: Lookup,
  index = 0,
): OfferPassenger {
  const { Id, FirstName, LastName, Gender, Type } = passenger;
  const own = products.flatMap((product) =>
    product.Tickets.filter(({ PassengerId }) => isSameId(PassengerId, Id)).map((ticket) => ({ product, ticket })),
  );
  const numbers = own.flatMap(({ ticket }) => (canRefundOrChange(ticket) && ticket.TicketNumber) || []);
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

/** Passengers with a refundable or changeable ticket, in the order of the tickets. */
export function getPassengers(
  basket: TicketedBasket,
  productIds: readonly Id[] | null,
  text: Lookup,
): readonly OfferPassenger[] {
  const products = filterProducts(basket, productIds);
  const holders = new Set(
    products.flatMap(({ Tickets }) => Tickets.filter(canRefundOrChange)).map((each) => `${each.PassengerId}`),
  );
  return [...holders]
    .flatMap((id) => basket.passengers.find(({ Id }) => isSameId(Id, id)) ?? [])
    .map((passenger, index) => OfferPassenger(passenger, products, text, index));
}

/** One row per ticket, whatever its status: with two buses, tickets are cancelled one by one. */
export function getZelviTripPassengers(
  basket: TicketedBasket,
  productIds: readonly Id[] | null,
  text: Lookup,
): readonly OfferPassenger[] {
  const products = filterProducts(basket, productIds);
  const rows = products.flatMap(({ Tickets }) =>
    Tickets.flatMap((ticket) => {
      const passenger = basket.passengers.find(({ Id }) => isSameId(Id, ticket.PassengerId));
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

/** One request can only cover passengers with the same products, one ticket each. */
export const haveSameProducts = (passengers: readonly OfferPassenger[]) => {
  const ids = passengers.flatMap(({ productIds }) => productIds);
  return ids.every((id) => ids.filter((other) => isSameId(other, id)).length === passengers.length);
};
