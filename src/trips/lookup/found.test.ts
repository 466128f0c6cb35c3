import { flightBasket } from '@/basket/gallery/flightSample';
import { accessTo } from '../detail/useBasket';
import { flightSummary } from './found';

const withStatuses = (...statuses: readonly string[]) => ({
  ...flightBasket,
  customerCurrency: 'EUR',
  products: flightBasket.products.map((product, index) => ({ ...product, FlightStatus: statuses[index] })),
});

test.each([
  [['Reservation', 'Reservation'], true],
  [['Reservation', 'Booking'], false],
  [['ReservationExpired', 'ReservationExpired'], false],
])('a found booking of %p can be paid: %p', (statuses, isHeld) => {
  expect(flightSummary(withStatuses(...statuses), (key) => key)).toMatchObject({
    isHeld,
    // The buyer pays in euros, the fares are in lira
    amount: { amount: 10_380, currency: 'TRY' },
  });
});

test('one of three has changed his return: only his is on the new day', () => {
  const [there, back] = flightBasket.products;
  const people = flightBasket.passengers.map(({ Id }) => Id!);
  const withTickets = (product: typeof back, BookingCode: string, ...statuses: readonly (string | undefined)[]) => ({
    ...product!,
    BookingCode,
    Tickets: statuses.flatMap((TicketStatus, at) =>
      TicketStatus ? { ...product!.Tickets[0]!, PassengerId: people[at], TicketStatus } : [],
    ),
  });
  const old = withTickets(back, 'OLD', 'Booking', 'BookingToReissue', 'Booking');
  const changed = { ...withTickets(back, 'NEW', undefined, 'Reissue'), FlightStatus: 'Reissue' };
  const read = (...products: readonly object[]) =>
    flightSummary({ ...flightBasket, products: products as typeof flightBasket.products }, (key) => key);
  expect(read(there!, old, changed).rows.map(({ code, note }) => [code, note])).toEqual([
    [there!.BookingCode, ''],
    ['OLD', 'Ayşe Yılmaz, Deniz Yılmaz'],
    ['NEW', expect.stringMatching(/^Jan .* · ShoppingStatusReissue$/)],
  ]);
  const gone = withTickets(back, 'OLD', 'BookingToReissue', 'BookingToReissue', 'BookingToReissue');
  expect(read(gone, changed)).toMatchObject({ status: 'ShoppingStatusReissue', rows: [{ code: 'NEW' }] });
});

test('a booking opens again by its code and its contact, wherever the contact stands', () => {
  const passengers = flightBasket.passengers.toReversed().map((each) => ({ ...each, LastName: each.FirstName }));
  expect(accessTo({ ...flightBasket, passengers })).toEqual({ pnr: 'K7PQ2M', lastName: 'Ayşe' });
  const Guests = [{ LastName: 'Kaya' }, { LastName: 'Demir', IfContact: 1 }];
  expect(accessTo({ Products: [{ ReservationCode: 'HB77' }], Guests })).toEqual({ pnr: 'HB77', lastName: 'Demir' });
});
