import { type Area, type Call, open, refuse } from './api';
import { type Booking, bookingsOf, owed } from './bookings';
import { now, putForward } from './clock';
import { entriesOf } from './ledger';
import { cents, convert } from './money';
import { give, type Order, waiting } from './orders';
import { sentTo } from './outbox';

const keyOf = (call: Call<unknown>) => call.query.get('key') ?? call.key;
/** What the ledger says was taken for a booking and kept. */
const takenFor = ({ id, key, currency }: Booking) =>
  cents(
    entriesOf(key)
      .filter(({ booking }) => booking === id)
      .reduce((sum, entry) => sum + convert(entry, currency).amount, 0),
  );
const bought = ['paid', 'partlyRefunded', 'refunded', 'changed'];
/** What can't be when nobody paid twice, too little, or for nothing. */
function faultsOf(booking: Booking): string[] {
  const { id, state, payments, currency } = booking;
  const taken = takenFor(booking);
  const told = payments.reduce((sum, { amount, refunded, currency: from }) => {
    return sum + convert({ amount: amount - refunded, currency: from }, currency).amount;
  }, 0);
  const open = owed(booking).amount;
  return [
    ...(cents(taken - told) ? [`${id} tells payments of ${cents(told)}, but ${taken} ${currency} were taken`] : []),
    ...(open < 0 ? [`${-open} ${currency} too much were paid for ${id}`] : []),
    ...(open > 0 && bought.includes(state) ? [`${open} ${currency} are missing for ${id}, which is ${state}`] : []),
    ...(taken && state === 'expired' ? [`${taken} ${currency} were taken for ${id}, which is ${state}`] : []),
  ];
}

interface Forward {
  readonly minutes?: number;
  readonly hours?: number;
  readonly days?: number;
}
/** What the sandbox remembers of a test key, and what it shall do next. */
const doorRecords: Area = {
  'GET /sandbox/bookings': open((call) => ({
    body: bookingsOf(keyOf(call)).map(({ replies, ...booking }) => ({ ...booking, owed: owed(booking as Booking) })),
  })),
  'GET /sandbox/ledger': open((call) => {
    const key = keyOf(call);
    const faults = bookingsOf(key).flatMap(faultsOf);
    return { body: { entries: entriesOf(key).filter(({ isEarlier }) => !isEarlier), faults } };
  }),
  'GET /sandbox/outbox': open((call) => ({ body: sentTo(keyOf(call)) })),
  'GET /sandbox/orders': open((call) => ({ body: waiting(keyOf(call)) })),
  'POST /sandbox/order': open((call: Call<Order>) => {
    if (!call.body.what) refuse('Sandbox', 'OrderWithoutWhat');
    give(keyOf(call), call.body);
    return {};
  }),
  'POST /sandbox/clock': open((call: Call<Forward>) => {
    const { minutes = 0, hours = 0, days = 0 } = call.body;
    putForward(keyOf(call), ((days * 24 + hours) * 60 + minutes) * 60_000);
    return { body: { now: new Date(now(keyOf(call))).toISOString() } };
  }),
};
export default doorRecords;
