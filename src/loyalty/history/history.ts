import { interpolate, type Lookup } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { type Id, id, list, number, record, string, timestamp, transform, type ValueOf } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_GET_USER_POINT_HISTORY } from '@/core/settings';
import type { Thunk } from '@/core/state';

/** Points gained, or lost if negative. */
const PointMovement = record({
  Points: number,
  PointEntryDate: timestamp,
  PointValidationDate: timestamp,
  PointReason: number,
  BookingCode: string,
  InvitedUserEmail: string,
  ProductType: number,
  BasketId: id,
});
export type PointMovement = ValueOf<typeof PointMovement>;
const HistoryPage = transform(
  record({
    UserPointHistoryItems: list(PointMovement),
    UserPointHistoryIntervalDetail: record({
      TotalRecordCount: number,
      PointsLost: number,
      PointsGained: number,
      TotalPoints: number,
    }),
  }),
  ({ UserPointHistoryItems: items = [], UserPointHistoryIntervalDetail: totals }) => ({
    items,
    recordCount: totals?.TotalRecordCount,
    usedPoints: totals?.PointsLost,
    gainedPoints: totals?.PointsGained,
    pointSum: totals?.TotalPoints,
  }),
);
export type HistoryPage = ValueOf<typeof HistoryPage>;
/** Inclusive dates, "2026-12-23". */
export interface DateRange {
  readonly start: string;
  readonly end: string;
}
interface PointHistoryArgs {
  readonly range: DateRange;
  readonly userId: Id;
  readonly pageNumber: number;
}
/** Whole days in the device's time zone. */
const toIsoRange = ({ start, end }: DateRange) => ({
  startDate: new Date(`${start}T00:00:00`).toISOString(),
  endDate: new Date(`${end}T23:59:59.999`).toISOString(),
});
const userPointHistory = ({ range, userId, pageNumber }: PointHistoryArgs, header: SecurityHeaderModel) =>
  post(URL_GET_USER_POINT_HISTORY, header, { ...toIsoRange(range), pageNumber, userId }, HistoryPage, {
    needsBody: true,
  });

/** Fetches page by page, until one is empty or `onPage` returns false. Returns false on an error. */
export const loadPointDetail =
  (range: DateRange, onPage: (page: HistoryPage) => boolean): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { userId } = getState().SessionTracer.user.authData;
    for (let pageNumber = 1; ; pageNumber++) {
      const { data, failure } = await dispatch(queryApi(userPointHistory, { range, userId, pageNumber }));
      if (failure) {
        void dispatch(handleApiError(failure, 'loadPointDetail', undefined, true));
        return false;
      }
      if (!onPage(data) || !data.items.length) return true;
    }
  };

const withCode = { hasCode: true, isOpen: true };
const invitor = { hasEmail: true, isOpen: false };
const closed = { isOpen: false };
const open = { isOpen: true };
/** Reasons for changes, and whether they link to a booking. */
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
export const getPointReasonMessage = (movement: PointMovement, text: Lookup) => {
  const { key, hasCode, hasEmail } = reasons[movement.PointReason ?? 0] ?? {};
  const message = key && text(`UserPointReason${key}`);
  if (!message) return '';
  if (hasCode) return interpolate(message, movement.BookingCode ?? '');
  return hasEmail && movement.InvitedUserEmail ? `${message} (${movement.InvitedUserEmail})` : message;
};
const details = { 1: 'PointDetail', 8192: 'BusPointDetail' } as const;
export const getBookingRoute = ({ PointReason = 0, ProductType = 0, BasketId }: PointMovement) =>
  BasketId && (reasons[PointReason]?.isOpen ?? true)
    ? { route: details[ProductType as keyof typeof details] ?? ('HotelPointDetail' as const), basketId: BasketId }
    : undefined;
