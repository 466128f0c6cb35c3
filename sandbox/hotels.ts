import { type InLanguages, inLanguage } from './content/language';
import { regions } from './hotelRegions';
import { convertFromLira, roundToCents } from './money';
import { getHotelPlaces, type HotelPlace } from './places';
import { seededRandom } from './seededRandom';
import type { Session } from './sessions';
import { getUtcOffset } from './world';

const nameWords =
  'Mavi Altın Kumsal Defne Zeytin Yasemin Lavanta Martı Poyraz Yakamoz İnci Mercan Güneş Çınar Nar Turunç Begonvil Deniz Kale Liman Sardunya Leylak Fener Mimoza Ihlamur Safir Ardıç Papatya Nilüfer Kekik Keçiboynuzu Nergis Sedir Zakkum Kiraz Üzüm'.split(
    ' ',
  );
/** Types of hotels with their stars, price per night and exterior. */
const houses = [
  { tr: 'Resort & Spa', abroad: 'Resort', stars: 5, night: 5200, view: 'pool', isAllInclusive: true },
  { tr: 'Otel', abroad: 'Hotel', stars: 4, night: 2900, view: 'front', isAllInclusive: false },
  { tr: 'Butik Otel', abroad: 'Boutique Hotel', stars: 0, night: 2600, view: 'front', isAllInclusive: false },
  { tr: 'Beach Otel', abroad: 'Beach Hotel', stars: 4, night: 3700, view: 'beach', isAllInclusive: true },
  { tr: 'Konak', abroad: 'House', stars: 3, night: 1900, view: 'front', isAllInclusive: false },
  { tr: 'Suites', abroad: 'Suites', stars: 5, night: 4300, view: 'pool', isAllInclusive: false },
  { tr: 'Pansiyon', abroad: 'Guesthouse', stars: 0, night: 1150, view: 'beach', isAllInclusive: false },
  { tr: 'Garden Otel', abroad: 'Garden Hotel', stars: 3, night: 2100, view: 'pool', isAllInclusive: false },
  { tr: 'Palas', abroad: 'Palace', stars: 5, night: 6100, view: 'front', isAllInclusive: false },
  { tr: 'Apart', abroad: 'Apartments', stars: 2, night: 1400, view: 'front', isAllInclusive: false },
] as const;
const centre: readonly InLanguages[] = [
  { tr: 'Merkez', en: 'Centre', de: 'Zentrum' },
  { tr: 'Sahil', en: 'Seafront', de: 'Strandpromenade' },
  { tr: 'Eski Şehir', en: 'Old Town', de: 'Altstadt' },
];
const districts: Readonly<Record<string, readonly string[]>> = {
  antalya: ['Kaleiçi', 'Konyaaltı', 'Lara', 'Muratpaşa', 'Kepez'],
  istanbul: ['Beyoğlu', 'Sultanahmet', 'Kadıköy', 'Şişli', 'Beşiktaş'],
  izmir: ['Alsancak', 'Konak', 'Karşıyaka', 'Bornova'],
  ankara: ['Çankaya', 'Kızılay', 'Ulus'],
};

export const amenities: Readonly<Record<string, InLanguages>> = {
  wifi: { tr: 'Ücretsiz Wi-Fi', en: 'Free Wi-Fi', de: 'Gratis-WLAN' },
  pool: { tr: 'Açık havuz', en: 'Outdoor pool', de: 'Außenpool' },
  spa: { tr: 'Spa', en: 'Spa', de: 'Spa' },
  parking: { tr: 'Otopark', en: 'Parking', de: 'Parkplatz' },
  restaurant: { tr: 'Restoran', en: 'Restaurant', de: 'Restaurant' },
  beach: { tr: 'Özel plaj', en: 'Private beach', de: 'Privatstrand' },
  gym: { tr: 'Spor salonu', en: 'Gym', de: 'Fitness' },
  bar: { tr: 'Bar', en: 'Bar', de: 'Bar' },
  lift: { tr: 'Asansör', en: 'Lift', de: 'Aufzug' },
  kids: { tr: 'Çocuk kulübü', en: 'Kids’ club', de: 'Kinderclub' },
  reception: { tr: '24 saat açık resepsiyon', en: '24-hour reception', de: 'Rund um die Uhr besetzt' },
};
const amenityNames = Object.keys(amenities);

