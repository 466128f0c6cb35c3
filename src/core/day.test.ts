import { getTurkishTime, hasDeparted, mayStillDepart } from './day';

test.each([
  ['2026-12-24T23:59:00Z', true],
  ['2026-12-25T00:01:00Z', false],
])('at %s, a flight at noon of the 24th may still depart somewhere: %p', (now, isPossible) => {
  expect(mayStillDepart('2026-12-24T12:00:00', false, new Date(now))).toBe(isPossible);
});

test('buses depart by the clocks in Turkey, wherever the device is', () => {
  const now = getTurkishTime(new Date('2026-12-24T22:30:00Z'));
  expect(['2026-12-25T01:00:00', '2026-12-25T02:00:00'].map((time) => hasDeparted(time, now))).toEqual([true, false]);
});
