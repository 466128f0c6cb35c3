interface Booked {
  readonly Products?:
    | readonly { readonly Tickets?: readonly unknown[] | null; readonly Rooms?: readonly unknown[] | null }[]
    | null;
  readonly Passengers?: readonly unknown[] | null;
  /** Hotels only, which have rooms instead of tickets. */
  readonly Guests?: readonly unknown[] | null;
}
const isComplete = ({ Products, Passengers, Guests }: Booked) =>
  Guests?.length
    ? !!Products?.some(({ Rooms }) => Rooms?.length)
    : !!Passengers?.length && !!Products?.some(({ Tickets }) => Tickets?.length);

/** Parses a booking; undefined if the reply is incomplete. */
export const parseIfComplete =
  <Body extends object, Basket>(parse: (body: Body) => Basket) =>
  (body?: object) =>
    body && isComplete(body) ? parse(body as Body) : undefined;

interface Priced {
  readonly PriceSummary: { readonly TotalFare?: number };
}
/** Without a price, nothing can be sold. */
export const hasPrice = (products: readonly Priced[]) =>
  products.some(({ PriceSummary: { TotalFare = 0 } }) => TotalFare > 0);
