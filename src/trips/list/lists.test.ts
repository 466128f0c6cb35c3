import { ProductStatus } from '@/basket/statuses';
import { parseStays, parseTrips } from './lists';
import { selectStays, selectTrips } from './selections';

const { BOOKING, PARTIAL_REFUNDED, REFUNDED, REISSUE } = ProductStatus;
const row = { FirstName: 'Ayşe', LastName: 'Yılmaz', TotalAmount: 1, Currency: 'TRY' };
const product = (ProductId: number, BasketId: number, { id: status }: { readonly id: number }) => ({
  ...row,
  ProductId,
  BasketId,
  ProductStatus: status,
  BookingCode: `P${ProductId}-${BasketId}`,
});
const segment = (ProductId: number, BasketId: number, day: string, leg = 0, place = 0) => ({
  ProductId,
  BasketId,
  FlightSequenceNo: leg,
  SegmentSequenceNo: place,
  DepartureDay: `${day.slice(0, 10)}T00:00:00`,
  DepartureTime: day.slice(11) || '08:00',
});
const now = '2026-12-24T09:30';
const list = {
  UserReservationProducts: [
    product(1, 1, BOOKING),
    product(1, 2, PARTIAL_REFUNDED),
    product(2, 2, REFUNDED),
    product(3, 3, BOOKING),
    product(4, 4, REISSUE),
    product(5, 5, BOOKING),
  ],
  UserReservationSegments: [
    // Product ids are only unique within a basket, and ids may be strings
    { ...segment(1, 2, '2027-02-01'), BasketId: '2' },
    segment(1, 1, '2027-01-05', 1),
    segment(1, 1, '2026-12-20T23:00', 0, 1),
    segment(1, 1, '2026-12-20', 0, 0),
    segment(2, 2, '2027-02-01'),
    segment(3, 3, '2026-12-24T09:31'),
    segment(4, 4, '2027-03-01'),
    segment(5, 5, '2026-12-24T09:29'),
  ],
};
const trips = parseTrips({ FlightBookings: list })!;
const codes = (selection: Parameters<typeof selectTrips>[1]) =>
  selectTrips(trips, selection, now).map(({ BookingCode }) => BookingCode);

test('assigns each booking its flights in order', () => {
  const [trip] = trips.filter(({ BookingCode }) => BookingCode === 'P1-1');
  expect(trip!.legs.map((leg) => leg.map(({ DepartureTime }) => DepartureTime))).toEqual([
    ['08:00', '23:00'],
    ['08:00'],
  ]);
});

test('lists trips as upcoming until their last departure, the next one first', () => {
  expect(codes('upcoming')).toEqual(['P3-3', 'P1-1', 'P1-2', 'P4-4']);
  expect(codes('past')).toEqual(['P5-5', 'P1-1']);
  expect(codes('refund').sort()).toEqual(['P1-2', 'P2-2']);
  expect(codes('reissue')).toEqual(['P4-4']);
});

test.each(Object.values(ProductStatus))('a trip of status %p is in one of the selections', ({ id, value }) => {
  const trip = { ...trips[0]!, ProductStatus: id };
  const isIn = (selection: Parameters<typeof selectTrips>[1]) => selectTrips([trip], selection, now).length > 0;
  // Unpaid reservations have a list of their own
  const isHeld = ['Allocated', 'PreBooking', 'Reservation'].includes(value);
  expect((['upcoming', 'past', 'refund'] as const).some(isIn)).toBe(!isHeld);
});

test('stays are upcoming until the check-in day ends', () => {
  const days = ['2026-12-23T14:00:00', '2026-12-24T00:00:00', '2026-12-30T14:00:00'];
  const rows = days.map((Checkin) => ({ ...product(1, 1, BOOKING), Checkin }));
  const stays = parseStays({ HotelBookings: { UserHotelReservationProducts: rows } })!;
  expect(selectStays(stays, 'upcoming', now)).toEqual(stays.slice(1));
  expect(selectStays(stays, 'past', now)).toEqual(stays.slice(0, 1));
});

const bareTrip = { ProductId: 7, BasketId: 'B7', ProductStatus: '6' };
const bareSegment = { ProductId: '7', BasketId: 'B7', DepartureDay: '2026-12-24' };
const withoutDay = { ...bareSegment, BasketId: 8, DepartureDay: null };
test('lists trips with unreadable fields; a missing time means the end of the day', () => {
  const found = parseTrips({
    FlightBookings: null,
    BusBookings: {
      UserReservationProducts: [{ ...bareTrip, TotalAmount: '?', TripType: [] }, { BasketId: 8 }, null],
      UserReservationSegments: [{ ...bareSegment, BusCompany: 'Mavi' }, withoutDay],
    },
  })!;
  expect(found).toMatchObject([{ BasketId: 'B7', ProductStatus: 6, legs: [[{ DepartureDay: '2026-12-24' }]] }]);
  expect(selectTrips(found, 'upcoming', now)).toEqual(found);
  expect(selectTrips(found, 'past', now)).toEqual([]);
});

test("distinguishes no trips from trips that can't be shown", () => {
  expect(parseTrips({ FlightBookings: null })).toEqual([]);
  const rows = { TotalNumberOfProducts: 1, UserReservationProducts: [bareTrip], UserReservationSegments: [withoutDay] };
  expect(parseTrips({ FlightBookings: rows })).toBeUndefined();
  expect(parseStays({ HotelBookings: { TotalNumberOfProducts: 1 } })).toBeUndefined();
  expect([parseTrips([]), parseStays('<html>')]).toEqual([undefined, undefined]);
});
