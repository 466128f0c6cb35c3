/*
 * Checks what cancelling costs at a given moment and how that is put into words. Each test passes
 * the moment in, so the real clock plays no part. The sentences also depend on the zone of the
 * process, because deadlineText compares the local clock with the hotel's; tests that read a
 * sentence therefore set the zone first.
 */
import { runInThisContext } from 'node:vm';
import { texts } from '../texts';
import { hasBegun, isFree, Terms, termsText } from './terms';

// Tests have a copy of the environment; this one is the clock's
const setZone = (zone: string) => runInThisContext(`process.env.TZ = '${zone}'`);
afterAll(() => setZone(''));

const text = (key: string) => texts[key]?.[1];
const room = (IsRefundable: boolean, CancellationPrice: number, Deadline: string | null) => ({
  IsRefundable,
  CancellationPenalties: { CancellationPrice, Deadline, Currency: 'TRY' },
});
/**
 * Has no offset, so zoneOf falls back to +03:00: free cancelling ends on 9 July at 23:00 there,
 * which is 20:00Z.
 */
const istanbul = '2026-07-10T12:00:00';

// The sentence rounds to whole units: 149.5 reads as 150, 149.4 as 149. The third room isn't
// refundable, yet its past deadline makes it 'fee' instead of 'all', so its price is still told.
test.each<[string, ReturnType<typeof room>, string, boolean, string | undefined]>([
  [
    'the last free minute',
    room(true, 149.5, istanbul),
    '2026-07-09T19:59Z',
    true,
    'Until Thu 9 July 2026, 23:00 you can cancel for free. After that it costs 150 TL.',
  ],
  [
    'a minute later',
    room(true, 149.4, istanbul),
    '2026-07-09T20:00Z',
    false,
    'Free cancellation ended on Thu 9 July 2026, 23:00. Cancelling costs 149 TL.',
  ],
  [
    'sold after its last free day',
    room(false, 150, istanbul),
    '2026-07-10T08:00Z',
    false,
    'Free cancellation ended on Thu 9 July 2026, 23:00. Cancelling costs 150 TL.',
  ],
  [
    'without a day',
    room(true, 150, null),
    '2026-07-01T08:00Z',
    false,
    'Free cancellation is over. Cancelling now costs 150 TL.',
  ],
  ['never a fee', room(true, 0, istanbul), '2026-08-01T08:00Z', true, undefined],
  ['never refunded', room(false, 900, null), '2026-07-01T08:00Z', false, undefined],
])('%s', (_, policy, now, free, words) => {
  setZone('Europe/Istanbul');
  const terms = Terms([policy], '', Date.parse(now));
  expect([isFree(terms), termsText(terms, text)]).toEqual([free, words]);
});

test('the hotel’s clock counts, and is named where the phone’s is another', () => {
  setZone('Europe/Berlin');
  const at = (Deadline: string, now: string) => {
    const terms = Terms([room(true, 150, Deadline)], '', Date.parse(now));
    return [terms.kind, termsText(terms, text)?.match(/\w{3} \d+ .*\d\d:\d\d( \(.*\))?/)?.[0]];
  };
  expect(at(istanbul, '2026-07-09T21:30+02:00')).toEqual(['until', 'Thu 9 July 2026, 23:00 (hotel time)']);
  // 22:30 in Berlin is already 23:30 at the hotel.
  expect(at(istanbul, '2026-07-09T22:30+02:00')).toEqual(['fee', 'Thu 9 July 2026, 23:00 (hotel time)']);
  // Here the deadline has Berlin's own summer offset, so no note follows and 22:30 is still in
  // time.
  expect(at('2026-07-10T12:00:00+02:00', '2026-07-09T22:30+02:00')).toEqual(['until', 'Thu 9 July 2026, 23:00']);
  // The end is 23:00 at -05:00 on 28 February, or 04:00Z on 1 March; now is 03:30Z.
  expect(at('2026-03-01T00:00:00-05:00', '2026-03-01T04:30+01:00')).toEqual([
    'until',
    'Sat 28 Feb 2026, 23:00 (hotel time)',
  ]);
});

test('rooms are given back together: at the sum of their fees, and free only if all are', () => {
  const both = [room(true, 100.25, istanbul), room(true, 50, istanbul)];
  expect(Terms(both, '', 0)).toMatchObject({ kind: 'until', fee: { amount: 150.25, currency: 'TRY' } });
  // One room that isn't refundable is enough for 'all', as the deadline of the others is still
  // ahead at moment 0.
  expect(Terms([...both, room(false, 10, null)], '', 0).kind).toBe('all');
});

test('the day of arrival ends by the hotel’s clock', () => {
  const at = (Deadline: string | null, now: string) =>
    hasBegun({ Checkin: '2026-07-10T00:00:00', CancellationPolicy: room(true, 1, Deadline) }, Date.parse(now));
  expect([at(null, '2026-07-10T20:59Z'), at(null, '2026-07-10T21:00Z')]).toEqual([false, true]);
  // Only the offset of the deadline counts here, not its date: at +01:00 the day of arrival lasts
  // until 23:00Z.
  expect(at('2026-07-08T12:00:00+01:00', '2026-07-10T22:59Z')).toBe(false);
});
