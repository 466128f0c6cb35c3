import { runInThisContext } from 'node:vm';
import { formatDateTime, formatDay } from './formatDay';
import { formatDuration, toSpokenDuration } from './formatDuration';
import { addMonths, getMonthLayout } from './MonthCalendar';
import { getMarkedDates } from './RangeCalendarModal';
import { getUtcString } from './serverTime';

/** Jest copies `process.env`, but only the original sets the time zone. */
const setZone = (zone: string) => runInThisContext(`process.env.TZ = '${zone}'`);

describe.each([
  ['Europe/Istanbul', '05.03.2026, 01:30', '5 Mar 2026 Per, 01:30'],
  ['America/Bogota', '04.03.2026, 17:30', '4 Mar 2026 Çar, 17:30'],
])('in %s', (zone, shown, moment) => {
  beforeEach(() => setZone(zone));

  test.each(['2026-03-04T22:30:00', '2026-03-04T22:30:00Z', '2026-03-05T01:30:00+03:00', '2026-03-04T17:30:00-05:00'])(
    'shows server time %s in local time',
    (text) => expect(getUtcString(text, 'DD.MM.YYYY, HH:mm')).toBe(shown),
  );
  test("doesn't shift a selected day", () => expect(formatDay('2026-03-05', 'tr')).toBe('5 Mart Per'));
  test('converts times with a zone to device time, but not those without', () => {
    expect(formatDateTime('2026-03-04T22:30:00Z', 'tr')).toBe(moment);
    expect(formatDateTime('2026-03-04T22:30:00', 'en')).toBe('Wed 4 Mar 2026, 22:30');
  });

  test.each([
    [
      'the days between',
      '2024-03-30',
      '2024-04-02',
      false,
      'start 2024-03-30, between 2024-03-31, between 2024-04-01, end 2024-04-02',
    ],
    ['a leap day', '2024-02-28', '2024-03-01', false, 'start 2024-02-28, between 2024-02-29, end 2024-03-01'],
    ['a return on the same day', '2024-03-05', '2024-03-05', false, 'both 2024-03-05'],
    ['only the departure if the return is earlier', '2024-03-05', '2024-03-01', false, 'both 2024-03-05'],
    ['only the departure while it is selected', '2024-03-05', '2024-03-08', true, 'both 2024-03-05'],
    ['nothing without a departure', 'Invalid date', '2024-03-08', false, ''],
  ])('marks %s', (_, departureDate, returnDate, isDeparture, marked) => {
    const marks = Object.entries(getMarkedDates({ departureDate, returnDate, isDeparture }));
    expect(marks.map(([day, { place }]) => `${place} ${day}`).join(', ')).toBe(marked);
  });
  test.each([
    ['2026-12', 31, 1],
    ['2027-02', 28, 0],
    ['2028-02', 29, 1],
    ['2026-03', 31, 6],
  ])('%s has %i days and begins %i days after Monday', (month, length, lead) =>
    expect(getMonthLayout(month)).toEqual({ length, lead }),
  );
});

test('marks a return on the departure day as a one-day period', () => {
  const range = { departureDate: '2024-03-05', returnDate: '2024-03-05', isDeparture: false };
  expect(getMarkedDates(range)).toEqual({ '2024-03-05': expect.objectContaining({ place: 'both' }) });
});
test.each([
  ['2026-12', 1, '2027-01'],
  ['2027-01', -1, '2026-12'],
  ['2026-03', 12, '2027-03'],
])('%s + %i months is %s', (month, n, then) => expect(addMonths(month, n)).toBe(then));
test.each([
  ['tr', '24 Aralık Per', '24 Ara 2026 Per', '24 Aralık Perşembe', '2sa 5dk, 2sa, 45dk', '2 saat 5 dakika'],
  ['en', 'Thu 24 December', 'Thu 24 Dec 2026', 'Thursday 24 December', '2h 5m, 2h, 45m', '2 hours 5 minutes'],
  [
    'de',
    'Do, 24. Dezember',
    'Do, 24. Dez 2026',
    'Donnerstag, 24. Dezember',
    '2 Std. 5 Min., 2 Std., 45 Min.',
    '2 Stunden 5 Minuten',
  ],
])('formats days and durations in "%s"', (code, day, short, whole, durations, spoken) => {
  const forms = [{}, { hasYear: true }, { hasFullWeekday: true }];
  expect(forms.map((form) => formatDay('2026-12-24', code, form))).toEqual([day, short, whole]);
  expect([125, 120, 45].map((minutes) => formatDuration(minutes, code)).join(', ')).toBe(durations);
  expect(toSpokenDuration(formatDuration(125, code))).toBe(spoken);
  expect([0, null, undefined, Number.NaN].map((minutes) => formatDuration(minutes, code)).join('')).toBe('');
});
