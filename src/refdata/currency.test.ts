import { configureStore } from '@reduxjs/toolkit';
import { handleApiError } from '@/core/errors';
import type { Dispatch } from '@/core/state';
import { UserModel } from '@/core/user';
import { convert, convertToUserCurrency, pointToPrice, priceToPoint } from './currency';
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
  ['TRY', 'USD', 100, 1, 2, 3.33],
  ['EUR', 'USD', 100, 1, 2, 116.67],
  ['TRY', 'USD', 100, 1, 0, 100 / 30],
  ['SAR', 'SAR', 1.005, 1, 2, 1],
  ['SAR', 'SAR', -0.125, 1, 2, -0.12],
])('%s to %s: %f x %f to %i places is %f', (source, target, amount, factor, places, result) => {
  expect(start()(convert(source, target, amount, factor, places))).toBeCloseTo(result, 10);
});

test('points are worth a tenth more above Elite', () => {
  expect([1, 2].map((membership) => start('USD', membership)(pointToPrice(100)))).toEqual([3.33, 3.67]);
  expect(start('USD', 2)(priceToPoint(3.67))).toBe(100.09);
  expect(start('TRY')(convertToUserCurrency('TRY', 250))).toBe(250);
});

test('a missing rate gives 0 and is reported once, silently', async () => {
  const dispatch = start('SAR');
  expect([dispatch(convertToUserCurrency('USD', 5)), dispatch(convertToUserCurrency('USD', 6))]).toEqual([0, 0]);
  await new Promise((done) => setTimeout(done, 5));
  const message = 'Money conversion not supported from TRY to SAR';
  expect(jest.mocked(handleApiError).mock.calls).toEqual([
    [expect.objectContaining({ message }), 'convert', undefined, true],
  ]);
});
