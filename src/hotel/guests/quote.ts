import { handleApiError } from '@/core/errors';
import { closeScreen } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { createRequestGuard } from '@/core/requestGuard';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { closeWithError } from '../closeWithError';
import { SET_QUOTE_RESULT } from '../slice';
import { hotelQuote, isMoreExpensive } from './api';

const startQuoteRequest = createRequestGuard();
/**
 * Fetches a quote for the chosen room. Returns false if the previous quote is kept after an error. Ignores late
 * replies.
 */
export const quote =
  (isOpen: () => boolean): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isNewest = startQuoteRequest();
    const { allocate, search, guests } = getState().Hotel;
    const { results, chosenRoom, chosenPriceIndex } = allocate;
    const price = chosenRoom?.RoomPrices[chosenPriceIndex];
    if (!results || !price) {
      dispatch(closeScreen('HotelGuests'));
      return true;
    }
    const args = {
      reference: results.Reference,
      searchReference: search.base.reference,
      priceKey: price.PriceKey,
      roomId: chosenRoom.RoomId,
      langCode: userLanguage(getState()),
      currCode: userCurrency(getState()),
    };
    const { data, failure } = await dispatch(queryApi(hotelQuote, args));
    if (!isNewest() || !isOpen()) return true;
    if (!data) {
      const keepsPreviousQuote = failure === 'noResponse' && !!guests.results;
      void dispatch(
        keepsPreviousQuote ? handleApiError(failure, 'quote') : closeWithError(failure, 'quote', 'HotelGuests'),
      );
      return !keepsPreviousQuote;
    }
    dispatch(SET_QUOTE_RESULT(data));
    const { RoomPricing: before } = guests.results?.price ?? price;
    if (isMoreExpensive(before, data.price.RoomPricing)) dispatch(showMessage('ErrorCodePaymentPriceChangedError'));
    return true;
  };
