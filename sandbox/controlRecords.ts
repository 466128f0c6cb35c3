import { type Call, publicRoute, type RouteHandlers, throwApiError } from './api';
import { type Booking, getBookings, getOutstandingAmount, isBought } from './bookings';
import { advanceClock, now } from './clock';
import { getQueriedKey } from './control';
import { getLedgerEntries } from './ledger';
import { convert, roundToCents } from './money';
import { getSentMessages } from './outbox';
import { addScenario, type Scenario } from './scenarios';

/** The amount charged minus refunds. */
const getChargedAmount = ({ id, key, currency }: Booking) =>
  roundToCents(
    getLedgerEntries(key)
      .filter(({ booking }) => booking === id)
      .reduce((sum, entry) => sum + convert(entry, currency).amount, 0),
  );
/** Finds double, missing and unjustified payments. */
function findFaults(booking: Booking): string[] {
  const { id, state, payments, currency } = booking;
  const charged = getChargedAmount(booking);
  const shown = payments.reduce((sum, { amount, refunded, currency: from }) => {
    return sum + convert({ amount: amount - refunded, currency: from }, currency).amount;
  }, 0);
  const open = getOutstandingAmount(booking).amount;
  return [
    ...(roundToCents(charged - shown)
      ? [`${id} shows payments of ${roundToCents(shown)}, but ${charged} ${currency} were charged`]
      : []),
    ...(open < 0 ? [`${id} was overpaid by ${-open} ${currency}`] : []),
    ...(open > 0 && isBought(booking) ? [`${open} ${currency} weren't paid for ${id}, which is ${state}`] : []),
    ...(charged && state === 'expired' ? [`${charged} ${currency} were charged for ${id}, which is ${state}`] : []),
  ];
}

interface Forward {
  readonly minutes?: number;
  readonly hours?: number;
  readonly days?: number;
}
/** Control API for the records and simulated events of a test key. */
const controlRecords: RouteHandlers = {
  'GET /sandbox/bookings': publicRoute((call) => ({
    body: getBookings(getQueriedKey(call)).map(({ replies, ...booking }) => ({
      ...booking,
      owed: getOutstandingAmount(booking as Booking),
    })),
  })),
  'GET /sandbox/ledger': publicRoute((call) => {
    const key = getQueriedKey(call);
    const faults = getBookings(key).flatMap(findFaults);
    return { body: { entries: getLedgerEntries(key).filter(({ isEarlier }) => !isEarlier), faults } };
  }),
  'GET /sandbox/outbox': publicRoute((call) => ({ body: getSentMessages(getQueriedKey(call)) })),
  'POST /sandbox/scenario': publicRoute((call: Call<Scenario>) => {
    if (!call.body.what) throwApiError('Sandbox', 'ScenarioWithoutWhat');
    addScenario(getQueriedKey(call), call.body);
    return {};
  }),
  'POST /sandbox/clock': publicRoute((call: Call<Forward>) => {
    const { minutes = 0, hours = 0, days = 0 } = call.body;
    advanceClock(getQueriedKey(call), ((days * 24 + hours) * 60 + minutes) * 60_000);
    return { body: { now: new Date(now(getQueriedKey(call))).toISOString() } };
  }),
};
export default controlRecords;
