import { AutomatedOfferType } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import { getLanguage } from '@/core/dictionary';
import { showPopup } from '@/core/popups';
import { type Id, isSameId } from '@/core/reply';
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
import type { Thunk } from '@/core/state';
import { createCardForm, parseContinueUrl } from '@/payment/api';
import { describeTrip } from '@/payment/describeTrip';
import { getBillingForm } from '@/payment/invoice';
import type { PaymentChoice, Purchase } from '@/payment/purchase';
import { withOverlayWhileOpen } from '@/payment/trackClosing';
import type { Money } from '@/refdata/money';
import { getStatusText } from '../getStatusText';
import { createOffersCall, isActive } from '../offer';
import { fillOfferHistory } from '../openOperations';
import { navigateToBack } from './closeChange';

const payAll = { payAllRemainingAmountWithPoints: true };

interface BankPaymentArgs {
  readonly choice: PaymentChoice;
  /** In the airline's currency. */
  readonly price: Money;
  readonly chargeCurrency?: string;
}
const reissueInit3d = ({ choice, price, chargeCurrency }: BankPaymentArgs, header: SecurityHeaderModel) => {
  const { card, points, invoice, installmentId } = choice;
  const body = {
    returnUrl: URL_3D_RETURN_URL,
    totalPaymentAmount: price.amount,
    currency: chargeCurrency,
    creditCardForm: card && { ...createCardForm(card), installmentId: installmentId || '' },
    loyaltyPointsForm: points ? { amount: points } : null,
    billingForm: getBillingForm(invoice),
    ...payAll,
  };
  return post(URL_OFFER_INIT3D, header, body, parseContinueUrl);
};
interface PointPaymentArgs {
  readonly choice: PaymentChoice;
  readonly basketId: Id;
  readonly currency: string;
}
const reissuePointPayment = ({ choice, basketId, currency }: PointPaymentArgs, header: SecurityHeaderModel) =>
  post(URL_OFFER_PAY_WITH_POINT, header, {
    basketId,
    currency,
    amount: choice.points,
    billingForm: getBillingForm(choice.invoice),
    ...payAll,
  });

/**
 * Fetches the offers first, since the server charges for the booking whose offers the session fetched last. Expired
 * offers aren't paid.
 */
const checkStillOffered =
  (basketId: Id): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const displayedOffer = getState().Shared.reissueOperations.offerHistory.offers?.find(isActive);
    const offers = await dispatch(withOverlayWhileOpen(fillOfferHistory('reissue', basketId)));
    const offer = offers?.find(({ Id }) => isSameId(Id, displayedOffer?.Id));
    if (!offer || isActive(offer)) return !!offer;
    dispatch(navigateToBack());
    showPopup({ message: getStatusText(offer, 'Reissue', (key) => dispatch(getLanguage(key))) });
    return false;
  };

interface ChangePurchaseArgs {
  readonly basket: BasketModel;
  readonly price: Money;
  readonly convert: (money: Money) => Money | undefined;
  readonly currency: string;
  readonly isMember: boolean;
}
export function createChangePurchase({ basket, price, convert, currency, isMember }: ChangePurchaseArgs): Purchase {
  const { basketId, chargeCurrency, products } = basket;
  const { Segments: segments } = products[0]?.Legs[0] ?? {};
  // Changes to cheaper flights may have a negative price
  const isFree = price.amount <= 0;
  const due = convert(isFree ? { ...price, amount: 0 } : price);
  const refund = price.amount < 0 ? convert({ ...price, amount: -price.amount }) : undefined;
  return {
    basketId,
    product: 'flight',
    subject: describeTrip(segments, segments?.[0]?.DepartureDate),
    basket: () => createOffersCall({ basketId, offerType: AutomatedOfferType.REISSUE.id }),
    due,
    refund,
    card: { codeLengths: [3], canBeSaved: false },
    plans: { sum: due, hasTotals: true },
    pointsLimit: isMember && !isFree ? due : undefined,
    serverPointsLimit: price,
    hasBankCampaigns: false,
    hasInvoice: true,
    agreements: [{ text: 'PaymentReadAndAcceptedTheAgreementMobile', link: URL_GOOGLE_DOC + URL_TERMS_OF_SERVICE }],
    texts: {
      pay: 'FlightPayment',
      toPay: 'PaymentAmountToPayWithCreditCardMobile',
      interest: 'PaymentInstallmentInterestCost',
      found: refund ? 'PaymentChangeRefund' : isFree ? 'PaymentChangeFree' : 'PaymentFoundChange',
    },
    prepare: () => checkStillOffered(basketId),
    // Not queryApi, since a new session must fetch the offers first
    start: (choice) => API_CALL(reissueInit3d, { choice, price, chargeCurrency }),
    payByPoints: (choice) => API_CALL(reissuePointPayment, { choice, basketId, currency }),
    complete: () => ({ path: URL_OFFER_CHECKOUT, body: { basketId, ...payAll } }),
    parse: () => true,
    routes: {
      bank: 'ReissueBank',
      done: 'ReissueCheckout',
      refused: 'BACK',
      failed: 'BACK',
    },
  };
}
