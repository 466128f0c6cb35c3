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

test('a booking opens again by its code and its contact, wherever the contact stands', () => {
  const passengers = flightBasket.passengers.toReversed().map((each) => ({ ...each, LastName: each.FirstName }));
  expect(accessTo({ ...flightBasket, passengers })).toEqual({ pnr: 'K7PQ2M', lastName: 'Ayşe' });
  const Guests = [{ LastName: 'Kaya' }, { LastName: 'Demir', IfContact: 1 }];
  expect(accessTo({ Products: [{ ReservationCode: 'HB77' }], Guests })).toEqual({ pnr: 'HB77', lastName: 'Demir' });
});
