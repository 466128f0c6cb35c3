/*
 * Checks findBrokenRule on counts keyed by passenger type id, where a missing id counts as zero.
 */
import { type Counts, findBrokenRule } from './passengerRules';

// An infant alone also breaks the adult rule, so that row fixes which key wins. The last two rows
// stand on both sides of the limit: 3 + 3 + 1 = 7 passes, 3 + 3 + 2 = 8 does not.
test.each<[string, Counts, string | undefined]>([
  ['one adult', { 0: 1 }, undefined],
  ['no passengers', { 0: 0 }, 'ErrorCodeMinAdultValidation'],
  ['an infant alone', { 0: 0, 2: 1 }, 'ErrorCodeInfantValidation'],
  ['one student', { 3: 1 }, undefined],
  ['a student with an infant', { 3: 1, 2: 1 }, 'ErrorCodeInfantValidation'],
  ['an older adult with an infant', { 5: 1, 2: 1 }, undefined],
  ['seven adults with seven infants', { 0: 7, 2: 7 }, undefined],
  ['three adults, three students and a child', { 0: 3, 3: 3, 1: 1 }, undefined],
  ['more than seven seats', { 0: 3, 3: 3, 1: 2 }, 'ErrorCodeMaxAdultValidation'],
])('%s', (_, counts, rule) => {
  expect(findBrokenRule(counts)).toBe(rule);
});
