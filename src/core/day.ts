import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/** A calendar day, "2026-12-24", in UTC. Days can be compared as strings. */
export type Day = string;

export const toDay = (time: Dayjs | Date | string): Day => dayjs.utc(time).format('YYYY-MM-DD');
/** Today in the device's time zone. */
export const today = (now = new Date()): Day => dayjs(now).format('YYYY-MM-DD');
export const addDays = (day: Day, days: number): Day => toDay(dayjs.utc(day).add(days, 'day'));
export const daysBetween = (from: Day, to: Day) => dayjs.utc(to).diff(dayjs.utc(from), 'day');
/** The device's local time, "2026-12-24T09:30". */
export const getLocalTime = (now = new Date()) => dayjs(now).format('YYYY-MM-DDTHH:mm');
/** The time in Turkey, where all buses depart, "2026-12-24T09:30". */
export const getTurkishTime = (now = new Date()) => dayjs.utc(now).add(3, 'hour').format('YYYY-MM-DDTHH:mm');
/**
 * Compares a local departure time with the device's clock, since travellers are usually where they depart. Without a
 * clock time, "2026-12-24T", the departure is at the end of its day.
 */
export const hasDeparted = (departure: string, now = getLocalTime()) => departure < now.slice(0, departure.length);
/**
 * Whether a flight may not have departed yet, wherever the device is. Flights abroad may start in any time zone, so it
 * assumes the westernmost.
 */
export const mayStillDepart = (departure: string, isDomestic = false, now = new Date()) =>
  !hasDeparted(
    departure,
    isDomestic ? getTurkishTime(now) : dayjs.utc(now).subtract(12, 'hour').format('YYYY-MM-DDTHH:mm'),
  );
/** The format of search requests: "2026.12.24" */
export const toSearchDate = (day: Day) => day.replaceAll('-', '.');
/** "2026-12-24T00:00:00.000Z" */
export const toUtcMidnight = (day: Day) => `${day}T00:00:00.000Z`;
/** "24/12/2026" */
export const toSlashDate = (day: Day) => day.split('-').reverse().join('/');
export const getLastSearchDay = () => addDays(today(), 355);

/** Parses a local time, "2026-12-24T09:05:00", as if it were UTC. Without dayjs, since results contain thousands. */
export const parseLocalTime = (time: string) =>
  Date.UTC(
    Number(time.slice(0, 4)),
    Number(time.slice(5, 7)) - 1,
    Number(time.slice(8, 10)),
    Number(time.slice(11, 13)),
    Number(time.slice(14, 16)),
    Number(time.slice(17, 19)),
  );
