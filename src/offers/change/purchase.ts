import { AutomatedOfferType } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import { busily } from '@/core/busy';
import { getLanguage } from '@/core/dictionary';
import { showPopup } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import {
  URL_3D_RETURN_URL,
  URL_GOOGLE_DOC,
  URL_OFFER_CHECKOUT,
  URL_OFFER_INIT3D,
  URL_OFFER_PAY_WITH_POINT,
  URL_TERMS_OF_SERVICE,
} from '@/core/settings';
import type { Step } from '@/core/state';
import { cardForm } from '@/payment/calls';
import { getBillingForm } from '@/payment/invoice';
import type { Choice, Purchase } from '@/payment/purchase';
import type { Money } from '@/refdata/money';
import { isActive, offersCall } from '../offer';
import { fillOfferHistory } from '../openings';
import { statusText } from '../statusText';
import { navigateToBack } from './leave';

const payAll = { payAllRemainingAmountWithPoints: true };

interface Start {
  readonly choice: Choice;
  /** As the airline told it. */
  readonly price: Money;
  readonly chargeCurrency?: string;
}
const reissueInit3d = ({ choice, price, chargeCurrency }: Start, header: SecurityHeaderModel) => {
  const { card, points, invoice, installmentId } = choice;
  const body = {
    returnUrl: URL_3D_RETURN_URL,
    totalPaymentAmount: price.amount,
    currency: chargeCurrency,
    creditCardForm: card && { ...cardForm(card), installmentId: installmentId || '' },
    loyaltyPointsForm: points ? { amount: points } : null,
    billingForm: getBillingForm(invoice),
    ...payAll,
  };
  return post(URL_OFFER_INIT3D, header, body, ({ ContinueUrl }: { readonly ContinueUrl?: string } = {}) => ({
    continueUrl: ContinueUrl,
  }));
};
interface ByPoints {
  readonly choice: Choice;
  readonly basketId: number | string;
  readonly currency: string;
}
const reissuePointPayment = ({ choice, basketId, currency }: ByPoints, header: SecurityHeaderModel) =>
  post(URL_OFFER_PAY_WITH_POINT, header, {
    basketId,
    currency,
    amount: choice.points,
    billingForm: getBillingForm(choice.invoice),
    ...payAll,
  });

/**
 * The server goes by the booking whose offers this session has asked for, and a session may be new. What has run out
 * while the card was typed is said, and not paid.
 */
const isStillOffered =
  (basketId: number | string): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const shown = getState().Shared.reissueOperations.offerHistory.offers?.find(isActive);
    const offers = await dispatch(busily(fillOfferHistory('reissue', basketId)));
    const offer = offers?.find(({ Id }) => Id === shown?.Id);
    if (!offer || isActive(offer)) return !!offer;
    dispatch(navigateToBack());
    showPopup({ message: statusText(offer, 'Reissue', (key) => dispatch(getLanguage(key))) });
    return false;
  };

interface Given {
  readonly basket: BasketModel;
  readonly price: Money;
  readonly convert: (money: Money) => Money | undefined;
  readonly currency: string;
  readonly isMember: boolean;
}
/** A priced change, as it is paid. */
export function changePurchase({ basket, price, convert, currency, isMember }: Given): Purchase {
  const { basketId, chargeCurrency } = basket;
  const due = convert(price);
  return {
    basketId,
    product: 'flight',
    basket: () => offersCall({ basketId, offerType: AutomatedOfferType.REISSUE.id }),
    due,
    card: { codeLengths: [3], canBeSaved: false },
    plans: { sum: due },
    pointsUpTo: isMember ? due : undefined,
    pointsFrom: price,
    hasBankCampaigns: false,
    hasInvoice: true,
    agreements: [{ text: 'PaymentReadAndAcceptedTheAgreementMobile', link: URL_GOOGLE_DOC + URL_TERMS_OF_SERVICE }],
    texts: {
      pay: 'FlightPayment',
      toPay: 'PaymentAmountToPayWithCreditCardMobile',
      interest: 'PaymentInstallmentInterestCost',
    },
    prepare: () => isStillOffered(basketId),
    start: (choice) => API_CALL(reissueInit3d, { choice, price, chargeCurrency }),
    payByPoints: (choice) => API_CALL(reissuePointPayment, { choice, basketId, currency }),
    complete: () => ({ path: URL_OFFER_CHECKOUT, body: { basketId, ...payAll } }),
    // It may take from the points what the bank hasn't charged
    canCompleteUnasked: false,
    read: () => true,
    routes: {
      bank: 'ReissueBank',
      done: 'ReissueCheckout',
      refused: 'BACK',
      failed: 'BACK',
    },
  };
}
