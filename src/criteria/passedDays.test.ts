/*
 * Checks that dates move only if the first one has passed, that both then move equally, and that
 * the field names survive.
 */
import { moveToFuture } from './passedDays';

test.each([
  [
    'moves a trip that starts in the past',
    { departure: '2027-01-03', return: '2027-01-06' },
    { departure: '2027-01-05', return: '2027-01-08' },
  ],
  [
    'moves a stay that starts in the past',
    { checkIn: '2027-01-04', checkOut: '2027-01-06' },
    { checkIn: '2027-01-05', checkOut: '2027-01-07' },
  ],
  [
    'keeps a later departure, even if the unused return date has passed',
    { departure: '2027-01-06', return: '2027-01-03' },
    { departure: '2027-01-06', return: '2027-01-03' },
  ],
])('on 5 January, %s', (_, dates, expected) => {
  // The first trip is two days late, so 3 to 6 January becomes 5 to 8 January.
  expect(moveToFuture(dates, '2027-01-05')).toEqual(expected);
});
