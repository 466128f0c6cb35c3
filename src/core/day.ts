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
