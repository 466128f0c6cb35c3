/*
 * Runs the reservation of a quoted room and handles leaving it again. `reserve` opens the
 * reservation page first and sends the request under a lock keyed by the quote's reference; the
 * reply then fills the page through the store, or closes it on a failure. `backToSearchForm`
 * releases that lock once leaving is confirmed.
 */
import { createReservationLock } from '@/basket/reservationLock';
import { getNavigationState, navigate } from '@/core/navigation';
import { confirm, showMessage } from '@/core/popups';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { closeWithError } from '../closeWithError';
import { isMoreExpensive } from '../guests/api';
import type { ReservationGuests } from '../guests/reservedRoom';
import { SET_RESERVE_RESULT } from '../slice';
import { getTotalPrice, hotelReserve } from './api';

const reservation = createReservationLock();
export const { isReserving } = reservation;

/**
 * Looks through all routes, so another page on top of Hotel doesn't count as closing it.
 */
const isOpen = () => !!getNavigationState()?.routes.some(({ name }) => name === 'Hotel');

/** The page only shows the result. On an error, returns to the guests page. */
export const reserve =
  (reservationGuests: ReservationGuests): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { guests, allocate } = getState().Hotel;
    const quote = guests.results;
    if (!quote) return;
    const [language, currency] = [userLanguage(getState()), userCurrency(getState())];
    const args = { quote, reservationGuests, offerId: allocate.chosenRoom?.RoomId, language, currency };
    // Clearing the old result before navigating keeps the page from showing an earlier
    // reservation.
    const reply = await reservation.run(quote.Reference, () => {
      dispatch(SET_RESERVE_RESULT(null));
      dispatch(navigate('HotelReservation'));
      return dispatch(queryApi(hotelReserve, args));
    });
    // The user may have left the hotel pages while waiting; a late reply must not change the store
    // or open a popup.
    if (!reply || !isOpen()) return;
    const { data, failure } = reply;
    if (failure) return dispatch(closeWithError(failure, 'reserve', 'HotelReservation'));
    dispatch(SET_RESERVE_RESULT(data));
    const { amount, currency: Currency } = getTotalPrice(data.products);
    // A higher price doesn't undo the reservation: the result is already stored, and the user is
    // just told.
    if (isMoreExpensive(quote.price.RoomPricing, { NetPrice: amount, Currency }))
      dispatch(showMessage('ErrorCodePaymentPriceChangedError'));
  };

/** Asks before leaving a new reservation, then returns to the results. */
export const backToSearchForm = (): Thunk<true> => (dispatch) => {
  dispatch(
    confirm('PaymentHomeRedirectionMessage', 'MasterCancel', 'MasterOkayTamamFirstLetterUppercase', () => {
      reservation.release();
      return dispatch(navigate('HotelSearchResults'));
    }),
  );
  // Returned at once, before the question is answered.
  return true;
};
