import { handleApiError } from '@/core/errors';
import { latest } from '@/core/latest';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { API_CALL } from '@/core/session';
import type { Step } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { roomsOf } from '@/criteria/hotelRooms';
import { giveUp } from '../refusal';
import { SET_QUOTE_RESULT } from '../slice';
import { hotelQuote, isDearer } from './calls';

const nextQuote = latest();
/**
 * Asks the hotel for exactly the chosen room at its price; false when an earlier answer stays, for want of a new one. One
 * that comes after its page was left is for nobody.
 */
export const quote =
  (isOpen: () => boolean): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isNewest = nextQuote();
    const { allocate, search, guests } = getState().Hotel;
    const { results, chosenRoom, chosenPriceIndex } = allocate;
    const price = chosenRoom?.RoomPrices[chosenPriceIndex];
    if (!results || !price) return dispatch(navigate('BACK'));
    const asked = {
      reference: results.Reference,
      searchReference: search.base.reference,
      priceKey: price.PriceKey,
      rooms: roomsOf(search.searchCriteria?.preferences.guests ?? []).length || 1,
      roomId: chosenRoom.RoomId,
      langCode: userLanguage(getState()),
      currCode: userCurrency(getState()),
    };
    const { data, failure } = await dispatch(API_CALL(hotelQuote, asked));
    if (!isNewest() || !isOpen()) return true;
    if (!data) {
      const isKept = failure === 'silence' && !!guests.results;
      void dispatch(isKept ? handleApiError(failure, 'quote') : giveUp(failure, 'quote'));
      return !isKept;
    }
    dispatch(SET_QUOTE_RESULT(data));
    const { RoomPricing: before } = guests.results?.SelectedRoomTypes[0].RoomPrices[0] ?? price;
    if (isDearer(before, data.SelectedRoomTypes[0].RoomPrices[0].RoomPricing))
      dispatch(showMessage('ErrorCodePaymentPriceChangedError'));
    return true;
  };
