import { basketCall } from '@/basket/calls';
import type { HotelBasket } from '@/basket/hotel/stay';
import { typed } from '@/basket/travellers/typed';
import { readWhole } from '@/basket/whole';
import { URL_HOTEL_BOOK, URL_TERMS_OF_SERVICE } from '@/core/settings';
import type { Purchase } from '@/payment/purchase';
import { sharedCalls } from '@/payment/sharedCalls';
import type { Money } from '@/refdata/money';
import { priceOf, type Reservation } from './calls';

interface Given {
  readonly reservation: Reservation;
  readonly isMember: boolean;
  readonly currency: string;
  readonly convert: (money: Money) => Money | undefined;
}
/** A reserved room, as it is paid: nothing is added to what was shown. */
export function hotelPurchase({ reservation, isMember, currency, convert }: Given): Purchase<HotelBasket> {
  const { basketId, products } = reservation;
  const price = convert(priceOf(products));
  // No room is free: without a price nothing can be paid
  const due = price?.amount ? price : undefined;
  const paidWith = { currency, isMailingAllowed: null };
  const noInsurance = { isInsuranceSelected: false, isRefundInsuranceSelected: false };
  return {
    basketId,
    product: 'hotel',
    basket: () => basketCall.hotel(basketId),
    due,
    card: { codeLengths: [3, 4], canBeSaved: true },
    plans: {},
    pointsUpTo: isMember ? due : undefined,
    hasBankCampaigns: false,
    hasInvoice: false,
    agreements: [{ text: 'PaymentReadAndAcceptedTheAgreementMobile', link: URL_TERMS_OF_SERVICE }],
    texts: { pay: 'PaymentPaymentInformationMobile', toPay: 'PaymentAmountToPay' },
    start: sharedCalls(basketId, paidWith).start,
    payByPoints: sharedCalls(basketId, { ...paidWith, ...noInsurance }).payByPoints,
    complete: () => ({ path: URL_HOTEL_BOOK, body: { BasketId: basketId, Currency: currency } }),
    canCompleteUnasked: true,
    read: readWhole((basket: HotelBasket) => basket),
    // Their form is known by the quote that it was typed for
    onAccepted: () => (_, getState) => typed.hotel.forget(getState().Hotel.guests.results?.Reference ?? basketId),
    routes: {
      bank: 'HotelBank',
      done: 'HotelCheckout',
      refused: 'BACK',
      failed: 'Home',
    },
  };
}
