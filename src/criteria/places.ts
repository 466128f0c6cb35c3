import { boolean, id, number, plainText, type Reader, record, string, withDefault } from '@/core/reply';

/** Creates a place with all fields from a reply, a stored place or some known fields. */
const createPlaceFactory =
  <Place>(read: Reader<Place | undefined>) =>
  (from: unknown): Place =>
    (read(from) ?? read({}))!;
const text = withDefault(plainText, '');

export const AirportAutoCompleteItem = createPlaceFactory(
  record({
    code: withDefault(string, ''),
    id: withDefault(id, ''),
    label: text,
    value: text,
    country: withDefault(string, ''),
    /** Whether the code stands for all airports of a city. */
    isCity: withDefault(boolean, false),
  }),
);
export type AirportAutoCompleteItem = ReturnType<typeof AirportAutoCompleteItem>;
/** The row of a place in the picker. */
export const toAirportRow = ({ code, isCity, label, value }: AirportAutoCompleteItem) => ({
  code,
  text: isCity ? label : value,
});
/** Northern Cyprus and places without a country count as Turkish. */
const isTurkish = ({ country }: AirportAutoCompleteItem) => ['', 'TR', 'ECN'].includes(country.toUpperCase());
export const isDomestic = ({
  origin,
  destination,
}: Readonly<Record<'origin' | 'destination', AirportAutoCompleteItem>>) => isTurkish(origin) && isTurkish(destination);

export const BusLocationItem = createPlaceFactory(
  record({ id: withDefault(id, ''), label: text, value: text, rating: withDefault(number, 0) }),
);
export type BusLocationItem = ReturnType<typeof BusLocationItem>;

export const HotelAutoCompleteItem = createPlaceFactory(
  record({
    label: text,
    value: text,
    rating: withDefault(number, 0),
    id: withDefault(id, ''),
    HotelId: withDefault(id, 0),
    LocationId: withDefault(id, 0),
    CityId: withDefault(id, 0),
  }),
);
export type HotelAutoCompleteItem = ReturnType<typeof HotelAutoCompleteItem>;