const [roomOnly, breakfast, half, all] = [
  { tr: 'Sadece oda', en: 'Room only', de: 'Nur Übernachtung' },
  { tr: 'Oda kahvaltı', en: 'Bed and breakfast', de: 'Mit Frühstück' },
  { tr: 'Yarım pansiyon', en: 'Half board', de: 'Halbpension' },
  { tr: 'Her şey dahil', en: 'All inclusive', de: 'All-inclusive' },
] as const satisfies readonly InLanguages[];

interface RoomKind {
  readonly id: string;
  readonly name: InLanguages;
  readonly text: InLanguages;
  /** Relative to the standard room. */
  readonly price: number;
  readonly photos: readonly string[];
  readonly comfort: readonly (readonly InLanguages[])[];
  readonly beds: readonly ('double' | 'twin' | 'king')[];
}
const view: InLanguages = { tr: 'Deniz manzarası', en: 'Sea view', de: 'Meerblick' };
const air: InLanguages = { tr: 'Klima', en: 'Air conditioning', de: 'Klimaanlage' };
const bath: readonly InLanguages[] = [
  { tr: 'Özel banyo', en: 'Private bathroom', de: 'Eigenes Bad' },
  { tr: 'Saç kurutma makinesi', en: 'Hairdryer', de: 'Haartrockner' },
  { tr: 'Bornoz', en: 'Bathrobe', de: 'Bademantel' },
];
const fun: readonly InLanguages[] = [
  { tr: 'Televizyon', en: 'TV', de: 'Fernseher' },
  { tr: 'Minibar', en: 'Minibar', de: 'Minibar' },
];
const rooms: readonly RoomKind[] = [
  {
    id: 'standard',
    name: { tr: 'Standart Oda', en: 'Standard Room', de: 'Standardzimmer' },
    text: {
      tr: '22 metrekare, iç avluya bakan sakin bir oda.',
      en: 'A quiet room of 22 square metres that looks onto the courtyard.',
      de: 'Ein ruhiges Zimmer mit 22 Quadratmetern und Blick in den Innenhof.',
    },
    price: 1,
    photos: ['room', 'bath'],
    comfort: [[air], bath.slice(0, 2), fun],
    beds: ['double', 'twin'],
  },
  {
    id: 'sea',
    name: { tr: 'Deniz Manzaralı Oda', en: 'Room with a Sea View', de: 'Zimmer mit Meerblick' },
    text: {
      tr: '28 metrekare, balkonlu. Güneş denizin üzerinden batar.',
      en: '28 square metres with a balcony. The sun sets over the sea.',
      de: '28 Quadratmeter mit Balkon. Die Sonne geht über dem Meer unter.',
    },
    price: 1.28,
    photos: ['room', 'view', 'bath'],
    comfort: [[view, air], bath, fun],
    beds: ['double', 'twin', 'king'],
  },
  {
    id: 'family',
    name: { tr: 'Aile Odası', en: 'Family Room', de: 'Familienzimmer' },
    text: {
      tr: 'Arasında kapı olan iki yatak odası, 42 metrekare.',
      en: 'Two bedrooms with a door between them, 42 square metres.',
      de: 'Zwei Schlafzimmer mit Verbindungstür, 42 Quadratmeter.',
    },
    price: 1.55,
    photos: ['room', 'room2', 'bath'],
    comfort: [[air], bath, fun],
    beds: ['double', 'twin'],
  },
  {
    id: 'economy',
    name: { tr: 'Ekonomik Oda', en: 'Economy Room', de: 'Economy-Zimmer' },
    text: { tr: '', en: '', de: '' },
    price: 1.06,
    photos: [],
    comfort: [[air]],
    beds: [],
  },
  {
    id: 'suite',
    name: { tr: 'Süit', en: 'Suite', de: 'Suite' },
    text: {
      tr: 'Salonu, terası ve jakuzisi olan 65 metrekarelik süit.',
      en: 'A suite of 65 square metres with a living room, a terrace and a whirlpool.',
      de: 'Eine Suite mit 65 Quadratmetern, Wohnzimmer, Terrasse und Whirlpool.',
    },
    price: 2.3,
    photos: ['room2', 'view', 'bath', 'pool'],
    comfort: [[view, air], bath, fun],
    beds: ['king'],
  },
];

/** A search. Its reference contains all of it, so that later calls find the same hotels and prices. */
export interface Search {
  readonly place: string;
  readonly checkIn: string;
  readonly checkOut: string;
  readonly adults: number;
  /** Of the children. */
  readonly ages: readonly number[];
}
export const countNights = ({ checkIn, checkOut }: Pick<Search, 'checkIn' | 'checkOut'>) =>
  Math.round((Date.parse(checkOut) - Date.parse(checkIn)) / 86_400_000);
