import dayjs from 'dayjs';
import { type Day, toDay, today } from '@/core/day';
import { placeholderBirthDate } from '@/core/user';
import { PaxTypes } from '@/criteria/passengers';

/** Undefined for the year 1, which stands for unknown birth dates in bookings. */
export const toBirthDay = (date = ''): Day | undefined => (date < '0100' ? undefined : toDay(date));
/** Undefined also for the placeholder of profiles. In bookings, that day is a real birth date. */
export const toProfileBirthDay = (date?: string): Day | undefined => {
  const day = toBirthDay(date);
  return day === placeholderBirthDate ? undefined : day;
};

/** Range of a date picker and its initial day. */
export interface DayRange {
  readonly first: Day;
  readonly last: Day;
  readonly start: Day;
}

const ages: { readonly [paxType: number]: readonly [below: number, from: number] } = {
  [PaxTypes.INFANT.id]: [2, 0],
  [PaxTypes.CHILD.id]: [12, 2],
  [PaxTypes.STUDENT.id]: [24, 12],
  [PaxTypes.SENIOR.id]: [120, 65],
};
/** Birth dates that a passenger type allows on departure. On buses, adults may be minors. */
export function getBirthDateRange(paxType: number, departure: Day, youngestAdult: 12 | 0): DayRange {
  const [below, from] = ages[paxType] ?? [120, youngestAdult];
  const day = dayjs.utc(departure);
  const last = day.subtract(from, 'year');
  const first = day.add(1, 'day').subtract(below, 'year');
  const middle = last.subtract(Math.min(last.diff(first, 'year') * 6, 240), 'month');
  return { first: toDay(first), last: toDay(last), start: toDay(middle) };
}
export const getPastYearsRange = (years: number, now = today()): DayRange => {
  const before = (count: number) => toDay(dayjs.utc(now).subtract(count, 'year'));
  return { first: before(years), last: now, start: before(1) };
};
export const getPassportDateRange = (years = 100, now = today()): DayRange => ({
  first: now,
  last: toDay(dayjs.utc(now).add(years, 'year')),
  start: now,
});
/** A child of this age was born after this day. */
export const getBirthDateLimit = (checkIn: Day, age: number): Day =>
  toDay(dayjs.utc(checkIn.slice(0, 10)).subtract(age + 1, 'year'));
/** Accepts all children, so that the form can report a wrong age. Opens at the searched age. */
export const getChildBirthDateRange = (checkIn: Day, age: number, now = today()): DayRange => {
  const [start = now] = [getBirthDateLimit(checkIn, age - 1), now].sort();
  return { ...getPastYearsRange(18, now), start };
};
