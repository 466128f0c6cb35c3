import { runInThisContext } from 'node:vm';
import { dayText, momentText } from './dayText';
import { durationText, spokenDuration } from './durationText';
import { monthAfter, monthShape } from './MonthCalendar';
import { getMarkedDates } from './RangeCalendarModal';
import { getUtcString } from './serverTime';

/** The runner hands tests a copy of the environment; the zone changes only in the real one. */
const setZone = (zone: string) => runInThisContext(`process.env.TZ = '${zone}'`);

describe.each([
  ['Europe/Istanbul', '05.03.2026, 01:30', '5 Mar 2026 Per, 01:30'],
  ['America/Bogota', '04.03.2026, 17:30', '4 Mar 2026 Çar, 17:30'],
])('in %s', (zone, shown, moment) => {
  beforeEach(() => setZone(zone));

  test.each(['2026-03-04T22:30:00', '2026-03-04T22:30:00Z', '2026-03-05T01:30:00+03:00', '2026-03-04T17:30:00-05:00'])(
    'a server time %s is shown in the zone',
    (text) => expect(getUtcString(text, 'DD.MM.YYYY, HH:mm')).toBe(shown),
  );
  test('a chosen day stays the same day', () => expect(dayText('2026-03-05', 'tr')).toBe('5 Mart Per'));
  test("a moment is told by the device's clock, a place's own time as it is", () => {
    expect(momentText('2026-03-04T22:30:00Z', 'tr')).toBe(moment);
    expect(momentText('2026-03-04T22:30:00', 'en')).toBe('Wed 4 Mar 2026, 22:30');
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

test('a return on the departure day is one day, round at both ends', () => {
  const range = { departureDate: '2024-03-05', returnDate: '2024-03-05', isDeparture: false };
  expect(getMarkedDates(range)).toEqual({ '2024-03-05': expect.objectContaining({ place: 'both' }) });
});
test.each([
  ['2026-12', 1, '2027-01'],
  ['2027-01', -1, '2026-12'],
  ['2026-03', 12, '2027-03'],
])('%s and %i months is %s', (month, n, then) => expect(monthAfter(month, n)).toBe(then));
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
])('days and durations in "%s"', (code, day, short, whole, durations, spoken) => {
  const forms = [{}, { isShort: true, hasYear: true }, { isWhole: true }];
  expect(forms.map((form) => dayText('2026-12-24', code, form))).toEqual([day, short, whole]);
  expect([125, 120, 45].map((minutes) => durationText(minutes, code)).join(', ')).toBe(durations);
  expect(spokenDuration(durationText(125, code))).toBe(spoken);
  expect([0, null, undefined, Number.NaN].map((minutes) => durationText(minutes, code)).join('')).toBe('');
});