export const createReference = ({ place, checkIn, checkOut, adults, ages }: Search) =>
  [place, checkIn, checkOut, adults, ages.join('-')].join('~');
export function parseReference(reference = ''): Search | undefined {
  const [place = '', checkIn = '', checkOut = '', adults = '', ages = ''] = reference.split('~');
  const search = { place, checkIn, checkOut, adults: Number(adults), ages: ages ? ages.split('-').map(Number) : [] };
  return countNights(search) > 0 && search.adults > 0 ? search : undefined;
}

export interface Hotel {
  readonly id: number;
  readonly name: string;
  readonly stars: number;
  /** Out of 10; 0: not rated yet. */
  readonly score: number;
  readonly district: InLanguages;
  readonly city: (language: 'tr' | 'en' | 'de') => string;
  readonly zone: string;
  readonly house: (typeof houses)[number];
  readonly amenities: readonly string[];
  readonly opportunities: readonly string[];
  readonly restrictions: readonly string[];
  /** Number of rooms; 0: unlimited. */
  readonly quota: number;
  /** Price of the standard room per night, in lira. */
  readonly night: number;
  /** Discounts as fractions. Members get both. */
  readonly discount: { readonly all: number; readonly members: number };
  /** Free cancellation: always, at a higher price, or never. */
  readonly terms: 'free' | 'both' | 'fixed';
  /** The accommodation tax is paid at the hotel. */
  readonly isTaxExtra: boolean;
}

const sizes = [0, 9, 24, 60, 130, 330];
// Uses each word once per hotel type
const getHouseType = (number: number) => houses[(number + Math.floor(number / 180)) % houses.length]!;
/** Number, names and ids of a town's hotels. */
export function getHotelGenerator(town: HotelPlace) {
  const isAbroad = !/türkiye/i.test(town.region('tr'));
  const firstId = (getHotelPlaces().indexOf(town) + 1) * 1000;
  return {
    count: Math.min(sizes[town.rating] ?? 9, nameWords.length * houses.length),
    getId: (number: number) => firstId + number,
    getName: (number: number) => {
      const word = nameWords[(number * 7) % nameWords.length]!;
      return isAbroad ? `${getHouseType(number).abroad} ${word}` : `${word} ${getHouseType(number).tr}`;
    },
  };
}

const known = new Map<string, readonly Hotel[]>();
/** The hotels of a town, always the same ones. */
function getHotelsInTown(place: string): readonly Hotel[] {
  const found = known.get(place);
  const town = getHotelPlaces().find(({ id }) => id === place);
  if (found || !town) return found ?? [];
  const { count, getId, getName } = getHotelGenerator(town);
  const quarters = districts[place]?.map((name) => ({ tr: name, en: name, de: name })) ?? centre;
  const hotels = Array.from({ length: count }, (_, number): Hotel => {
    const next = seededRandom(`hotel ${place} ${number}`);
    const pick = <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)]!;
    const house = getHouseType(number);
    const random = next();
    return {
      id: getId(number),
      name: getName(number),
      stars: house.stars,
      score: next() < 0.06 ? 0 : Math.round((6.2 + next() * 3.6) * 10) / 10,
      district: pick(quarters),
      city: town.name,
      zone: town.zone,
      house,
      amenities: amenityNames.filter((name) =>
        name === 'beach' ? house.view === 'beach' : name === 'wifi' || next() < 0.2 + house.stars / 8,
      ),
      opportunities: [...(next() < 0.25 ? ['LongStayOffer'] : []), ...(next() < 0.2 ? ['EarlyBooking'] : [])],
      restrictions: next() < 0.08 ? [pick(['NoSingleMaleGuests', 'MarriageCertificateRequired'])] : [],
      quota: next() < 0.2 ? 1 + Math.floor(next() * 4) : 0,
      night: Math.round((house.night * (0.75 + town.rating / 12) * (0.8 + next() * 0.6)) / 10) * 10,
      discount: { all: random < 0.25 ? pick([0.08, 0.12, 0.18]) : 0, members: random > 0.6 ? 0.1 : 0 },
      terms: pick(['free', 'free', 'both', 'fixed']),
      isTaxExtra: next() < 0.2,
    };
  });
  known.set(place, hotels);
  return hotels;
}
/** Hotels of a town or region; for a single hotel, also its neighbours. */
export function findHotels(place: string): readonly Hotel[] {
  const [town = '', own] = place.split('.');
  const towns = regions.find(({ id }) => id === town)?.towns ?? [town];
  const places = towns.flatMap((one) =>
    getHotelsInTown(one).map((hotel, at) => ({ hotel, at: `${hotel.id}` === own ? -1 : at })),
  );
  return places.sort((a, b) => a.at - b.at).map(({ hotel }) => hotel);
}
export const findHotel = ({ place }: Search, id: unknown) => findHotels(place).find((one) => one.id === Number(id));

