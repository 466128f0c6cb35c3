import dayjs, { type Dayjs } from 'dayjs';
import type { Day } from '@/core/day';
import { dateParts } from './calendarNames';

interface Form {
  /** Cuts the month: "Mar". */
  readonly isShort?: boolean;
  /** Writes the weekday out, as sentences need it. */
  readonly isWhole?: boolean;
  readonly hasYear?: boolean;
}
/** A day as all pages write it: "5 Mart Per", "Thu 5 March", "Do, 5. März". */
export function dayText(day: string, languageCode = dayjs.locale(), { isShort, isWhole, hasYear }: Form = {}) {
  const parts = dateParts(day, languageCode);
  const date = `${isShort ? parts.dateShort : parts.date}${hasYear ? ` ${parts.year}` : ''}`;
  const weekday = isWhole ? parts.dayName : parts.dayShort;
  if (languageCode === 'tr') return `${date} ${weekday}`;
  return `${weekday}${languageCode === 'de' ? ',' : ''} ${date}`;
}
/** "17.05.1990", as forms and documents have it. */
export const dotted = (day?: Day) => day?.slice(0, 10).split('-').reverse().join('.') ?? '';
/** A moment: "5 Mar 2026 Per, 14:30"; what names a zone is told by the device's clock. */
export function momentText(time: string | Dayjs, languageCode?: string) {
  const local = dayjs(time).format('YYYY-MM-DDTHH:mm');
  return `${dayText(local, languageCode, { isShort: true, hasYear: true })}, ${local.slice(11)}`;
}
