import { createHash } from 'node:crypto';
import { type Call, type Reply, refuse } from './api';
import { type Card, endingOf } from './cards';
import { moment, now } from './clock';
import { kept, newId } from './kept';
import { closeEarlier, enter } from './ledger';
import { cents, convert, type Money, totalIn } from './money';
import { travellersOf } from './sessions';

export type BookingState =
  | 'held' // allocated: nobody else can buy it while the traveller fills in the form
  | 'reserved'
  | 'paid'
  | 'partlyRefunded'
  | 'refunded'
  | 'changed'
  | 'expired'
  | 'cancelled';
const moves: Readonly<Record<BookingState, readonly BookingState[]>> = {
  held: ['reserved', 'expired', 'cancelled'],
  reserved: ['paid', 'expired', 'cancelled'],
  paid: ['changed', 'partlyRefunded', 'refunded', 'cancelled'],
  changed: ['changed', 'partlyRefunded', 'refunded', 'cancelled'],
  partlyRefunded: ['changed', 'partlyRefunded', 'refunded', 'cancelled'],
  refunded: [],
  expired: [],
  cancelled: [],
};

/** Someone who travels or stays, as the replies tell it. */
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
/** A part of the price; below 0 what is taken off. */
export interface PriceLine extends Money {
  /** "fare", "tax", "service", "refundInsurance", "travelInsurance", "interest", "discount", "refund" … */
  readonly label: string;
  readonly ticket?: number;
}
export interface Payment extends Money {
  readonly id: number;
  readonly at: string;
  /** Loyalty points; otherwise a card paid. */
  readonly points?: number;
  readonly card?: Card & { readonly installments: number; readonly bonus?: number };
  /** What went back of `amount`. */
  refunded: number;
}
/**
 * What is being bought or was bought: flights, a bus trip or a hotel stay. Each area adds its part:
 * `declare module './bookings' { interface Booking { bus?: BusPart } }`. Plain data, so that a restart keeps it.
 */
export interface Booking {
  /** Clients call it the basket. */
  readonly id: number;
  readonly key: string;
  readonly kind: 'flight' | 'bus' | 'hotel';
  /** Changes through `move` alone. */
  readonly state: BookingState;
  /** Each move with its time. */
  readonly history: readonly { readonly at: string; readonly to: BookingState; readonly why?: string }[];
  /** The member's id; guests are known by their device. */
  owner?: number;
  readonly device: string;
  /** The traveller's currency, in which the total is charged. */
  currency: string;
  /** The codes that airline, bus company or hotel gave it: with a surname they open it without an account. */
  codes: string[];
  travellers: Person[];
  lines: PriceLine[];
  /** Insurances that can still be taken, or left, when paying. */
  offers: { readonly refundInsurance?: Money; readonly travelInsurance?: Money };
  /** The campaign code that lowers its price. */
  code?: string;
  /** Travel insurance was chosen with the reservation. */
  isInsured?: boolean;
  /** The bus company collects the fare itself. */
  readonly isPaidToOperator?: boolean;
  readonly payments: Payment[];
  readonly refunds: (Money & {
    readonly at: string /** Those that were promised for it. */;
    readonly points?: number;
  })[];
  /** When a held or reserved one runs out, in milliseconds of the key's clock. */
  expires?: number;
  /** Replies to what must happen once; see `once`. */
  readonly replies: Record<string, Reply>;
}
type Own<Part> = { -readonly [name in keyof Part]: Part[name] };

const bookings = kept('bookings', () => ({ all: [] as Booking[], isSeeded: false }));
/** The booking that each session is buying: calls that pay name none. */
const currents = kept('currents', () => ({}) as Record<string, number>);
/** Those that a session has opened by code and surname. */
const opened = kept('opened', () => ({}) as Record<string, readonly number[]>);

const lives: ((key: string) => void)[] = [];
/** What members had bought before: `make` adds it when a key's bookings are first asked for. */
export const seed = (make: (key: string) => void) => lives.push(make);

