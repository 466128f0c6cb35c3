import type { BusProduct } from './bus/busBasket';
import type { FlightProduct } from './flightBasket';

/** What opens a booking at the check-in, at the bus or on the phone, and which ways it stands for. */
export interface BookingCode {
  readonly code: string;
  readonly ways: readonly string[];
}
const wayOf = (segments: readonly { readonly Origin?: string; readonly Destination?: string }[]) =>
  `${segments[0]?.Origin ?? ''} – ${segments.at(-1)?.Destination ?? ''}`;

/** Each code once: a company may give one for the whole trip. */
const together = (codes: readonly BookingCode[]): readonly BookingCode[] =>
  [...new Set(codes.map(({ code }) => code))]
    .filter(Boolean)
    .map((code) => ({ code, ways: codes.flatMap((each) => (each.code === code ? each.ways : [])) }));
export const flightCodes = (products: readonly FlightProduct[]) =>
  together(
    products.map(({ BookingCode: code = '', Legs }) => ({ code, ways: Legs.map(({ Segments }) => wayOf(Segments)) })),
  );
export const busCodes = (products: readonly BusProduct[]) =>
  together(products.map(({ BookingCode: code = '', Segments }) => ({ code, ways: [wayOf(Segments)] })));
