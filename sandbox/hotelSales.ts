import { type Area, type Call, type Reply, refuse, refusePast } from './api';
import { bookingsOf, findBooking, makeCurrent, move, once, openBooking, type Person, startBooking } from './bookings';
import { now } from './clock';
import { inLanguage } from './content/language';
import { earnForMoney } from './earned';
import { bookingCode } from './flightReservation';
import { type HotelPart, hotelBasket, newGuid, occupanciesOf, policyAt } from './hotelStays';
import {
  amenities,
  bedsOf,
  type Hotel,
  hotelsIn,
  hotelWith,
  nightsOf,
  type Offer,
  offersOf,
  referenceOf,
  type Search,
  searchOf,
} from './hotels';
import { newId } from './kept';
import { cents } from './money';
import { ordered } from './orders';
import { todayIn } from './world';

declare module './bookings' {
  interface Booking {
    /** The stay as it was quoted, told again with its reservation. */
    hotelQuote?: object;
  }
}
const pageLength = 30;
const images = '/images/hotels/';

interface SearchForm {
  readonly SearchForm?: {
    readonly ScrollIndex?: number;
    readonly SearchFilters?: readonly {
      /** "2026.12.24" */
      readonly CheckinDate?: string;
      readonly CheckoutDate?: string;
      readonly Destination?: string;
      readonly Occupancies?: readonly {
        readonly PaxList?: readonly { readonly Type?: number; readonly Age?: number }[];
      }[];
    }[];
    readonly Preferences?: { readonly Currency?: string; readonly Language?: string };
  };
}
/** Where pictures begin: the server's own address, as the caller wrote it. */
const imageRoot = ({ headers }: Call<unknown>) => `http://${headers.host ?? 'localhost'}${images}`;
const amenityRows = (names: readonly string[], language: string) =>
  names.map((name) => ({ AmenityName: inLanguage(amenities[name]!, language) }));

/** The rooms that a hotel still has for a stay. What the session itself holds unpaid is free for it. */
function leftIn(call: Call<unknown>, { id, quota }: Hotel, { checkIn, checkOut }: Search): number {
  if (!quota) return Number.POSITIVE_INFINITY;
  const own = openBooking(call);
  return bookingsOf(call.key)
    .filter((one) => !['expired', 'cancelled', 'refunded'].includes(one.state) && (one !== own || one.payments.length))
    .flatMap(({ hotel }) => hotel ?? [])
    .filter((stay) => stay.hotelId === id && stay.checkIn < checkOut && stay.checkOut > checkIn)
    .reduce((left, stay) => left - occupanciesOf(stay).length, quota);
}

function hotelRow(call: Call<unknown>, hotel: Hotel, search: Search, currency: string) {
  const { language } = call.session;
  const [first] = offersOf(hotel, search, call.session, currency);
  const { net, gross, policy } = first!;
  return {
    HotelId: hotel.id,
    Reference: `${referenceOf(search)}~${hotel.id}`,
    HotelName: hotel.name,
    StarNumber: hotel.stars,
    SurveyScore: hotel.score,
    LocationName: `${inLanguage(hotel.district, language)}, ${hotel.city(language as 'tr')}`,
    ImageUrl: `${hotel.house.view}/${hotel.id}.jpg`,
    Amenities: amenityRows(hotel.amenities, language),
    Opportunities: hotel.opportunities.map((Name) => ({ Name })),
    RoomQuota: hotel.quota && leftIn(call, hotel, search),
    CancellationPolicies: { IsRefundable: policyAt(policy, now(call.key)).IsRefundable },
    Room: { RoomItems: [{ RoomPrice: { Pricing: { NetPrice: net, GrossPrice: gross, Currency: currency } } }] },
  };
}
/** Page by page. Each begins with the last hotel of the one before: lists move while one reads them. */
function search(call: Call<SearchForm>): Reply {
  const { ScrollIndex = 0, SearchFilters, Preferences } = call.body.SearchForm ?? {};
  const [filter] = SearchFilters ?? [];
  call.session.language = Preferences?.Language || call.session.language;
  const asked: Search = {
    place: filter?.Destination ?? '',
    checkIn: filter?.CheckinDate?.replaceAll('.', '-') ?? '',
    checkOut: filter?.CheckoutDate?.replaceAll('.', '-') ?? '',
    rooms: (filter?.Occupancies ?? []).map(({ PaxList: people = [] }) => ({
      adults: people.filter(({ Type }) => Type === 1).length,
      ages: people.flatMap(({ Type, Age = 0 }) => (Type === 2 ? Age : [])),
    })),
  };
  const { place, checkIn, checkOut } = searchOf(referenceOf(asked)) ?? refuse('ErrorCodeAll', 'InputInvalidError');
  const all = ordered(call, 'noHotels') ? [] : hotelsIn(place);
  if (all[0]) refusePast(checkIn, todayIn(all[0].zone));
  const hotels = all.filter((hotel) => leftIn(call, hotel, asked) >= asked.rooms.length);
  const start = ScrollIndex * pageLength;
  const page = hotels.slice(Math.max(0, start - 1), start + pageLength);
  return {
    body: {
      Reference: referenceOf(asked),
      ScrollIndex,
      MaximumScrollIndexLength: Math.ceil(hotels.length / pageLength),
      Hotels: [
        {
          CheckIn: `${checkIn}T00:00:00`,
          CheckOut: `${checkOut}T00:00:00`,
          MobileImageRoot: imageRoot(call),
          HotelList: page.map((hotel) => hotelRow(call, hotel, asked, Preferences?.Currency ?? 'TRY')),
        },
      ],
    },
  };
}

