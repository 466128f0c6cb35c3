import { addDays } from '@/core/day';
import { splitMatrix } from './estimatedPrices';
import {
  addPrices,
  getEarlierStart,
  getMoreDates,
  getNextStart,
  getRequestedDates,
  getTotal,
  moveCalendar,
  PriceChart,
} from './priceChart';

const today = '2026-12-22';
const list = (...prices: number[]) => ({ prices, currency: 'TRY' });
const sixteenPrices = list(...Array.from({ length: 16 }, (_, at) => 100 + at));
const days = ({ days }: PriceChart['departure']) => days.map(({ date }) => date);

test('continues days and their prices across months and years', () => {
  let chart = addPrices(PriceChart({ departure: '2026-12-24', return: '2026-12-28' }), {
    departureCalendar: sixteenPrices,
  });
  expect(getNextStart(chart.departure)).toBe('2027-01-09');
  chart = moveCalendar(chart, { direction: 'departure', from: getNextStart(chart.departure) }, false, today)!;
  chart = addPrices(chart, { departureCalendar: sixteenPrices });
  expect(days(chart.departure)).toEqual(Array.from({ length: 32 }, (_, at) => addDays('2026-12-24', at)));
  expect(chart.departure.days.find(({ date }) => date === '2026-12-31')!.price).toBe(107);
  expect(chart.departure.days.find(({ date }) => date === '2027-01-09')!.price).toBe(100);
});

test('prepends earlier days and keeps the selected day', () => {
  let chart = addPrices(PriceChart({ departure: '2027-01-11', return: '2027-01-11' }), {
    departureCalendar: sixteenPrices,
  });
  chart = { ...chart, departure: { ...chart.departure, selected: '2027-01-13' } };
  chart = moveCalendar(chart, { direction: 'departure', from: getEarlierStart(chart.departure) }, false, today)!;
  chart = addPrices(chart, { departureCalendar: list(...Array(16).fill(50)) });
  expect(days(chart.departure)[0]).toBe('2026-12-26');
  expect(getTotal(chart, false, 'EUR')).toEqual({ amount: 102, currency: 'TRY' });
  expect(
    moveCalendar(chart, { direction: 'departure', from: getEarlierStart(chart.departure) }, false, today),
  ).toBeUndefined();
});

test('never preselects a day without flights', () => {
  const chart = addPrices(PriceChart({ departure: today, return: today }), { departureCalendar: list(0, 80) });
  expect(chart.departure.selected).toBe('2026-12-23');
});

test.each([
  ['several requests for weekly flights', 7, 3],
  ['one request for daily flights', 1, 1],
  ['one request without flights', 1000, 1],
])('loads enough days and keeps the selection: %s', (_, dayInterval, requests) => {
  const getWeeklyPrices = (from: string) =>
    list(...Array.from({ length: 16 }, (_, at) => ((Date.parse(from) / 86_400_000 + at) % dayInterval ? 0 : 500)));
  let chart = PriceChart({ departure: '2026-12-24', return: '2026-12-26' });
  let dates: ReturnType<typeof getMoreDates> = getRequestedDates(chart);
  const selections: unknown[] = [];
  while (dates && selections.length < 9) {
    const prices = {
      departureCalendar: getWeeklyPrices(dates.departure),
      returnCalendar: getWeeklyPrices(dates.return),
    };
    chart = addPrices(chart, prices, dates);
    dates = getMoreDates(chart, dates, true, today);
    selections.push([chart.departure.selected, chart.return.selected]);
  }
  expect(selections).toEqual(Array(requests).fill(selections[0]));
  expect(getRequestedDates(chart)).toEqual({ departure: '2026-12-24', return: '2026-12-26' });
});

describe('never moves the return before the departure', () => {
  const full = addPrices(PriceChart({ departure: '2027-02-01', return: '2027-02-05' }), {
    departureCalendar: sixteenPrices,
    returnCalendar: sixteenPrices,
  });
  test.each([
    ['departure', '2027-03-01', 16, 0, '2027-03-01', '2027-03-01'],
    ['return', '2027-01-10', 0, 16, '2027-01-10', '2027-01-10'],
    ['return', '2027-02-21', 16, 16, '2027-02-01', '2027-02-21'],
  ] as const)('moving the %s to %s', (direction, from, departures, returns, departure, back) => {
    const moved = moveCalendar(full, { direction, from }, true, today)!;
    expect([moved.departure.days.length, moved.return.days.length]).toEqual([departures, returns]);
    expect([moved.departure.from, moved.return.from]).toEqual([departure, back]);
  });
  test('rejects returns more than a year ahead', () =>
    expect(moveCalendar(full, { direction: 'return', from: '2027-12-23' }, true, today)).toBeUndefined());
});

test.each([
  [
    'both directions share the first cell',
    [
      [200, 220],
      [180, 240],
    ],
    [100, 80],
    [100, 120],
  ],
  ['halves fares below half of the first cell', [[200, 90]], [100], [100, 45]],
  [
    'no return on the first day',
    [
      [0, 220],
      [0, 240],
    ],
    [110, 120],
    [0, 110],
  ],
])('splits combined fares: %s', (_, Prices, departures, returns) => {
  const { departureCalendar, returnCalendar } = splitMatrix({ Prices, Currency: 'EUR' });
  expect([departureCalendar.prices, returnCalendar.prices]).toEqual([departures, returns]);
});
