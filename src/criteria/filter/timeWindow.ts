/*
 * Turns a list of times into a range of whole minutes, tests times against it and formats it.
 * Minute 0 is the earliest time, so a selection only has meaning together with the `minDate` it
 * was made for.
 */
import { getDateParts } from '@/ui/calendarNames';

/** `minDate` and `maxDate`: local times in milliseconds. The other fields are minutes after `minDate`. */
export interface TimeWindow {
  readonly minDate: number;
  readonly maxDate: number;
  readonly min: number;
  readonly max: number;
  readonly minSelected: number;
  readonly maxSelected: number;
}
/**
 * Rounds down: 90 seconds after the start is minute 1. `max` and `isInWindow` both count this way,
 * so the latest time still passes an untouched window.
 */
const minutesAfter = (start: number, time: number) => Math.floor((time - start) / 60_000);
export const getMinMax = (values: readonly number[]) =>
  [values.reduce((a, b) => Math.min(a, b)), values.reduce((a, b) => Math.max(a, b))] as const;

export function TimeWindow(times: readonly number[]): TimeWindow {
  // `reduce` without an initial value throws on an empty array, so an empty list becomes a window
  // of zero length.
  const [minDate, maxDate] = getMinMax(times.length ? times : [0]);
  const max = minutesAfter(minDate, maxDate);
  return { minDate, maxDate, min: 0, max, minSelected: 0, maxSelected: max };
}
export const resetWindow = (times: TimeWindow): TimeWindow => ({
  ...times,
  minSelected: times.min,
  maxSelected: times.max,
});
export const isInWindow = (time: number, { minDate, minSelected, maxSelected }: TimeWindow) => {
  const minutes = minutesAfter(minDate, time);
  return minSelected <= minutes && minutes <= maxSelected;
};

/** "Mon 06:15 - 23:40" or "Mon 06:15 - Tue 02:10", in local time. */
export function formatTimeWindow({ minDate, minSelected, maxSelected }: TimeWindow, languageCode: string) {
  const [start, end] = [minSelected, maxSelected].map((minutes) => {
    // The local time is stored as if it were UTC, so the ISO text shows it without a shift by the
    // device's time zone. Characters 11 to 15 are the hours and minutes.
    const time = new Date(minDate + minutes * 60_000).toISOString();
    return { day: getDateParts(time, languageCode).dayShort, clock: time.slice(11, 16) };
  });
  const endDay = end!.day === start!.day ? '' : `${end!.day} `;
  return `${start!.day} ${start!.clock} - ${endDay}${end!.clock}`;
}
