import { getFlightCodes } from './codes';
import { flightBasket } from './gallery/flightSample';

test('lists a shared booking code once and different codes separately', () => {
  const coded = (...codes: readonly string[]) =>
    getFlightCodes(flightBasket.products.slice(0, 2).map((product, at) => ({ ...product, BookingCode: codes[at] })));
  expect(coded('K7PQ2M', 'K7PQ2M')).toMatchObject([{ code: 'K7PQ2M', routes: { length: 2 } }]);
  expect(coded('K7PQ2M', 'B3A8QZ').map(({ code }) => code)).toEqual(['K7PQ2M', 'B3A8QZ']);
});
