import { addDays } from '@/core/day';
import { getBirthDateLimit, getChildBirthDateRange, toBirthDay, toProfileBirthDay } from './birthDates';

test.each([
  [0, '2026-12-24', '2026-12-24'],
  [7, '2027-03-01', '2020-03-01'],
  [17, '2026-12-25', '2009-12-25'],
])('offers all birth dates of a child aged %d on %s', (age, checkIn, start) => {
  const days = getChildBirthDateRange(checkIn, age, '2026-12-24');
  expect(days.start).toBe(start);
  expect(days.first <= addDays(getBirthDateLimit(checkIn, age), 1)).toBe(true);
  expect(days.last).toBe('2026-12-24');
});

test.each([
  ['', undefined, undefined],
  ['0001-01-01T00:00:00', undefined, undefined],
  ['1990-01-01T00:00:00', '1990-01-01', undefined],
  ['1990-01-02T00:00:00', '1990-01-02', '1990-01-02'],
])('the stored birth date "%s" is %s in bookings and %s in profiles', (stored, booked, profile) => {
  expect([toBirthDay(stored), toProfileBirthDay(stored)]).toEqual([booked, profile]);
});
