import { createHash } from 'node:crypto';
import type { Call, RouteHandlers } from './api';
import { keyedStore } from './keyedStore';
import { roundToCents } from './money';
import { getMovements, type Movement } from './points';
import { getTravellers } from './sessions';

const productTypes = { flight: 1, hotel: 2, bus: 8192 };
const perPage = 10;

/** Addresses that can't be invited again. */
const invited = keyedStore('invited', () => [] as string[]);

interface PointHistoryRequest {
  readonly startDate?: string;
  readonly endDate?: string;
  readonly pageNumber?: number;
}
const loyalty: RouteHandlers = {
  'POST /v1/accounts/user/pointHistory': ({ key, traveller, body }: Call<PointHistoryRequest>) => {
    const { startDate = '', endDate = '9', pageNumber = 1 } = body;
    const all = getMovements(key, traveller.id).filter(({ at }) => at >= startDate && at <= endDate);
    const sum = (some: readonly Movement[]) => roundToCents(some.reduce((total, { points }) => total + points, 0));
    const items = all.slice((pageNumber - 1) * perPage, pageNumber * perPage);
    return {
      body: {
        UserPointHistoryItems: items.map(({ at, valid, points, reason, booking }) => ({
          Points: points,
          PointEntryDate: at,
          PointValidationDate: valid,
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
  'POST /v1/accounts/user/sendInvitation': (call: Call<{ emails?: readonly string[] }>) => {
    const { key, body } = call;
    // Rejects guests
    void call.traveller;
    const members = getTravellers(key).map(({ email }) => email);
    const known = [...members, ...invited(key)].map((email) => email.toLowerCase());
    const InsertedEmails = [...new Set(body.emails)].filter((email) => !known.includes(email.trim().toLowerCase()));
    invited(key).push(...InsertedEmails);
    return { body: { InsertedEmails } };
  },
};
export default loyalty;
