interface Booked {
  readonly Products?:
    | readonly { readonly Tickets?: readonly unknown[] | null; readonly Rooms?: readonly unknown[] | null }[]
    | null;
  readonly Passengers?: readonly unknown[] | null;
  /** Of a hotel, whose products have rooms instead of tickets. */
  readonly Guests?: readonly unknown[] | null;
}
const isWhole = ({ Products, Passengers, Guests }: Booked) =>
  Guests?.length
    ? !!Products?.some(({ Rooms }) => Rooms?.length)
    : !!Passengers?.length && !!Products?.some(({ Tickets }) => Tickets?.length);

/** Reads a reply that tells what was booked: without something, or somebody it is for, nothing was told. */
export const readWhole =
  <Body extends object, Basket>(read: (body: Body) => Basket) =>
  (body?: object) =>
    body && isWhole(body) ? read(body as Body) : undefined;

interface Priced {
  readonly PriceSummary: { readonly TotalFare?: number };
}
/** Whether it can be sold: nobody gives journeys away. */
export const hasPrice = (products: readonly Priced[]) =>
  products.some(({ PriceSummary: { TotalFare = 0 } }) => TotalFare > 0);
