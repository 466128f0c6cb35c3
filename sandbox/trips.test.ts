/*
 * Plays through a member's trips over the sandbox's HTTP routes: listing and opening them,
 * cancelling bus and hotel bookings, and paying for a held flight and updating a passport. Each
 * test logs in under its own name. The expected amounts and counts depend on the sandbox's example
 * bookings, so changing those means adjusting the numbers here.
 */
import { getErrorCode, member, startTestSandbox } from './testClient';

const { call, login } = startTestSandbox();
const account = '/v1/accounts/user';
/**
 * For each kind: the path of the list, the field that holds it in the response, and the route that
 * opens one booking.
 */
const kinds = {
  flight: ['bookings', 'FlightBookings', '/v1/flight/booking/getBasket'],
  bus: ['busbookings', 'BusBookings', '/v1/bus/sales/getbasket'],
  hotel: ['hotelbookings', 'HotelBookings', '/v1/hotel/reservation/getBasket'],
} as const;
interface Row {
  readonly BasketId: number;
  readonly ProductStatus: number;
  readonly BookingCode?: string;
  readonly ReservationCode?: string;
}
async function getRows(kind: keyof typeof kinds, session: Readonly<Record<string, string>>): Promise<readonly Row[]> {
  const [path, list] = kinds[kind];
  const found = (await call(`${account}/${path}`, { pageNumber: 0 }, session)).json[list];
  // Hotel lists use a different field name from flights and buses.
  return found.UserReservationProducts ?? found.UserHotelReservationProducts;
}

test.each(Object.keys(kinds) as (keyof typeof kinds)[])(
  "lists a member's %s trips and opens each with its code and a surname",
  async (kind) => {
    const session = await login(`trips by ${kind}`, 'B2CLogin', member());
    const rows = await getRows(kind, session);
    expect(rows.length).toBeGreaterThan(1);
    // Not logged in as the member, so opening a trip has to work by code and surname alone.
    const guest = await login(`trips by ${kind}`);
    const open = (code: string | undefined, lastName: string) =>
      call(kinds[kind][2], { basketId: null, bookingCode: { code, lastName } }, guest);
    for (const { BasketId, BookingCode, ReservationCode } of rows) {
      const code = BookingCode ?? ReservationCode;
      expect((await open(code, 'YILMAZ')).json.BasketId).toBe(BasketId);
      // A wrong surname gets the error for a booking that doesn't exist, even though the code is
      // right.
      expect(getErrorCode(await open(code, 'Demir'))).toBe('ErrorCodeAllBasketDoesNotExist');
    }
    // Listing and opening must leave no entries in the ledger.
    expect((await call('/sandbox/ledger', undefined, session)).json).toEqual({ entries: [], faults: [] });
  },
);

test('refunds a bus seat and a hotel stay once, according to their terms', async () => {
  const session = await login('gives back', 'B2CLogin', member());
  const bus = (await getRows('bus', session)).at(-1)!;
  // Relies on the last bus trip having two products, the first with at least two tickets.
  const [first, second] = (await call(kinds.bus[2], { basketId: bus.BasketId }, session)).json.Products;
  const cancelBus = (...ids: readonly number[]) =>
    call('/v1/bus/sales/CancelBusBook', { BasketId: bus.BasketId, TicketIdList: ids }, session);
  // The second cancellation of the same ticket returns the same amount, while the ledger check at
  // the end expects -850 only once.
  for (const _ of [1, 2]) expect((await cancelBus(first.Tickets[0].Id)).json.RefundAmount).toBe(850);
  expect((await getRows('bus', session)).at(-1)!.ProductStatus).toBe(6);
  // Cancels everything that is left, which moves the status from 6, partly cancelled, to 7.
  await cancelBus(first.Tickets[1].Id, ...second.Tickets.map(({ Id }: { Id: number }) => Id));
  expect((await getRows('bus', session)).at(-1)!.ProductStatus).toBe(7);

  const [free, fixed] = await getRows('hotel', session);
  const cancelStay = ({ BasketId }: Row, CancellationPrice: number) =>
    call('/v1/hotel/reservation/CancelBook', { BasketId, CancellationPrice }, session);
  // A cancellation price that doesn't match the stay's terms is rejected; the same stay is then
  // cancelled with 0.
  expect(getErrorCode(await cancelStay(free!, 3650))).toBe('ErrorCodePaymentPriceChangedError');
  await cancelStay(free!, 0);
  await cancelStay(fixed!, 9800);
  expect((await getRows('hotel', session)).map(({ ProductStatus }) => ProductStatus)).toEqual([7, 7]);
  const { entries, faults } = (await call('/sandbox/ledger', undefined, session)).json;
  // Refunds are negative, and the exact list also shows that neither the repeated nor the rejected
  // request added an amount.
  expect(entries.map(({ amount }: { amount: number }) => amount)).toEqual([-850, -2090, -14_600]);
  expect(faults).toEqual([]);
});

test('pays for a held reservation and saves a renewed passport', async () => {
  const session = await login('renews', 'B2CLogin', member());
  const held = (await call(`${account}/reservations`, {}, session)).json.FlightReservations.UserReservationProducts;
  expect(held).toMatchObject([{ ProductStatus: 3, ReservationExpireDate: expect.any(String) }]);
  const open = async (basketId: number) => (await call(kinds.flight[2], { basketId }, session)).json;
  // Opened before the installments are requested, because that call sends only a currency and no
  // basket id.
  const basket = await open(held[0].BasketId);
  const { RemainingSum } = (await call('/v1/flight/booking/installments', { currency: 'TRY' }, session)).json
    .InstallmentOptions[0];
  expect(RemainingSum).toBe(basket.Products[0].PriceSummary.TotalFare);

  const baskets = await Promise.all((await getRows('flight', session)).map(({ BasketId }) => open(BasketId)));
  // ISO dates can be compared as text. The default '9' sorts after any current date, so a
  // traveller without a passport date doesn't count as expired.
  const isOver = ({ PassportValidDate = '9' }) => PassportValidDate < new Date().toISOString();
  const abroad = baskets.find(({ Passengers }) => Passengers.some(isOver));
  const PassengerPassportInfos = [
    {
      PassengerId: abroad.Passengers.find(isOver).Id,
      PassportNo: 'U77',
      PassportValidDate: '2035-01-01T00:00:00.000Z',
    },
  ];
  // Sends no basket id; the passenger's Id is all that identifies whose passport is meant.
  const update = (headers: Readonly<Record<string, string>>) =>
    call('/v1/flight/booking/updatePassengerPassportInfo', { PassengerPassportInfos }, headers);
  // The session without a member login is tried first, while the passport is still expired, and
  // must not be able to change it.
  expect((await update(await login('renews'))).json.Success).toBe(false);
  expect((await update(session)).json.Success).toBe(true);
  // Opens the booking again, so the check covers the stored data and not just the reply.
  expect((await open(abroad.BasketId)).Passengers.some(isOver)).toBe(false);
});
