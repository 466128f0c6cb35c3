import type { Dispatch, RootState } from '@/core/state';
import { UserModel } from '@/core/user';
import { Money } from '@/refdata/money';
import { readDiscountedFare } from './useAppliedCode';

const values = [
  { From: 'USD', To: 'TRY', BuyingRate: 40 },
  { From: 'EUR', To: 'TRY', BuyingRate: 50 },
];
test.each([
  ['USD', 'EUR', 90, 'USD'],
  ['USD', 'EUR', 72, 'EUR'],
  ['EUR', 'USD', 90, 'EUR'],
  ['EUR', 'USD', 112.5, 'USD'],
  ['TRY', 'EUR', 90, 'TRY'],
  // With the server's own exchange rate
  ['TRY', 'EUR', 2.03, 'EUR'],
])(
  'for a fare of 100 %s and a user with %s, a discounted fare of %d is in %s',
  (from, currencyCode, amount, currency) => {
    const state = { SessionTracer: { user: UserModel({ currencyCode }) }, StaticData: { currencyRates: { values } } };
    const dispatch = ((thunk: (...given: unknown[]) => unknown) =>
      thunk(dispatch, () => state as unknown as RootState)) as Dispatch;
    expect(dispatch(readDiscountedFare(amount, Money(100, from)))).toEqual({ amount, currency });
  },
);
