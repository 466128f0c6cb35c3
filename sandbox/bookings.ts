import { type HttpResponse, throwApiError } from './api';
import { type Card, hasOutcome } from './cards';
import { isoNow, now } from './clock';
import { keyedStore, newId } from './keyedStore';
import { addLedgerEntry, markEntriesAsEarlier } from './ledger';
import { convert, type Money, roundToCents, sumInCurrency } from './money';
import { takeScenario } from './scenarios';
import { getTravellers } from './sessions';

type BookingState =
  | 'held' // allocated: unavailable to others while the traveller fills in the form
  | 'reserved'
  | 'paid'
  | 'partlyRefunded'
  | 'refunded'
  | 'changed'
  | 'expired'
  | 'cancelled';
const allowedTransitions: Readonly<Record<BookingState, readonly BookingState[]>> = {
  held: ['reserved', 'expired', 'cancelled'],
  reserved: ['paid', 'expired', 'cancelled'],
  paid: ['changed', 'partlyRefunded', 'refunded', 'cancelled'],
  changed: ['changed', 'partlyRefunded', 'refunded', 'cancelled'],
  partlyRefunded: ['changed', 'partlyRefunded', 'refunded', 'cancelled'],
  refunded: [],
  expired: [],
  cancelled: [],
};

/** A traveller or hotel guest in the API's format. */
export interface Person {
  Id: number;
  FirstName: string;
  LastName: string;
  Type?: number | string;
  Gender?: number | string;
  BirthDate?: string;
  CitizenNo?: string;
  Nationality?: string;
  PassportNo?: string;
  PassportValidDate?: string;
  IsContact?: boolean;
  Email?: string;
  MobilePhoneNumber?: string;
}
/** A part of the price; discounts are negative. */
export interface PriceLine extends Money {
  /** "fare", "code", "refundInsurance", "travelInsurance", "interest", "bankDiscount", "refund" … */
  readonly label: string;
  readonly ticket?: number;
}
export interface Payment extends Money {
  readonly id: number;
  readonly at: string;
  /** Loyalty points; absent for card payments. */
  readonly points?: number;
  readonly card?: Card & { readonly installments: number; readonly bonus?: number };
  /** The refunded part of `amount`. */
  refunded: number;
}
/**
 * A purchase of flights, a bus trip or a hotel stay. Each area adds its part: `declare module './bookings' { interface
 * Booking { bus?: BusPart } }`. Plain data, so that it survives a restart.
 */
export interface Booking {
  /** The API's basket id. */
  readonly id: number;
  readonly key: string;
  readonly kind: 'flight' | 'bus' | 'hotel';
  /** Only changed by `changeState`. */
  readonly state: BookingState;
  /** All state changes. */
  readonly history: readonly { readonly at: string; readonly to: BookingState; readonly why?: string }[];
  /** The member's id; guests are identified by `device`. */
  owner?: number;
  readonly device: string;
  /** The session that started it. */
  readonly sessionId?: string;
  /** The traveller's currency, in which the total is charged. */
  currency: string;
  /** Booking codes: with a surname they open the booking without an account. */
  codes: string[];
  travellers: Person[];
  lines: PriceLine[];
  /** Insurance that can still be added when paying. */
  offers: { readonly refundInsurance?: Money; readonly travelInsurance?: Money };
  /** The applied campaign code. */
  code?: string;
  /** Travel insurance was selected with the reservation. */
  isInsured?: boolean;
  /** The bus company collects the fare itself. */
  readonly isPaidToOperator?: boolean;
  readonly payments: Payment[];
  readonly refunds: (Money & {
    readonly at: string;
    readonly points?: number;
  })[];
  /** When the bank's page was last opened for it, in milliseconds. */
  bankOpened?: number;
  /** When a held or reserved booking expires, in milliseconds of the key's clock. */
  expires?: number;
  /** Responses of idempotent operations; see `runOnce`. */
  readonly replies: Record<string, HttpResponse>;
}
type States = Pick<Booking, 'state'>;
export const isUnpaid = ({ state }: States) => ['held', 'reserved'].includes(state);
/** Also if all of it was refunded later. */
export const isBought = ({ state }: States) => ['paid', 'changed', 'partlyRefunded', 'refunded'].includes(state);
/** Its seats or rooms are for sale again. */
export const isReleased = ({ state }: States) => ['expired', 'cancelled'].includes(state);
type Writable<Part> = { -readonly [name in keyof Part]: Part[name] };

