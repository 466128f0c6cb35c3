import dayjs from 'dayjs';
import { type Day, dayOf, today } from '@/core/day';
import { PaxTypes } from '@/criteria/passengers';

/** The days that a date dialog offers, and the one it opens at. */
export interface DayWindow {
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
/** When a traveller of a type was born, who leaves on a day. Adults on buses may be children too. */
export function birthWindow(paxType: number, departure: Day, youngestAdult: 12 | 0): DayWindow {
  const [below, from] = ages[paxType] ?? [120, youngestAdult];
  const day = dayjs.utc(departure);
  const last = day.subtract(from, 'year');
  const first = day.add(1, 'day').subtract(below, 'year');
  const middle = last.subtract(Math.min(last.diff(first, 'year') * 6, 240), 'month');
  return { first: dayOf(first), last: dayOf(last), start: dayOf(middle) };
}
/** Hotels and accounts: up to so many years before today. */
export const yearsBack = (years: number, now = today()): DayWindow => {
  const before = (count: number) => dayOf(dayjs.utc(now).subtract(count, 'year'));
  return { first: before(years), last: now, start: before(1) };
};
/** The last day of a passport. */
export const passportWindow = (years = 100, now = today()): DayWindow => ({
  first: now,
  last: dayOf(dayjs.utc(now).add(years, 'year')),
  start: now,
});
/** A hotel's child of an age was born after this day. */
export const bornAfter = (checkIn: Day, age: number): Day =>
  dayOf(dayjs.utc(checkIn.slice(0, 10)).subtract(age + 1, 'year'));
/** Any child's day fits in, so that one can tell that another age was searched; it opens where the searched one lies. */
export const childWindow = (checkIn: Day, age: number, now = today()): DayWindow => {
  const [start = now] = [bornAfter(checkIn, age - 1), now].sort();
  return { ...yearsBack(18, now), start };
};
