import type { HotelProduct } from '@/basket/hotel/stay';
import { handleApiError } from '@/core/errors';
import { latest } from '@/core/latest';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import { URL_HOTEL_QUOTE } from '@/core/settings';
import type { Step } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { roomsOf } from '@/criteria/hotelRooms';
import type { RoomPrice } from '../detail/allocation';
import { giveUp } from '../refusal';
import type { Pricing } from '../search/hotel';
import { SET_QUOTE_RESULT } from '../slice';

export interface BedOption {
  readonly Description: string;
  readonly Label: string;
}
/** The chosen room at its price, as the hotel confirms it. */
export interface Quote extends HotelProduct {
  readonly Reference: string;
  readonly NormalSearchReference?: string;
  readonly CheckinDate: string;
  readonly ChildrenAges?: readonly number[] | null;
  readonly SelectedRoomTypes: readonly [
    { readonly RoomName?: string; readonly RoomPrices: readonly [RoomPrice, ...(readonly RoomPrice[])] },
  ];
  readonly RoomTypes?:
    | readonly { readonly RoomId: number | string; readonly BedOptions?: readonly BedOption[] | null }[]
    | null;
}
interface Asked {
  readonly reference: string;
  readonly searchReference: string;
  readonly priceKey: string;
  /** How many rooms of this kind. */
  readonly rooms: number;
  readonly roomId: number | string;
  readonly langCode: string;
  readonly currCode: string;
}
/** A reply without a price is none. */
const read = ({ Products }: { readonly Products?: readonly Quote[] }) => {
  const [product] = Products ?? [];
  return product?.SelectedRoomTypes?.[0]?.RoomPrices?.[0] ? product : undefined;
};
export const hotelQuote = (asked: Asked, header: SecurityHeaderModel) => {
  const body = {
    Reference: asked.reference,
    NormalSearchReference: asked.searchReference,
    PriceKeys: [{ Key: asked.priceKey, UnitOfRoom: asked.rooms }],
    Nationality: 'TR',
    Language: asked.langCode,
    Currency: asked.currCode,
    RoomId: asked.roomId,
  };
  return post(URL_HOTEL_QUOTE, header, body, read, { needsBody: true });
};

/** The price before and after: nobody pays more without having heard of it. */
export const isDearer = (before: Pick<Pricing, 'NetPrice' | 'Currency'>, after: typeof before) =>
  before.Currency === after.Currency && after.NetPrice > before.NetPrice;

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
