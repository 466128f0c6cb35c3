import { type Call, throwApiError } from './api';
import { type Booking, getBookings } from './bookings';
import { now } from './clock';
import { getLedgerEntries } from './ledger';
import { roundToCents } from './money';
import { getTravellers } from './sessions';

const movementReasons = { earn: 1, lost: 2, spend: 3, return: 4, convert: 20 };
export interface Movement {
  readonly at: string;
  /** When the points become usable. */
  readonly valid: string;
  readonly points: number;
  readonly reason: number;
  readonly booking?: Booking;
}

/** The points that a purchase earns, and when its trips begin. */
function getPromisedPoints({ flight, bus, hotel }: Booking) {
  const products = [...(flight?.products ?? []), ...(bus?.products ?? [])];
  const starts = [
    ...(flight?.products ?? []).map(({ Legs }) => Legs[0]!.Segments[0]!.DepartureDate),
    ...(bus?.products ?? []).map(({ departure }) => departure),
    ...(hotel ? [`${hotel.checkIn}T14:00:00`] : []),
  ];
  const points = products.reduce((sum, { PriceSummary }) => sum + PriceSummary.LoyaltyPoints, hotel?.points ?? 0);
  // In Turkish time
  return { points: roundToCents(points), starts: starts.map((time) => new Date(`${time}+03:00`).toISOString()).sort() };
}
/** Points earned by a booking, and points lost by refunds. */
function getBookingMovements(booking: Booking): readonly Movement[] {
  const { history, payments, refunds } = booking;
  const paid = history.find(({ to }) => to === 'paid');
  if (!paid) return [];
  const { points, starts } = getPromisedPoints(booking);
  const at = payments[0]?.at ?? paid.at;
  const valid = [at, starts[0] ?? at].sort()[1]!;
  const lost = refunds.map((back) => ({ at: back.at, points: -(back.points ?? 0) }));
  const rest = roundToCents(lost.reduce((sum, each) => sum + each.points, points));
  const end = history.find(({ to }) => ['refunded', 'cancelled'].includes(to));
  return [
    { at, valid, points, reason: movementReasons.earn, booking },
    ...[...lost, ...(end ? [{ at: end.at, points: -rest }] : [])]
      .filter((each) => each.points)
      .map((each) => ({ ...each, valid, reason: movementReasons.lost, booking })),
  ];
}
/** A member's point history, latest first. */
export function getMovements(key: string, member: number): readonly Movement[] {
  const mine = getBookings(key).filter(({ owner }) => owner === member);
  const moved = getLedgerEntries(key).flatMap(({ at, why, points, booking, member: whose }) => {
    if (!points || whose !== member || !(why in movementReasons)) return [];
    const behind = mine.find(({ id }) => id === booking);
    return [
      { at, valid: at, points: -points, reason: movementReasons[why as keyof typeof movementReasons], booking: behind },
    ];
  });
  const { earlierPoints = [] } = getTravellers(key).find(({ id }) => id === member) ?? {};
  const earlier = earlierPoints.map(([daysAgo, points, why]) => {
    const at = new Date(Date.now() - daysAgo * 86_400_000).toISOString();
    return { at, valid: at, points, reason: movementReasons[why] };
  });
  // Keeps the order of movements within a second
  const second = ({ at }: Movement) => at.slice(0, 19);
  return [...mine.flatMap(getBookingMovements), ...moved, ...earlier].sort((a, b) =>
    second(b).localeCompare(second(a)),
  );
}

/** A member's balance: the sum of the history. */
export function getPointTotals(key: string, member: number) {
  const time = new Date(now(key)).toISOString();
  const all = getMovements(key, member);
  const sum = (some: readonly Movement[]) => roundToCents(some.reduce((total, { points }) => total + points, 0));
  const gained: readonly number[] = [movementReasons.earn, movementReasons.convert];
  return {
    TotalPoint: sum(all),
    TotalUsablePoint: Math.max(0, sum(all.filter(({ valid }) => valid <= time))),
    TotalGainedPoint: sum(all.filter(({ reason }) => gained.includes(reason))),
  };
}
function checkBalance(key: string, member: number, points: number) {
  if (!(points >= 0 && points <= getPointTotals(key, member).TotalUsablePoint))
    throwApiError('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
}
/** Throws if the member doesn't have that many points. */
export const checkPoints = ({ key, traveller }: Call<unknown>, points: number) =>
  checkBalance(key, traveller.id, points);
/** Like `checkPoints`, once the bank has approved: another purchase may have spent the points. */
export const checkOwnersPoints = ({ key, owner = 0 }: Booking, points = 0) => {
  if (points) checkBalance(key, owner, points);
};
