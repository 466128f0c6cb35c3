import { formatMoney, isLess, isSameAmount, Money, subtract, total } from './money';

const [tenth, fifth] = [Money(0.1, 'EUR'), Money(0.2, 'EUR')];

test('adds amounts exactly; a sum with an unknown part is undefined', () => {
  expect(total([tenth, fifth])).toEqual(Money(0.3, 'EUR'));
  expect(subtract(fifth, tenth)).toEqual(tenth);
  expect(isSameAmount(Money(0.1 + 0.2, 'EUR'), Money(0.3, 'EUR'))).toBe(true);
  expect(isLess(tenth, fifth)).toBe(true);
  expect([total([]), total([tenth, undefined]), subtract(undefined, tenth)]).toEqual([undefined, undefined, undefined]);
  expect([12.5, 12, 11.999].map((amount) => formatMoney(Money(amount, 'TRY')))).toEqual(['12.50 TL', '12 TL', '12 TL']);
});

test('adding different currencies throws', () => {
  expect(() => total([tenth, Money(1, 'TRY')])).toThrow();
});
