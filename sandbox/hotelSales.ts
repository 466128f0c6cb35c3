/*
 * Sells hotel stays in five steps: search, allocate, quote, reserve and book. Up to the quote
 * nothing is stored as a booking; the search criteria travel in a reference text that the client
 * sends back, and hotels and offers are worked out from it again. The quote starts a booking that
 * holds the room and price for 30 minutes, reserve adds the guests and renews that time, and book
 * completes it after payment. Rooms held by these bookings reduce what countFreeRooms reports to
 * later searches. Scenarios can make single steps fail or raise a price.
 */
import { type Call, type HttpResponse, type RouteHandlers, rejectPastDay, throwApiError } from './api';
import { changeState, getBookings, isReleased, isUnpaid, type Person } from './bookings';
import { now } from './clock';
import { inLanguage } from './content/language';
import { reduceEarnedPoints } from './earnedPoints';
import { createBookingCode } from './flightReservation';
import { createHotelBasket, type HotelPart, isFreeToCancel, newGuid } from './hotelStays';
import {
  amenities,
  countNights,
  createOffers,
  createReference,
  findHotel,
  findHotels,
  getBeds,
  type Hotel,
  type Offer,
  parseReference,
  type Search,
} from './hotels';
import { newId } from './keyedStore';
import { checkCurrency, roundToCents } from './money';
import { runOnce } from './runOnce';
import { takeScenario } from './scenarios';
import {
  completeOnce,
  findActiveBooking,
  findBooking,
  getBookingToComplete,
  setActiveBooking,
  startBooking,
} from './sessionBookings';
import { getToday } from './world';

declare module './bookings' {
  interface Booking {
    /** The quoted stay, returned again with the reservation. */
    hotelQuote?: object;
  }
}
/**
 * Used by search to cut pages and by allocate to tell which hotels a page covers, so both must
 * share it.
 */
const pageLength = 30;
const images = '/images/hotels/';

/**
 * Comes from the client, so each level is optional and search checks what it needs.
 */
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
/** Base URL of the pictures, with the host name that the client used. */
const getImageRoot = ({ headers }: Call<unknown>) => `http://${headers.host ?? 'localhost'}${images}`;
/**
 * Each name must be a key of amenities, as there is no fallback for an unknown one.
 */
const createAmenityRows = (names: readonly string[], language: string) =>
  names.map((name) => ({ AmenityName: inLanguage(amenities[name]!, language) }));

/** The rooms left for a stay, including those that the session itself holds unpaid. */
function countFreeRooms(call: Call<unknown>, { id, quota }: Hotel, { checkIn, checkOut }: Search): number {
  // A hotel without a quota has no limit.
  if (!quota) return Number.POSITIVE_INFINITY;
  // The session's own booking doesn't count against it until it has a payment. Otherwise a second
  // quote for the last room would be refused because of the first one.
  const own = findActiveBooking(call);
  // Dates are ISO texts, so comparing them as text follows the calendar. A stay that ends on the
  // day another begins doesn't overlap it, so the room can be used again that day.
  const taken = getBookings(call.key)
    .filter((one) => !isReleased(one) && one.state !== 'refunded' && (one !== own || one.payments.length))
    .flatMap(({ hotel }) => hotel ?? [])
    .filter((stay) => stay.hotelId === id && stay.checkIn < checkOut && stay.checkOut > checkIn);
  // Callers ask whether at least 1 is left and don't rely on an exact 0.
  return quota - taken.length;
}

function createHotelRow(call: Call<unknown>, hotel: Hotel, search: Search, currency: string) {
  const { language } = call.session;
  // The first offer gives the price in the list. Its place has to stay first in the allocation
  // too, or the hotel would open with another price than the one shown.
  const [first] = createOffers(hotel, search, call.session, currency);
  const { net, gross, policy } = first!;
  // The row's reference is the search reference plus the hotel id. A missing quota is passed on as
  // it is, because the infinite count of free rooms has no form in JSON. Whether cancelling is
  // free depends on the sandbox clock, which tests can move.
  return {
    HotelId: hotel.id,
    Reference: `${createReference(search)}~${hotel.id}`,
    HotelName: hotel.name,
    StarNumber: hotel.stars,
    SurveyScore: hotel.score,
    LocationName: `${inLanguage(hotel.district, language)}, ${hotel.city(language as 'tr')}`,
    ImageUrl: `${hotel.house.view}/${hotel.id}.jpg`,
    Amenities: createAmenityRows(hotel.amenities, language),
    Opportunities: hotel.opportunities.map((Name) => ({ Name })),
    RoomQuota: hotel.quota && countFreeRooms(call, hotel, search),
    CancellationPolicies: { IsRefundable: isFreeToCancel(policy, now(call.key)) },
    Room: { RoomItems: [{ RoomPrice: { Pricing: { NetPrice: net, GrossPrice: gross, Currency: currency } } }] },
  };
}
/**
 * Keeps the order of findHotels. Both the pages and the position check in allocate depend on that
 * order being the same each time.
 */
