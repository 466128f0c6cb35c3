import type { Day } from '@/core/day';

/** How many months the calendar shows before the month of departure. `base`: the first selectable day. */
export const getPastMonths = (chosen: Day, base: Day, today: Day) => {
  const month = (day: Day) => Number(day.slice(5, 7));
  const year = (day: Day) => Number(day.slice(0, 4));
  return Math.abs(month(chosen) - month(today) + 12 * (year(chosen) - year(base)));
};
