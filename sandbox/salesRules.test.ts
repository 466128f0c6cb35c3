import { createCardNumber } from './cards';
import { flights, getErrorCode, member, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
const { reserve } = flights(sandbox);
type Json = Awaited<ReturnType<typeof call>>['json'];
const dotted = (ahead: number) =>
  new Date(Date.now() + ahead * 86_400_000).toISOString().slice(0, 10).replaceAll('-', '.');
const stays = '/v1/hotel/reservation';
const sales = '/v1/bus/sales';

const flight = (ahead: number, CampaignCode = '') => ({
  SearchForm: {
    Legs: [{ Origin: 'IST', Destination: 'ESB', DepartureDay: dotted(ahead) }],
    Paxes: [{ Type: '0', Count: 1 }],
    Preferences: { CabinClass: 0 },
    TripType: 0,
    CampaignCode,
  },
});
const bus = (ahead: number) => ({ Origin: 'izmir', Destination: 'ankara', DepartureDate: dotted(ahead) });
const hotel = (ahead: number) => ({
  SearchForm: {
    ScrollIndex: 0,
    SearchFilters: [
      {
        CheckinDate: dotted(ahead),
        CheckoutDate: dotted(ahead + 2),
        Destination: 'antalya',
        Occupancies: [{ PaxList: [{ Type: 1 }] }],
      },
    ],
    Preferences: { Currency: 'TRY' },
  },
});
test.each([
  ['/v1/flight/booking/search', flight],
  [`${sales}/search`, bus],
  [`${stays}/search`, hotel],
] as const)('%s rejects past dates', async (path, form) => {
  const session = await login(`over ${path}`);
  expect(getErrorCode(await call(path, form(-2), session))).toBe('ErrorCodeAllDateHasPassedError');
  expect((await call(path, form(3), session)).status).toBe(200);
});

test('applies a code that was entered before the search to each price', async () => {
  const session = await login('code first', 'B2CLogin', member());
  const getPrices = async (code?: string): Promise<readonly number[]> => {
    const { CombinableLegsList: items } = (await call('/v1/flight/booking/search', flight(20, code), session)).json;
    return items.flatMap((item: Json) => item.LegOptionsList[0].Legs.map((leg: Json) => leg.PriceSummary.TotalFare));
  };
  const [usual, lowered] = [await getPrices(), await getPrices('LORMO10')];
  expect(lowered.map((price) => Math.round(price))).toEqual(usual.map((price) => Math.round(price * 0.9)));
  expect(await getPrices('BAHAR')).toEqual(usual);
});

test('never sells more rooms than the results say are left', async () => {
  const [mine, other] = [await login('last room'), await login('last room', 'B2CLogin', member())];
  const find = async (session: typeof mine) => (await call(`${stays}/search`, hotel(9), session)).json;
  const { Hotels, Reference } = await find(mine);
  const last = Hotels[0].HotelList.find(({ RoomQuota }: Json) => RoomQuota === 1);
  const choose = (session: typeof mine) =>
    call(`${stays}/allocate`, { NormalSearchReference: Reference, HotelId: last.HotelId }, session);
  const [seen] = (await choose(other)).json.Products;
  const quote = (session: typeof mine, product = seen) => {
    const PriceKeys = [{ Key: product.RoomTypes[0].RoomPrices[0].PriceKey, UnitOfRoom: 1 }];
    return call(`${stays}/quote`, { Reference: product.Reference, PriceKeys }, session);
  };
  const getHotelIds = (found: Json) => found.Hotels[0].HotelList.map(({ HotelId }: Json) => HotelId);
  for (const _ of [1, 2]) expect((await quote(mine)).status).toBe(200);
  for (const reply of [await quote(other), await choose(other)])
    expect(getErrorCode(reply)).toBe('ErrorCodeAllRoomNotAvailableError');
  expect(getHotelIds(await find(other))).not.toContain(last.HotelId);
});

test('sells the last seats of a flight once and hides it from larger groups', async () => {
  const [mine, other] = [await login('last seat'), await login('last seat', 'B2CLogin', member())];
  let ahead = 20;
  const find = async (session: typeof mine, Count: number) => {
    const { SearchForm } = flight(ahead);
    const form = { ...SearchForm, Paxes: [{ Type: '0', Count }] };
    const { CombinableLegsList: items } = (await call('/v1/flight/booking/search', { SearchForm: form }, session)).json;
    const legs: Json[] = items.flatMap((item: Json) => item.LegOptionsList[0].Legs);
    return { form, few: legs.filter(({ Segments }) => Segments.some((one: Json) => one.AvailableSeats < 9)) };
  };
  let found = await find(mine, 1);
  const direct = () => found.few.find(({ Segments }) => Segments.length === 1);
  while (!direct()) {
    ahead++;
    found = await find(mine, 1);
  }
  const [last, { form }] = [direct()!, found];
  const seats = last.Segments[0].AvailableSeats;
  const getHotelIds = async (session: typeof mine, count: number) =>
    (await find(session, count)).few.map(({ Id }) => Id);
  expect(await getHotelIds(other, seats)).toContain(last.Id);
  expect(await getHotelIds(other, seats + 1)).not.toContain(last.Id);
  const allocate = (session: typeof mine, Count: number) =>
    call(
      '/v1/flight/booking/allocate',
      {
        AllocateForm: { Id: 'any', SelectedFlightLegs: [{ Id: last.Id }] },
        SearchForm: { ...form, Paxes: [{ Type: '0', Count }] },
      },
      session,
    );
  for (const _ of [1, 2]) expect((await allocate(mine, seats)).status).toBe(200);
  expect(getErrorCode(await allocate(other, 1))).toBe('ErrorCodeFlightAllocateProviderAllocateError');
  expect(await getHotelIds(other, 1)).not.toContain(last.Id);
});

test('makes points usable once the trip that earned them begins', async () => {
  const session = await login('waits for points', 'B2CLogin', member());
  const total = async () => (await call('/v1/accounts/user/userDetail', {}, session)).json.User.UserPointTotal;
  const before = await total();
  expect(before.TotalUsablePoint).toBeLessThan(before.TotalPoint);
  await call('/sandbox/clock', { days: 100 }, session);
  expect(await total()).toMatchObject({ TotalUsablePoint: before.TotalPoint, TotalPoint: before.TotalPoint });
});

test.each([false, true])('cancels a non-refundable bus ticket only with refund insurance (%s)', async (isInsured) => {
  const session = await login('stays on the bus');
  const { Reference, Legs } = (await call(`${sales}/search`, bus(12), session)).json;
  const trip = Legs[0].find(
    ({ CancellationPolicy, IsZelviTrip }: Json) => !CancellationPolicy.IsAllowed && !IsZelviTrip,
  );
  const asked = { SearchReference: Reference, TripReference: trip.Reference };
  const { TripDetails } = (await call(`${sales}/BusTripDetails`, asked, session)).json;
  const seat = TripDetails.SeatBlocksList.find((one: Json) => one.BlockType === 5 && !one.GenderAvailable);
  const SelectedSeats = [{ SeatNumber: seat.Number, Reference: seat.Reference, PassengerGender: 1 }];
  const form = { ...asked, SearchReference: TripDetails.Reference, SelectedSeats };
  const { BasketId, Products } = (await call(`${sales}/allocate`, form, session)).json;
  const [product] = Products;
  const [ticket] = product.Tickets;
  const Passengers = [
    {
      IsContact: true,
      FirstName: 'Deniz',
      LastName: 'Işık',
      Gender: 1,
      Email: 'd@example.com',
      Phone: '+90-5',
      IsRefundInsuranceSelected: isInsured,
    },
  ];
  const SelectedBusTrips = [
    { BusTripProductId: product.Id, PassengerTickets: [{ TicketId: ticket.Id, PassengerSequenceNo: 0 }] },
  ];
  await call(`${sales}/MakePrebook`, { BasketId, Currency: 'TRY', Passengers, SelectedBusTrips }, session);
  await flights(sandbox).confirm(session, {
    creditCardForm: {
      cardHolder: 'D',
      cardNumber: createCardNumber(1),
      CCV: '123',
      expirationMonth: '12',
      expirationYear: '2031',
    },
    returnUrl: 'http://localhost:1/',
    currency: 'TRY',
    isRefundInsuranceSelected: isInsured,
  });
  await call(`${sales}/makebook`, { BasketId }, session);
  const cancelled = await call(`${sales}/CancelBusBook`, { BasketId, TicketIdList: [ticket.Id] }, session);
  const most = ticket.PriceSummary.TotalFare * 0.9;
  expect(cancelled.json).toEqual(
    isInsured ? { RefundAmount: most, FailedTickets: [] } : { RefundAmount: 0, FailedTickets: [ticket.Id] },
  );
});

test('spends only as many points as needed to pay the full price, also in euros', async () => {
  const guest = await login('all by points');
  const { BasketId, send } = await reserve(guest);
  const session = await login('all by points', 'B2CLogin', member('mehmet.demir'), guest);
  await call('/v1/accounts/user/updateUserCurrency', { CurrencyCode: 'EUR' }, session);
  const { TotalFare } = (await send({ Currency: 'EUR' })).json.Products[0].PriceSummary;
  const form = { basketId: BasketId, currency: 'EUR', pointAmount: 4000, payAllRemainingAmountWithPoints: true };
  expect((await call('/v1/flight/booking/makePointPayment', form, session)).status).toBe(200);
  const { LoyaltyPointPayments } = (await call('/v1/flight/booking/checkout', { basketId: BasketId }, session)).json;
  expect(LoyaltyPointPayments[0].PointAmount).toBeCloseTo(TotalFare / 1.1, 2);
});
