/*
 * Plays refund requests through the sandbox's HTTP routes, from asking over pricing and answering
 * to the payout. Both tests start with ask, which logs a member in and finds a suitable basket,
 * and then move the sandbox clock instead of waiting. Results are read back through the offers,
 * the basket states and the ledger.
 */
import { getErrorCode, member, startTestSandbox } from './testClient';

const { call, login } = startTestSandbox();
const offer = '/v1/flight/offer';
type Session = Awaited<ReturnType<typeof login>>;
interface Basket {
  readonly BasketId: number;
  readonly RefundOfferState: number;
  readonly ReissueOfferState: number;
  readonly Legs: readonly object[];
}
const recent = async (session: Session): Promise<readonly Basket[]> =>
  (await call('/v1/accounts/user/getUserRecentBaskets', undefined, session)).json.UserRecentBaskets;
const forward = (session: Session, minutes: number) => call('/sandbox/clock', { minutes }, session);
const getOffers = async (session: Session, BasketId: number) =>
  (await call(`${offer}/GetOffersByBasketId`, { BasketId, OfferType: 1 }, session)).json.Offers;
const answer = (session: Session, OfferId: number, Status: number) =>
  call(`${offer}/UpdateOfferStatus`, { OfferId, OfferType: 1, Status }, session);

/**
 * Way 3 gives the chosen passenger two offers in this basket, way 2 gives one. The request is
 * returned as a function so that a test can repeat it unchanged.
 */
async function ask(key: string, way = 3) {
  const session = await login(key, 'B2CLogin', member());
  const { BasketId } = (await recent(session)).find(
    ({ Legs, RefundOfferState }) => Legs.length > 1 && RefundOfferState === 1,
  )!;
  const { Passengers } = (await call('/v1/flight/booking/getBasket', { basketId: BasketId }, session)).json;
  const PassengerIds = [Passengers[0].Id];
  const send = () =>
    call(
      `${offer}/InsertRefundOffers`,
      { BasketId, SegmentOffersByPassengers: [{ SegmentType: way, PassengerIds }] },
      session,
    );
  return { session, BasketId, send };
}

test('a refund request is priced, accepted and paid back, once', async () => {
  const { session, BasketId, send } = await ask('refund');
  // The repeated request must succeed without adding offers: two are expected below, not four.
  for (const _ of [1, 2]) expect((await send()).status).toBe(200);
  expect(await getOffers(session, BasketId)).toMatchObject([{ LastStatus: 1 }, { LastStatus: 1 }]);
  const getBasketState = async () => (await recent(session)).find((one) => one.BasketId === BasketId);
  // An open refund offer also blocks a change, hence 2 for the reissue state.
  expect(await getBasketState()).toMatchObject({ RefundOfferState: 4, ReissueOfferState: 2 });

  await forward(session, 6);
  const [first, second] = await getOffers(session, BasketId);
  expect(first.LastStatus).toBe(6);
  const { CustomerTotalFare } = JSON.parse(first.Data[first.ProductItemId]);
  expect(CustomerTotalFare).toBeGreaterThan(0);
  expect(await getBasketState()).toMatchObject({ RefundOfferState: 3 });
  // Accepting twice must pay once; the single ledger entry below proves it.
  for (const _ of [1, 2]) expect((await answer(session, first.Id, 9)).status).toBe(200);
  expect((await answer(session, second.Id, 8)).status).toBe(200);

  await forward(session, 10);
  expect((await getOffers(session, BasketId)).map((one: { LastStatus: number }) => one.LastStatus)).toEqual([13, 8]);
  const { entries, faults } = (await call('/sandbox/ledger', undefined, session)).json;
  expect(faults).toEqual([]);
  expect(entries).toMatchObject([{ why: 'refund', amount: -CustomerTotalFare }]);
  expect(getErrorCode(await answer(session, first.Id, 8))).toBe(
    'ErrorCodeAutomatedOfferCannotAcceptAfterFinalizedSuccesfully',
  );
});

test('requests can be withdrawn and sent again until the agency starts', async () => {
  const { session, BasketId, send } = await ask('withdrawn', 2);
  await send();
  const [waiting] = await getOffers(session, BasketId);
  // Withdrawing ends the offer, so the identical request that follows counts as new and creates a
  // second one.
  await answer(session, waiting.Id, 2);
  await send();
  // Three minutes are enough for the agency to start (5) but not for a price (6).
  await forward(session, 3);
  const [old, taken] = await getOffers(session, BasketId);
  expect([old.LastStatus, taken.LastStatus]).toEqual([2, 5]);
  expect(getErrorCode(await answer(session, taken.Id, 2))).toBe(
    'ErrorCodeAutomatedOfferCannotCancelAfterWaitingOfferWithWaitingCancel',
  );
  // Same key but no member, so this session does not own the offer.
  const stranger = await login('withdrawn');
  expect((await answer(stranger, taken.Id, 9)).status).toBe(400);
});
