import { addDays, type Day } from '@/core/day';
import { type EstimatedPrices, NUMBER_OF_DAYS, type PriceList } from './estimatedPrices';

export interface PriceDay {
  readonly date: Day;
  /** 0: no flights, and the day isn't shown. */
  readonly price: number;
  readonly currency: string;
}
/** The calendar of one way. */
export interface Calendar {
  /** From where prices were last asked for. */
  readonly from: Day;
  /** In order, without gaps. */
  readonly days: readonly PriceDay[];
  readonly selected?: Day;
}
export type Way = 'departure' | 'return';
export type PriceChart = Readonly<Record<Way, Calendar>>;
export type Dates = Readonly<Record<Way, Day>>;

const empty = (from: Day): Calendar => ({ from, days: [] });
export const PriceChart = (dates: Dates): PriceChart => ({
  departure: empty(dates.departure),
  return: empty(dates.return),
});
export const datesOf = ({ departure, return: back }: PriceChart): Dates => ({
  departure: departure.from,
  return: back.from,
});

interface Move {
  readonly way: Way;
  readonly from: Day;
  /** The days of that way so far are given up. */
  readonly isFresh?: boolean;
}
/** Where to ask next; nothing outside the days that can be flown. The return never begins before the departure. */
export function move(chart: PriceChart, { way, from, isFresh }: Move, isRT: boolean, today: Day) {
  const moved = { ...chart, [way]: isFresh ? empty(from) : { ...chart[way], from } };
  if (isRT && moved.return.from < moved.departure.from)
    moved[way === 'departure' ? 'return' : 'departure'] = empty(from);
  const isPast = moved.departure.from < today;
  return isPast || (isRT && moved.return.from > addDays(today, 365)) ? undefined : moved;
}
/** The block before the first day, and the day after the last one. */
export const earlier = ({ days, from }: Calendar) => addDays(days[0]?.date ?? from, -NUMBER_OF_DAYS);
export const following = ({ days, from }: Calendar) => addDays(days.at(-1)?.date ?? from, 1);

/** Days with flights beyond those that a window shows: only then can one scroll to more. */
export const isFull = ({ days }: Calendar) => days.filter(({ price }) => price).length > 6;
/** What to ask next by itself: on a route that isn't flown daily a block doesn't fill the window. */
export function furtherDates(chart: PriceChart, asked: Dates, isRT: boolean, today: Day): Dates | undefined {
  const hasMore = (way: Way) =>
    !isFull(chart[way]) && chart[way].days.some(({ date, price }) => price && date >= asked[way]);
  const dates = { departure: following(chart.departure), return: following(chart.return) };
  if (!hasMore('departure') && !(isRT && hasMore('return'))) return;
  return isRT && dates.return > addDays(today, 365) ? undefined : dates;
}

const add = (calendar: Calendar, { prices, currency }: PriceList, from: Day): Calendar => {
  const known = new Set(calendar.days.map(({ date }) => date));
  const fresh = prices
    .map((price, after) => ({ date: addDays(from, after), price, currency }))
    .filter(({ date }) => !known.has(date));
  const days = [...calendar.days, ...fresh].sort((a, b) => (a.date < b.date ? -1 : 1));
  return { ...calendar, days, selected: calendar.selected ?? days.find(({ price }) => price)?.date };
};
/** Lays prices on the days for which they were asked. */
export const withPrices = (
  chart: PriceChart,
  { departureCalendar, returnCalendar }: EstimatedPrices,
  asked = datesOf(chart),
): PriceChart => ({
  departure: add(chart.departure, departureCalendar, asked.departure),
  return: returnCalendar ? add(chart.return, returnCalendar, asked.return) : chart.return,
});

export const selectedPrice = ({ days, selected }: Calendar) => days.find(({ date }) => date === selected)?.price ?? 0;