const workers: ((key: string) => void)[] = [];
/** What others do with bookings as time goes by, say an agency: `work` runs whenever somebody looks at them. */
export const asTimeGoesBy = (work: (key: string) => void) => workers.push(work);

/** All of a test key, the newest last. Those whose time has run out are expired. */
export function bookingsOf(key: string): readonly Booking[] {
  const its = bookings(key);
  if (!its.isSeeded) {
    its.isSeeded = true;
    for (const make of lives) make(key);
    closeEarlier(key);
  }
  for (const work of workers) work(key);
  for (const one of its.all)
    if (['held', 'reserved'].includes(one.state) && (one.expires ?? Number.POSITIVE_INFINITY) < now(key))
      if (!one.payments.length) move(one, 'expired');
  return its.all;
}

type New = Pick<Booking, 'kind' | 'currency' | 'lines'> & Partial<Booking>;
/** A booking of its own, held; `startBooking` is what allocating calls use. */
export function addBooking(key: string, parts: New): Booking {
  const held = { at: moment(key), to: 'held' } as const;
  const base = { id: newId(key), key, state: held.to, history: [held], device: '', codes: [], travellers: [] };
  const booking: Booking = { ...base, offers: {}, payments: [], refunds: [], replies: {}, ...parts };
  bookings(key).all.push(booking);
  return booking;
}
/** Holds seats, rooms or fares for this session. What it had held before is free again. */
export function startBooking(call: Call<unknown>, parts: New): Booking {
  const { key, session } = call;
  const before = openBooking(call);
  if (before?.state === 'held') move(before, 'cancelled', 'another choice');
  const booking = addBooking(key, { owner: session.traveller?.id, device: session.device, ...parts });
  currents(key)[session.id] = booking.id;
  return booking;
}

export const openBooking = ({ key, session }: Call<unknown>): Booking | undefined =>
  bookingsOf(key).find(({ id }) => id === currents(key)[session.id]);
/** What the session is buying. A session renewed after an idle hour has none: the client then searches again. */
export const currentBooking = (call: Call<unknown>): Booking =>
  openBooking(call) ?? refuse('ErrorCodeAll', 'SessionInvalidAutomaticSearchError');
const shown = kept('shown', () => ({}) as Record<string, number>);
/** What the session has looked at last, or begun to buy since. */
export const shownBooking = ({ key, session }: Call<unknown>) =>
  bookingsOf(key).find(({ id }) => id === shown(key)[session.id]);
/** From now on the session's payments are for this one, say a reservation that was opened again. */
export const makeCurrent = ({ key, session }: Call<unknown>, booking: Booking) => {
  currents(key)[session.id] = booking.id;
  shown(key)[session.id] = booking.id;
  // He may have signed in after the session was forgotten in which it began
  booking.owner ??= session.traveller?.id;
};
/** Somebody signs in, or gets a new session, while buying: the purchase moves along and becomes the member's own. */
export function moveAlong(key: string, from: string | undefined, to: { id: string; traveller?: { id: number } }) {
  const id = currents(key)[from ?? ''];
  const booking = id === undefined ? undefined : bookingsOf(key).find((one) => one.id === id);
  if (!booking) return 0;
  currents(key)[to.id] = booking.id;
  if (to.traveller && ['held', 'reserved'].includes(booking.state)) booking.owner = to.traveller.id;
  return booking.id;
}

/** People write their names with and without their accents. */
const plain = (name = '') => name.trim().toLocaleUpperCase('tr').normalize('NFD').replace(/\p{M}/gu, '');
/** Whether the session is buying it, the member owns it, or the guest's device bought it; or a code has opened it. */
export const isOwn = ({ key, session }: Call<unknown>, { id, owner, device }: Booking) =>
  currents(key)[session.id] === id ||
  !!opened(key)[session.id]?.includes(id) ||
  (owner ? owner === session.traveller?.id : device !== '' && device === session.device);
