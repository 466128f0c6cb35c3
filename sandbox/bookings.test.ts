import { existsSync, mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Call, refuse } from './api';
import {
  type Booking,
  bookingsOf,
  currentBooking,
  findBooking,
  move,
  moveAlong,
  once,
  owed,
  pay,
  refund,
  startBooking,
  undoPayments,
} from './bookings';
import { putForward } from './clock';
import doorRecords from './doorRecords';
import { forget, keep, keepIn } from './kept';
import { cents } from './money';
import { pointTotalOf } from './points';
import { startSession, tokenOf, travellersOf } from './sessions';

/** A call of somebody who has just opened the app, or signed in. */
function callOf(key: string, device: string, email?: string) {
  const traveller = travellersOf(key).find((one) => one.email === email);
  const session = startSession({ key, device, traveller, language: 'tr', currency: 'TRY' });
  const headers = { 'lormo-session-id': session.id, 'lormo-session-token': tokenOf(session.id) };
  return new Call('/pay', new URLSearchParams(), headers, {}, key);
}
const start = (call: Call) =>
  startBooking(call, { kind: 'bus', currency: 'TRY', lines: [{ label: 'fare', amount: 450.4, currency: 'TRY' }] });
const faultsIn = async (call: Call) =>
  ((await doorRecords['GET /sandbox/ledger']!(call as never)).body as { faults: string[] }).faults;
const member = 'ayse.yilmaz@example.com';

test('a booking makes possible moves only, and books nothing unpaid', async () => {
  const call = callOf('moves', 'phone');
  const booking = start(call);
  expect(() => move(booking, 'paid')).toThrow('ErrorCodePaymentBasketNotBookable');
  move(booking, 'reserved', 'reserved', { codes: ['QX7K2M'] });
  expect(() => move(booking, 'paid')).toThrow('ErrorCodePaymentNoPaymentsInBasketError');
  pay(booking, { amount: 450.4, currency: 'TRY' });
  undoPayments(booking);
  expect(owed(booking).amount).toBe(450.4);
  pay(booking, { amount: 450.4, currency: 'TRY' });
  move(booking, 'paid');
  expect(() => move(booking, 'reserved')).toThrow('ErrorCodePaymentBasketNotBookable');
  refund(booking, { amount: 400, currency: 'TRY' }, 'refunded');
  expect(booking.history.map(({ to }) => to)).toEqual(['held', 'reserved', 'paid', 'refunded']);
  expect(await faultsIn(call)).toEqual([]);
});

test('an insurance that is worth half a cent in another currency is paid when it is paid', () => {
  const booking = start(callOf('halves', 'phone'));
  const insurance = { amount: 15.75, currency: 'EUR' };
  booking.lines = [{ label: 'travelInsurance', ...insurance }];
  move(booking, 'reserved');
  pay(booking, insurance);
  move(booking, 'paid');
});

test('points and a card go back to where they came from, and the ledger notices who paid twice', async () => {
  const call = callOf('ledger', 'phone', member);
  const booking = start(call);
  const { id } = travellersOf('ledger').find(({ email }) => email === member)!;
  const had = pointTotalOf('ledger', id).TotalUsablePoint;
  const spent = () => cents(had - pointTotalOf('ledger', id).TotalUsablePoint);
  move(booking, 'reserved');
  pay(booking, { amount: 100, currency: 'TRY', points: 100 });
  pay(booking, { amount: 350.4, currency: 'TRY' });
  expect(spent()).toBe(100);
  move(booking, 'paid');
  // A fee of 20.40 stays; cards come first
  expect(refund(booking, { amount: 400, currency: 'TRY' }, 'partlyRefunded')).toEqual({ amount: 400, currency: 'TRY' });
  expect(spent()).toBe(50.4);
  expect(refund(booking, { amount: 900, currency: 'TRY' }, 'refunded').amount).toBe(50.4);
  expect(spent()).toBe(0);
  expect(await faultsIn(call)).toEqual([]);
  pay(booking, { amount: 450.4, currency: 'TRY' });
  expect(await faultsIn(call)).toEqual([expect.stringContaining('450.4 TRY too much')]);
});

test('what moves money happens once, whoever asks again for the same booking', async () => {
  const guest = callOf('once', 'phone');
  const booking = start(guest);
  let bought = 0;
  const buy = (call: Call, isRefused = false) =>
    once(call, findBooking(call, booking.id), () => {
      if (isRefused) refuse('ErrorCodePayment', 'Any');
      return { body: { Bought: ++bought } };
    });
  await expect(buy(guest, true)).rejects.toThrow('ErrorCodePaymentAny');
  const renewed = callOf('once', 'phone');
  const replies = await Promise.all([buy(guest), buy(guest), buy(renewed)]);
  expect([bought, ...replies.map(({ body }) => body)]).toEqual([1, ...Array(3).fill({ Bought: 1 })]);
  expect(() => findBooking(callOf('once', 'another'), booking.id)).toThrow('BasketBelongsToOtherUserError');
});

test('a purchase moves along at a sign-in, and runs out at its time unless somebody has paid', () => {
  const guest = callOf('time', 'phone');
  const booking = start(guest);
  const signedIn = callOf('time', 'phone', member);
  expect(() => currentBooking(signedIn)).toThrow('SessionInvalidAutomaticSearchError');
  moveAlong('time', guest.session.id, signedIn.session);
  expect(currentBooking(signedIn)).toBe(booking);
  expect(booking.owner).toBe(signedIn.traveller.id);

  booking.expires = Date.now() + 60_000;
  const [other] = [start(callOf('time', 'other'))];
  other.expires = booking.expires;
  move(other, 'reserved');
  pay(other, { amount: 450.4, currency: 'TRY' });
  putForward('time', 120_000);
  expect(bookingsOf('time').flatMap(({ id, state }) => (id >= booking.id ? state : []))).toEqual([
    'expired',
    'reserved',
  ]);
});

test('a restart keeps what was bought by hand, and another version begins anew', async () => {
  const file = join(mkdtempSync(join(tmpdir(), 'kept-')), 'sandbox.json');
  const stateOf = ({ id }: Booking) => bookingsOf('').find((one) => one.id === id)?.state;
  keepIn(file, '1');
  const booking = start(callOf('', 'phone'));
  move(booking, 'reserved');
  keep();
  while (!existsSync(file)) await new Promise((look) => setTimeout(look, 20));
  forget();
  expect(stateOf(booking)).toBeUndefined();
  keepIn(file, '1');
  expect(stateOf(booking)).toBe('reserved');
  forget();
  keepIn(file, '2');
  expect(stateOf(booking)).toBeUndefined();
});
