import { addDays, type Day } from '@/core/day';
import { Money } from '@/refdata/money';
import { type EstimatedPrices, NUMBER_OF_DAYS, type PriceList } from './estimatedPrices';

export interface PriceDay {
  readonly date: Day;
  /** 0: no flights; the day is hidden. */
  readonly price: number;
  readonly currency: string;
}
/** One direction's prices. */
export interface Calendar {
  /** First day of the last request. */
  readonly from: Day;
  /** Consecutive days. */
  readonly days: readonly PriceDay[];
  readonly selected?: Day;
}
export type Direction = 'departure' | 'return';
export type PriceChart = Readonly<Record<Direction, Calendar>>;
export type Dates = Readonly<Record<Direction, Day>>;

const empty = (from: Day): Calendar => ({ from, days: [] });
export const PriceChart = (dates: Dates): PriceChart => ({
  departure: empty(dates.departure),
  return: empty(dates.return),
});
export const getRequestedDates = ({ departure, return: back }: PriceChart): Dates => ({
  departure: departure.from,
  return: back.from,
});

interface CalendarMove {
  readonly direction: Direction;
  readonly from: Day;
  /** Discards the days loaded before. */
  readonly isFresh?: boolean;
}
/** Undefined outside of the bookable year. The return never starts before the departure. */
export function moveCalendar(chart: PriceChart, { direction, from, isFresh }: CalendarMove, isRT: boolean, today: Day) {
  const moved = { ...chart, [direction]: isFresh ? empty(from) : { ...chart[direction], from } };
  if (isRT && moved.return.from < moved.departure.from)
    moved[direction === 'departure' ? 'return' : 'departure'] = empty(from);
  const isPast = moved.departure.from < today;
  return isPast || (isRT && moved.return.from > addDays(today, 365)) ? undefined : moved;
}
export const getEarlierStart = ({ days, from }: Calendar) => addDays(days[0]?.date ?? from, -NUMBER_OF_DAYS);
export const getNextStart = ({ days, from }: Calendar) => addDays(days.at(-1)?.date ?? from, 1);

/** Whether the days fill the screen. If not, the list can't scroll to load more. */
export const hasEnoughDays = ({ days }: Calendar) => days.filter(({ price }) => price).length > 6;
/** Dates to fetch next, since one block may not fill the screen on routes without daily flights. */
export function getMoreDates(chart: PriceChart, requested: Dates, isRT: boolean, today: Day): Dates | undefined {
  const hasMore = (direction: Direction) =>
    !hasEnoughDays(chart[direction]) &&
    chart[direction].days.some(({ date, price }) => price && date >= requested[direction]);
  const dates = { departure: getNextStart(chart.departure), return: getNextStart(chart.return) };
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
export const addPrices = (
  chart: PriceChart,
  { departureCalendar, returnCalendar }: EstimatedPrices,
  requested = getRequestedDates(chart),
): PriceChart => ({
  departure: add(chart.departure, departureCalendar, requested.departure),
  return: returnCalendar ? add(chart.return, returnCalendar, requested.return) : chart.return,
});

const getSelectedPrice = ({ days, selected }: Calendar) => days.find(({ date }) => date === selected)?.price ?? 0;
/** The price of the selected days, in the currency of the estimates. */
export const getTotal = ({ departure, return: back }: PriceChart, isRT: boolean, userCurrency: string): Money =>
  Money(getSelectedPrice(departure) + (isRT ? getSelectedPrice(back) : 0), departure.days[0]?.currency || userCurrency);
