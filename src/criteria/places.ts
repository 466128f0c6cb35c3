/** `isCity`: the code stands for all airports of a city. */
export interface AirportAutoCompleteItem {
  readonly code: string;
  readonly id: string;
  readonly label: string;
  readonly value: string;
  readonly country: string;
  readonly isCity: boolean;
}
/** Northern Cyprus and places without a country count as Turkish. */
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
/** The hotel API returns numeric ids in PascalCase. */
export interface HotelAutoCompleteItem {
  readonly label: string;
  readonly value: string;
  readonly rating: number;
  readonly id: string;
  readonly HotelId: number;
  readonly LocationId: number;
  readonly CityId: number;
}

/** Creates a factory that copies only known fields of the right type, since places also come from storage. */
const createPlaceFactory =
  <Item extends object>(defaults: Item) =>
  (from: object = {}): Item => {
    const input = from as Record<string, unknown>;
    const fields = Object.entries(defaults).map(([name, value]) => [
      name,
      typeof input[name] === typeof value ? input[name] : value,
    ]);
    return Object.fromEntries(fields);
  };

export const AirportAutoCompleteItem = createPlaceFactory<AirportAutoCompleteItem>({
  code: '',
  id: '',
  label: '',
  value: '',
  country: '',
  isCity: false,
});
export const BusLocationItem = createPlaceFactory<BusLocationItem>({ id: '', label: '', value: '', rating: 0 });
export const HotelAutoCompleteItem = createPlaceFactory<HotelAutoCompleteItem>({
  label: '',
  value: '',
  rating: 0,
  id: '',
  HotelId: 0,
  LocationId: 0,
  CityId: 0,
});
