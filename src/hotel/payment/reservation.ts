import type { HotelGuest, HotelProduct } from '@/basket/hotel/stay';
import { reserving } from '@/basket/reserving';
import { navigate, now } from '@/core/navigation';
import { confirm, showMessage } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import { URL_HOTEL_RESERVE } from '@/core/settings';
import type { Step } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { Money } from '@/refdata/money';
import { isDearer, type Quote } from '../guests/quote';
import { Customer, ReservedRooms, type Stayers } from '../guests/reservedRooms';
import { giveUp } from '../refusal';
import { SET_RESERVE_RESULT } from '../slice';

interface ReservedProduct extends HotelProduct {
  readonly PriceSummary: {
    readonly TotalFare?: number;
    readonly ServiceCharge?: number;
    readonly Discount?: number;
    readonly Currency: string;
  };
}
/** What all rooms cost: the service charge comes on top of their fare. */
export const priceOf = (products: readonly ReservedProduct[]): Money =>
  Money(
    products.reduce(
      (all, { PriceSummary: { TotalFare = 0, ServiceCharge = 0 } }) => all + TotalFare + ServiceCharge,
      0,
    ),
    products[0]?.PriceSummary.Currency ?? '',
  );
/** A room that waits for its payment. */
export interface Reservation {
  readonly basketId: number | string;
  readonly products: readonly ReservedProduct[];
  readonly guests: readonly HotelGuest[];
}
interface Reply {
  readonly BasketId?: number | string;
  readonly Products?: readonly ReservedProduct[] | null;
  readonly Guests?: readonly HotelGuest[] | null;
}
interface Asked {
  readonly quote: Quote;
  readonly stayers: Stayers;
  /** The room's. */
  readonly offerId?: number | string;
  readonly language: string;
  readonly currency: string;
}
export const hotelReserve = ({ quote, stayers, offerId, language, currency }: Asked, header: SecurityHeaderModel) => {
  const body = {
    Reference: quote.Reference,
    NormalSearchReference: quote.NormalSearchReference,
    ReservedRooms: ReservedRooms(stayers, quote.SelectedRoomTypes[0].RoomPrices[0].PriceKey),
    Customer: Customer(stayers),
    OfferId: offerId,
    Nationality: 'TR',
    Language: language,
    Currency: currency,
  };
  const read = ({ BasketId, Products, Guests = [] }: Reply): Reservation | undefined =>
    BasketId && Products?.length ? { basketId: BasketId, products: Products, guests: Guests ?? [] } : undefined;
  return post(URL_HOTEL_RESERVE, header, body, read, { needsBody: true });
};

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
