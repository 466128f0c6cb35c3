import { flightBasket } from '@/basket/gallery/flightSample';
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
