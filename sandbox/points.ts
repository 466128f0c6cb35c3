import { type Booking, bookingsOf } from './bookings';
import { now } from './clock';
import { entriesOf } from './ledger';
import { cents } from './money';
import { travellersOf } from './sessions';

export const reasons = { earn: 1, lost: 2, spend: 3, return: 4, convert: 20 };
export interface Movement {
  readonly at: string;
  /** From when on they count for payments. */
  readonly valid: string;
  readonly points: number;
  readonly reason: number;
  readonly booking?: Booking;
}

/** What a purchase promises, and when the journey begins that they are for. */
function promiseOf({ flight, bus, hotel }: Booking) {
  const told = [...(flight?.products ?? []), ...(bus?.products ?? [])];
  const starts = [
    ...(flight?.products ?? []).map(({ Legs }) => Legs[0]!.Segments[0]!.DepartureDate),
    ...(bus?.products ?? []).map(({ departure }) => departure),
    ...(hotel ? [`${hotel.checkIn}T14:00:00`] : []),
  ];
  const points = told.reduce((sum, { PriceSummary }) => sum + PriceSummary.LoyaltyPoints, hotel?.points ?? 0);
  // By the clocks of Turkey
  return { points: cents(points), starts: starts.map((time) => new Date(`${time}+03:00`).toISOString()).sort() };
}
/** What bought tickets bring, and take back when they are returned. */
function ofBooking(booking: Booking): readonly Movement[] {
  const { history, payments, refunds } = booking;
  const paid = history.find(({ to }) => to === 'paid');
  if (!paid) return [];
  const { points, starts } = promiseOf(booking);
  const at = payments[0]?.at ?? paid.at;
  const valid = [at, starts[0] ?? at].sort()[1]!;
  const lost = refunds.map((back) => ({ at: back.at, points: -(back.points ?? 0) }));
  const rest = cents(lost.reduce((sum, each) => sum + each.points, points));
  const end = history.find(({ to }) => ['refunded', 'cancelled'].includes(to));
  return [
    { at, valid, points, reason: reasons.earn, booking },
    ...[...lost, ...(end ? [{ at: end.at, points: -rest }] : [])]
      .filter((each) => each.points)
      .map((each) => ({ ...each, valid, reason: reasons.lost, booking })),
  ];
}
/** Why a member's points are as many as they are, the latest first. */
export function movementsOf(key: string, member: number): readonly Movement[] {
  const mine = bookingsOf(key).filter(({ owner }) => owner === member);
  const moved = entriesOf(key).flatMap(({ at, why, points, booking, member: whose }) => {
    if (!points || whose !== member || !(why in reasons)) return [];
    const behind = mine.find(({ id }) => id === booking);
    return [{ at, valid: at, points: -points, reason: reasons[why as keyof typeof reasons], booking: behind }];
  });
  const { earlierPoints = [] } = travellersOf(key).find(({ id }) => id === member) ?? {};
  const earlier = earlierPoints.map(([daysAgo, points, why]) => {
    const at = new Date(Date.now() - daysAgo * 86_400_000).toISOString();
    return { at, valid: at, points, reason: reasons[why] };
  });
  // What came about together stays in its order
  const second = ({ at }: Movement) => at.slice(0, 19);
  return [...mine.flatMap(ofBooking), ...moved, ...earlier].sort((a, b) => second(b).localeCompare(second(a)));
}

/** A member's balance: the sum of the history. */
export function pointTotalOf(key: string, member: number) {
  const time = new Date(now(key)).toISOString();
  const all = movementsOf(key, member);
  const sum = (some: readonly Movement[]) => cents(some.reduce((total, { points }) => total + points, 0));
  const gained: readonly number[] = [reasons.earn, reasons.convert];
  return {
    TotalPoint: sum(all),
    TotalUsablePoint: Math.max(0, sum(all.filter(({ valid }) => valid <= time))),
    TotalGainedPoint: sum(all.filter(({ reason }) => gained.includes(reason))),
  };
}
