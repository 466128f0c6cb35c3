import { isLess, isSame, Money, minus, showMoney, total } from './money';

const [tenth, fifth] = [Money(0.1, 'EUR'), Money(0.2, 'EUR')];

test('sums are right to the cent; one with an unknown part is unknown', () => {
  expect(total([tenth, fifth])).toEqual(Money(0.3, 'EUR'));
  expect(minus(fifth, tenth)).toEqual(tenth);
  expect(isSame(Money(0.1 + 0.2, 'EUR'), Money(0.3, 'EUR'))).toBe(true);
  expect(isLess(tenth, fifth)).toBe(true);
  expect([total([]), total([tenth, undefined]), minus(undefined, tenth)]).toEqual([undefined, undefined, undefined]);
  expect([12.5, 12, 11.999].map((amount) => showMoney(Money(amount, 'TRY')))).toEqual(['12.50 TL', '12 TL', '12 TL']);
});

test('different currencies are never added', () => {
  expect(() => total([tenth, Money(1, 'TRY')])).toThrow();
});
