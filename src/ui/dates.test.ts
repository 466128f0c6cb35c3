import { runInThisContext } from 'node:vm';
import { dayText } from './calendarNames';
import { monthAfter, monthShape } from './MonthCalendar';
import { getMarkedDates } from './RangeCalendarModal';
import { getUtcString } from './serverTime';

/** The runner hands tests a copy of the environment; the zone changes only in the real one. */
const setZone = (zone: string) => runInThisContext(`process.env.TZ = '${zone}'`);

describe.each([
  ['Europe/Istanbul', '05.03.2026, 01:30', '5 Mart, Per'],
  ['America/Bogota', '04.03.2026, 17:30', '5 Mart, Per'],
])('in %s', (zone, shown, day) => {
  beforeEach(() => setZone(zone));

  test.each(['2026-03-04T22:30:00', '2026-03-04T22:30:00Z', '2026-03-05T01:30:00+03:00', '2026-03-04T17:30:00-05:00'])(
    'a server time %s is shown in the zone',
    (text) => expect(getUtcString(text, 'DD.MM.YYYY, HH:mm')).toBe(shown),
  );
  test('a chosen day stays the same day', () => expect(dayText('2026-03-05', 'tr')).toBe(day));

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
    ['a return before the departure', '2024-03-05', '2024-03-01', false, 'both 2024-03-05'],
    ['the departure alone while it is picked', '2024-03-05', '2024-03-08', true, 'both 2024-03-05'],
    ['nothing without a departure', 'Invalid date', '2024-03-08', false, ''],
  ])('a range marks %s', (_, departureDate, returnDate, isDeparture, marked) => {
    const marks = Object.entries(getMarkedDates({ departureDate, returnDate, isDeparture }));
    expect(marks.map(([day, { place }]) => `${place} ${day}`).join(', ')).toBe(marked);
  });
  test.each([
    ['2026-12', 31, 1],
    ['2027-02', 28, 0],
    ['2028-02', 29, 1],
    ['2026-03', 31, 6],
  ])('%s has %i days and begins %i days after Monday', (month, length, lead) =>
    expect(monthShape(month)).toEqual({ length, lead }),
  );
});

test('a return on the departure day bears the colour of the return', () => {
  const range = { departureDate: '2024-03-05', isDeparture: false };
  const onlyDeparture = getMarkedDates(range)['2024-03-05'];
  expect(getMarkedDates({ ...range, returnDate: '2024-03-05' })['2024-03-05']?.fill).not.toBe(onlyDeparture?.fill);
});
test.each([
  ['2026-12', 1, '2027-01'],
  ['2027-01', -1, '2026-12'],
  ['2026-03', 12, '2027-03'],
])('%s and %i months is %s', (month, n, then) => expect(monthAfter(month, n)).toBe(then));
test('German days carry their full stop', () =>
  expect(['de', 'en', 'tr'].map((code) => dayText('2026-12-24', code))).toEqual([
    '24. Dezember, Do',
    '24 December, Thu',
    '24 Aralık, Per',
  ]));
