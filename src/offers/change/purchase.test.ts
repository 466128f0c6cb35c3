import type { BasketModel } from '@/basket/flightBasket';
import { createTestApi, startClient } from '@/core/testBed';
import type { PaymentChoice } from '@/payment/purchase';

const api = createTestApi();

const choice: PaymentChoice = {
  card: { owner: 'Ada Kaya', number: '5400610000000001', expiry: '03/31', code: '123' },
  installmentId: 3,
  points: 50,
  isMailingAllowed: false,
  bankCampaignId: null,
};

test("pays the price in the airline's currency, or by points in the user's", async () => {
  const { dispatch } = startClient();
  const { createChangePurchase }: typeof import('./purchase') = require('./purchase');
  const { start, payByPoints, due } = createChangePurchase({
    basket: { basketId: 7, chargeCurrency: 'USD', products: [] as unknown } as BasketModel,
    price: { amount: 410.5, currency: 'USD' },
    convert: ({ amount }) => ({ amount: amount / 50, currency: 'EUR' }),
    currency: 'EUR',
    isMember: true,
  });
  expect(due).toEqual({ amount: 8.21, currency: 'EUR' });
  await dispatch(start(choice));
  await dispatch(payByPoints!(choice));
  const always = {
    AppVersion: expect.any(Number),
    billingForm: expect.objectContaining({ billingName: 'LORMO' }),
    payAllRemainingAmountWithPoints: true,
  };
  expect(api.calls.slice(-2).map(({ name, text }) => [name, JSON.parse(text)])).toEqual([
    [
      'MakeReissueInit3d',
      {
        ...always,
        returnUrl: expect.stringContaining('/payment'),
        totalPaymentAmount: 410.5,
        currency: 'USD',
        creditCardForm: expect.objectContaining({ cardNumber: '5400610000000001', installmentId: 3 }),
        loyaltyPointsForm: { amount: 50 },
      },
    ],
    ['MakePointPayment', { ...always, basketId: 7, currency: 'EUR', amount: 50 }],
  ]);
});
