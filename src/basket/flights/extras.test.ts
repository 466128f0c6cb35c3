import { getBaggageUnitName } from './extras';

test.each([
  ['4', 'Pieces'],
  [4, 'KG'],
  [undefined, 'KG'],
])('baggage with the unit %p is in %s', (code, name) => {
  expect(getBaggageUnitName(code)).toBe(name);
});