const findFreeHotels = (call: Call<unknown>, criteria: Search) =>
  findHotels(criteria.place).filter((hotel) => countFreeRooms(call, hotel, criteria) >= 1);
/** Returns one page. Pages overlap by a hotel, like a list that changes while scrolling. */
function search(call: Call<SearchForm>): HttpResponse {
  const { ScrollIndex = 0, SearchFilters, Preferences } = call.body.SearchForm ?? {};
  const [filter] = SearchFilters ?? [];
  // Exactly one room per search is supported. A missing filter also ends here, since undefined is
  // not 1.
  if (filter?.Occupancies?.length !== 1) throwInvalidInput();
  const people = filter?.Occupancies?.[0]?.PaxList ?? [];
  // Stored in the session, so later steps answer in this language too. An empty value keeps the
  // earlier one.
  call.session.language = Preferences?.Language || call.session.language;
  // Turns "2026.12.24" into "2026-12-24" and splits the people by type: 1 counts as an adult, 2
  // adds a child's age, which is 0 if not given. Two adults and a child of 7 give adults 2 and
  // ages [7].
  const criteria: Search = {
    place: filter?.Destination ?? '',
    checkIn: filter?.CheckinDate?.replaceAll('.', '-') ?? '',
    checkOut: filter?.CheckoutDate?.replaceAll('.', '-') ?? '',
    adults: people.filter(({ Type }) => Type === 1).length,
    ages: people.flatMap(({ Type, Age = 0 }) => (Type === 2 ? Age : [])),
  };
  // Writes the criteria into a reference and reads them back, so a search is refused if the later
  // steps couldn't read its reference.
  const { checkIn, checkOut } = parseReference(createReference(criteria)) ?? throwInvalidInput();
  const hotels = takeScenario(call, 'noHotels') ? [] : findFreeHotels(call, criteria);
  // Today depends on the hotel's time zone, so without a result there is nothing to compare with.
  if (hotels[0]) rejectPastDay(checkIn, getToday(hotels[0].zone));
  const start = ScrollIndex * pageLength;
  // Page 0 covers indexes 0 to 29 and page 1 covers 29 to 59, which repeats one hotel. The maximum
  // keeps the start of page 0 from becoming -1, which slice would count from the end.
  const page = hotels.slice(Math.max(0, start - 1), start + pageLength);
  // The page number is appended to the reference as its sixth part, where allocate reads it. For
  // 95 hotels the number of pages is 4.
  return {
    body: {
      Reference: `${createReference(criteria)}~${ScrollIndex}`,
      ScrollIndex,
      MaximumScrollIndexLength: Math.ceil(hotels.length / pageLength),
      Hotels: [
        {
          CheckIn: `${checkIn}T00:00:00`,
          CheckOut: `${checkOut}T00:00:00`,
          MobileImageRoot: getImageRoot(call),
          HotelList: page.map((hotel) => createHotelRow(call, hotel, criteria, Preferences?.Currency ?? 'TRY')),
        },
      ],
    },
  };
}

/**
 * Throws, so it can stand after ?? in place of a missing value. Hotels share this error code with
 * flights.
 */
