import type { Day } from '@/core/day';

/** How many months a calendar can be scrolled back from the chosen day's: months from today's, years from the base day's. */
export const monthsBack = (chosen: Day, base: Day, today: Day) => {
  const month = (day: Day) => Number(day.slice(5, 7));
  const year = (day: Day) => Number(day.slice(0, 4));
  return Math.abs(month(chosen) - month(today) + 12 * (year(chosen) - year(base)));
};
