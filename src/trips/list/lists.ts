import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_GET_USER_BOOKINGS,
  URL_GET_USER_BUS_BOOKINGS,
  URL_GET_USER_HOTEL_BOOKINGS,
  URL_GET_USER_RESERVATIONS,
} from '@/core/settings';

/** A flight or bus ride of a booking. */
export interface BookedSegment {
  readonly ProductId: number;
  readonly BasketId: number;
  readonly FlightSequenceNo?: number;
  readonly SegmentSequenceNo?: number;
  /** The date; see `DepartureTime`. */
  readonly DepartureDay: string;
  readonly DepartureTime: string;
  readonly MarketingAirline?: string;
  readonly SegmentOrigin?: string;
  readonly SegmentDestination?: string;
  readonly Origin?: string;
  readonly Destination?: string;
  readonly BusCompany?: { readonly Name: string; readonly LogoUrl?: string };
}
interface BookedProduct {
  readonly ProductId: number;
  readonly BasketId: number;
  /** The id of a `ProductStatus`. */
  readonly ProductStatus: number;
  readonly FirstName: string;
  readonly LastName: string;
  readonly TotalAmount?: number;
  readonly Currency?: string;
}
export interface BookedTrip extends BookedProduct {
  readonly BookingCode: string;
  readonly TripType?: number;
  /** Payment deadline of a held flight, in UTC. */
  readonly ReservationExpireDate?: string;
  /** Outbound first. */
  readonly legs: readonly (readonly BookedSegment[])[];
}
export interface BookedStay extends BookedProduct {
  readonly ReservationCode: string;
  readonly HotelName: string;
  readonly District?: string | null;
  readonly City: string;
  readonly Checkin: string;
}

interface TripList {
  readonly UserReservationProducts?: readonly Omit<BookedTrip, 'legs'>[] | null;
  readonly UserReservationSegments?: readonly BookedSegment[] | null;
}
/** "2026-12-24T09:30", local time at departure. */
export const getDepartureTime = ({ DepartureDay: day, DepartureTime: time }: BookedSegment) =>
  `${day.split('T', 1)[0]}T${time}`;
const compareSequence = (name: 'FlightSequenceNo' | 'SegmentSequenceNo') => (a: BookedSegment, b: BookedSegment) =>
  (a[name] ?? 0) - (b[name] ?? 0);

/** Ids may be numbers or strings. */
const getProductKey = ({ ProductId, BasketId }: Pick<BookedSegment, 'ProductId' | 'BasketId'>) =>
  `${BasketId} ${ProductId}`;
/** Assigns segments to bookings, grouped by leg. Latest departure first. */
export function createBookedTrips({ UserReservationProducts, UserReservationSegments }: TripList = {}) {
  // Grouped once: members may have thousands of trips
  const segments = new Map<string, BookedSegment[]>();
  for (const segment of UserReservationSegments ?? []) {
    const own = segments.get(getProductKey(segment));
    if (own) own.push(segment);
    else segments.set(getProductKey(segment), [segment]);
  }
  const trips = (UserReservationProducts ?? []).map((product): BookedTrip => {
    const own = (segments.get(getProductKey(product)) ?? []).sort(compareSequence('FlightSequenceNo'));
    const numbers = [...new Set(own.map(({ FlightSequenceNo }) => FlightSequenceNo))];
    const legs = numbers.map((number) =>
      own.filter(({ FlightSequenceNo }) => FlightSequenceNo === number).sort(compareSequence('SegmentSequenceNo')),
    );
    return { ...product, legs };
  });
  const getFirstDeparture = ({ legs }: BookedTrip) => (legs[0]?.[0] ? getDepartureTime(legs[0][0]) : '');
  return trips.sort((a, b) => getFirstDeparture(b).localeCompare(getFirstDeparture(a)));
}

interface TripsResponse {
  readonly FlightBookings?: TripList;
  readonly FlightReservations?: TripList;
  readonly BusBookings?: TripList;
}
interface StaysResponse {
  readonly HotelBookings?: { readonly UserHotelReservationProducts?: readonly BookedStay[] | null };
}
const createListCall =
  <Reply, Rows>(path: string, read: (body: Reply) => Rows | undefined) =>
  ({ userId }: { readonly userId: number }, header: SecurityHeaderModel) =>
    post(path, header, { pageNumber: 0, userId }, read, { needsBody: true });
const trips = (path: string) =>
  createListCall(path, ({ FlightBookings, FlightReservations, BusBookings }: TripsResponse) => {
    const booked = createBookedTrips(FlightBookings ?? FlightReservations ?? BusBookings);
    // Without any segments, the response is incomplete
    return booked.length && !booked.some(({ legs }) => legs.length) ? undefined : booked;
  });
export const listCalls = {
  flight: trips(URL_GET_USER_BOOKINGS),
  bus: trips(URL_GET_USER_BUS_BOOKINGS),
  reservation: trips(URL_GET_USER_RESERVATIONS),
  hotel: createListCall(
    URL_GET_USER_HOTEL_BOOKINGS,
    ({ HotelBookings }: StaysResponse) => HotelBookings?.UserHotelReservationProducts ?? [],
  ),
};
