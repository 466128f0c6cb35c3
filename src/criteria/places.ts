/** `isCity`: the code stands for all airports of a city. */
export interface AirportAutoCompleteItem {
  readonly code: string;
  readonly id: string;
  readonly label: string;
  readonly value: string;
  readonly country: string;
  readonly isCity: boolean;
}
/** Northern Cyprus counts as Turkey, and so does a place without a country. */
const isTurkish = ({ country }: AirportAutoCompleteItem) => ['', 'TR', 'ECN'].includes(country.toUpperCase());
export const isDomestic = ({
  origin,
  destination,
}: Readonly<Record<'origin' | 'destination', AirportAutoCompleteItem>>) => isTurkish(origin) && isTurkish(destination);

export interface BusLocationItem {
  readonly id: string;
  readonly label: string;
  readonly value: string;
  readonly rating: number;
}
/** The hotel service spells its numbers with capitals. */
export interface HotelAutoCompleteItem {
  readonly label: string;
  readonly value: string;
  readonly rating: number;
  readonly id: string;
  readonly HotelId: number;
  readonly LocationId: number;
  readonly CityId: number;
}

/** A record maker that takes over the fields it knows, and only with values of their kind: places also come from storage. */
const record =
  <Item extends object>(defaults: Item) =>
  (from: object = {}): Item => {
    const given = from as Record<string, unknown>;
    const fields = Object.entries(defaults).map(([name, value]) => [
      name,
      typeof given[name] === typeof value ? given[name] : value,
    ]);
    return Object.fromEntries(fields);
  };

export const AirportAutoCompleteItem = record<AirportAutoCompleteItem>({
  code: '',
  id: '',
  label: '',
  value: '',
  country: '',
  isCity: false,
});
export const BusLocationItem = record<BusLocationItem>({ id: '', label: '', value: '', rating: 0 });
export const HotelAutoCompleteItem = record<HotelAutoCompleteItem>({
  label: '',
  value: '',
  rating: 0,
  id: '',
  HotelId: 0,
  LocationId: 0,
  CityId: 0,
});
