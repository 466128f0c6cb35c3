import { CancellationCost, formatCancellationCost, isFreeToCancel } from '@/basket/hotel/cancellationCost';
import { getCannotCancelKey, type HotelBasket } from '@/basket/hotel/stay';
import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage, interpolate, type Lookup } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { refreshPoints } from '@/core/memberDetails';
import { navigate } from '@/core/navigation';
import { showMessage, showPopup } from '@/core/popups';
import { record, string } from '@/core/reply';
import { postJson, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_HOTEL_CANCEL_BOOK } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { formatDay } from '@/ui/formatDay';

const getCancellationCost = ({ Products }: HotelBasket) =>
  CancellationCost((Products[0]?.Rooms ?? []).map(({ CancellationPolicy }) => CancellationPolicy));

const defaultTermsTexts = { free: 'HotelCanCancelReservation', all: 'HotelCannotRefund' } as const;
/** The cancellation terms. */
export function refundDescriptionText(booking: HotelBasket, text: Lookup): string | undefined {
  const closed = getCannotCancelKey(booking.Products[0] ?? {});
  if (closed) return text(closed);
  const terms = getCancellationCost(booking);
  return formatCancellationCost(terms, text) ?? text(defaultTermsTexts[terms.kind === 'free' ? 'free' : 'all']);
}
/** The cost of cancelling now. */
export function getCurrentFeeText(booking: HotelBasket, text: Lookup): string | undefined {
  const terms = getCancellationCost(booking);
  if (isFreeToCancel(terms)) return text('HotelCanCancelReservation');
  return formatCancellationCost(terms, text) ?? text('HotelCannotRefund');
}

const CancelResponse = record({ CancelBookingStatus: string });
const hotelCancelBook = (booking: HotelBasket, header: SecurityHeaderModel) => {
  const { BasketId, Products, CustomerCurrency, ChargeCurrency } = booking;
  const terms = getCancellationCost(booking);
  const body = {
    BasketId,
    ProviderId: Products[0]?.ProviderId,
    ReservationGuid: Products[0]?.ReservationGuid,
    CancellationPrice: isFreeToCancel(terms) ? 0 : terms.fee.amount,
    Currency: CustomerCurrency,
    ProviderCancellationPrice: terms.fee.amount,
    ProviderCurrency: ChargeCurrency,
  };
  return postJson(URL_HOTEL_CANCEL_BOOK, header, body, (reply) => ({
    hasFailed: /fail/i.test(CancelResponse(reply)?.CancelBookingStatus ?? ''),
  }));
};

const cancel =
  (booking: HotelBasket): Thunk<Promise<void>> =>
  async (dispatch) => {
    const isRefunded = isFreeToCancel(getCancellationCost(booking));
    const { data, failure } = await dispatch(queryApi(hotelCancelBook, booking));
    if (failure) return dispatch(handleApiError(failure, 'hotelCancelBook'));
    if (data.hasFailed) return dispatch(showMessage('HotelCancelBookingFailure'));
    dispatch(showMessage(isRefunded ? 'OffersStayRefunded' : 'HotelCancelBookingSuccess'));
    dispatch(refreshPoints());
    dispatch(navigate('HomeEntry'));
  };
/** Cancels the stay after confirmation. Asks again if the cost has changed meanwhile. */
export const onContinueClick =
  (booking: HotelBasket): Thunk =>
  (dispatch) => {
    const text = (key: string) => dispatch(getLanguage(key));
    const feeText = getCurrentFeeText(booking, text);
    const onConfirm = () =>
      dispatch(
        feeText === getCurrentFeeText(booking, text)
          ? withBusyOverlay(cancel(booking), 'hotelCancelBook')
          : onContinueClick(booking),
      );
    const { HotelName = '', Rooms } = booking.Products[0] ?? {};
    const days = [Rooms?.[0]?.Checkin, Rooms?.[0]?.Checkout].flatMap((day) =>
      day ? formatDay(day, undefined, { hasYear: true }) : [],
    );
    showPopup({
      message: `${feeText ?? ''}\n\n${interpolate(text('OffersCancelStayQuestion'), `${HotelName}\n${days.join(' – ')}`)}`,
      buttons: [{ text: text('MasterNo') ?? '' }, { text: text('MasterYes') ?? '', onPress: onConfirm }],
    });
  };
