import { createCardNumber } from './cards';
import { card, flights, getErrorCode, member, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
const { reserve, confirm, ledger } = flights(sandbox);
const booking = '/v1/flight/booking';

test('charges and books a reserved flight only once', async () => {
  const session = await login('buys a flight');
  const { BasketId, send } = await reserve(session, {
    back: true,
    paxes: [
      { Type: '0', Count: 2 },
      { Type: '2', Count: 1 },
    ],
  });
  const [first, second] = [await send(), await send()];
  expect(second.json.Products[0].BookingCode).toBe(first.json.Products[0].BookingCode);
  expect(first.json.Products[0].FlightStatus).toBe('Reservation');
  const fare = first.json.Products[0].PriceSummary.TotalFare;

  expect(getErrorCode(await call(`${booking}/checkout`, { basketId: BasketId }, session))).toBe(
    'ErrorCodePaymentNoPaymentsInBasketError',
  );
  const paid = await confirm(session, card('5400610000000001'));
  expect(paid).toMatchObject({ sum: `${fare.toFixed(2)} TRY`, end: 'http://localhost:1/payment.htm?HasError=false' });
  // The bank's page is on another origin than the app
  expect(paid).toMatchObject({ address: expect.stringContaining('http://127.0.0.1:') });
  expect(await confirm(session, card('5400610000000001'))).toBe('ErrorCodePaymentBasketPaymentIsEnoughError');

  const bought = await Promise.all([1, 2].map(() => call(`${booking}/checkout`, { basketId: BasketId }, session)));
  expect(bought[1]!.text).toBe(bought[0]!.text);
  expect(bought[0]!.json).toMatchObject({
    Products: [{ FlightStatus: 'Booking' }],
    CreditCardPayments: [{ CardNumberMask: '5400-61**-****-0001', TotalChargeAmount: fare, LastSucceededCommand: 3 }],
  });
  const { entries, faults } = await ledger(session);
  expect([entries.length, faults]).toEqual([1, []]);
});

test.each([
  [4, 'HasError=true&errorcodepayment=InsufficientBalanceError'],
  [6, 'haserror=TRUE'],
  [7, 'ErrorCodePaymentBannedCreditCardNumber'],
])('a card ending in %i leads to %s without a charge', async (last, end) => {
  const session = await login(`refused ${last}`);
  await (await reserve(session)).send();
  const result = await confirm(session, card(createCardNumber(last)));
  expect(typeof result === 'string' ? result : result.end?.split('?')[1]).toBe(end);
  expect((await ledger(session)).entries).toEqual([]);
});

test('a card ending in 3 is charged, but the bank reports an error', async () => {
  const session = await login('wrong report');
  await (await reserve(session)).send();
  expect(await confirm(session, card(createCardNumber(3)))).toMatchObject({
    end: expect.stringMatching(/\?HasError=true$/),
  });
  expect((await ledger(session)).entries).toHaveLength(1);
});

test('refunds the payment if the airline cancels the reservation', async () => {
  const session = await login('cancelled after the payment');
  const { BasketId, send } = await reserve(session);
  await send();
  await confirm(session, card('5400610000000001'));
  await call('/sandbox/scenario', { what: 'cancelledAfterPayment' }, session);
  for (const _ of [1, 2])
    expect(getErrorCode(await call(`${booking}/checkout`, { basketId: BasketId }, session))).toBe(
      'ErrorCodeAllReservationCanceledError',
    );
  expect(await ledger(session)).toMatchObject({ entries: [{ why: 'charge' }, { why: 'refund' }], faults: [] });
});

test('refunds the payment if the airline refuses the booking; another card then works', async () => {
  const session = await login('not bookable');
  const { BasketId, send } = await reserve(session);
  await send();
  const checkout = () => call(`${booking}/checkout`, { basketId: BasketId }, session);
  await confirm(session, card(createCardNumber(8)));
  expect(getErrorCode(await checkout())).toBe('ErrorCodePaymentBasketNotBookable');
  await confirm(session, card('5400610000000001'));
  expect((await checkout()).status).toBe(200);
  const { entries, faults } = await ledger(session);
  expect(entries.map(({ why }: { why: string }) => why)).toEqual(['charge', 'refund', 'charge']);
  expect(faults).toEqual([]);
});
test('adds up packages, baggage, a code, points and installments', async () => {
  const guest = await login('adds up');
  const { Products, form, BasketId } = await reserve(guest);
  const session = await login('adds up', 'B2CLogin', member('mehmet.demir'), guest);
  const [, , best] = Products[0].Legs[0].FlightPackageDetails;
  const [option] = best.BaggageOptions[0].Options;
  const Passengers = form.Passengers.map((one: object) => ({
    ...one,
    SelectedFlightPackage: { packageCode: best.PackageCode, packagePrice: 1 },
    SelectedBaggageOptionId: option.Id,
    IsRefundInsuranceSelected: true,
  }));
  const reserved = (await call(`${booking}/reserve`, { ...form, Passengers }, session)).json.Products[0].PriceSummary;
  const fare = Products[0].PriceSummary.TotalFare + best.BasePrice + option.Price;
  expect(reserved.TotalFare).toBeCloseTo(fare, 2);

  const code = await call('/v1/flight/campaign/applydiscountwithcampaigncode', { CampaignCode: 'lormo10' }, session);
  expect(code.json.UpdatedTotalFare).toBeCloseTo(fare * 0.9, 2);
  const due = code.json.UpdatedTotalFare + reserved.RefundInsurancePrice;
  const { InstallmentOptions } = (await call(`${booking}/installments`, { currency: 'TRY' }, session)).json;
  const plan = InstallmentOptions.find(
    ({ BonusInstallmentCount }: { BonusInstallmentCount: number }) => BonusInstallmentCount,
  );
  expect(plan.RemainingSum).toBeCloseTo(due, 2);

  const form3d = card('5400610000000001');
  const paid = await confirm(session, {
    ...form3d,
    creditCardForm: { ...form3d.creditCardForm, installmentId: plan.Id },
    isRefundInsuranceSelected: true,
    loyaltyPointsForm: { amount: 100 },
  });
  // Above Elite a point is worth 1.1
  const toPay = (due - 110) * (1 + plan.RateOfInterest);
  expect(paid).toMatchObject({ sum: `${toPay.toFixed(2)} TRY` });
  const bought = (await call(`${booking}/checkout`, { basketId: BasketId }, session)).json;
  expect(bought.LoyaltyPointPayments).toMatchObject([{ PointAmount: 100, ChargeAmount: 110 }]);
  expect(bought.Products[0].PriceSummary.TotalFare).toBeCloseTo(due, 1);
  expect((await ledger(session)).faults).toEqual([]);
  const again = await call('/v1/flight/campaign/validatecampaigncode', { CampaignCode: 'LORMO10' }, session);
  expect(getErrorCode(again)).toBe('ErrorCodeCampaignUserAlreadyBenefitedFromCampaign');
});

test('simulates refused reservations and price increases, and lets reservations expire', async () => {
  const session = await login('scenarios');
  const simulate = (what: string, value?: unknown) => call('/sandbox/scenario', { what, value }, session);
  const { form, Products, BasketId } = await reserve(session);
  const send = () => call(`${booking}/reserve`, form, session);
  await simulate('reservationRefused', 'NameTooLong');
  const refused = await send();
  expect([getErrorCode(refused), refused.json.InnerErrors]).toEqual([
    'ErrorCodeFlightReservationProviderReservationError',
    [{ Message: 'NameTooLong' }],
  ]);
  await simulate('priceUp', 10);
  const [product] = (await send()).json.Products;
  expect(product.HasPriceChanged).toBe(true);
  expect(product.PriceSummary.TotalFare).toBeGreaterThan(Products[0].PriceSummary.TotalFare);
  await call('/sandbox/clock', { days: 2 }, session);
  expect(await confirm(session, card('5400610000000001'))).toBe('ErrorCodeAllReservationCanceledError');
  const late = await call(`${booking}/getBasket`, { basketId: BasketId }, session);
  expect(late.json.Products[0].FlightStatus).toBe('ReservationExpired');
});

test('refuses unknown currencies, which would make the ledger unreadable', async () => {
  const session = await login('currencies', 'B2CLogin', member());
  const { send } = await reserve(session);
  const choose = call('/v1/accounts/user/updateUserCurrency', { CurrencyCode: 'ABC' }, session);
  for (const reply of [await send({ Currency: 'ABC' }), await choose])
    expect(getErrorCode(reply)).toBe('ErrorCodeAllInputInvalidError');
  expect((await ledger(session)).faults).toEqual([]);
});

test('opens a reservation for others only with its code and surname', async () => {
  const session = await login('lookup');
  const { BasketId, send } = await reserve(session);
  const code = (await send()).json.Products[0].BookingCode;
  const stranger = await call(
    '/v1/accounts/auth/AnonymousLogin',
    { DeviceKey: { UniqueDeviceIdentifier: 'another' } },
    { 'sandbox-key': 'lookup' },
  );
  const headers = {
    'sandbox-key': 'lookup',
    'lormo-session-id': stranger.headers.get('lormo-session-id')!,
    'lormo-session-token': stranger.headers.get('lormo-session-token')!,
  };
  const look = (body: object) => call(`${booking}/getBasket`, body, headers);
  expect(getErrorCode(await look({ basketId: BasketId }))).toBe('ErrorCodeAllBasketBelongsToOtherUserError');
  expect(getErrorCode(await look({ bookingCode: { code, lastName: 'Ispk' } }))).toBe('ErrorCodeAllBasketDoesNotExist');
  const found = (await look({ bookingCode: { code: code.toLowerCase(), lastName: 'isik' } })).json;
  expect(found.BasketId).toBe(BasketId);
  const cancelled = await call(`${booking}/cancelReserve`, { BasketId }, headers);
  expect(cancelled.json.Products).toMatchObject([{ FlightStatus: 'ReservationCanceled' }]);
});
