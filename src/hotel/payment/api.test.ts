/*
 * Tests the reservation call against a test API: a test sets the answer or fills in the arguments,
 * makes the call, then looks at the data read from the reply or at the JSON text that was sent.
 * The first test covers which replies can be read, the second which fields go out with the quote
 * and with the reservation that follows it.
 */
import { createTestApi } from '@/core/testBed';

const api = createTestApi();
const price = { TotalFare: 900, ServiceCharge: 30, Currency: 'TRY' };

// The first column fills `%s` in the test's name; the second replaces fields of a complete reply.
test.each([
  ['ids as strings and the contact as a flag', { BasketId: '8', Guests: [{ FullName: 'Ada', IfContact: true }] }, true],
  ['without guests and other details', { Guests: null }, true],
  ['without a price', { Products: [{ PriceSummary: { Currency: 'TRY' } }] }, false],
  ['without a basket', { BasketId: null }, false],
])('a reservation %s', async (_, fields, isReadable) => {
  const { hotelReserve, getTotalPrice }: typeof import('./api') = require('./api');
  // The case's fields come last, so they win: `Guests: null` replaces the empty list, while a
  // price without TotalFare makes the total 0 and the reply unreadable.
  api.answers.reserve = { body: { BasketId: 8, Products: [{ PriceSummary: price }], Guests: [], ...fields } };
  const quote = { Reference: 7, price: { PriceKey: 'k' } };
  const args = { quote, reservationGuests: { guests: [] }, language: 'tr', currency: 'TRY' } as never;
  const { data } = await hotelReserve(args, {});
  // 900 + 30 gives 930. An unreadable reply has no data, and `&&` passes that undefined on.
  expect(data && getTotalPrice(data.products)).toEqual(isReadable ? { amount: 930, currency: 'TRY' } : undefined);
});

test('sends the references, the room and the guests as received and entered', async () => {
  const { hotelReserve }: typeof import('./api') = require('./api');
  const { hotelQuote }: typeof import('../guests/api') = require('../guests/api');
  const { IdentityModel, ContactModel }: typeof import('@/basket/travellers/traveller') =
    require('@/basket/travellers/traveller');
  const price = { reference: 7, searchReference: 'search', priceKey: 'key', roomId: '12' };
  await hotelQuote({ ...price, langCode: 'de', currCode: 'EUR' }, {});
  // Both calls must send these fields alike, though the quote gets the references as arguments and
  // the reservation takes them from the quote.
  const always = { Reference: 7, NormalSearchReference: 'search', Nationality: 'TR', Language: 'de', Currency: 'EUR' };
  expect(JSON.parse(api.getCallsTo('quote')[0]!.text)).toEqual({
    AppVersion: expect.any(Number),
    ...always,
    PriceKeys: [{ Key: 'key', UnitOfRoom: 1 }],
    RoomId: '12',
  });

  const quote = { Reference: 7, NormalSearchReference: 'search', price: { PriceKey: 'key' } };
  const guests = [IdentityModel({ name: 'Ada', surname: 'Işık', gender: 1, birthDate: '1990-05-17' })];
  const reservationGuests = { guests, ages: [undefined], contact: ContactModel({ phone: '5321234567' }) };
  await hotelReserve({ quote, reservationGuests, offerId: '12', language: 'de', currency: 'EUR' } as never, {});
  // The plain price key goes out as an object for one room; the customer joins the guest's name
  // with the contact's phone.
  expect(JSON.parse(api.getCallsTo('reserve')[0]!.text)).toEqual({
    AppVersion: expect.any(Number),
    ...always,
    OfferId: '12',
    ReservedRooms: [expect.objectContaining({ PriceKey: { Key: 'key', UnitOfRoom: 1 } })],
    Customer: expect.objectContaining({ CustomerName: 'Ada', PhoneNumber: '5321234567' }),
  });
});
