/*
 * Describes a reserved hotel room as a purchase for the shared payment code: what is due, which
 * ways to pay are offered, and the requests and routes that follow. The amount due is fixed from
 * the reservation when the object is created. `refreshPrice` loads the basket, stores a
 * reservation with the current prices and then asks for the plans again.
 */
import { basketRequest, getBasket } from '@/basket/api';
import { HotelBasket } from '@/basket/hotel/stay';
import { travelDrafts } from '@/basket/travellers/travelDrafts';
import { queryApi } from '@/core/session';
import { URL_HOTEL_BOOK, URL_TERMS_OF_SERVICE } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { createPaymentCalls } from '@/payment/paymentCalls';
import type { Purchase } from '@/payment/purchase';
import { loadPlans } from '@/payment/thunks';
import type { Money } from '@/refdata/money';
import { SET_RESERVE_RESULT } from '../slice';
import { getTotalPrice, type Reservation } from './api';

/** Shows the basket's current price, and loads its plans again. */
const refreshPrice =
  (reservation: Reservation): Thunk<Promise<void>> =>
  async (dispatch) => {
    const { basketId } = reservation;
    // If loading fails, there is no data and each product below keeps its old price.
    const { data } = await dispatch(queryApi(getBasket.hotel, { basketId }));
    // Products are matched by position, so both lists must have the same order. The price is the
    // basket product's own, else its first room's, else the reserved one.
    const products = reservation.products.map((product, index) => {
      // Loaded baskets have the price of each room
      const { Rooms, PriceSummary = Rooms?.[0]?.PriceSummary } = data?.Products[index] ?? {};
      return { ...product, PriceSummary: PriceSummary ?? product.PriceSummary };
    });
    const { amount, currency } = getTotalPrice(products);
    // With an unknown total, the stored reservation stays as it is.
    if (amount && currency) dispatch(SET_RESERVE_RESULT({ ...reservation, products }));
    // Comes after the new price is stored, but also runs if none was.
    await dispatch(loadPlans(basketRequest.hotel(basketId)));
  };

interface HotelPurchaseArgs {
  readonly reservation: Reservation;
  readonly isMember: boolean;
  readonly currency: string;
  readonly convert: (money: Money) => Money | undefined;
}
/** Without insurance or other extras. */
export function createHotelPurchase({
  reservation,
  isMember,
  currency,
  convert,
}: HotelPurchaseArgs): Purchase<HotelBasket> {
  const { basketId, products } = reservation;
  // Computed once: after a refresh, a new purchase must be created from the stored reservation to
  // show the new amount. Undefined if `convert` has no result, and then a member's points limit is
  // undefined too.
  const due = convert(getTotalPrice(products));
  const paymentOptions = { currency, isMailingAllowed: null };
  // Goes into the payment by points; `start` gets the plain options.
  const noInsurance = { isInsuranceSelected: false, isRefundInsuranceSelected: false };
  return {
    basketId,
    product: 'hotel',
    subject: products[0]?.HotelDetails?.HotelName ?? products[0]?.HotelName,
    basket: () => basketRequest.hotel(basketId),
    refreshPrice: () => refreshPrice(reservation),
    due,
    card: { codeLengths: [3, 4], canBeSaved: true },
    plans: {},
    pointsLimit: isMember ? due : undefined,
    hasBankCampaigns: false,
    hasInvoice: false,
    agreements: [{ text: 'PaymentReadAndAcceptedTheAgreementMobile', link: URL_TERMS_OF_SERVICE }],
    texts: { pay: 'PaymentPaymentInformationMobile', toPay: 'PaymentAmountToPay' },
    start: createPaymentCalls(basketId, paymentOptions).start,
    payByPoints: createPaymentCalls(basketId, { ...paymentOptions, ...noInsurance }).payByPoints,
    complete: () => ({ path: URL_HOTEL_BOOK, body: { BasketId: basketId, Currency: currency } }),
    parse: HotelBasket,
    // The guest form's draft belongs to the latest quote
    onAccepted: () => (_, getState) =>
      travelDrafts.hotel.discard(getState().Hotel.guests.results?.Reference ?? basketId),
    routes: {
      bank: 'HotelBank',
      done: 'HotelCheckout',
      refused: 'BACK',
      failed: 'Home',
    },
  };
}
