/*
 * Tests the hotel sale through HTTP calls to a sandbox, from autocomplete and search to booking
 * and cancellation. The helpers follow the order that the server needs: search returns a
 * reference, openHotel allocates a hotel with it, and requestQuote turns the chosen price into a
 * quote whose reference goes into form for the reservation. Payments go through confirm, and
 * ledger shows afterwards what was charged or paid back. The tests share one sandbox but log in
 * under different names.
 */
import { createCardNumber } from './cards';
import { card, flights, getErrorCode, member, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
const { confirm, ledger } = flights(sandbox);
type Session = Awaited<ReturnType<typeof login>>;

const stays = '/v1/hotel/reservation';
/**
 * Gives the UTC date as "2026-12-24", counted in days of 86,400,000 milliseconds from now.
 */
const day = (daysAhead: number) => new Date(Date.now() + daysAhead * 86_400_000).toISOString().slice(0, 10);
interface HotelRow {
  readonly HotelId: number;
  readonly HotelName: string;
  readonly LocationName: string;
  readonly Reference: string;
  readonly CancellationPolicies: { readonly IsRefundable: boolean };
  readonly Room: { readonly RoomItems: readonly { readonly RoomPrice: { readonly Pricing: Pricing } }[] };
}
interface Pricing {
  readonly NetPrice: number;
  readonly GrossPrice: number;
  readonly Currency: string;
}
/**
 * What cancelling costs. A CancellationPrice of 0 means that it is free at the moment, and the
 * deadline can be missing.
 */
interface Policy {
  readonly IsRefundable: boolean;
  readonly CancellationPenalties: { readonly CancellationPrice: number; readonly Deadline: string | null };
}
/**
 * A search row carries a single room item, the hotel's first offer.
 */
const getPrice = ({ Room }: HotelRow) => Room.RoomItems[0]!.RoomPrice.Pricing;

/**
 * Searches three nights for two adults and a child of 7. The spread comes last, so the child's age
 * replaces the default of 30.
 */
async function search(session: Session, ScrollIndex = 0, Currency = 'TRY', daysAhead = 20, Destination = 'antalya') {
  const PaxList = [{ Type: 1 }, { Type: 1 }, { Type: 2, Age: 7 }].map((one) => ({ Count: 1, Age: 30, ...one }));
  const filter = {
    CheckinDate: day(daysAhead).replaceAll('-', '.'),
    CheckoutDate: day(daysAhead + 3).replaceAll('-', '.'),
    Destination,
    Occupancies: [{ PaxList }],
  };
  const SearchForm = { ScrollIndex, SearchFilters: [filter], Preferences: { Currency } };
  const { json } = await call(`${stays}/search`, { SearchForm }, session);
  const hotels: readonly HotelRow[] = json.Hotels[0].HotelList;
  return { reference: json.Reference as string, pages: json.MaximumScrollIndexLength as number, hotels };
}
/**
 * Allocates the hotel and picks the first price of its first room, the one that the search row
 * shows. The quote is left to the caller, so a test can set up a scenario in between.
 */
async function openHotel(session: Session, reference: string, { HotelId }: HotelRow, Currency = 'TRY') {
  const request = { NormalSearchReference: reference, HotelId, Currency };
  const [product] = (await call(`${stays}/allocate`, request, session)).json.Products;
  const [room] = product.RoomTypes;
  const [price] = room.RoomPrices;
  const PriceKeys = [{ Key: price.PriceKey, UnitOfRoom: 1 }];
  const requestQuote = () => call(`${stays}/quote`, { Reference: product.Reference, PriceKeys, Currency }, session);
  return { price: price.RoomPricing as Pricing, policy: price.CancellationPolicy as Policy, requestQuote };
}
/**
 * Adults come first, because the server gives the child ages of the search to the guests after
 * them. The child's age of 7 thus comes from the search and not from the birth date.
 */
const guests = ['Ada', 'Can', 'Ege'].map((Name, at) => ({
  Name,
  Surname: 'Işık',
  BirthDate: at < 2 ? '17/05/1990' : '01/02/2019',
}));
/**
 * Fields in more replace the defaults, as they are spread last.
 */
const form = (Reference: string, more = {}) => ({
  Reference,
  Currency: 'TRY',
  ReservedRooms: [{ Guests: guests }],
  Customer: { Email: 'ada@example.com', PhoneCode: '+90', PhoneNumber: '555 111 22 33' },
  ...more,
});

test('overlaps pages by one hotel and keeps each price from the search to the quote', async () => {
  const session = await login('pages');
  const { reference, pages, hotels } = await search(session);
  const [second, last] = [await search(session, 1), await search(session, pages - 1)];
  // Page 1 starts with index 29, the last hotel of page 0, instead of index 30.
  expect([hotels.length, second.hotels[0]?.HotelId]).toEqual([30, hotels[29]?.HotelId]);
  // The overlap puts a second hotel even on a last page with one new entry: of 301 hotels, page 10
  // shows those at 299 and 300.
  expect(last.hotels.length).toBeGreaterThan(1);
  const all = (await Promise.all(Array.from({ length: pages }, (_, page) => search(session, page)))).flatMap(
    (page) => page.hotels,
  );
  // The set drops the hotels that overlapping pages list twice.
  expect(new Set(all.map(({ HotelId }) => HotelId)).size).toBeGreaterThanOrEqual(300);

  for (const hotel of hotels.slice(0, 5)) {
    const { price, requestQuote } = await openHotel(session, reference, hotel);
    // The price has to survive three separate calculations: in the search, the allocation and the
    // quote.
    expect(price).toEqual(getPrice(hotel));
    const { SelectedRoomTypes } = (await requestQuote()).json.Products[0];
    expect(SelectedRoomTypes[0].RoomPrices[0].RoomPricing).toEqual(price);
  }
  expect(getPrice((await search(session, 0, 'EUR')).hotels[0]!).Currency).toBe('EUR');
  const known = await login('pages', 'B2CLogin', member());
  const own = (await search(known)).hotels;
  // Compares the prices by position, which requires that the guest and the member get the hotels
  // in the same order.
  const saved = own.filter((hotel, at) => getPrice(hotel).NetPrice < getPrice(hotels[at]!).NetPrice);
  expect(saved.length).toBeGreaterThan(3);
});

test('finds hotels and regions by name and searches them', async () => {
  const session = await login('names');
  const find = async (term: string) => {
    const { json } = await call(
      `/v1/meta/autocomplete/hotel?languageCode=tr&term=${encodeURIComponent(term)}`,
      undefined,
      session,
    );
    return json as readonly { readonly id: string; readonly label: string; readonly HotelId: number }[];
  };
  // Uses the id of a suggestion as the destination, so this covers hotels, regions and towns
  // alike.
  const namesAt = async ({ id }: { readonly id: string }) => {
    const { hotels } = await search(session, 0, 'TRY', 20, id);
    return hotels.map((hotel) => `${hotel.HotelName}, ${hotel.LocationName}`);
  };
  // The first two words fit the hotel's name and the last one its town.
  const [resort] = await find('mavi resort antalya');
  expect(resort).toMatchObject({ label: 'Mavi Resort & Spa, Antalya, Türkiye', HotelId: expect.any(Number) });
  // The location ends with the town, hence Antalya at the end of the pattern.
  expect((await namesAt(resort!))[0]).toMatch(/^Mavi Resort & Spa.*Antalya$/);
  const [cappadocia] = await find('Kapadokya');
  // The text after the last comma is the town. Comparing sets demands that the first page shows
  // each of the four towns and no other.
  expect(new Set((await namesAt(cappadocia!)).map((name) => name.split(', ').at(-1)))).toEqual(
    new Set(['Göreme', 'Ürgüp', 'Nevşehir', 'Avanos']),
  );
  // Towns are listed before hotels, even if hotel names contain the word.
  expect((await find('antalya'))[0]!.label).toBe('Antalya, Türkiye');
});

test('reserves, charges and books a stay only once', async () => {
  const session = await login('stays', 'B2CLogin', member());
  const { reference, hotels } = await search(session);
  const { requestQuote, price } = await openHotel(session, reference, hotels[0]!);
  const { Reference } = (await requestQuote()).json.Products[0];
  // The entries are awaited one after the other, so the second request meets a finished
  // reservation.
  const [first, repeated] = [
    await call(`${stays}/reserve`, form(Reference), session),
    await call(`${stays}/reserve`, form(Reference), session),
  ];
  // A second run would hand out new traveller ids, so equal answers show that the work ran once.
  expect(repeated.json).toEqual(first.json);
  const { BasketId, Products, Guests } = first.json;
  const { TotalFare, ServiceCharge } = Products[0].PriceSummary;
  expect(ServiceCharge).toBeGreaterThan(0);
  // The service charge is a part of the quoted net price and doesn't come on top of it.
  expect(TotalFare + ServiceCharge).toBeCloseTo(price.NetPrice, 2);
  expect(Guests.map(({ Type, Age }: { Type: string; Age?: number }) => [Type, Age])).toEqual([
    ['Adult', undefined],
    ['Adult', undefined],
    ['Child', 7],
  ]);
  // Booking has to fail as long as nothing has been paid.
  expect(getErrorCode(await call(`${stays}/book`, { BasketId }, session))).toBe(
    'ErrorCodePaymentNoPaymentsInBasketError',
  );
  const paid = await confirm(session, card(createCardNumber(1)));
  expect(paid).toMatchObject({ sum: `${price.NetPrice.toFixed(2)} TRY` });
  const booked = await call(`${stays}/book`, { BasketId }, session);
  expect((await call(`${stays}/book`, { BasketId }, session)).json).toEqual(booked.json);
  expect(booked.json.Products[0].Reservation.ReservationNumber).toMatch(/^\w{6}$/);
  expect((await ledger(session)).faults).toEqual([]);
});

test('no longer offers free cancellation after the last free day', async () => {
  const session = await login('late');
  // Checks in tomorrow, when some hotels already charge for a cancellation.
  const { reference, hotels } = await search(session, 0, 'TRY', 1);
  const rooms = await Promise.all(hotels.map((hotel) => openHotel(session, reference, hotel)));
  // Looks for a hotel that has a deadline and already costs a fee. Without one the index is -1 and
  // the test fails where it reads the room.
  const paid = rooms.findIndex(
    ({ policy }) => policy.CancellationPenalties.Deadline && policy.CancellationPenalties.CancellationPrice,
  );
  // The search must call a hotel refundable exactly when the allocation shows no fee for it.
  expect(hotels.map((hotel) => hotel.CancellationPolicies.IsRefundable)).toEqual(
    rooms.map(({ policy }) => !policy.CancellationPenalties.CancellationPrice),
  );
  const { requestQuote, price, policy } = rooms[paid]!;
  const quote = (await requestQuote()).json.Products[0];
  expect(quote.SelectedRoomTypes[0].RoomPrices[0].CancellationPolicy).toEqual(policy);
  const { BasketId } = (await call(`${stays}/reserve`, form(quote.Reference), session)).json;
  await confirm(session, card(createCardNumber(1)));
  const fee = policy.CancellationPenalties.CancellationPrice;
  const [room] = (await call(`${stays}/book`, { BasketId }, session)).json.Products[0].Rooms;
  expect(room.CancellationPolicy).toEqual(policy);
  await call(`${stays}/CancelBook`, { BasketId, CancellationPrice: fee }, session);
  const { entries, faults } = await ledger(session);
  // The last entry is the refund, which is negative: with a price of 3000 and a fee of 1000 it is
  // -2000.
  expect([entries.at(-1), faults]).toMatchObject([{ amount: expect.closeTo(fee - price.NetPrice) }, []]);
});

test('simulates sold-out rooms, price increases and expired quotes', async () => {
  const session = await login('changes');
  const simulate = (body: object) => call('/sandbox/scenario', body, session);
  const { reference, hotels } = await search(session);
  const { requestQuote, price } = await openHotel(session, reference, hotels[1]!);
  // Set after the allocation, so the room disappears between choosing and quoting it.
  await simulate({ what: 'roomGone' });
  expect(getErrorCode(await requestQuote())).toBe('ErrorCodeAllRoomNotAvailableError');
  await simulate({ what: 'priceUp', value: 10 });
  const { Reference, SelectedRoomTypes } = (await requestQuote()).json.Products[0];
  // An increase of 10 percent means a factor of 1.1. One decimal is compared, as the server rounds
  // to cents.
  expect(SelectedRoomTypes[0].RoomPrices[0].RoomPricing.NetPrice).toBeCloseTo(price.NetPrice * 1.1, 1);
  // One minute more than the 30 for which a quote is held.
  await call('/sandbox/clock', { minutes: 31 }, session);
  expect(getErrorCode(await call(`${stays}/reserve`, form(Reference), session))).toBe(
    'ErrorCodeFlightGeneralNewFlightSearchRequired',
  );
});
