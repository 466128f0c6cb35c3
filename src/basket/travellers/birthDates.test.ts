import { addDays } from '@/core/day';
import { bornAfter, childWindow } from './birthDates';

test.each([
  [0, '2026-12-24', '2026-12-24'],
  [7, '2027-03-01', '2020-03-01'],
  [17, '2026-12-25', '2009-12-25'],
])('a child of %d who checks in on %s has each of its days to choose from', (age, checkIn, start) => {
  const days = childWindow(checkIn, age, '2026-12-24');
  expect(days.start).toBe(start);
  expect(days.first <= addDays(bornAfter(checkIn, age), 1)).toBe(true);
  expect(days.last).toBe('2026-12-24');
});
