import { createHash } from 'node:crypto';
import type { Area, Call } from './api';
import { type Booking, bookingsOf, dueOf } from './bookings';
import { kept } from './kept';
import { entriesOf } from './ledger';
import { cents } from './money';
import { travellersOf } from './sessions';

const productTypes = { flight: 1, hotel: 2, bus: 8192 };
const reasons = { earn: 1, lost: 2, spend: 3, return: 4, convert: 20 };

interface Movement {
  readonly at: string;
  readonly points: number;
  readonly reason: number;
  readonly booking?: Booking;
}
/** What bought tickets bring, a little of the fare, and take back when they are returned. */
function ofBooking(booking: Booking): Movement[] {
  const fare = dueOf(
    booking.lines.filter(({ amount }) => amount > 0),
    'TRY',
  ).amount;
  const points = cents(fare * (booking.kind === 'flight' ? 0.012 : 0.02));
  return booking.history.flatMap(({ at, to }) => {
    if (to === 'paid') return [{ at: booking.payments[0]?.at ?? at, points, reason: reasons.earn, booking }];
    return to === 'refunded' ? [{ at, points: -points, reason: reasons.lost, booking }] : [];
  });
}
function movementsOf(key: string, member: number): Movement[] {
  const mine = bookingsOf(key).filter(({ owner }) => owner === member);
  const moved = entriesOf(key).flatMap(({ at, why, points, booking, member: whose }) => {
    if (!points || whose !== member || !(why in reasons)) return [];
    const behind = mine.find(({ id }) => id === booking);
    return [{ at, points: -points, reason: reasons[why as keyof typeof reasons], booking: behind }];
  });
  return [...mine.flatMap(ofBooking), ...moved].sort((a, b) => b.at.localeCompare(a.at));
}
const perPage = 10;

/** Addresses that were invited before aren't invited again. */
const invited = kept('invited', () => [] as string[]);

interface Asked {
  readonly startDate?: string;
  readonly endDate?: string;
  readonly pageNumber?: number;
}
const loyalty: Area = {
  'POST /v1/accounts/user/pointHistory': ({ key, traveller, body }: Call<Asked>) => {
    const { startDate = '', endDate = '9', pageNumber = 1 } = body;
    const all = movementsOf(key, traveller.id).filter(({ at }) => at >= startDate && at <= endDate);
    const sum = (some: readonly Movement[]) => cents(some.reduce((total, { points }) => total + points, 0));
    const items = all.slice((pageNumber - 1) * perPage, pageNumber * perPage);
    return {
      body: {
        UserPointHistoryItems: items.map(({ at, points, reason, booking }) => ({
          Points: points,
          PointEntryDate: at,
          PointValidationDate: at,
          PointReason: reason,
          BookingCode: booking?.codes[0] ?? '',
          InvitedUserEmail: '',
          ProductType: booking ? productTypes[booking.kind] : 0,
          BasketId: booking?.id ?? 0,
        })),
        UserPointHistoryIntervalDetail: {
          TotalRecordCount: all.length,
          PointsGained: sum(all.filter(({ points }) => points > 0)),
          PointsLost: sum(all.filter(({ points }) => points < 0)),
          TotalPoints: sum(all),
        },
      },
    };
  },
  'POST /v1/accounts/user/GetInvitationLink': ({ traveller }) => ({
    body: { Code: createHash('sha1').update(`${traveller.id}`).digest('hex').slice(0, 8) },
  }),
  'POST /v1/accounts/user/sendInvitation': ({ key, traveller, body }: Call<{ emails?: readonly string[] }>) => {
    traveller.id;
    const members = travellersOf(key).map(({ email }) => email);
    const known = [...members, ...invited(key)].map((email) => email.toLowerCase());
    const InsertedEmails = [...new Set(body.emails)].filter((email) => !known.includes(email.trim().toLowerCase()));
    invited(key).push(...InsertedEmails);
    return { body: { InsertedEmails } };
  },
};
export default loyalty;