const throwSearchExpired = () => throwApiError('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
const throwRoomGone = () => throwApiError('ErrorCodeAll', 'RoomNotAvailableError');
const createPricing = ({ net, gross, currency }: Offer) => ({ NetPrice: net, GrossPrice: gross, Currency: currency });

interface Allocation {
  readonly NormalSearchReference?: string;
  readonly HotelId?: number;
  readonly Currency?: string;
}
/** Throws if the check-in date has passed. */
function parseSearchOrThrow(reference: string | undefined): Search {
  // An unreadable reference and a place without hotels are treated like an outdated search.
  const criteria = parseReference(reference) ?? throwSearchExpired();
  const [{ zone } = throwSearchExpired()] = findHotels(criteria.place);
  // Checking in today is still possible, judged by the date in the hotel's time zone.
  return criteria.checkIn < getToday(zone) ? throwSearchExpired() : criteria;
}
function allocate(call: Call<Allocation>): HttpResponse {
  const { NormalSearchReference, HotelId, Currency = 'TRY' } = call.body;
  const { language } = call.session;
  const criteria = parseSearchOrThrow(NormalSearchReference);
  // The id has to belong to a hotel of the searched place, so an id from elsewhere counts as a
  // room that is gone.
  const hotel = findHotel(criteria, HotelId) ?? throwRoomGone();
  // The reference of a page only covers the hotels up to there
  const page = Number(NormalSearchReference?.split('~')[5] ?? Number.POSITIVE_INFINITY);
  // This is -1 if the hotel has no free room. That passes the page check below and ends in the
  // room error instead.
  const position = findFreeHotels(call, criteria).indexOf(hotel);
  // A reference of page 0 covers positions 0 to 29, so position 30 needs a newer one. Without a
  // page number the limit is infinite and no position is too far.
  if (takeScenario(call, 'searchOver') || position >= (page + 1) * pageLength) throwSearchExpired();
  if (takeScenario(call, 'hotelGone', HotelId) || countFreeRooms(call, hotel, criteria) < 1) throwRoomGone();
  const offers = createOffers(hotel, criteria, call.session, Currency);
  const { id, house, score } = hotel;
  // Builds the path below the image root. The kind has to be one that the picture route can draw,
  // or the front view appears.
  const picture = (kind: string) => `${kind}/${id}.jpg`;
  const word = (text: Hotel['district']) => inLanguage(text, language);
  // Just an id for the answer, as no booking exists yet. The quote returns the id of the real one.
  const basket = newId(call.key);
  // The house view leads the pictures and is dropped where it appears again in the list. The score
  // is multiplied by 10, so 8.7 becomes 87. Offers are grouped by comparing room objects, so
  // offers for the same room must refer to the same object to end up under one entry.
  return {
    body: {
      BasketId: basket,
      shellBasket: null,
      Products: [
        {
          Reference: `${createReference(criteria)}~${id}`,
          MobileImageRoot: getImageRoot(call),
          CheckinDate: `${criteria.checkIn}T00:00:00`,
          CheckoutDate: `${criteria.checkOut}T00:00:00`,
          District: word(hotel.district),
          City: hotel.city(language as 'tr'),
          HotelDetails: {
            HotelName: hotel.name,
            Address: createAddress(hotel, language),
            SurveyScore: Math.round(score * 10),
            Description: word(createDescription(hotel)),
            HotelImages: [house.view, 'pool', 'beach', 'breakfast', 'lobby', 'view']
              .filter((kind, at, all) => all.indexOf(kind) === at)
              .map(picture),
            HotelRule: {
              CheckinTime: '14:00',
              // Not always set
              CheckoutTime: id % 9 ? '12:00' : null,
              IsPetAllowed: id % 4 === 0,
              IsSmokingAllowed: id % 3 === 0,
              MaxBabyAge: id % 7 ? 2 : 0,
              MaxFreeAge: 6,
              FreeChildCount: id % 2,
            },
          },
          HotelAmenities: createAmenityRows(hotel.amenities, language),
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
                RoomPricing: createPricing(offer),
                CancellationPolicy: offer.policy,
              })),
          })),
        },
      ],
    },
  };
}
/**
 * Derives a stable address from the hotel: the first word of the name becomes the street, and the
 * number runs from 1 to 90. Id 185 gives number 6.
 */
const createAddress = (hotel: Hotel, language: string) =>
  `${hotel.name.split(' ')[0]} Sokak No: ${(hotel.id % 90) + 1}, ${inLanguage(hotel.district, language)}, ${hotel.city(language as 'tr')}`;
/**
 * Only the view front gets the sentence about restaurants and museums; other views promise the
 * sea.
 */
const createDescription = ({ name, house, city }: Hotel): Hotel['district'] => ({
  tr: `<p><strong>${name}</strong>, ${city('tr')} gezini rahat bir yerde geçirmek isteyenler için.</p><p>${house.view === 'front' ? 'Lokantalar ve müzeler yürüme mesafesinde.' : 'Deniz birkaç adım ötede.'} Kahvaltı her sabah taze hazırlanır.</p>`,
  en: `<p><strong>${name}</strong> is for those who want a comfortable place in ${city('en')}.</p><p>${house.view === 'front' ? 'Restaurants and museums are within walking distance.' : 'The sea is a few steps away.'} Breakfast is made fresh every morning.</p>`,
  de: `<p><strong>${name}</strong> ist für alle, die in ${city('de')} bequem wohnen möchten.</p><p>${house.view === 'front' ? 'Restaurants und Museen sind zu Fuß erreichbar.' : 'Das Meer ist ein paar Schritte entfernt.'} Das Frühstück wird jeden Morgen frisch zubereitet.</p>`,
});

