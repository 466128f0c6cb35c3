import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/** A chosen calendar day, "2026-12-24": midnight UTC of that day. Days compare as texts. */
export type Day = string;

export const dayOf = (time: Dayjs | Date | string): Day => dayjs.utc(time).format('YYYY-MM-DD');
/** The day on the device's own calendar. */
export const today = (now = new Date()): Day => dayjs(now).format('YYYY-MM-DD');
export const addDays = (day: Day, days: number): Day => dayOf(dayjs.utc(day).add(days, 'day'));
export const daysBetween = (from: Day, to: Day) => dayjs.utc(to).diff(dayjs.utc(from), 'day');
/** How far ahead a trip can be searched. */
export const lastDay = () => addDays(today(), 355);

/** A place's own time, "2026-12-24T09:05:00", in milliseconds as if it were universal. By hand: results tell thousands. */
export const clock = (time: string) =>
  Date.UTC(
    Number(time.slice(0, 4)),
    Number(time.slice(5, 7)) - 1,
    Number(time.slice(8, 10)),
    Number(time.slice(11, 13)),
    Number(time.slice(14, 16)),
    Number(time.slice(17, 19)),
  );