/** The booking that a call names, if it is the caller's, or if one of its codes and a surname open it. */
export function findBooking(
  call: Call<unknown>,
  basketId: unknown,
  by?: { readonly code?: string; readonly lastName?: string },
  kind?: Booking['kind'],
): Booking {
  const { key, session } = call;
  const all = bookingsOf(key).filter((one) => !kind || one.kind === kind);
  if (by?.code) {
    const found = all.find(
      ({ codes, travellers }) =>
        codes.includes(by.code!.trim().toUpperCase()) &&
        travellers.some(({ LastName }) => plain(LastName) === plain(by.lastName)),
    );
    if (!found) return refuse('ErrorCodeAll', 'BasketDoesNotExist');
    opened(key)[session.id] = [...(opened(key)[session.id] ?? []), found.id];
    return found;
  }
  const found = all.find(({ id }) => id === Number(basketId)) ?? refuse('ErrorCodeAll', 'BasketDoesNotExist');
  return isOwn(call, found) ? found : refuse('ErrorCodeAll', 'BasketBelongsToOtherUserError');
}

/** How clients ask for a basket: by its number, or by code and surname. */
export interface Named {
  readonly basketId?: number | null;
  readonly bookingCode?: { readonly code?: string; readonly lastName?: string };
}
/** A booking that is looked at; one that isn't paid yet is then what the session buys. */
export function openNamed(call: Call<Named>, kind: Booking['kind']): Booking {
  const booking = findBooking(call, call.body.basketId, call.body.bookingCode, kind);
  if (['held', 'reserved'].includes(booking.state)) makeCurrent(call, booking);
  shown(call.key)[call.session.id] = booking.id;
  return booking;
}

/** What lines add up to. Each kind of line is added first and then converted, as clients do it; a code lowers the fare. */
export function dueOf(lines: readonly PriceLine[], to: string): Money {
  const sums = new Map<string, Money>();
  for (const { label, amount, currency } of lines) {
    const name = `${label === 'code' ? 'fare' : label} ${currency}`;
    sums.set(name, { amount: cents((sums.get(name)?.amount ?? 0) + amount), currency });
  }
  return totalIn(to, [...sums.values()]);
}
/** What is still to be paid, in the booking's currency: below 0 when too much was paid. */
export const owed = ({ currency, lines, payments }: Booking): Money =>
  totalIn(currency, [
    dueOf(lines, currency),
    ...payments.map((paid) => ({ amount: cents(paid.refunded - paid.amount), currency: paid.currency })),
  ]);

/** Makes every change of state, with what changes along, and refuses the impossible ones. */
export function move(booking: Booking, to: BookingState, why?: string, change: Partial<Booking> = {}) {
  if (!moves[booking.state].includes(to)) {
    if (['expired', 'cancelled'].includes(booking.state)) refuse('ErrorCodeAll', 'ReservationCanceledError');
    refuse('ErrorCodePayment', 'BasketNotBookable');
  }
  if (to === 'paid') {
    if (owed(booking).amount > 0) refuse('ErrorCodePayment', 'NoPaymentsInBasketError');
    // With such a card the airline, bus or hotel has nothing left to sell
    if (booking.payments.some(({ card }) => card && endingOf(card) === '8')) {
      undoPayments(booking);
      refuse('ErrorCodePayment', 'BasketNotBookable');
    }
  }
  const at = moment(booking.key);
  Object.assign(booking, change);
  Object.assign(booking as Own<Booking>, { state: to, history: [...booking.history, { at, to, ...(why && { why }) }] });
}

