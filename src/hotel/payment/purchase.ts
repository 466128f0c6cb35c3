import { basketRequest } from '@/basket/api';
import { HotelBasket } from '@/basket/hotel/stay';
import { travelDrafts } from '@/basket/travellers/travelDrafts';
import { URL_HOTEL_BOOK, URL_TERMS_OF_SERVICE } from '@/core/settings';
import { createPaymentCalls } from '@/payment/paymentCalls';
import type { Purchase } from '@/payment/purchase';
import type { Money } from '@/refdata/money';
import { getTotalPrice, type Reservation } from './api';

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
  const due = convert(getTotalPrice(products));
  const paymentOptions = { currency, isMailingAllowed: null };
  const noInsurance = { isInsuranceSelected: false, isRefundInsuranceSelected: false };
  return {
    basketId,
    product: 'hotel',
    subject: products[0]?.HotelDetails?.HotelName ?? products[0]?.HotelName,
    basket: () => basketRequest.hotel(basketId),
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
