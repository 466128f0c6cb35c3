import { flightCodes } from './codes';
import { flightBasket } from './gallery/flightSample';

test('one code for the way there and back stands once; two companies have two', () => {
  const coded = (...codes: readonly string[]) =>
    flightCodes(flightBasket.products.slice(0, 2).map((product, at) => ({ ...product, BookingCode: codes[at] })));
  expect(coded('K7PQ2M', 'K7PQ2M')).toMatchObject([{ code: 'K7PQ2M', ways: { length: 2 } }]);
  expect(coded('K7PQ2M', 'B3A8QZ').map(({ code }) => code)).toEqual(['K7PQ2M', 'B3A8QZ']);
});
