/*
 * Exercises payments through the sandbox's API: points, saved cards, bank campaigns, checkout and
 * expiring reservations. The tests share one running sandbox but use a different key each, which
 * keeps their bookings and clocks apart. Most start with `buyer`, which signs in and reserves,
 * then pay and compare the replies with the ledger or the account.
 */
import { getReplyForm } from './replyForms';
import { card, flights, getErrorCode, member, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
const { reserve, confirm, ledger } = flights(sandbox);
const booking = '/v1/flight/booking';

/** A member with an unpaid reservation. */
async function buyer(key: string, name?: string) {
  // Without a name, `member` picks its default person. The fare is known only from the reply to
  // `send`, so that has to finish before a test can pay.
  const session = await login(key, 'B2CLogin', member(name));
  const { BasketId, send } = await reserve(session);
  const fare: number = (await send()).json.Products[0].PriceSummary.TotalFare;
  const post = (path: string, body: object) => call(`${booking}/${path}`, body, session);
  return { session, fare, post, checkout: () => post('checkout', { basketId: BasketId }), basketId: BasketId };
}

test('pays fully with points, charges the insurance to the card and ignores repeats', async () => {
  const { session, fare, post, checkout, basketId } = await buyer('points alone', 'mehmet.demir');
  const insured = { BeginDate: '2027-01-01', LanguageCode: 'tr', InsuredPassengers: [{}] };
  const { ChargeAmount } = (await post('QueryInsurance', insured)).json;
  // The card is sent along even though points pay the fare, because travel insurance is charged to
  // the card.
  const pay = (pointAmount: number) =>
    post('makePointPayment', { ...card('5400610000000001'), basketId, pointAmount, insuranceSelected: true });
  // Half the points leave a rest for the card, which this route refuses. A million is more than
  // the member's 5120 points. Both end in the same error.
  expect(getErrorCode(await pay(fare / 2))).toBe('ErrorCodePaymentInvalidLoyaltyPointAmountError');
  expect(getErrorCode(await pay(1e6))).toBe('ErrorCodePaymentInvalidLoyaltyPointAmountError');
  // A point pays 1.1 of the fare's currency, so a fare of 1000 needs 909.09 points. Multiplying by
  // 100 before rounding keeps two decimals.
  const points = Math.round((100 * fare) / 1.1) / 100;
  // The repeat must also succeed, although the booking is paid by then. That it charged nothing
  // shows in the single card payment, the balance and the ledger below.
  for (const _ of [1, 2]) expect((await pay(points)).status).toBe(200);
  const bought = (await checkout()).json;
  // `toMatchObject` compares array lengths too, so a second card payment would fail here.
  expect(bought.CreditCardPayments).toMatchObject([{ TotalChargeAmount: ChargeAmount }]);
  expect(bought.InsuranceProducts).toMatchObject([{ PolicyStatus: 4, ChargeAmount }]);
  const { UserPointTotal } = (await call('/v1/accounts/user/userDetail', {}, session)).json.User;
  expect(UserPointTotal.TotalUsablePoint).toBeCloseTo(5120 - points, 2);
  expect((await ledger(session)).faults).toEqual([]);
});

test('charges a saved card, with its security code if required', async () => {
  const { session, fare, post, checkout } = await buyer('saved');
  const cards = (await call('/v1/accounts/user/getUserUserCreditCards', {}, session)).json.UserCreditCards;
  // Takes a card that demands the security code, so that the empty one below is refused before a
  // bank page opens.
  const { CardToken } = cards.find(({ IsCvvRequired }: { IsCvvRequired: boolean }) => IsCvvRequired);
  const start = (cvv: string) =>
    post('initThreeDStoredCardPayment', {
      storedCreditCardForm: { cardToken: CardToken, cvv, customerCurrency: 'TRY', returnUrl: 'http://localhost:1/' },
    });
  expect(getErrorCode(await start(''))).toBe('ErrorCodePaymentInvalidCvvNumber');
  // Stands for the customer's approval at the bank. The card is charged only by this call, not by
  // opening the page.
  await call(`${(await start('123')).json.ContinueUrl}/yes`, {});
  expect((await checkout()).json.CreditCardPayments).toMatchObject([{ TotalChargeAmount: fare }]);
  // Other members can't use it
  const other = await buyer('saved', 'mehmet.demir');
  // The second member uses the same key, so both live in the same data and only the owner of the
  // card differs. The token is looked up among the member's own cards and isn't found.
  const foreign = { cardToken: CardToken, cvv: '123', customerCurrency: 'TRY', returnUrl: 'http://localhost:1/' };
  expect(getErrorCode(await other.post('initThreeDStoredCardPayment', { storedCreditCardForm: foreign }))).toBe(
    'ErrorCodeStoredCardPaymentInvalidCardInfo',
  );
});

test('applies a bank campaign and saves the card after an SMS code', async () => {
  const { session, fare, post, checkout } = await buyer('campaign', 'mehmet.demir');
  const CardNumber = '5400640000000081';
  const campaign = (path: string, more = {}) => call(`/api/v1/meta/campaign/${path}`, { CardNumber, ...more }, session);
  expect((await campaign('getBankCampaigns')).json.ActiveCampaigns).toEqual([1]);
  const { Discount } = (await campaign('validateBankCampaign', { CampaignId: 1, currencyCode: 'TRY' })).json;
  // Campaign 1 takes 5 percent off the amount due, such as 100 from 2000.
  expect(Discount).toBeCloseTo(fare * 0.05, 2);
  const paid = await confirm(session, { ...card(CardNumber), bankCampaignId: 1 });
  expect(paid).toMatchObject({ sum: `${(fare - Discount).toFixed(2)} TRY` });
  await checkout();

  const PhoneNumber = '05449876543';
  await post('preparationForSaveCreditCard', { PhoneNumber });
  const { code } = (await call('/sandbox/outbox', undefined, session)).json.at(-1);
  // No card number is sent: the server takes the last card that paid for the session's booking, so
  // the payment above has to come first.
  const save = (OtpToken: string) => post('saveCreditCardFromSession', { CardName: 'Axess', OtpToken, PhoneNumber });
  // Codes have six digits, so "0" can't match. The failed try doesn't use up the code, which works
  // on the next line.
  expect(getErrorCode(await save('0'))).toBe('ErrorCodeStoredCardPaymentOTPError');
  expect((await save(code)).status).toBe(200);
  // The first six and last four digits of `CardNumber` above.
  expect((await call('/v1/accounts/user/getUserUserCreditCards', {}, session)).json.UserCreditCards).toMatchObject([
    { CardName: 'Axess', CardProgram: 'AXESS', CreditCardFirstSix: '540064', CreditCardLastFour: '0081' },
  ]);
  expect((await ledger(session)).faults).toEqual([]);
});

test('completes only the booking that the session has loaded last', async () => {
  const { session, checkout, basketId } = await buyer('lost basket');
  await confirm(session, card('5400610000000001'));
  const other = await reserve(session);
  await other.send();
  // The second reservation has become the session's booking and is unpaid, so the payment for the
  // first one doesn't count here, even though its id is sent.
  expect(getErrorCode(await checkout())).toBe('ErrorCodePaymentNoPaymentsInBasketError');
  await call('/sandbox/end', {}, session);
  const renewed = await login('lost basket', 'B2CLogin', member());
  const complete = () => call(`${booking}/checkout`, { basketId }, renewed);
  // A new session of the same member starts without a booking. Loading the basket makes it the
  // active one, and its earlier payment still counts.
  expect(getErrorCode(await complete())).toBe('ErrorCodeBookingSessionActiveBasketNullInCheckout');
  await call(`${booking}/getBasket`, { basketId }, renewed);
  expect((await complete()).json.BasketId).toBe(basketId);
});

test('refuses to load expired reservations, and depending on the seed also unpaid ones that were left', async () => {
  const guest = await login('loads baskets');
  const seeds = Array.from({ length: 20 }, (_, seed) => ({ ...guest, 'reply-seed': `${seed}` }));
  // Tries seeds until one yields the wanted behaviour. If none of the 20 did, `load` would get
  // undefined, fall back to the guest's plain headers, and the strict expectation below would
  // fail.
  const strict = seeds.find((headers) => getReplyForm(headers).hidesLeftBaskets)!;
  // Gives either the flight status or the error code, so that both outcomes compare as plain
  // strings.
  const load = async ({ BasketId: basketId }: { readonly BasketId: number }, headers = guest) => {
    const reply = await call(`${booking}/getBasket`, { basketId }, headers);
    return reply.status === 200 ? reply.json.Products[0].FlightStatus : getErrorCode(reply);
  };
  // Leaves the bank page open without an answer, so the reservation stays unpaid.
  const openBank = async (from: string, airline: string) => {
    const { send, ...basket } = await reserve(guest, { from, airline });
    await send();
    await call(`${booking}/init3d`, card('5400610000000001'), guest);
    return basket;
  };
  const [lowCost, held] = [await openBank('SAW', 'PC'), await openBank('IST', 'TK')];
  expect([await load(lowCost), await load(held, strict)]).toEqual(['Reservation', 'Reservation']);
  expect(await load(lowCost, strict)).toBe('ErrorCodeAllBasketDoesNotExist');
  // After two days both reservations have run out, but they answer differently: one refuses to
  // load, the other loads with an expired status.
  await call('/sandbox/clock', { days: 2 }, guest);
  expect([await load(lowCost), await load(held)]).toEqual([
    'ErrorCodeAllReservationCanceledError',
    'ReservationExpired',
  ]);
});

test('charges nothing if the reservation expires on the page of the bank', async () => {
  const { session, post } = await buyer('expires at the bank');
  const { ContinueUrl } = (await post('init3d', card('5400610000000001'))).json;
  await call('/sandbox/clock', { days: 2 }, session);
  // The customer approves too late. The checks are repeated on approval, so the error travels back
  // in the redirect address and the ledger stays empty.
  const answer = await call(`${ContinueUrl}/yes`, {});
  expect(answer.headers.get('location')).toContain('errorcodepayment=ReservationCanceledError');
  expect((await ledger(session)).entries).toEqual([]);
});
