import type { GlyphName } from '@/ui/glyphs';
import type { Vehicle } from '../search/trip';

/** Something a seat or a bus has; `text` ends the key of its name. */
export interface AmenityType {
  readonly id: number;
  readonly text: string;
  readonly iconName?: GlyphName;
}
const amenity = (id: number, text: string, iconName?: GlyphName): AmenityType => ({ id, text, iconName });

const comfort = 'seat-recline-extra';
export const SeatAmenities = {
  None: amenity(0, 'None', comfort),
  Radio: amenity(1, 'Radio', 'radio'),
  Music: amenity(2, 'Music', 'headphones'),
  TV: amenity(4, 'TV', 'television-classic-off'),
  Entertainment: amenity(8, 'Entertainment', 'drama-masks'),
  RegularScreen: amenity(16, 'RegularScreen', 'television'),
  LargeScreen: amenity(32, 'LargeScreen', 'television-classic-off'),
  Headphones: amenity(64, 'Headphones', 'headphones'),
  USB: amenity(128, 'USB', 'usb'),
  PowerOutlet: amenity(256, 'PowerOutlet', 'power-plug'),
  Comfort: amenity(512, 'ComfortableSeat', comfort),
  Massage: amenity(1024, 'Massage', comfort),
};
export const GeneralAmenities = {
  SafeTravel: amenity(-1, 'SafeTravel'),
  None: amenity(0, 'None', 'wifi'),
  Toilet: amenity(1, 'Toilet', 'human-male-female'),
  Internet: amenity(2, 'Internet', 'wifi'),
  Radio: amenity(4, 'Radio', 'radio'),
  TV: amenity(8, 'TV', 'television-classic-off'),
  Breakfast: amenity(16, 'Breakfast', 'coffee'),
  Lunch: amenity(32, 'Lunch', 'room-service'),
  MobilePhoneAllowed: amenity(64, 'MobilePhoneAllowed', 'wifi'),
};
const withId = (table: Readonly<Record<'None' | string, AmenityType>>, id: number) =>
  Object.values(table).find((one) => one.id === id) ?? table.None!;
export const GetSeatAmenityWithId = (id: number) => withId(SeatAmenities, id);
export const GetGeneralAmenityWithId = (id: number) => withId(GeneralAmenities, id);
/** The key of the name of what a seat has. */
export const seatAmenityKey = (id: number) => `BusFeatureSeatAmenity${GetSeatAmenityWithId(id).text}`;

/** What a bus offers: each with its glyph and the key of its name, those of the seats first. */
export const amenitiesOf = ({ SeatAmenitiesList, GeneralAmenitiesList }: Vehicle) => [
  ...(SeatAmenitiesList ?? []).map(({ Id }) => ({
    key: seatAmenityKey(Id),
    iconName: GetSeatAmenityWithId(Id).iconName,
  })),
  ...(GeneralAmenitiesList ?? []).map(({ Id }) => {
    const { text, iconName } = GetGeneralAmenityWithId(Id);
    return { key: `BusFeatureGeneralAmenity${text}`, iconName };
  }),
];
