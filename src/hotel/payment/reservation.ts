import { reserving } from '@/basket/reserving';
import { navigate, now } from '@/core/navigation';
import { confirm, showMessage } from '@/core/popups';
import { ask } from '@/core/session';
import type { Step } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { isDearer } from '../guests/calls';
import type { Stayers } from '../guests/reservedRooms';
import { giveUp } from '../refusal';
import { SET_RESERVE_RESULT } from '../slice';
import { hotelReserve, priceOf } from './calls';

const reservation = reserving();
export const { isReserving } = reservation;

const isOpen = () => !!now()?.routes.some(({ name }) => name === 'Hotel');

/** Its page only draws what comes of it. A refusal leads back to the guests. */
export const reserve =
  (stayers: Stayers): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const { guests, allocate } = getState().Hotel;
    const quote = guests.results;
    if (!quote) return;
    const [language, currency] = [userLanguage(getState()), userCurrency(getState())];
    const asked = { quote, stayers, offerId: allocate.chosenRoom?.RoomId, language, currency };
    const reply = await reservation.once(quote.Reference, () => {
      dispatch(SET_RESERVE_RESULT(null));
      dispatch(navigate('HotelReservation'));
      return dispatch(ask(hotelReserve, asked));
    });
    if (!reply || !isOpen()) return;
    const { data, failure } = reply;
    if (failure) return dispatch(giveUp(failure, 'reserve'));
    dispatch(SET_RESERVE_RESULT(data));
    const { amount, currency: Currency } = priceOf(data.products);
    if (isDearer(quote.SelectedRoomTypes[0].RoomPrices[0].RoomPricing, { NetPrice: amount, Currency }))
      dispatch(showMessage('ErrorCodePaymentPriceChangedError'));
  };

/** Leaving a reservation that was just made asks first; it leads to the other hotels. */
export const backToSearchForm = (): Step<true> => (dispatch) => {
  dispatch(
    confirm('PaymentHomeRedirectionMessage', 'MasterCancel', 'MasterOkayTamamFirstLetterUppercase', () => {
      reservation.leave();
      return dispatch(navigate('HotelSearchResults'));
    }),
  );
  return true;
};