/** Free cancellation until the deadline, then for a fee. Non-refundable rooms cost the full price. */
export interface Policy {
  readonly IsRefundable: boolean;
  readonly CancellationPenalties: {
    readonly CancellationPrice: number;
    readonly Deadline: string | null;
    readonly Currency: string;
  };
}
export interface Offer {
  /** "sea.1.free" */
  readonly key: string;
  readonly room: RoomKind;
  readonly board: InLanguages;
  readonly net: number;
  readonly gross: number;
  /** The same in every currency. */
  readonly points: number;
  readonly tax: number;
  readonly currency: string;
  readonly policy: Policy;
}
type Buyer = Pick<Session, 'traveller'>;
/** Noon in hotel time, some days before check-in: "2026-12-24T12:00:00+03:00". */
function getNoonBefore(checkIn: string, days: number, zone: string) {
  const day = new Date(Date.parse(checkIn) - days * 86_400_000).toISOString().slice(0, 10);
  const ahead = getUtcOffset(zone, day);
  const [hours, minutes] = [Math.floor(Math.abs(ahead) / 60), Math.abs(ahead) % 60].map((part) =>
    `${part}`.padStart(2, '0'),
  );
  return `${day}T12:00:00${ahead < 0 ? '-' : '+'}${hours}:${minutes}`;
}

/** In the traveller's currency, each room's cheapest offer first. */
export function createOffers(hotel: Hotel, search: Search, { traveller }: Buyer, currency: string): readonly Offer[] {
  const nights = countNights(search);
  // 1 for one adult
  const people = 0.7 + search.adults * 0.3 + search.ages.filter((age) => age > 5).length * 0.2;
  const boards = hotel.house.isAllInclusive ? [half, all] : hotel.stars > 2 ? [breakfast, half] : [roomOnly, breakfast];
  const priceFactor = 1 - hotel.discount.all - (traveller ? hotel.discount.members : 0);
  const getNightPrice = (sum: number) => Math.floor(convertFromLira(sum / nights, currency));
  const terms = hotel.terms === 'both' ? (['fixed', 'free'] as const) : [hotel.terms];
  const kinds = rooms.filter(({ id }) => id === 'standard' || seededRandom(`${hotel.id} ${id}`)() < 0.7);
  return kinds.flatMap((room) =>
    boards.flatMap((board, at) =>
      terms.map((term, extra): Offer => {
        const whole = hotel.night * nights * people * room.price * (1 + at * 0.22 + extra * 0.09);
        const [gross, net] = [convertFromLira(whole, currency), convertFromLira(whole * priceFactor, currency)];
        const isFree = term === 'free';
        return {
          key: `${room.id}.${at}.${term}`,
          room,
          board,
          gross,
          net,
          points: roundToCents(whole * priceFactor * 0.02),
          tax: convertFromLira(whole * priceFactor * 0.02, currency),
          currency,
          policy: {
            IsRefundable: isFree,
            CancellationPenalties: {
              // Always free at some hotels
              CancellationPrice: isFree ? (hotel.id % 5 ? getNightPrice(whole * priceFactor) : 0) : net,
              Deadline: isFree ? getNoonBefore(search.checkIn, 3, hotel.zone) : null,
              Currency: currency,
            },
          },
        };
      }),
    ),
  );
}

const bedNames: Readonly<Record<string, InLanguages>> = {
  double: { tr: 'Bir çift kişilik yatak', en: 'One double bed', de: 'Ein Doppelbett' },
  twin: { tr: 'İki tek kişilik yatak', en: 'Two single beds', de: 'Zwei Einzelbetten' },
  king: { tr: 'Geniş çift kişilik yatak', en: 'One king-size bed', de: 'Ein Kingsize-Bett' },
};
export const getBeds = ({ beds }: RoomKind, language: string) =>
  beds.map((bed) => ({ Label: bed, Description: inLanguage(bedNames[bed]!, language) }));
