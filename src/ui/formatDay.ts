import dayjs, { type Dayjs } from 'dayjs';
import type { Day } from '@/core/day';
import { getDateParts } from './calendarNames';

interface DayFormat {
  /** Short month: "Mar". Always short before a year. */
  readonly hasShortMonth?: boolean;
  /** Full weekday, for use in sentences. */
  readonly hasFullWeekday?: boolean;
  readonly hasYear?: boolean;
}
/** Formats a day: "5 Mart Per", "Thu 5 March", "Do, 5. März"; empty if unknown. */
export function formatDay(
  day: string,
  languageCode = dayjs.locale(),
  { hasShortMonth, hasFullWeekday, hasYear }: DayFormat = {},
) {
  const parts = getDateParts(day, languageCode);
  if (!parts.day) return '';
  const date = `${hasShortMonth || hasYear ? parts.dateShort : parts.date}${hasYear ? ` ${parts.year}` : ''}`;
  const weekday = hasFullWeekday ? parts.dayName : parts.dayShort;
  if (languageCode === 'tr') return `${date} ${weekday}`;
  return `${weekday}${languageCode === 'de' ? ',' : ''} ${date}`;
}
/** "17.05.1990", as used in forms and documents. */
export const formatNumericDate = (day?: Day) => day?.slice(0, 10).split('-').reverse().join('.') ?? '';
/** "5 Mar 2026 Per, 14:30". Times with a zone are converted to device time. */
export function formatDateTime(time: string | Dayjs, languageCode?: string) {
  const local = dayjs(time).format('YYYY-MM-DDTHH:mm');
  return `${formatDay(local, languageCode, { hasYear: true })}, ${local.slice(11)}`;
}
