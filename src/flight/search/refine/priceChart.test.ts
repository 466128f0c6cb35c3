import { addDays } from '@/core/day';
import { splitMatrix } from './estimatedPrices';
import { datesOf, earlier, following, furtherDates, move, PriceChart, selectedPrice, withPrices } from './priceChart';

const today = '2026-12-22';
const list = (...prices: number[]) => ({ prices, currency: 'TRY' });
const sixteen = list(...Array.from({ length: 16 }, (_, at) => 100 + at));
const days = ({ days }: PriceChart['departure']) => days.map(({ date }) => date);

test('days follow each other over the end of a month and of the year, each with the price asked for it', () => {
  let chart = withPrices(PriceChart({ departure: '2026-12-24', return: '2026-12-28' }), { departureCalendar: sixteen });
  expect(following(chart.departure)).toBe('2027-01-09');
  chart = move(chart, { way: 'departure', from: following(chart.departure) }, false, today)!;
  chart = withPrices(chart, { departureCalendar: sixteen });
  expect(days(chart.departure)).toEqual(Array.from({ length: 32 }, (_, at) => addDays('2026-12-24', at)));
  expect(chart.departure.days.find(({ date }) => date === '2026-12-31')!.price).toBe(107);
  expect(chart.departure.days.find(({ date }) => date === '2027-01-09')!.price).toBe(100);
});

test('earlier days come before the others, and the chosen day stays chosen', () => {
  let chart = withPrices(PriceChart({ departure: '2027-01-11', return: '2027-01-11' }), { departureCalendar: sixteen });
  chart = { ...chart, departure: { ...chart.departure, selected: '2027-01-13' } };
  chart = move(chart, { way: 'departure', from: earlier(chart.departure) }, false, today)!;
  chart = withPrices(chart, { departureCalendar: list(...Array(16).fill(50)) });
  expect([days(chart.departure)[0], selectedPrice(chart.departure)]).toEqual(['2026-12-26', 102]);
  expect(move(chart, { way: 'departure', from: earlier(chart.departure) }, false, today)).toBeUndefined();
});

test('a day without flights keeps its place and is not chosen by itself', () => {
  const chart = withPrices(PriceChart({ departure: today, return: today }), { departureCalendar: list(0, 80) });
  expect(chart.departure.selected).toBe('2026-12-23');
});

test.each([
  ['a flight a week goes on until the window is full', 7, 3],
  ['a flight a day fills it at once', 1, 1],
  ['without any flight nobody asks on', 1000, 1],
])('%s, and the chosen days stay', (_, every, requests) => {
  const flown = (from: string) =>
    list(...Array.from({ length: 16 }, (_, at) => ((Date.parse(from) / 86_400_000 + at) % every ? 0 : 500)));
  let chart = PriceChart({ departure: '2026-12-24', return: '2026-12-26' });
  let dates: ReturnType<typeof furtherDates> = datesOf(chart);
  const chosen: unknown[] = [];
  while (dates && chosen.length < 9) {
    const prices = { departureCalendar: flown(dates.departure), returnCalendar: flown(dates.return) };
    chart = withPrices(chart, prices, dates);
    dates = furtherDates(chart, dates, true, today);
    chosen.push([chart.departure.selected, chart.return.selected]);
  }
  expect(chosen).toEqual(Array(requests).fill(chosen[0]));
  expect(datesOf(chart)).toEqual({ departure: '2026-12-24', return: '2026-12-26' });
});

describe('the return never begins before the departure', () => {
  const full = withPrices(PriceChart({ departure: '2027-02-01', return: '2027-02-05' }), {
    departureCalendar: sixteen,
    returnCalendar: sixteen,
  });
  test.each([
    ['departure', '2027-03-01', 16, 0, '2027-03-01', '2027-03-01'],
    ['return', '2027-01-10', 0, 16, '2027-01-10', '2027-01-10'],
    ['return', '2027-02-21', 16, 16, '2027-02-01', '2027-02-21'],
  ] as const)('%s to %s', (way, from, departures, returns, departure, back) => {
    const moved = move(full, { way, from }, true, today)!;
    expect([moved.departure.days.length, moved.return.days.length]).toEqual([departures, returns]);
    expect([moved.departure.from, moved.return.from]).toEqual([departure, back]);
  });
  test('nor lies more than a year ahead', () =>
    expect(move(full, { way: 'return', from: '2027-12-23' }, true, today)).toBeUndefined());
});

test.each([
  [
    'the two ways share the first cell',
    [
      [200, 220],
      [180, 240],
    ],
    [100, 80],
    [100, 120],
  ],
  ['a fare below its half is halved', [[200, 90]], [100], [100, 45]],
  [
    'a first day without flights',
    [
      [0, 220],
      [180, 240],
    ],
    [0, 90],
    [0, 110],
  ],
])('combined fares: %s', (_, Prices, departures, returns) => {
  const { departureCalendar, returnCalendar } = splitMatrix({ Prices, Currency: 'EUR' });
  expect([departureCalendar.prices, returnCalendar.prices]).toEqual([departures, returns]);
});
