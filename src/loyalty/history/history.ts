import { fill, type Lookup } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import { URL_GET_USER_POINT_HISTORY } from '@/core/settings';
import type { Step } from '@/core/state';

/** Points gained, or lost when below 0. */
export interface Movement {
  readonly Points?: number;
  readonly PointEntryDate?: string;
  readonly PointValidationDate?: string;
  readonly PointReason?: number;
  readonly BookingCode?: string;
  readonly InvitedUserEmail?: string;
  readonly ProductType?: number;
  readonly BasketId?: number;
}
export interface Page {
  readonly items: readonly Movement[];
  readonly recordCount: number;
  readonly usedPoints: number;
  readonly gainedPoints: number;
  readonly pointSum: number;
}
/** Days, "2026-12-23", both within the range. */
export interface Range {
  readonly start: string;
  readonly end: string;
}
interface Reply {
  readonly UserPointHistoryItems?: readonly Movement[] | null;
  readonly UserPointHistoryIntervalDetail?: {
    readonly TotalRecordCount?: number;
    readonly PointsLost?: number;
    readonly PointsGained?: number;
    readonly TotalPoints?: number;
  } | null;
}
interface Asked {
  readonly range: Range;
  readonly userId: number;
  readonly pageNumber: number;
}
/** The traveller's own days, from their first to their last moment. */
const moments = ({ start, end }: Range) => ({
  startDate: new Date(`${start}T00:00:00`).toISOString(),
  endDate: new Date(`${end}T23:59:59.999`).toISOString(),
});
const userPointHistory = ({ range, userId, pageNumber }: Asked, header: SecurityHeaderModel) =>
  post(
    URL_GET_USER_POINT_HISTORY,
    header,
    { ...moments(range), pageNumber, userId },
    (reply: Reply): Page => {
      const detail = reply.UserPointHistoryIntervalDetail ?? {};
      return {
        items: reply.UserPointHistoryItems ?? [],
        recordCount: detail.TotalRecordCount ?? 0,
        usedPoints: detail.PointsLost ?? 0,
        gainedPoints: detail.PointsGained ?? 0,
        pointSum: detail.TotalPoints ?? 0,
      };
    },
    { needsBody: true },
  );

/** One page after the other, until one is empty or `take` wants no more. False: one didn't come. */
export const loadPointDetail =
  (range: Range, take: (page: Page) => boolean): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { userId } = getState().SessionTracer.user.authData;
    for (let pageNumber = 1; ; pageNumber++) {
      const { data, failure } = await dispatch(ask(userPointHistory, { range, userId, pageNumber }));
      if (failure) {
        void dispatch(handleApiError(failure, 'loadPointDetail', undefined, true));
        return false;
      }
      if (!take(data) || !data.items.length) return true;
    }
  };

const withCode = { hasCode: true, isOpen: true };
const invitor = { hasEmail: true, isOpen: false };
const closed = { isOpen: false };
const open = { isOpen: true };
/** Why points moved, and whether a booking stands behind it. */
const reasons: {
  readonly [reason: number]: {
    readonly key?: string;
    readonly isOpen: boolean;
    readonly hasCode?: boolean;
    readonly hasEmail?: boolean;
  };
} = {
  0: closed,
  1: { key: 'SaleDeserved', ...withCode },
  2: { key: 'RefundLost', ...withCode },
  3: { key: 'PaymentSpend', ...open },
  4: { key: 'PaymentCreditGain', ...open },
  5: { key: 'PriceChanged', ...open },
  6: { key: 'PaymentCreditCancelLost', ...open },
  7: { key: 'OperatorAction', ...closed },
  8: { key: 'InvitorSaleDeserved', ...invitor },
  9: { key: 'InvitorRefundLost', ...invitor },
  10: { key: 'InvitorPriceChanged', ...invitor },
  20: { key: 'ConvertCCBankPoints', ...closed },
  30: { key: 'ExpiredLormoPoints', ...closed },
  31: { key: 'ExpiredCreditCardPoints', ...open },
};
export const getPointReasonMessage = (movement: Movement, text: Lookup) => {
  const { key, hasCode, hasEmail } = reasons[movement.PointReason ?? 0] ?? {};
  const words = key && text(`UserPointReason${key}`);
  if (!words) return '';
  if (hasCode) return fill(words, movement.BookingCode ?? '');
  return hasEmail && movement.InvitedUserEmail ? `${words} (${movement.InvitedUserEmail})` : words;
};
const details = { 1: 'PointDetail', 8192: 'BusPointDetail' } as const;
/** The page of the booking behind a movement. */
export const bookingOf = ({ PointReason = 0, ProductType = 0, BasketId }: Movement) =>
  BasketId && (reasons[PointReason]?.isOpen ?? true)
    ? { route: details[ProductType as keyof typeof details] ?? ('HotelPointDetail' as const), basketId: BasketId }
    : undefined;
