import { BusCompany } from '@/basket/bus/company';
import { ProductStatus } from '@/basket/statuses';
import {
  amount,
  type Id,
  id,
  isoCode,
  list,
  localTime,
  number,
  plainText,
  record,
  required,
  string,
  timestamp,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_GET_USER_BOOKINGS,
  URL_GET_USER_BUS_BOOKINGS,
  URL_GET_USER_HOTEL_BOOKINGS,
  URL_GET_USER_RESERVATIONS,
} from '@/core/settings';

/** A flight or bus ride of a booking. */
const BookedSegment = record({
  ProductId: required(id),
  BasketId: required(id),
  FlightSequenceNo: withDefault(number, 0),
  SegmentSequenceNo: withDefault(number, 0),
  /** The date; see `DepartureTime`. */
  DepartureDay: required(localTime),
  DepartureTime: localTime,
  MarketingAirline: string,
  SegmentOrigin: string,
  SegmentDestination: string,
  Origin: plainText,
  Destination: plainText,
  BusCompany,
});
export type BookedSegment = ValueOf<typeof BookedSegment>;
const productFields = {
  BasketId: required(id),
  /** The id of a `ProductStatus`. */
  ProductStatus: withDefault(number, ProductStatus.UNKNOWN.id),
  FirstName: withDefault(string, ''),
  LastName: withDefault(string, ''),
  TotalAmount: amount,
  Currency: isoCode,
};
const BookedProduct = record({
  ...productFields,
  ProductId: required(id),
  BookingCode: withDefault(string, ''),
  /** The id of a `TripType`. */
  TripType: number,
  /** Payment deadline of a held flight, in UTC. */
  ReservationExpireDate: timestamp,
});
export interface BookedTrip extends ValueOf<typeof BookedProduct> {
  /** Outbound first. */
  readonly legs: readonly (readonly BookedSegment[])[];
}
const BookedStay = record({
  ...productFields,
  ReservationCode: withDefault(string, ''),
  HotelName: plainText,
  District: plainText,
  City: plainText,
  Checkin: required(localTime),
});
export type BookedStay = ValueOf<typeof BookedStay>;

const TripList = record({
  TotalNumberOfProducts: number,
  UserReservationProducts: withDefault(list(BookedProduct), []),
  UserReservationSegments: withDefault(list(BookedSegment), []),
});
/** "2026-12-24T09:30", local time at departure. Only the date and a "T" if the time is unknown. */
export const getDepartureTime = ({ DepartureDay: day, DepartureTime: time = '' }: BookedSegment) =>
  `${day.slice(0, 10)}T${time.split('T').at(-1)}`;

const getProductKey = ({ ProductId, BasketId }: Pick<BookedSegment, 'ProductId' | 'BasketId'>) =>
  `${BasketId} ${ProductId}`;
/** Assigns segments to bookings, grouped by leg. Latest departure first. */
function createBookedTrips({ UserReservationProducts, UserReservationSegments }: ValueOf<typeof TripList>) {
  // Grouped once: members may have thousands of trips
  const segments = new Map<string, BookedSegment[]>();
  for (const segment of UserReservationSegments) {
    const own = segments.get(getProductKey(segment));
    if (own) own.push(segment);
    else segments.set(getProductKey(segment), [segment]);
  }
  const trips = UserReservationProducts.map((product): BookedTrip => {
    const own = (segments.get(getProductKey(product)) ?? []).sort((a, b) => a.FlightSequenceNo - b.FlightSequenceNo);
    const numbers = [...new Set(own.map(({ FlightSequenceNo }) => FlightSequenceNo))];
    const legs = numbers.map((number) =>
      own
        .filter(({ FlightSequenceNo }) => FlightSequenceNo === number)
        .sort((a, b) => a.SegmentSequenceNo - b.SegmentSequenceNo),
    );
    return { ...product, legs };
  });
  const getFirstDeparture = ({ legs }: BookedTrip) => (legs[0]?.[0] ? getDepartureTime(legs[0][0]) : '');
  return trips.sort((a, b) => getFirstDeparture(b).localeCompare(getFirstDeparture(a)));
}

const TripsResponse = record({ FlightBookings: TripList, FlightReservations: TripList, BusBookings: TripList });
/** The trips of a response. Undefined if it has trips, but none that can be shown. */
export function parseTrips(body: unknown): readonly BookedTrip[] | undefined {
  const response = TripsResponse(body);
  const found = response?.FlightBookings ?? response?.FlightReservations ?? response?.BusBookings;
  if (!found) return response && [];
  const trips = createBookedTrips(found);
  return found.TotalNumberOfProducts && !trips.some(({ legs }) => legs.length) ? undefined : trips;
}
const StaysResponse = record({
  HotelBookings: record({
    TotalNumberOfProducts: number,
    UserHotelReservationProducts: withDefault(list(BookedStay), []),
  }),
});
export function parseStays(body: unknown): readonly BookedStay[] | undefined {
  const response = StaysResponse(body);
  const { TotalNumberOfProducts, UserHotelReservationProducts: stays = [] } = response?.HotelBookings ?? {};
  return TotalNumberOfProducts && !stays.length ? undefined : response && stays;
}

const createListCall =
  <Rows>(path: string, parse: (body: unknown) => Rows | undefined) =>
  ({ userId }: { readonly userId: Id }, header: SecurityHeaderModel) =>
    post(path, header, { pageNumber: 0, userId }, parse, { needsBody: true });
export const listCalls = {
  flight: createListCall(URL_GET_USER_BOOKINGS, parseTrips),
  bus: createListCall(URL_GET_USER_BUS_BOOKINGS, parseTrips),
  reservation: createListCall(URL_GET_USER_RESERVATIONS, parseTrips),
  hotel: createListCall(URL_GET_USER_HOTEL_BOOKINGS, parseStays),
};
