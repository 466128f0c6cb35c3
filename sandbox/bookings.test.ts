/*
 * Tests the life of a booking against the real stores, sessions and ledger: state changes,
 * payments, refunds, expiry, sign-in and saving to a file. Most tests use a test key of their own,
 * so their bookings and points don't mix. `createCall` opens a session, `start` makes a held bus
 * booking of 450.4 TRY in it, and the tests then drive that booking directly. Expected error texts
 * are an `ApiError`'s type and name joined together.
 */
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Call, throwApiError } from './api';
import {
  type Booking,
  changeState,
  getBookings,
  getOutstandingAmount,
  pay,
  refund,
  refundAllPayments,
} from './bookings';
import { advanceClock } from './clock';
import controlRecords from './controlRecords';
import { clearStores, persistTo, save, scheduleSave } from './keyedStore';
import { roundToCents } from './money';
import { getPointTotals } from './points';
import { runOnce } from './runOnce';
import { findBooking, getActiveBooking, startBooking, transferBooking } from './sessionBookings';
import { createToken, getTravellers, startSession } from './sessions';

/** Creates a call in a new session, of a guest or a member. */
function createCall(key: string, device: string, email?: string) {
  const traveller = getTravellers(key).find((one) => one.email === email);
  const session = startSession({ key, device, traveller, language: 'tr', currency: 'TRY' });
  // `Call.session` reads these two headers, so the call passes the same check as a real request.
  const headers = { 'lormo-session-id': session.id, 'lormo-session-token': createToken(session.id) };
  return new Call('/pay', new URLSearchParams(), headers, {}, key);
}
const start = (call: Call) =>
  startBooking(call, { kind: 'bus', currency: 'TRY', lines: [{ label: 'fare', amount: 450.4, currency: 'TRY' }] });
/**
 * Calls the ledger's route handler directly. The cast is needed because `RouteHandler` takes a
 * `Call<never>`.
 */
const getFaults = async (call: Call) =>
  ((await controlRecords['GET /sandbox/ledger']!(call as never)).body as { faults: string[] }).faults;
const member = 'ayse.yilmaz@example.com';

test('rejects invalid state changes and unpaid bookings', async () => {
  const call = createCall('moves', 'phone');
  const booking = start(call);
  // A held booking must be reserved before it can be paid.
  expect(() => changeState(booking, 'paid')).toThrow('ErrorCodePaymentBasketNotBookable');
  changeState(booking, 'reserved', 'reserved', { codes: ['QX7K2M'] });
  expect(() => changeState(booking, 'paid')).toThrow('ErrorCodePaymentNoPaymentsInBasketError');
  pay(booking, { amount: 450.4, currency: 'TRY' });
  refundAllPayments(booking);
  // `refundAllPayments` removes the payments from the booking, so the full price is due again.
  expect(getOutstandingAmount(booking).amount).toBe(450.4);
  pay(booking, { amount: 450.4, currency: 'TRY' });
  changeState(booking, 'paid');
  expect(() => changeState(booking, 'reserved')).toThrow('ErrorCodePaymentBasketNotBookable');
  // The state is the one requested, whatever the amount. The refund also adds a line of -400, so
  // 50.4 due and 50.4 kept leave nothing outstanding.
  refund(booking, { amount: 400, currency: 'TRY' }, 'refunded');
  // Rejected changes throw before the history is written and leave no trace in it.
  expect(booking.history.map(({ to }) => to)).toEqual(['held', 'reserved', 'paid', 'refunded']);
  expect(await getFaults(call)).toEqual([]);
});

test('accepts a payment whose converted amount ends in half a cent', () => {
  const booking = start(createCall('halves', 'phone'));
  const insurance = { amount: 15.75, currency: 'EUR' };
  // The price line is converted as a positive amount and the payment as a negative one. If halves
  // were rounded differently by sign, a cent could stay outstanding and the last `changeState`
  // would throw.
  booking.lines = [{ label: 'travelInsurance', ...insurance }];
  changeState(booking, 'reserved');
  pay(booking, insurance);
  changeState(booking, 'paid');
});

