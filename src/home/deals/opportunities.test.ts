/*
 * Checks how trips are chosen, coloured and placed in the calendar, and which weekday pairs are
 * allowed, on small hand-made data.
 */
import { getCheapestByDay, getDayMarks, getFareColor, getTripsOfMonth, isValidDayPair } from './opportunities';

/**
 * The times lie close to midnight, so a conversion between time zones could move a trip to another
 * day.
 */
const trip = (out: string, back: string, AdultTotalFare: number) => ({
  OutgoingDepartureDate: `${out}T23:30:00`,
  IncomingDepartureDate: `${back}T00:15:00`,
  AdultTotalFare,
});

test('keeps the first of the cheapest trips per day', () => {
  const items = [
    trip('2026-06-12', '2026-06-14', 90),
    trip('2026-06-05', '2026-06-07', 120),
    trip('2026-06-05', '2026-06-07', 100),
    trip('2026-06-05', '2026-06-08', 100),
  ];
  expect(getCheapestByDay(items)).toEqual([items[2], items[0]]);
});

// In the first row the average is 175 and 200 isn't more than twice 100, so it stays orange. In
// the second, 310 is orange between reds because its place is 5 / 8.
test.each([
  [[100, 150, 200, 250], 'GGOR'],
  [[100, 120, 130, 140, 300, 310, 320, 330], 'GGGGRORR'],
  [[80, 80, 80], 'OOO'],
])('colours fares %p as %s', (fares, colors) => {
  const letters: Record<string, string> = { '#23CCA1': 'G', '#FFA94D': 'O', '#EF6666': 'R' };
  expect(fares.map((fare) => letters[getFareColor(fare, fares)!]).join('')).toBe(colors);
});

test('shows a trip across two months in both', () => {
  const item = trip('2026-05-30', '2026-06-02', 100);
  expect(Object.entries(getDayMarks([item])).map(([day, { place }]) => `${day} ${place}`)).toEqual([
    '2026-05-30 start',
    '2026-05-31 between',
    '2026-06-01 between',
    '2026-06-02 end',
  ]);
  // May 2026 begins on a Friday, June on a Monday
  expect(getTripsOfMonth([item], '2026-05', 4)).toEqual([{ item, row: 4 }]);
  expect(getTripsOfMonth([item], '2026-06', 0)).toEqual([{ item, row: 0 }]);
});

// Sunday to Saturday is refused although the days differ, while Thursday to Tuesday runs into the
// next week.
test.each([
  [5, 5, false],
  [6, 5, false],
  [5, 6, true],
  [3, 1, true],
])('out on %d and back on %d: %s', (out, back, isFine) => {
  expect(isValidDayPair(out, back)).toBe(isFine);
});
