import type { Day } from '@/core/day';
import { dateParts } from '@/ui/calendarNames';
import type { TimeWindow } from '../filters/time';

/** "Mon 06:15 - 23:40", with the second day where it is another one. Times are those of the airports. */
export function windowText({ minDate, minSelected, maxSelected }: TimeWindow, languageCode: string) {
  const [start, end] = [minSelected, maxSelected].map((minutes) => {
    const time = new Date(minDate + minutes * 60_000).toISOString();
    return { day: dateParts(time, languageCode).dayShort, clock: time.slice(11, 16) };
  });
  const endDay = end!.day === start!.day ? '' : `${end!.day} `;
  return `${start!.day} ${start!.clock} - ${endDay}${end!.clock}`;
}

/** "2h 30m" */
export function durationText(duration: number, languageCode: string) {
  const [hour, minute] = languageCode === 'tr' ? ['s', 'd'] : ['h', 'm'];
  const hours = Math.floor(duration / 60);
  return `${hours ? `${hours}${hour} ` : ''}${duration % 60}${minute}`;
}

/** "05 March 2026" */
export const dayWithYear = (date: Day, languageCode: string) => {
  const { day, date: text, year } = dateParts(date, languageCode);
  return `${day < 10 ? 0 : ''}${text} ${year}`;
};
/** "05 March 2026, Thursday" */
export const dayWithWeekday = (date: Day, languageCode: string) =>
  `${dayWithYear(date, languageCode)}, ${dateParts(date, languageCode).dayName}`;