test('refunds cards and points to their source; the ledger reports double payments', async () => {
  const call = createCall('ledger', 'phone', member);
  const booking = start(call);
  const { id } = getTravellers('ledger').find(({ email }) => email === member)!;
  // Compares with the starting total, so the test doesn't depend on how many points the member
  // has.
  const had = getPointTotals('ledger', id).TotalUsablePoint;
  const spent = () => roundToCents(had - getPointTotals('ledger', id).TotalUsablePoint);
  changeState(booking, 'reserved');
  pay(booking, { amount: 100, currency: 'TRY', points: 100 });
  pay(booking, { amount: 350.4, currency: 'TRY' });
  expect(spent()).toBe(100);
  changeState(booking, 'paid');
  // Refunds the card before the points
  expect(refund(booking, { amount: 400, currency: 'TRY' }, 'partlyRefunded')).toEqual({ amount: 400, currency: 'TRY' });
  // The card gives back its 350.4 first; the other 49.6 come from the points, so 100 - 49.6 = 50.4
  // stay spent.
  expect(spent()).toBe(50.4);
  // Asks for more than is left: the result is what was really refunded.
  expect(refund(booking, { amount: 900, currency: 'TRY' }, 'refunded').amount).toBe(50.4);
  expect(spent()).toBe(0);
  expect(await getFaults(call)).toEqual([]);
  // `pay` doesn't check the state, so this charge on a refunded booking is accepted and must show
  // up in the ledger.
  pay(booking, { amount: 450.4, currency: 'TRY' });
  expect(await getFaults(call)).toEqual([expect.stringContaining('overpaid by 450.4 TRY')]);
});

test('runs a payment once per booking, also when another session repeats it', async () => {
  const guest = createCall('once', 'phone');
  const booking = start(guest);
  let bought = 0;
  const buy = (call: Call, isRefused = false) =>
    runOnce(call, findBooking(call, booking.id), () => {
      // A failed run must not be stored as the reply, or the purchases below would never run.
      if (isRefused) throwApiError('ErrorCodePayment', 'Any');
      return { body: { Bought: ++bought } };
    });
  await expect(buy(guest, true)).rejects.toThrow('ErrorCodePaymentAny');
  // A new session on the same device, by which a guest is recognised.
  const renewed = createCall('once', 'phone');
  // The calls overlap, so the later ones must share the running purchase instead of starting
  // another.
  const replies = await Promise.all([buy(guest), buy(guest), buy(renewed)]);
  expect([bought, ...replies.map(({ body }) => body)]).toEqual([1, ...Array(3).fill({ Bought: 1 })]);
  expect(() => findBooking(createCall('once', 'another'), booking.id)).toThrow('BasketBelongsToOtherUserError');
});

test('transfers a purchase at sign-in and lets it expire unless it is paid', () => {
  const guest = createCall('time', 'phone');
  const booking = start(guest);
  const signedIn = createCall('time', 'phone', member);
  // The same device isn't enough: the new session has no active booking until the transfer.
  expect(() => getActiveBooking(signedIn)).toThrow('SessionInvalidAutomaticSearchError');
  transferBooking('time', guest.session.id, signedIn.session);
  expect(getActiveBooking(signedIn)).toBe(booking);
  expect(booking.owner).toBe(signedIn.traveller.id);

  booking.expires = Date.now() + 60_000;
  const [other] = [start(createCall('time', 'other'))];
  // Both have the same deadline, so only the payment can explain why one of them survives.
  other.expires = booking.expires;
  changeState(other, 'reserved');
  pay(other, { amount: 450.4, currency: 'TRY' });
  // Moves this key's clock past the deadline of 60 seconds without waiting.
  advanceClock('time', 120_000);
  // Reading the bookings is what expires them. Lower ids are left out, so that only the two made
  // here are compared.
  expect(getBookings('time').flatMap(({ id, state }) => (id >= booking.id ? state : []))).toEqual([
    'expired',
    'reserved',
  ]);
});

test('keeps manual bookings after a restart, but not in another version', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'kept-'));
  const file = join(folder, 'sandbox.json');
  const getState = ({ id }: Booking) => getBookings('').find((one) => one.id === id)?.state;
  persistTo(file, '1');
  const booking = start(createCall('', 'phone'));
  changeState(booking, 'reserved');
  scheduleSave();
  // The save happens later, so this polls until the file appears.
  while (!existsSync(file)) await new Promise((look) => setTimeout(look, 20));
  clearStores();
  // Shows that memory is empty, so the state found next must come from the file.
  expect(getState(booking)).toBeUndefined();
  persistTo(file, '1');
  expect(getState(booking)).toBe('reserved');
  clearStores();
  persistTo(file, '2');
  expect(getState(booking)).toBeUndefined();
  rmSync(folder, { recursive: true });
});

test('reports an unwritable file once and continues without it', () => {
  const log = jest.spyOn(console, 'error').mockReturnValue();
  // The folder doesn't exist, so writing fails.
  persistTo(join(tmpdir(), 'missing', 'folder', 'sandbox.json'), '1');
  start(createCall('', 'phone'));
  save();
  // Another change, so that the second save has something new to write.
  start(createCall('', 'phone'));
  save();
  expect(log).toHaveBeenCalledTimes(1);
});
