import dayjs from 'dayjs';
import { addDays, type Day } from '@/core/day';
import { fill, type Lookup } from '@/core/dictionary';
import { Money, round, ViewCurrency } from '@/refdata/money';
import { momentText } from '@/ui/dayText';

/** On what terms a room can be given back, as replies tell it. */
export interface Policy {
  readonly IsRefundable?: boolean;
  readonly CancellationPenalties?: {
    readonly CancellationPrice?: number;
    readonly Deadline?: string | null;
    readonly Currency?: string | null;
  } | null;
}

interface Arrival {
  readonly Checkin?: string;
  readonly CancellationPolicy?: Policy | null;
}

/** Until when cancelling is free: late in the evening, by the clocks of the hotel. */
interface Deadline {
  readonly day: Day;
  /** In milliseconds. */
  readonly end: number;
}
/** What cancelling costs now: never anything, nothing until the deadline, the fee, or all that was paid. */
export interface Terms {
  readonly kind: 'free' | 'until' | 'fee' | 'all';
  readonly fee: Money;
  readonly deadline?: Deadline;
}
const lastHour = '23:00';
/** The hotel's own, as the deadline tells it; without one Turkey's clocks are meant. */
const zoneOf = (named?: string | null) => /(Z|[+-]\d\d:\d\d)$/.exec(named ?? '')?.[0] ?? '+03:00';
/** The hotel counts in days: free is the one before that which it names. */
function Deadline(named: string): Deadline {
  const day = addDays(named.slice(0, 10), -1);
  return { day, end: Date.parse(`${day}T${lastHour}:00${zoneOf(named)}`) };
}

/** The terms of all rooms together, at this moment: they are cancelled at once. */
export function Terms(policies: readonly (Policy | null | undefined)[], currency = '', now = Date.now()): Terms {
  const penalties = policies.flatMap((policy) => policy?.CancellationPenalties ?? []);
  const fee = Money(
    round(penalties.reduce((sum, { CancellationPrice }) => sum + (CancellationPrice ?? 0), 0)),
    penalties[0]?.Currency || currency,
  );
  const [deadline] = penalties.flatMap((one) => (one.Deadline ? Deadline(one.Deadline) : []));
  const isRefundable = policies.length > 0 && policies.every((policy) => policy?.IsRefundable);
  const isLate = !deadline || now >= deadline.end;
  if (!fee.amount) return { kind: isRefundable ? 'free' : 'all', fee };
  if (isRefundable) return { kind: isLate ? 'fee' : 'until', fee, deadline };
  // What was free once isn't refundable any more, but for its fee
  return { kind: deadline && isLate ? 'fee' : 'all', fee, deadline };
}
/** Whether the day of arrival is over at the hotel: from then on nothing can be given back. */
export function hasBegun({ Checkin, CancellationPolicy }: Arrival, now = Date.now()) {
  if (!Checkin) return false;
  const zone = zoneOf(CancellationPolicy?.CancellationPenalties?.Deadline);
  return now >= Date.parse(`${addDays(Checkin.slice(0, 10), 1)}T00:00:00${zone}`);
}
export const isFree = ({ kind }: Terms) => kind === 'free' || kind === 'until';

/** "150 TL" */
export const feeText = ({ fee }: Terms) => `${Math.round(fee.amount)} ${ViewCurrency(fee.currency)}`;
/** "9 Tem 2026 Per, 23:00"; on a phone whose clock differs it says whose time that is. */
export function deadlineText({ day, end }: Deadline, text: Lookup) {
  const isOurs = dayjs(end).format('YYYY-MM-DD HH:mm') === `${day} ${lastHour}`;
  return `${momentText(`${day}T${lastHour}`)}${isOurs ? '' : ` (${text('HotelByItsClock') ?? ''})`}`;
}
/** Until when cancelling is or was free, and what it costs then; nothing where there is neither day nor fee. */
export function termsText(terms: Terms, text: Lookup) {
  const { kind, fee, deadline } = terms;
  if (kind !== 'until' && kind !== 'fee') return;
  const costs = [Math.round(fee.amount), ViewCurrency(fee.currency)] as const;
  if (!deadline) return fill(text('HotelCannotCancelReservation'), ...costs);
  const key = kind === 'until' ? 'HotelCanCancelReservationUntilDeadline' : 'HotelFreeCancellationIsOver';
  return fill(text(key), deadlineText(deadline, text), ...costs);
}
