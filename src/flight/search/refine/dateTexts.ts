import type { Day } from '@/core/day';
import { dateParts } from '@/ui/calendarNames';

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