interface Spending {
  readonly points?: number;
  /** They shall pay everything: as many are taken as it needs. */
  readonly isAll?: boolean;
}
/** What a member's points pay of some lines, in a currency. */
export function spend({ key, owner }: Booking, lines: readonly PriceLine[], to: string, how: Spending) {
  const { points = 0, isAll } = how;
  const member = travellersOf(key).find(({ id }) => id === owner);
  // Members above Elite get more for their points
  const liras = (member?.UserDetail.MembershipType ?? 0) > 1 ? 1.1 : 1;
  const due = dueOf(lines, to).amount;
  const worth = convert({ amount: points * liras, currency: 'TRY' }, to).amount;
  // They are worth whole cents only now and then
  const isEnough = worth + 0.05 > due;
  const needed = Math.min(points, cents(dueOf(lines, 'TRY').amount / liras));
  return { due, amount: isEnough ? due : worth, points: isAll && isEnough ? needed : points };
}
/** Takes money from a card, or points from the owner. It doesn't book yet: `move(booking, 'paid')` does. */
export function pay(booking: Booking, { amount, currency, points, card }: Money & Pick<Payment, 'points' | 'card'>) {
  const { id, key, owner } = booking;
  booking.payments.push({ id: newId(key), at: moment(key), amount, currency, points, card, refunded: 0 });
  enter(key, { why: points ? 'spend' : 'charge', amount, currency, points, booking: id, member: owner });
}
function giveBack({ key, id, owner: member }: Booking, paid: Payment, amount: number) {
  const points = paid.points && cents((paid.points * amount) / paid.amount);
  paid.refunded = cents(paid.refunded + amount);
  const { currency } = paid;
  if (points) enter(key, { why: 'return', amount: -amount, currency, points: -points, booking: id, member });
  else enter(key, { why: 'refund', amount: -amount, currency, booking: id, member });
}
/**
 * The airline, bus or hotel gives back a part or all of what was paid, to the cards first, then as points. More than was
 * paid can't go back; a fee is what stays.
 */
export function refund(
  booking: Booking,
  { points, ...money }: Money & { readonly points?: number },
  to: 'partlyRefunded' | 'refunded' | 'cancelled',
  why?: string,
) {
  move(booking, to, why);
  let left = money;
  for (const paid of [...booking.payments].sort((a, b) => Number(!!a.points) - Number(!!b.points))) {
    const amount = Math.min(cents(paid.amount - paid.refunded), convert(left, paid.currency).amount);
    if (amount <= 0) continue;
    giveBack(booking, paid, amount);
    left = totalIn(money.currency, [left, { amount: -amount, currency: paid.currency }]);
  }
  const back = totalIn(money.currency, [money, { ...left, amount: -left.amount }]);
  booking.lines.push({ label: 'refund', amount: -back.amount, currency: back.currency });
  booking.refunds.push({ at: moment(booking.key), points, ...back });
  return back;
}
/** What was paid from a payment on goes back whole, as if it had never been paid. */
export function returnPayments(booking: Booking, from: number) {
  for (const paid of booking.payments.splice(from))
    if (paid.refunded < paid.amount) giveBack(booking, paid, cents(paid.amount - paid.refunded));
}
/** Nothing was sold for the money after all: everything goes back, and all is still to be paid. */
export function undoPayments(booking: Booking) {
  returnPayments(booking, 0);
  booking.lines = booking.lines.filter(({ label }) => !['interest', 'bankDiscount', 'travelInsurance'].includes(label));
}

const [Auth, Credit] = [3, 5];
/** The payments as baskets of all kinds tell them. */
export function paymentsOf({ payments }: Booking) {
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

const running = new Map<string, Promise<Reply>>();
/**
 * Clients post again when a reply got lost. What reserves, pays, books or refunds runs inside `once`, so that the repeat
 * gets the first reply instead of a second purchase, also from a renewed session and after a restart. What was refused
 * may be tried again. `about` tells apart what may happen several times, say the tickets to refund.
 */
export function once(
  { key, path }: Call<unknown>,
  { id, replies }: Booking,
  work: () => Reply | Promise<Reply>,
  about: unknown = '',
): Promise<Reply> {
  const what = `${path} ${createHash('sha256').update(JSON.stringify(about)).digest('base64url')}`;
  const done = replies[what];
  if (done) return Promise.resolve(done);
  const name = `${key} ${id} ${what}`;
  let reply = running.get(name);
  if (!reply) {
    reply = Promise.resolve().then(work);
    running.set(name, reply);
    reply.then(
      (first) => {
        replies[what] = structuredClone(first);
        running.delete(name);
      },
      () => running.delete(name),
    );
  }
  return reply;
}
