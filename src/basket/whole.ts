interface Booked {
  readonly Products?: readonly { readonly Tickets?: readonly unknown[] | null }[] | null;
  readonly Passengers?: readonly unknown[] | null;
  /** Of a hotel, whose products have no tickets. */
  readonly Guests?: readonly unknown[] | null;
}
const isWhole = ({ Products, Passengers, Guests }: Booked) =>
  Guests?.length ? !!Products?.length : !!Passengers?.length && !!Products?.some(({ Tickets }) => Tickets?.length);

/** Reads a reply that tells what was booked: without something, or somebody it is for, nothing was told. */
export const readWhole =
  <Body extends object, Basket>(read: (body: Body) => Basket) =>
  (body?: object) =>
    body && isWhole(body) ? read(body as Body) : undefined;