const bookings = keyedStore('bookings', () => ({ all: [] as Booking[], isSeeded: false }));
const seeders: ((key: string) => void)[] = [];
/** Registers a function that creates the initial bookings of a test key. */
export const registerSeeder = (make: (key: string) => void) => seeders.push(make);

const backgroundJobs: ((key: string) => void)[] = [];
/** Registers a job that updates bookings over time, such as an agency's. Runs whenever bookings are read. */
export const registerBackgroundJob = (work: (key: string) => void) => backgroundJobs.push(work);

/** All bookings of a test key, newest last. Expires overdue ones first. */
export function getBookings(key: string): readonly Booking[] {
  const its = bookings(key);
  if (!its.isSeeded) {
    its.isSeeded = true;
    for (const make of seeders) make(key);
    markEntriesAsEarlier(key);
  }
  for (const work of backgroundJobs) work(key);
  for (const one of its.all)
    if (isUnpaid(one) && (one.expires ?? Number.POSITIVE_INFINITY) < now(key))
      if (!one.payments.length) changeState(one, 'expired');
  return its.all;
}

export type NewBooking = Pick<Booking, 'kind' | 'currency' | 'lines'> & Partial<Booking>;
/** Adds a held booking without a session; allocating calls use `startBooking`. */
export function addBooking(key: string, parts: NewBooking): Booking {
  const held = { at: isoNow(key), to: 'held' } as const;
  const base = { id: newId(key), key, state: held.to, history: [held], device: '', codes: [], travellers: [] };
  const booking: Booking = { ...base, offers: {}, payments: [], refunds: [], replies: {}, ...parts };
  bookings(key).all.push(booking);
  return booking;
}

/** The total of some lines. Sums each kind before converting, like the clients; a code reduces the fare. */
export function getAmountDue(lines: readonly PriceLine[], to: string): Money {
  const sums = new Map<string, Money>();
  for (const { label, amount, currency } of lines) {
    const name = `${label === 'code' ? 'fare' : label} ${currency}`;
    sums.set(name, { amount: roundToCents((sums.get(name)?.amount ?? 0) + amount), currency });
  }
  return sumInCurrency(to, [...sums.values()]);
}
/** In the booking's currency; negative if overpaid. */
export const getOutstandingAmount = ({ currency, lines, payments }: Booking): Money =>
  sumInCurrency(currency, [
    getAmountDue(lines, currency),
    ...payments.map((paid) => ({ amount: roundToCents(paid.refunded - paid.amount), currency: paid.currency })),
  ]);

/** Changes the state and related fields. Throws if the transition isn't allowed. Scenario: `cancelledAfterPayment`. */
export function changeState(booking: Booking, to: BookingState, why?: string, change: Partial<Booking> = {}) {
  if (!allowedTransitions[booking.state].includes(to)) {
    if (isReleased(booking)) throwApiError('ErrorCodeAll', 'ReservationCanceledError');
    throwApiError('ErrorCodePayment', 'BasketNotBookable');
  }
  if (to === 'paid') {
    if (getOutstandingAmount(booking).amount > 0) throwApiError('ErrorCodePayment', 'NoPaymentsInBasketError');
    // Simulates an offer that is sold out by now
    if (booking.payments.some(({ card }) => card && hasOutcome(card, 'notBookable'))) {
      refundAllPayments(booking);
      throwApiError('ErrorCodePayment', 'BasketNotBookable');
    }
    if (takeScenario(booking, 'cancelledAfterPayment')) {
      refundAllPayments(booking);
      changeState(booking, 'cancelled');
      throwApiError('ErrorCodeAll', 'ReservationCanceledError');
    }
  }
  const at = isoNow(booking.key);
  Object.assign(booking, change);
  Object.assign(booking as Writable<Booking>, {
    state: to,
    history: [...booking.history, { at, to, ...(why && { why }) }],
  });
}

