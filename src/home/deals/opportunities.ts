import { addDays, type Day, daysBetween } from '@/core/day';
import type { DayMark } from '@/ui/MonthDays';
import { dayWritten } from './steps';

/** A way there and back, as the server sends it. */
export interface Opportunity {
  readonly OutgoingDepartureDate: string;
  readonly IncomingDepartureDate: string;
  /** Of one adult, for both flights. */
  readonly AdultTotalFare: number;
}

/** The cheapest of each day of departure, the first to leave before the others. */
export function cheapestOfDays(items: readonly Opportunity[]): readonly Opportunity[] {
  const days = new Map<Day, Opportunity>();
  for (const item of items) {
    const day = dayWritten(item.OutgoingDepartureDate);
    const known = days.get(day);
    if (!known || item.AdultTotalFare < known.AdultTotalFare) days.set(day, item);
  }
  return [...days].sort(([a], [b]) => (a < b ? -1 : 1)).map(([, item]) => item);
}

const [green, orange, red] = ['#23CCA1', '#FFA94D', '#EF6666'];
/** How a fare stands among all; `fares` rise. */
export function bandColor(fare: number, fares: readonly number[]) {
  const average = fares.reduce((sum, one) => sum + one, 0) / fares.length;
  if (fare < average) return green;
  const place = fares.indexOf(fare) / fares.length;
  if (place > 0.5 && place < 0.75) return orange;
  return fare > 2 * fares[0]! ? red : orange;
}

/** Each trip as a coloured period; a dearer one covers a cheaper one on the days they share. */
export function marksOf(items: readonly Opportunity[]): { readonly [day: Day]: DayMark } {
  const rising = [...items].sort((a, b) => a.AdultTotalFare - b.AdultTotalFare);
  const fares = rising.map(({ AdultTotalFare }) => AdultTotalFare);
  const days = rising.flatMap(({ OutgoingDepartureDate, IncomingDepartureDate, AdultTotalFare }) => {
    const first = dayWritten(OutgoingDepartureDate);
    const nights = Math.max(0, daysBetween(first, dayWritten(IncomingDepartureDate)));
    const fill = bandColor(AdultTotalFare, fares);
    return Array.from({ length: nights + 1 }, (_, at): [Day, DayMark] => {
      const place = nights === 0 ? 'both' : at === 0 ? 'start' : at === nights ? 'end' : 'between';
      return [addDays(first, at), { fill, place }];
    });
  });
  return Object.fromEntries(days);
}

/** The trips that a month shows, with their week's row: one that returns in the next month stands in its first row too. */
export const tripsOfMonth = (items: readonly Opportunity[], month: string, lead: number) =>
  items.flatMap((item) => {
    const out = dayWritten(item.OutgoingDepartureDate);
    if (out.startsWith(month)) return [{ item, row: Math.floor((lead + Number(out.slice(8)) - 1) / 7) }];
    return item.IncomingDepartureDate.startsWith(month) ? [{ item, row: 0 }] : [];
  });

/** Weekdays count from Monday, 0, to Sunday, 6. A stay ends on a later day than it began. */
export const isPairOfDays = (out: number, back: number) => out !== back && !(out === 6 && back === 5);