interface QuoteForm {
  /** From the allocation. */
  readonly Reference?: string;
  /**
   * Just the first entry is read, and its UnitOfRoom must be 1.
   */
  readonly PriceKeys?: readonly { readonly Key?: string; readonly UnitOfRoom?: number }[];
  readonly Currency?: string;
}
/** Holds a room at its price. Scenarios: `roomGone`, and `priceUp` in percent. */
function quote(call: Call<QuoteForm>): HttpResponse {
  const { Reference = '', PriceKeys, Currency = 'TRY' } = call.body;
  const { key, session } = call;
  const { language } = session;
  const criteria = parseSearchOrThrow(Reference);
  // In the allocation's reference the sixth part is the hotel id, where the search has the page
  // number.
  const hotel = findHotel(criteria, Reference.split('~')[5]) ?? throwRoomGone();
  // The offers are created again and the price is looked up by its key. Nothing the client sends
  // can set the amount, and an unknown key counts as a room that is gone.
  const offer =
    createOffers(hotel, criteria, session, Currency).find((one) => one.key === PriceKeys?.[0]?.Key) ?? throwRoomGone();
  if (PriceKeys?.[0]?.UnitOfRoom !== 1) throwInvalidInput();
  if (takeScenario(call, 'searchOver')) throwSearchExpired();
  // Runs before the booking is started, so a refused quote doesn't hold a room.
  if (takeScenario(call, 'roomGone', offer.key) || countFreeRooms(call, hotel, criteria) < 1) throwRoomGone();
  // A value of 10 gives 1.1, and without the scenario the factor is 1.
  const priceFactor = 1 + Number(takeScenario(call, 'priceUp', offer.key)?.value ?? 0) / 100;
  // The gross price stays unless the raised net price passes it. With net 100, gross 105 and 10
  // percent more, both become 110.
  const [net, gross] = [
    roundToCents(offer.net * priceFactor),
    roundToCents(Math.max(offer.gross, offer.net * priceFactor)),
  ];
  const { room, board, policy, tax, points } = offer;
  // The stay as the booking keeps it, with district and city already in the session's language.
  // The tax is stored only where the hotel charges it on top, while the answer below shows it in
  // either case. The ages stay empty until reserve knows the guests.
  const stay: HotelPart = {
    hotelId: hotel.id,
    hotel: hotel.name,
    district: inLanguage(hotel.district, language),
    city: hotel.city(language as 'tr'),
    checkIn: criteria.checkIn,
    checkOut: criteria.checkOut,
    checkInTime: '14:00',
    checkOutTime: '12:00',
    adults: criteria.adults,
    childAges: criteria.ages,
    room: room.name,
    board,
    policy,
    tax: hotel.isTaxExtra ? tax : 0,
    currency: Currency,
    fare: net,
    points: roundToCents(points * priceFactor),
    provider: 1,
    guid: newGuid(),
    ages: {},
  };
  // The amount is in the currency of the quote, while the booking itself takes that of the
  // session. Time comes from the sandbox clock, so moving the clock lets the quote expire.
  const booking = startBooking(call, {
    kind: 'hotel',
    currency: session.currency,
    lines: [{ label: 'fare', amount: net, currency: Currency }],
    expires: now(key) + 30 * 60_000,
    hotel: stay,
  });
  // From here on the reference is the booking's id, which reserve turns back into a number.
  // Restrictions are left out when there are none, since spreading the length 0 adds no field.
  const product = {
    Reference: `${booking.id}`,
    NormalSearchReference: createReference(criteria),
    HotelDetails: {
      HotelName: hotel.name,
      Address: createAddress(hotel, language),
      ...(hotel.restrictions.length && { HotelRestrictions: hotel.restrictions }),
    },
    CheckinDate: `${criteria.checkIn}T00:00:00`,
    CheckoutDate: `${criteria.checkOut}T00:00:00`,
    TotalNight: countNights(criteria),
    AdultCount: criteria.adults,
    ChildCount: criteria.ages.length,
    ChildrenAges: criteria.ages,
    SelectedRoomTypes: [
      {
        RoomName: inLanguage(room.name, language),
        RoomPrices: [
          {
            PriceKey: offer.key,
            RoomPricing: { NetPrice: net, GrossPrice: gross, Currency },
            CancellationPolicy: policy,
            AccommodationTax: tax,
            IsTaxIncluded: !hotel.isTaxExtra,
            PensionLabel: inLanguage(board, language),
          },
        ],
      },
    ],
    RoomTypes: [{ RoomId: room.id, BedOptions: getBeds(room, language) }],
  };
  // Kept because reserve returns the same details, including price and policy, without calculating
  // them again.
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
  /** From the quote. */
  readonly Reference?: string;
  readonly Currency?: string;
  /**
   * Must hold exactly one room, with the adults listed before the children.
   */
  readonly ReservedRooms?: readonly { readonly Guests?: readonly Guest[] }[];
  /**
   * Email and phone number are required. They are saved with the first guest, who becomes the
   * contact.
   */
  readonly Customer?: { readonly Email?: string; readonly PhoneCode?: string; readonly PhoneNumber?: string };
}
/**
 * Defined after search, which uses it. That works because search runs on a request, when the whole
 * module has been loaded.
 */
