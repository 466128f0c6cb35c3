import { createStayCard, createTripCard } from './tripCard';

const names = { airline: (code: string) => code, airport: (code: string) => code, city: () => undefined };
const segment = {
  ProductId: 2,
  BasketId: 7,
  DepartureDay: '2027-01-05T00:00:00',
  DepartureTime: '08:00',
  FlightSequenceNo: 0,
  SegmentSequenceNo: 0,
};
const held = {
  ProductId: 2,
  BasketId: 7,
  ProductStatus: 3,
  BookingCode: 'K7PQ2M',
  FirstName: 'Ayşe',
  LastName: 'Yılmaz',
  TotalAmount: 10.1,
  Currency: 'EUR',
  ReservationExpireDate: '2026-12-24T09:30:00',
  legs: [[segment]],
};
const context = { now: '2026-12-24T09:00', text: (key: string) => key, langCode: 'en', names };

test('converts prices and cancels whole baskets only on the reservations screen', () => {
  expect(createTripCard(held, 'flight', context)).toMatchObject({
    price: '10.10 EUR',
    cancelRequest: { basketId: 7, productIds: [2] },
  });
  const convert = ({ amount }: { readonly amount: number }) => ({ amount: amount * 50, currency: 'TRY' });
  expect(createTripCard(held, 'flight', { ...context, convert })).toMatchObject({
    price: '505 TL',
    cancelRequest: { basketId: 7, productIds: undefined },
  });
  // No exchange rate
  expect(createTripCard(held, 'flight', { ...context, convert: () => undefined }).price).toBe('10.10 EUR');
});

test('shows where the outbound and the return flight begin and end', () => {
  const fly = (SegmentOrigin: string, SegmentDestination: string, day: string) => ({
    ...segment,
    SegmentOrigin,
    SegmentDestination,
    DepartureDay: day,
  });
  const legs = [[fly('IST', 'ESB', '2027-01-05'), fly('ESB', 'VAN', '2027-01-06')], [fly('VAN', 'IST', '2027-01-12')]];
  expect(createTripCard({ ...held, TripType: 1, legs }, 'flight', context).legs).toMatchObject([
    { from: 'IST', to: 'VAN', date: expect.stringContaining('5 Jan') },
    { from: 'VAN', to: 'IST', date: expect.stringContaining('12 Jan') },
  ]);
});

test.each([
  ['2026-12-24', 6, true],
  ['2026-12-23', 6, false],
  ['2026-12-30', 7, false],
])('a booking from %s with status %i can be cancelled: %p', (Checkin, ProductStatus, isUpcoming) => {
  const stay = { ...held, ReservationCode: 'H1', HotelName: 'Deniz', City: 'Antalya', Checkin, ProductStatus };
  expect(createStayCard(stay, context).isUpcoming).toBe(isUpcoming);
  const legs = [[{ ...segment, DepartureDay: Checkin, DepartureTime: '10:00' }]];
  expect(createTripCard({ ...held, ProductStatus, legs }, 'bus', context).isUpcoming).toBe(isUpcoming);
});
