import type { Day } from '@/core/day';
import { dateParts } from '@/ui/calendarNames';

/** "05 Mart Perşembe" */
export const dateText = (time: Day, langCode: string) => {
  const { day, date, dayName } = dateParts(time, langCode);
  return `${day < 10 ? 0 : ''}${date} ${dayName}`;
};