const throwInvalidInput = () => throwApiError('ErrorCodeAll', 'InputInvalidError');
/** Scenarios: `roomTaken`, `stayOver`. */
function reserve(call: Call<ReserveForm>) {
  const { Reference, Currency, ReservedRooms, Customer = {} } = call.body;
  // Finds the booking by the id from the quote and accepts hotel bookings only.
  const booking = findBooking(call, Number(Reference), undefined, 'hotel');
  const stay = booking.hotel ?? throwSearchExpired();
  // A booking that has been paid can't get other guests.
  if (!isUnpaid(booking) || takeScenario(call, 'stayOver')) throwSearchExpired();
  if (takeScenario(call, 'roomTaken')) throwRoomGone();
  const guests = ReservedRooms?.[0]?.Guests ?? [];
  // The number of guests must equal the people quoted: two adults and one child need three.
  const isFull = ReservedRooms?.length === 1 && guests.length === stay.adults + stay.childAges.length;
  if (!isFull || !Customer.Email || !Customer.PhoneNumber) throwInvalidInput();
  // Passed to runOnce instead of being run here, so that a repeated request gets the first answer
  // and no new traveller ids.
  const work = (): HttpResponse => {
    const people = guests.map(({ Name, Surname, Gender, BirthDate }, at): Person => {
      // "17/05/1990" becomes 1990-05-17. The parts are used as sent, so day and month need two
      // digits, and a text with fewer than three parts is refused for lack of a year.
      const [day, month, year] = BirthDate?.split('/') ?? [];
      if (!Name || !Surname || !year) throwInvalidInput();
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
    // Gives the quoted ages to the guests after the adults, in order. With two adults and the ages
    // [7], the third guest's id is stored with 7.
    const ages = Object.fromEntries(people.slice(stay.adults).map(({ Id }, at) => [Id, stay.childAges[at]!]));
    // Collected first and applied at once below, so invalid guests leave the booking as it was.
    // The 30 minutes start again.
    const change = {
      travellers: people,
      currency: checkCurrency(Currency ?? booking.currency),
      hotel: { ...stay, ages },
      expires: now(call.key) + 30 * 60_000,
    };
    // Reserving again with other guests updates the booking in place, since it is already in the
    // state reserved.
    if (booking.state === 'reserved') Object.assign(booking, change);
    else changeState(booking, 'reserved', undefined, change);
    setActiveBooking(call, booking);
    const { Products, ...basket } = createHotelBasket(booking, call.session.language);
    // The quote is spread last, so its fields win over those of the basket's product.
    return { body: { ...basket, shellBasket: null, Products: [{ ...Products[0], ...booking.hotelQuote }] } };
  };
  return runOnce(call, booking, work, call.body);
}
function book(call: Call<unknown>) {
  // Refuses a basket without payments, which is why the payment has to come between reserve and
  // book.
  const booking = getBookingToComplete(call, 'hotel');
  // The code is created inside the callback, so a repeated call returns the first answer with the
  // same reservation number.
  return completeOnce(call, booking, () => {
    changeState(booking, 'paid', undefined, { codes: [createBookingCode()] });
    reduceEarnedPoints(booking);
    return { body: createHotelBasket(booking, call.session.language) };
  });
}

const hotelSales: RouteHandlers = {
  'POST /v1/hotel/reservation/search': search,
  'POST /v1/hotel/reservation/allocate': allocate,
  'POST /v1/hotel/reservation/quote': quote,
  'POST /v1/hotel/reservation/reserve': reserve,
  'POST /v1/hotel/reservation/book': book,
};
export default hotelSales;
