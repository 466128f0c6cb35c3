import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_GET_USER_BOOKINGS,
  URL_GET_USER_BUS_BOOKINGS,
  URL_GET_USER_HOTEL_BOOKINGS,
  URL_GET_USER_RESERVATIONS,
} from '@/core/settings';

/** One flight of a booking, or one bus. */
export interface BookedSegment {
  readonly ProductId: number;
  readonly BasketId: number;
  readonly FlightSequenceNo?: number;
  readonly SegmentSequenceNo?: number;
  /** The date; the time stands beside it. */
  readonly DepartureDay: string;
  readonly DepartureTime: string;
  readonly MarketingAirline?: string;
  readonly SegmentOrigin?: string;
  readonly SegmentDestination?: string;
  readonly Origin?: string;
  readonly Destination?: string;
  readonly BusCompany?: { readonly Name: string; readonly LogoUrl?: string };
}
interface Row {
  readonly ProductId: number;
  readonly BasketId: number;
  /** The id of a `ProductStatus`. */
  readonly ProductStatus: number;
  readonly FirstName: string;
  readonly LastName: string;
  readonly TotalAmount?: number;
  readonly Currency?: string;
}
export interface BookedTrip extends Row {
  readonly BookingCode: string;
  readonly TripType?: number;
  /** Until when a held flight can be paid; universal time. */
  readonly ReservationExpireDate?: string;
  /** The way there first. */
  readonly legs: readonly (readonly BookedSegment[])[];
}
export interface BookedStay extends Row {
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
/** "2026-12-24T09:30", as clocks at the place of departure show it. */
export const departureOf = ({ DepartureDay: day, DepartureTime: time }: BookedSegment) =>
  `${day.split('T', 1)[0]}T${time}`;
const bySequence = (name: 'FlightSequenceNo' | 'SegmentSequenceNo') => (a: BookedSegment, b: BookedSegment) =>
  (a[name] ?? 0) - (b[name] ?? 0);

/** Ids come as numbers or as texts. */
const keyOf = ({ ProductId, BasketId }: Pick<BookedSegment, 'ProductId' | 'BasketId'>) => `${BasketId} ${ProductId}`;
/** Gives each booking its own segments, by legs; the latest departure comes first. */
export function bookedTrips({ UserReservationProducts, UserReservationSegments }: TripList = {}) {
  // Once for all: a member may have thousands of trips
  const segments = new Map<string, BookedSegment[]>();
  for (const segment of UserReservationSegments ?? []) {
    const own = segments.get(keyOf(segment));
    if (own) own.push(segment);
    else segments.set(keyOf(segment), [segment]);
  }
  const trips = (UserReservationProducts ?? []).map((product): BookedTrip => {
    const own = (segments.get(keyOf(product)) ?? []).sort(bySequence('FlightSequenceNo'));
    const numbers = [...new Set(own.map(({ FlightSequenceNo }) => FlightSequenceNo))];
    const legs = numbers.map((number) =>
      own.filter(({ FlightSequenceNo }) => FlightSequenceNo === number).sort(bySequence('SegmentSequenceNo')),
    );
    return { ...product, legs };
  });
  const first = ({ legs }: BookedTrip) => (legs[0]?.[0] ? departureOf(legs[0][0]) : '');
  return trips.sort((a, b) => first(b).localeCompare(first(a)));
}

interface TripsReply {
  readonly FlightBookings?: TripList;
  readonly FlightReservations?: TripList;
  readonly BusBookings?: TripList;
}
interface StaysReply {
  readonly HotelBookings?: { readonly UserHotelReservationProducts?: readonly BookedStay[] | null };
}
const ask =
  <Reply, Rows>(path: string, read: (body: Reply) => Rows | undefined) =>
  ({ userId }: { readonly userId: number }, header: SecurityHeaderModel) =>
    post(path, header, { pageNumber: 0, userId }, read, { needsBody: true });
const trips = (path: string) =>
  ask(path, ({ FlightBookings, FlightReservations, BusBookings }: TripsReply) => {
    const booked = bookedTrips(FlightBookings ?? FlightReservations ?? BusBookings);
    // Trips that all lead nowhere: half of the reply is missing
    return booked.length && !booked.some(({ legs }) => legs.length) ? undefined : booked;
  });
export const calls = {
  flight: trips(URL_GET_USER_BOOKINGS),
  bus: trips(URL_GET_USER_BUS_BOOKINGS),
  reservation: trips(URL_GET_USER_RESERVATIONS),
  hotel: ask(
    URL_GET_USER_HOTEL_BOOKINGS,
    ({ HotelBookings }: StaysReply) => HotelBookings?.UserHotelReservationProducts ?? [],
  ),
};
