import { card, flights, member, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
type Json = Awaited<ReturnType<typeof call>>['json'];
const offer = '/v1/flight/offer';

const createLeg = (segments: readonly Json[]) => ({
  DepartureDates: segments.map(({ DepartureDate }) => DepartureDate.slice(0, 10)),
  Origins: segments.map(({ Origin }) => Origin),
  Destinations: segments.map(({ Destination }) => Destination),
  FlightNos: segments.map(({ FlightNo }) => FlightNo),
});
test('changes and refunds the ticket of one of three travellers without affecting the others', async () => {
  const session = await login('one of three', 'B2CLogin', member());
  const post = async (path: string, body: object) => (await call(path, body, session)).json;
  const rows = async (): Promise<readonly Json[]> =>
    (await post('/v1/accounts/user/bookings', {})).FlightBookings.UserReservationProducts;
  const ids = [...new Set((await rows()).map(({ BasketId }) => BasketId))];
  const open = (basketId: number) => post('/v1/flight/booking/getBasket', { basketId });
  const baskets: readonly Json[] = await Promise.all(ids.map(open));
  const { BasketId, Products, Passengers } = baskets.find((one) => one.Passengers.length === 3);
  const [product] = Products;
  const [, kerem] = Passengers;
  const ticket = product.Tickets.find(({ PassengerId }: Json) => PassengerId === kerem.Id);
  const old = product.Legs[1].Segments;
  const day = new Date(Date.parse(`${old[0].DepartureDate}Z`) + 2 * 86_400_000).toISOString().slice(0, 10);
  const SearchForm = {
    Legs: [{ Origin: 'ADB', Destination: 'IST', DepartureDay: day.replaceAll('-', '.') }],
    Paxes: [{ Type: '0', Count: 1 }],
    Preferences: { CabinClass: 0, IncludedAirlines: ['TK'], OnlyDirects: true },
    TripType: 0,
  };
  const found = await post('/v1/flight/booking/search', { SearchForm });
  const ReissueChanges = [
    { Old: createLeg(old), New: createLeg(found.CombinableLegsList[0].LegOptionsList[0].Legs[0].Segments) },
  ];
  const field = { TicketId: ticket.Id, ProductId: product.Id, SegmentType: 2, ReissueChanges };
  await post(`${offer}/InsertReissueOffers`, { BasketId, FieldsByTicketId: [field] });
  const later = () => call('/sandbox/clock', { minutes: 12 }, session);
  const offers = async (OfferType: number): Promise<readonly Json[]> =>
    (await post(`${offer}/GetOffersByBasketId`, { BasketId, OfferType })).Offers;
  await later();
  const [priced] = await offers(2);
  const { Price } = JSON.parse(priced.Data[ticket.Id]);
  const { ContinueUrl } = await post(`${offer}/MakeReissueInit3d`, {
    ...card('5400610000000001'),
    totalPaymentAmount: Price,
  });
  await call(`${ContinueUrl}/yes`, {});
  await post(`${offer}/ReissueOfferCheckout`, { basketId: BasketId });

  const own = async () =>
    (await rows())
      .filter((row) => row.BasketId === BasketId)
      .map(({ ProductStatus, FirstName, TotalAmount }) => [ProductStatus, FirstName, TotalAmount]);
  const getPrice = (one: Json) => one.PriceSummary.TotalChargeAmount;
  const stay = product.Tickets.filter((one: Json) => one !== ticket).reduce(
    (sum: number, one: Json) => sum + getPrice(one),
    0,
  );
  const [Booking, Refunded, Reissue] = [6, 7, 11];
  const [first, second] = await own();
  expect([first, second]).toEqual([
    [Booking, 'Ayşe', expect.closeTo(stay, 2)],
    [Reissue, 'Kerem', expect.closeTo(getPrice(ticket) + Price, 2)],
  ]);

  const asked = [{ SegmentType: 3, PassengerIds: [kerem.Id] }];
  await post(`${offer}/InsertRefundOffers`, { BasketId, SegmentOffersByPassengers: asked });
  await later();
  for (const { Id } of await offers(1))
    await post(`${offer}/UpdateOfferStatus`, { OfferId: Id, OfferType: 1, Status: 9 });
  await later();
  expect((await own()).map(([status]) => status)).toEqual([Booking, Refunded]);
  const [before, changed] = (await open(BasketId)).Products;
  expect([before.IsFirstOperationReissue, changed.IsFirstOperationReissue]).toEqual([false, true]);
  expect((await flights(sandbox).ledger(session)).faults).toEqual([]);
});