const over = () => refuse('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
const gone = () => refuse('ErrorCodeAll', 'RoomNotAvailableError');
const pricing = ({ net, gross, currency }: Offer) => ({ NetPrice: net, GrossPrice: gross, Currency: currency });

interface Allocation {
  readonly NormalSearchReference?: string;
  readonly HotelId?: number;
  readonly Currency?: string;
}
/** What was searched, as long as its first day isn't over. */
function searched(reference: string | undefined): Search {
  const asked = searchOf(reference) ?? over();
  const [{ zone } = over()] = hotelsIn(asked.place);
  return asked.checkIn < todayIn(zone) ? over() : asked;
}
function allocate(call: Call<Allocation>): Reply {
  const { NormalSearchReference, HotelId, Currency = 'TRY' } = call.body;
  const { language } = call.session;
  const asked = searched(NormalSearchReference);
  const hotel = hotelWith(asked, HotelId) ?? gone();
  if (ordered(call, 'searchOver')) over();
  if (ordered(call, 'hotelGone', HotelId) || leftIn(call, hotel, asked) < asked.rooms.length) gone();
  const offers = offersOf(hotel, asked, call.session, Currency);
  const { id, house, score } = hotel;
  const picture = (kind: string) => `${kind}/${id}.jpg`;
  const word = (text: Hotel['district']) => inLanguage(text, language);
  const basket = newId(call.key);
  return {
    body: {
      BasketId: basket,
      shellBasket: null,
      Products: [
        {
          Reference: `${referenceOf(asked)}~${id}`,
          MobileImageRoot: imageRoot(call),
          CheckinDate: `${asked.checkIn}T00:00:00`,
          CheckoutDate: `${asked.checkOut}T00:00:00`,
          District: word(hotel.district),
          City: hotel.city(language as 'tr'),
          HotelDetails: {
            HotelName: hotel.name,
            Address: addressOf(hotel, language),
            SurveyScore: Math.round(score * 10),
            Description: word(about(hotel)),
            HotelImages: [house.view, 'pool', 'beach', 'breakfast', 'lobby', 'view']
              .filter((kind, at, all) => all.indexOf(kind) === at)
              .map(picture),
            HotelRule: {
              CheckinTime: '14:00',
              // Some don't tell
              CheckoutTime: id % 9 ? '12:00' : null,
              IsPetAllowed: id % 4 === 0,
              IsSmokingAllowed: id % 3 === 0,
              MaxBabyAge: id % 7 ? 2 : 0,
              MaxFreeAge: 6,
              FreeChildCount: id % 2,
            },
          },
          HotelAmenities: amenityRows(hotel.amenities, language),
          RoomTypes: [...new Set(offers.map(({ room }) => room))].map((room) => ({
            RoomId: room.id,
            RoomName: word(room.name),
            Image: room.photos[0] ? picture(room.photos[0]) : '',
            Photos: room.photos.map(picture),
            Description: word(room.text),
            AmenityGroups: room.comfort.map((group) => ({
              Amenities: group.map((one) => ({ AmenityName: word(one) })),
            })),
            RoomPrices: offers
              .filter((offer) => offer.room === room)
              .map((offer) => ({
                PriceKey: offer.key,
                PensionLabel: word(offer.board),
                RoomPricing: pricing(offer),
                CancellationPolicy: policyAt(offer.policy, now(call.key)),
              })),
          })),
        },
      ],
    },
  };
}
const addressOf = (hotel: Hotel, language: string) =>
  `${hotel.name.split(' ')[0]} Sokak No: ${(hotel.id % 90) + 1}, ${inLanguage(hotel.district, language)}, ${hotel.city(language as 'tr')}`;
const about = ({ name, house, city }: Hotel): Hotel['district'] => ({
  tr: `<p><strong>${name}</strong>, ${city('tr')} gezini rahat bir yerde geçirmek isteyenler için.</p><p>${house.view === 'front' ? 'Lokantalar ve müzeler yürüme mesafesinde.' : 'Deniz birkaç adım ötede.'} Kahvaltı her sabah taze hazırlanır.</p>`,
  en: `<p><strong>${name}</strong> is for those who want a comfortable place in ${city('en')}.</p><p>${house.view === 'front' ? 'Restaurants and museums are within walking distance.' : 'The sea is a few steps away.'} Breakfast is made fresh every morning.</p>`,
  de: `<p><strong>${name}</strong> ist für alle, die in ${city('de')} bequem wohnen möchten.</p><p>${house.view === 'front' ? 'Restaurants und Museen sind zu Fuß erreichbar.' : 'Das Meer ist ein paar Schritte entfernt.'} Das Frühstück wird jeden Morgen frisch zubereitet.</p>`,
});

interface QuoteForm {
  /** The allocation's. */
  readonly Reference?: string;
  readonly PriceKeys?: readonly { readonly Key?: string; readonly UnitOfRoom?: number }[];
  readonly Currency?: string;
}
/** Holds a room at its price. Orders: `roomGone`, and `priceUp` by so many percent. */
function quote(call: Call<QuoteForm>): Reply {
  const { Reference = '', PriceKeys, Currency = 'TRY' } = call.body;
  const { key, session } = call;
  const { language } = session;
  const asked = searched(Reference);
  const hotel = hotelWith(asked, Reference.split('~')[5]) ?? gone();
  const offer = offersOf(hotel, asked, session, Currency).find((one) => one.key === PriceKeys?.[0]?.Key) ?? gone();
  if ((PriceKeys?.[0]?.UnitOfRoom ?? 1) !== asked.rooms.length) invalid();
  if (ordered(call, 'searchOver')) over();
  if (ordered(call, 'roomGone', offer.key) || leftIn(call, hotel, asked) < asked.rooms.length) gone();
  const up = 1 + Number(ordered(call, 'priceUp', offer.key)?.value ?? 0) / 100;
  const [net, gross] = [cents(offer.net * up), cents(Math.max(offer.gross, offer.net * up))];
  const { room, board, policy, tax, points } = offer;
  const adults = asked.rooms.reduce((sum, one) => sum + one.adults, 0);
  const childAges = asked.rooms.flatMap(({ ages }) => ages);
  const stay: HotelPart = {
    hotelId: hotel.id,
    hotel: hotel.name,
    district: inLanguage(hotel.district, language),
    city: hotel.city(language as 'tr'),
    checkIn: asked.checkIn,
    checkOut: asked.checkOut,
    checkInTime: '14:00',
    checkOutTime: '12:00',
    adults,
    childAges,
    rooms: asked.rooms,
    room: room.name,
    board,
    policy,
    tax: hotel.isTaxExtra ? tax : 0,
    currency: Currency,
    fare: net,
    points: cents(points * up),
    provider: 1,
    guid: newGuid(),
    ages: {},
  };
  const booking = startBooking(call, {
    kind: 'hotel',
    currency: session.currency,
    lines: [{ label: 'fare', amount: net, currency: Currency }],
    expires: now(key) + 30 * 60_000,
    hotel: stay,
  });
  const product = {
    Reference: `${booking.id}`,
    NormalSearchReference: referenceOf(asked),
    HotelDetails: {
      HotelName: hotel.name,
      Address: addressOf(hotel, language),
      ...(hotel.restrictions.length && { HotelRestrictions: hotel.restrictions }),
    },
    CheckinDate: `${asked.checkIn}T00:00:00`,
    CheckoutDate: `${asked.checkOut}T00:00:00`,
    TotalNight: nightsOf(asked),
    AdultCount: adults,
    ChildCount: childAges.length,
    ChildrenAges: childAges,
    SelectedRoomTypes: [
      {
        RoomName: inLanguage(room.name, language),
        RoomPrices: [
          {
            PriceKey: offer.key,
            RoomPricing: { NetPrice: net, GrossPrice: gross, Currency },
            CancellationPolicy: policyAt(policy, now(key)),
            AccommodationTax: tax,
            IsTaxIncluded: !hotel.isTaxExtra,
            PensionLabel: inLanguage(board, language),
          },
        ],
      },
    ],
    RoomTypes: [{ RoomId: room.id, BedOptions: bedsOf(room, language) }],
  };
  booking.hotelQuote = product;
  return { body: { BasketId: booking.id, shellBasket: null, Products: [product] } };
}

interface Guest {
  readonly Name?: string;
  readonly Surname?: string;
  readonly Gender?: number;
  /** "17/05/1990" */
  readonly BirthDate?: string;
  readonly Age?: number;
}
interface ReserveForm {
  /** The quote's. */
  readonly Reference?: string;
  readonly Currency?: string;
  readonly ReservedRooms?: readonly { readonly Guests?: readonly Guest[] }[];
  readonly Customer?: { readonly Email?: string; readonly PhoneCode?: string; readonly PhoneNumber?: string };
}
const invalid = () => refuse('ErrorCodeAll', 'InputInvalidError');
/** Orders: `roomTaken`, `stayOver`. */
function reserve(call: Call<ReserveForm>) {
  const { Reference, Currency, ReservedRooms, Customer = {} } = call.body;
  const booking = findBooking(call, Number(Reference), undefined, 'hotel');
  const stay = booking.hotel ?? over();
  if (!['held', 'reserved'].includes(booking.state) || ordered(call, 'stayOver')) over();
  if (ordered(call, 'roomTaken')) gone();
  const rooms = occupanciesOf(stay);
  const guests = (ReservedRooms ?? []).flatMap(({ Guests = [] }) => Guests);
  const fits = rooms.every(({ adults, ages }, at) => ReservedRooms?.[at]?.Guests?.length === adults + ages.length);
  if (!fits || ReservedRooms?.length !== rooms.length || !Customer.Email || !Customer.PhoneNumber) invalid();
  const work = (): Reply => {
    const people = guests.map(({ Name, Surname, Gender, BirthDate }, at): Person => {
      const [day, month, year] = BirthDate?.split('/') ?? [];
      if (!Name || !Surname || !year) invalid();
      return {
        Id: newId(call.key),
        FirstName: Name!,
        LastName: Surname!,
        Gender,
        BirthDate: `${year}-${month}-${day}T00:00:00`,
        IsContact: at === 0,
        ...(at === 0 && {
          Email: Customer.Email?.trim(),
          MobilePhoneNumber: `${Customer.PhoneCode} ${Customer.PhoneNumber}`,
        }),
      };
    });
    const places = rooms.flatMap((room) => [...Array.from({ length: room.adults }, () => undefined), ...room.ages]);
    const ages = Object.fromEntries(
      people.flatMap(({ Id }, at) => (places[at] === undefined ? [] : [[Id, places[at]]])),
    );
    const change = {
      travellers: people,
      currency: Currency ?? booking.currency,
      hotel: { ...stay, ages },
      expires: now(call.key) + 30 * 60_000,
    };
    if (booking.state === 'reserved') Object.assign(booking, change);
    else move(booking, 'reserved', undefined, change);
    makeCurrent(call, booking);
    const { Products, ...basket } = hotelBasket(booking, call.session.language);
    return { body: { ...basket, shellBasket: null, Products: [{ ...Products[0], ...booking.hotelQuote }] } };
  };
  return once(call, booking, work, call.body);
}
function book(call: Call<{ readonly BasketId?: number }>) {
  const booking = findBooking(call, call.body.BasketId, undefined, 'hotel');
  return once(call, booking, () => {
    move(booking, 'paid', undefined, { codes: [bookingCode()] });
    earnForMoney(booking);
    return { body: hotelBasket(booking, call.session.language) };
  });
}

const hotelSales: Area = {
  'POST /v1/hotel/reservation/search': search,
  'POST /v1/hotel/reservation/allocate': allocate,
  'POST /v1/hotel/reservation/quote': quote,
  'POST /v1/hotel/reservation/reserve': reserve,
  'POST /v1/hotel/reservation/book': book,
};
export default hotelSales;
