import type { Dispatch, RootState } from '@/core/state';
import { UserModel } from '@/core/user';
import { toUserCurrency } from '@/refdata/currency';
import { Money } from '@/refdata/money';
import { readDiscountedFare } from './useAppliedCode';

const values = [
  { From: 'USD', To: 'TRY', BuyingRate: 40 },
  { From: 'EUR', To: 'TRY', BuyingRate: 50 },
];
test.each([
  ['USD', 'EUR', 90, 'USD', 0],
  ['USD', 'EUR', 72, 'EUR', 0],
  ['EUR', 'USD', 90, 'EUR', 0],
  ['EUR', 'USD', 112.5, 'USD', 0],
  ['TRY', 'EUR', 90, 'TRY', 0],
  // With the server's own exchange rate
  ['TRY', 'EUR', 2.03, 'EUR', 0],
  // A bus, whose taxes are added
  ['USD', 'EUR', 80, 'USD', 8],
])(
  'for a fare of 100 %s and a user with %s, a discounted fare of %d is in %s',
  (from, currencyCode, amount, currency, taxes) => {
    const state = { SessionTracer: { user: UserModel({ currencyCode }) }, StaticData: { currencyRates: { values } } };
    const dispatch = ((thunk: (...given: unknown[]) => unknown) =>
      thunk(dispatch, () => state as unknown as RootState)) as Dispatch;
    const getTotal = (money: Money) => Money((dispatch(toUserCurrency(money))?.amount ?? 0) + taxes, currencyCode);
    expect(dispatch(readDiscountedFare(amount, Money(100, from), getTotal))).toEqual({ amount, currency });
  },
);
