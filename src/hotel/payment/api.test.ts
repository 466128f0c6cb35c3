import { createTestApi } from '@/core/testBed';

const api = createTestApi();
const price = { TotalFare: 900, ServiceCharge: 30, Currency: 'TRY' };

test.each([
  ['ids as strings and the contact as a flag', { BasketId: '8', Guests: [{ FullName: 'Ada', IfContact: true }] }, true],
  ['without guests and other details', { Guests: null }, true],
  ['without a price', { Products: [{ PriceSummary: { Currency: 'TRY' } }] }, false],
  ['without a basket', { BasketId: null }, false],
])('a reservation %s', async (_, fields, isReadable) => {
  const { hotelReserve }: typeof import('./api') = require('./api');
  api.answers.reserve = { body: { BasketId: 8, Products: [{ PriceSummary: price }], Guests: [], ...fields } };
  const quote = { Reference: 7, price: { PriceKey: 'k' } };
  const args = { quote, reservationGuests: { rooms: [] }, language: 'tr', currency: 'TRY' } as never;
  expect(!!(await hotelReserve(args, {})).data).toBe(isReadable);
  // Ids return as received
  expect(JSON.parse(api.getCallsTo('reserve').at(-1)!.text)).toMatchObject({ Reference: 7 });
});