interface PointsPayment {
  readonly points?: number;
  /** Uses as many points as the full price needs. */
  readonly isAll?: boolean;
}
export function calculatePointsPayment(
  { key, owner }: Booking,
  lines: readonly PriceLine[],
  to: string,
  how: PointsPayment,
) {
  const { points = 0, isAll } = how;
  const member = getTravellers(key).find(({ id }) => id === owner);
  // Members above Elite get more for their points
  const pointValue = (member?.UserDetail.MembershipType ?? 0) > 1 ? 1.1 : 1;
  const due = getAmountDue(lines, to).amount;
  const worth = convert({ amount: points * pointValue, currency: 'TRY' }, to).amount;
  // Tolerance: points rarely equal whole cents
  const isEnough = worth + 0.05 > due;
  const needed = Math.min(points, roundToCents(getAmountDue(lines, 'TRY').amount / pointValue));
  return { due, amount: isEnough ? due : worth, points: isAll && isEnough ? needed : points };
}
/** Charges a card or the owner's points. Doesn't book yet: `changeState(booking, 'paid')` does. */
export function pay(booking: Booking, { amount, currency, points, card }: Money & Pick<Payment, 'points' | 'card'>) {
  const { id, key, owner } = booking;
  booking.payments.push({ id: newId(key), at: isoNow(key), amount, currency, points, card, refunded: 0 });
  addLedgerEntry(key, { why: points ? 'spend' : 'charge', amount, currency, points, booking: id, member: owner });
}
function refundPayment({ key, id, owner: member }: Booking, paid: Payment, amount: number) {
  const points = paid.points && roundToCents((paid.points * amount) / paid.amount);
  paid.refunded = roundToCents(paid.refunded + amount);
  const { currency } = paid;
  if (points) addLedgerEntry(key, { why: 'return', amount: -amount, currency, points: -points, booking: id, member });
  else addLedgerEntry(key, { why: 'refund', amount: -amount, currency, booking: id, member });
}
/** Refunds a payment in whole or in part, first to the cards, then as points. Never refunds more than was paid. */
export function refund(
  booking: Booking,
  { points, ...money }: Money & { readonly points?: number },
  to: 'partlyRefunded' | 'refunded' | 'cancelled',
  why?: string,
) {
  changeState(booking, to, why);
  let left = money;
  for (const paid of [...booking.payments].sort((a, b) => Number(!!a.points) - Number(!!b.points))) {
    const amount = Math.min(roundToCents(paid.amount - paid.refunded), convert(left, paid.currency).amount);
    if (amount <= 0) continue;
    refundPayment(booking, paid, amount);
    left = sumInCurrency(money.currency, [left, { amount: -amount, currency: paid.currency }]);
  }
  const back = sumInCurrency(money.currency, [money, { ...left, amount: -left.amount }]);
  booking.lines.push({ label: 'refund', amount: -back.amount, currency: back.currency });
  booking.refunds.push({ at: isoNow(booking.key), points, ...back });
  return back;
}
/** Refunds and removes all payments from an index on. */
export function refundPaymentsSince(booking: Booking, from: number) {
  for (const paid of booking.payments.splice(from))
    if (paid.refunded < paid.amount) refundPayment(booking, paid, roundToCents(paid.amount - paid.refunded));
}
/** Refunds everything if the booking failed after the payment. */
export function refundAllPayments(booking: Booking) {
  refundPaymentsSince(booking, 0);
  booking.lines = booking.lines.filter(({ label }) => !['interest', 'bankDiscount', 'travelInsurance'].includes(label));
}

const [Auth, Credit] = [3, 5];
/** In the format of all baskets. */
export function getPaymentRows({ payments }: Booking) {
  const rows = payments.map((paid) => {
    const common = {
      LastSucceededCommand: paid.refunded >= paid.amount ? Credit : Auth,
      EntryDate: paid.at.slice(0, 19),
      ChargeCurrency: paid.currency,
    };
    return paid.points
      ? { PaymentType: 2, ...common, PointAmount: paid.points, ChargeAmount: paid.amount }
      : {
          PaymentType: 0,
          ...common,
          CardHolder: paid.card?.holder,
          CardNumberMask: paid.card?.mask,
          InstallmentCount: paid.card?.installments ?? 0,
          BonusInstallmentCount: paid.card?.bonus ?? 0,
          TotalChargeAmount: paid.amount,
        };
  });
  return {
    CreditCardPayments: rows.filter(({ PaymentType }) => PaymentType === 0),
    LoyaltyPointPayments: rows.filter(({ PaymentType }) => PaymentType === 2),
    AllPayments: rows,
  };
}
