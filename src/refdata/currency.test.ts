import { configureStore } from '@reduxjs/toolkit';
import { handleApiError } from '@/core/errors';
import type { Dispatch } from '@/core/state';
import { UserModel } from '@/core/user';
import { pointToPrice, priceToPoint, toUserCurrency } from './currency';
import { Money } from './money';
import { SET_CURRENCY_RATES, StaticData } from './slice';

jest.mock('@/core/errors', () => ({ handleApiError: jest.fn(() => () => {}) }));

const rates = [
  { From: 'USD', To: 'TRY', BuyingRate: 30 },
  { From: 'EUR', To: 'TRY', BuyingRate: 35 },
  { From: 'TRY', To: 'USD', BuyingRate: 99 },
];
const start = (currencyCode = 'USD', membership = 0) => {
  const user = { ...UserModel({ currencyCode }), membershipStatus: { id: membership, desc: '' } };
  const store = configureStore({ reducer: { StaticData, SessionTracer: (state = { user }) => state } });
  store.dispatch(SET_CURRENCY_RATES(rates));
  return store.dispatch as unknown as Dispatch;
};

test.each([
  ['TRY', 'USD', 100, 3.33],
  ['EUR', 'USD', 100, 116.67],
  ['SAR', 'SAR', 1.005, 1],
  ['SAR', 'SAR', -0.125, -0.12],
])('converts %s to %s: %f is %f', (source, target, amount, result) => {
  expect(start(target)(toUserCurrency({ amount, currency: source }))).toEqual({ amount: result, currency: target });
});

test('points are worth 10% more above Elite', () => {
  expect([1, 2].map((membership) => start('USD', membership)(pointToPrice(100)))).toEqual([3.33, 3.67]);
  expect(start('USD', 2)(priceToPoint(Money(3.67, 'USD')))).toBe(100.09);
});

test('returns undefined and silently reports a missing rate once, but only after rates have loaded', async () => {
  const dispatch = start('SAR');
  dispatch(SET_CURRENCY_RATES([]));
  const inSar = () => dispatch(toUserCurrency(Money(5, 'USD')));
  expect(inSar()).toBeUndefined();
  await new Promise((done) => setTimeout(done, 5));
  expect(handleApiError).not.toHaveBeenCalled();
  dispatch(SET_CURRENCY_RATES(rates));
  expect([inSar(), inSar()]).toEqual([undefined, undefined]);
  await new Promise((done) => setTimeout(done, 5));
  const message = 'Money conversion not supported from TRY to SAR';
  expect(jest.mocked(handleApiError).mock.calls).toEqual([
    [expect.objectContaining({ message }), 'convert', undefined, true],
  ]);
});
