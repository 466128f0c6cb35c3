import { addDays, type Day, daysBetween } from '@/core/day';
import { amount, localTime, record, required, type ValueOf } from '@/core/reply';
import type { DayMark } from '@/ui/MonthDays';
import { getDatePart } from './thunks';

/** A round trip in the API's format. */
export const Opportunity = record({
  OutgoingDepartureDate: required(localTime),
  IncomingDepartureDate: required(localTime),
  /** For one adult and both flights. */
  AdultTotalFare: required(amount),
});
export type Opportunity = ValueOf<typeof Opportunity>;

/** The cheapest trip per departure day, sorted by date. */
export function getCheapestByDay(items: readonly Opportunity[]): readonly Opportunity[] {
  const days = new Map<Day, Opportunity>();
  for (const item of items) {
    const day = getDatePart(item.OutgoingDepartureDate);
    const cheapest = days.get(day);
    if (!cheapest || item.AdultTotalFare < cheapest.AdultTotalFare) days.set(day, item);
  }
  return [...days].sort(([a], [b]) => (a < b ? -1 : 1)).map(([, item]) => item);
}

const [green, orange, red] = ['#23CCA1', '#FFA94D', '#EF6666'];
/** `fares` are sorted in ascending order. */
export function getFareColor(fare: number, fares: readonly number[]) {
  const average = fares.reduce((sum, one) => sum + one, 0) / fares.length;
  if (fare < average) return green;
  const place = fares.indexOf(fare) / fares.length;
  if (place > 0.5 && place < 0.75) return orange;
  return fare > 2 * fares[0]! ? red : orange;
}

/** Marks each trip's days in the calendar; the more expensive trip wins on shared days. */
export function getDayMarks(items: readonly Opportunity[]): { readonly [day: Day]: DayMark } {
  const sortedItems = [...items].sort((a, b) => a.AdultTotalFare - b.AdultTotalFare);
  const fares = sortedItems.map(({ AdultTotalFare }) => AdultTotalFare);
  const days = sortedItems.flatMap(({ OutgoingDepartureDate, IncomingDepartureDate, AdultTotalFare }) => {
    const first = getDatePart(OutgoingDepartureDate);
    const nights = Math.max(0, daysBetween(first, getDatePart(IncomingDepartureDate)));
    const fill = getFareColor(AdultTotalFare, fares);
    return Array.from({ length: nights + 1 }, (_, at): [Day, DayMark] => {
      const place = nights === 0 ? 'both' : at === 0 ? 'start' : at === nights ? 'end' : 'between';
      return [addDays(first, at), { fill, place }];
    });
  });
  return Object.fromEntries(days);
}

/** The trips of a month with their week row. Trips from the month before are in the first row. */
export const getTripsOfMonth = (items: readonly Opportunity[], month: string, lead: number) =>
  items.flatMap((item) => {
    const out = getDatePart(item.OutgoingDepartureDate);
    if (out.startsWith(month)) return [{ item, row: Math.floor((lead + Number(out.slice(8)) - 1) / 7) }];
    return item.IncomingDepartureDate.startsWith(month) ? [{ item, row: 0 }] : [];
  });

/** Weekdays from 0, Monday, to 6, Sunday. The return must be on a later day. */
export const isValidDayPair = (out: number, back: number) => out !== back && !(out === 6 && back === 5);
