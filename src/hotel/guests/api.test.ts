import { isMoreExpensive } from './api';

test.each([
  ['the same price with more decimals', 1520.126, 1520.13, false],
  ['a price that has risen by a cent', 1520.12, 1520.13, true],
  ['a lower price', 1520, 1500, false],
])('compares in cents: %s', (_, before, after, isRisen) => {
  const toPrice = (NetPrice: number) => ({ NetPrice, Currency: 'TRY' });
  expect(isMoreExpensive(toPrice(before), toPrice(after))).toBe(isRisen);
});
