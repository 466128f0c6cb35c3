import { card, cardEnding, codeOf, flights, member, served } from './testClient';

const sandbox = served();
const { call, login } = sandbox;
const { reserve, confirm, ledger } = flights(sandbox);
const booking = '/v1/flight/booking';

test('a reserved flight is paid once, and bought once', async () => {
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

  expect(codeOf(await call(`${booking}/checkout`, { basketId: BasketId }, session))).toBe(
    'ErrorCodePaymentNoPaymentsInBasketError',
  );
  const paid = await confirm(session, card('5400610000000001'));
  expect(paid).toMatchObject({ sum: `${fare.toFixed(2)} TRY`, end: 'http://localhost:1/payment.htm?HasError=false' });
  // The bank's page stands on another origin than the app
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
])('a card with the last digit %i ends with %s, and nothing is charged', async (last, end) => {
  const session = await login(`refused ${last}`);
  await (await reserve(session)).send();
  const result = await confirm(session, card(cardEnding(last)));
  expect(typeof result === 'string' ? result : result.end?.split('?')[1]).toBe(end);
  expect((await ledger(session)).entries).toEqual([]);
});

test('a completion that the airline refuses gives the money back; another card then buys', async () => {
  const session = await login('not bookable');
  const { BasketId, send } = await reserve(session);
  await send();
  const checkout = () => call(`${booking}/checkout`, { basketId: BasketId }, session);
  await confirm(session, card(cardEnding(8)));
  expect(codeOf(await checkout())).toBe('ErrorCodePaymentBasketNotBookable');
  await confirm(session, card('5400610000000001'));
  expect((await checkout()).status).toBe(200);
  const { entries, faults } = await ledger(session);
  expect(entries.map(({ why }: { why: string }) => why)).toEqual(['charge', 'refund', 'charge']);
  expect(faults).toEqual([]);
});
test('packages, baggage, a code, points and installments make one sum', async () => {
  const guest = await login('adds up');
  const { Products, form, BasketId } = await reserve(guest);
  const session = await login('adds up', 'B2CLogin', member('mehmet.demir'), guest);
  const [, , best] = Products[0].Legs[0].FlightPackageDetails;
  const [option] = best.BaggageOptions[0].Options;
  const Passengers = form.Passengers.map((one: object) => ({
    ...one,
    SelectedFlightPackage: { packageId: best.PackageId, packagePrice: 1 },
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
  expect(codeOf(again)).toBe('ErrorCodeCampaignUserAlreadyBenefitedFromCampaign');
});

test('what a test orders happens once: a fare that is gone or dearer, a refused reservation, time that runs out', async () => {
  const session = await login('orders');
  const order = (what: string, value?: unknown) => call('/sandbox/order', { what, value }, session);
  const { form, Products, BasketId } = await reserve(session);
  const send = () => call(`${booking}/reserve`, form, session);
  await order('reservationRefused', 'NameTooLong');
  const refused = await send();
  expect([codeOf(refused), refused.json.InnerErrors]).toEqual([
    'ErrorCodeFlightReservationProviderReservationError',
    [{ Message: 'NameTooLong' }],
  ]);
  await order('priceUp', 10);
  const [product] = (await send()).json.Products;
  expect(product.HasPriceChanged).toBe(true);
  expect(product.PriceSummary.TotalFare).toBeGreaterThan(Products[0].PriceSummary.TotalFare);
  await call('/sandbox/clock', { days: 2 }, session);
  expect(await confirm(session, card('5400610000000001'))).toBe('ErrorCodeAllReservationCanceledError');
  const late = await call(`${booking}/getBasket`, { basketId: BasketId }, session);
  expect(late.json.Products[0].FlightStatus).toBe('ReservationExpired');
});

test('a reservation opens with its code and a surname, for nobody else', async () => {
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
  expect(codeOf(await look({ basketId: BasketId }))).toBe('ErrorCodeAllBasketBelongsToOtherUserError');
  expect(codeOf(await look({ bookingCode: { code, lastName: 'Ispk' } }))).toBe('ErrorCodeAllBasketDoesNotExist');
  const found = (await look({ bookingCode: { code: code.toLowerCase(), lastName: 'isik' } })).json;
  expect(found.BasketId).toBe(BasketId);
  const cancelled = await call(`${booking}/cancelReserve`, { BasketId }, headers);
  expect(cancelled.json.Products).toMatchObject([{ FlightStatus: 'ReservationCanceled' }]);
});
