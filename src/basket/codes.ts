import type { BusProduct } from './bus/busBasket';
import type { FlightProduct } from './flightBasket';

/** A booking code and the routes that it covers. */
export interface BookingCode {
  readonly code: string;
  readonly routes: readonly string[];
}
/** "Esenler – AŞTİ" */
export const formatRoute = (segments: readonly { readonly Origin?: string; readonly Destination?: string }[]) =>
  `${segments[0]?.Origin ?? ''} – ${segments.at(-1)?.Destination ?? ''}`;

/** One code may cover the whole trip. */
const mergeCodes = (codes: readonly BookingCode[]): readonly BookingCode[] =>
  [...new Set(codes.map(({ code }) => code))]
    .filter(Boolean)
    .map((code) => ({ code, routes: codes.flatMap((each) => (each.code === code ? each.routes : [])) }));
export const getFlightCodes = (products: readonly FlightProduct[]) =>
  mergeCodes(
    products.map(({ BookingCode: code = '', Legs }) => ({
      code,
      routes: Legs.map(({ Segments }) => formatRoute(Segments)),
    })),
  );
export const getBusCodes = (products: readonly BusProduct[]) =>
  mergeCodes(products.map(({ BookingCode: code = '', Segments }) => ({ code, routes: [formatRoute(Segments)] })));
