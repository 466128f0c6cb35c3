import { basketCall } from '@/basket/calls';
import { BasketModel } from '@/basket/flightBasket';
import type { Insurances } from '@/basket/prices/price';
import type { ReserveResult } from '@/basket/reservation';
import { typed } from '@/basket/travellers/typed';
import { readWhole } from '@/basket/whole';
import { FirebaseLogCheckout } from '@/core/analytics';
import {
  URL_FLIGHT_CHECKOUT,
  URL_TERMS_OF_SERVICE,
  URL_TERMS_OF_ZELVI_FLIGHT,
  URL_TERMS_OF_ZELVI_FLIGHT_EN,
} from '@/core/settings';
import { LANGUAGE_CODE_TR } from '@/core/user';
import type { CampaignCode, Choice, Purchase } from '@/payment/purchase';
import { sharedCalls } from '@/payment/sharedCalls';
import { type Money, total } from '@/refdata/money';

interface Given {
  readonly reservation: ReserveResult;
  readonly insurances: Insurances & { readonly travel?: { readonly toggle: () => unknown } };
  readonly code: CampaignCode;
  readonly isMember: boolean;
  readonly langCode: string;
  readonly currency: string;
  readonly convert: (money: Money) => Money | undefined;
}
export const isZelvi = ({ routeLegs }: Pick<ReserveResult, 'routeLegs'>) =>
  routeLegs.some(({ RouteType }) => RouteType === 'ZelviFlight');
/** What the flights cost, in the currency of the first. */
export const fareOf = ({ products }: Pick<ReserveResult, 'products'>): Money => ({
  amount: products.reduce((sum, { PriceSummary }) => sum + (PriceSummary.TotalFare ?? 0), 0),
  currency: products[0]?.PriceSummary.Currency ?? '',
});
const opposite = (money?: Money) => money && { ...money, amount: -money.amount };

/** A reserved flight, as it is paid. */
export function flightPurchase(given: Given): Purchase<BasketModel> {
  const { reservation, insurances, code, isMember, langCode, currency, convert } = given;
  const { basketId, products, passengers } = reservation;
  const refund = insurances.refund?.offer.isActive ? insurances.refund : undefined;
  const refundPrice = refund && convert(refund.offer.price);
  /** The plans were loaded with the same choice. */
  const isRefundKnown = !refund || refund.isSelected === !!refund.offer.isSelected;
  const fare = convert(code.total ?? fareOf(reservation));
  const due = total([fare, ...(refund?.isSelected ? [refundPrice] : [])]);
  const paidWith = {
    currency,
    isInsuranceSelected: !!insurances.travel?.isSelected,
    isRefundInsuranceSelected: !!refund?.isSelected,
    hasBankCampaigns: true,
  };
  const calls = (choice: Choice) => sharedCalls(basketId, { ...paidWith, isMailingAllowed: choice.isMailingAllowed });
  return {
    basketId,
    product: 'flight',
    basket: () => basketCall.flight(basketId),
    due,
    apart: insurances.travel?.isSelected ? insurances.travel.offer.price : undefined,
    leaveApart: insurances.travel?.toggle,
    card: { codeLengths: [3, 4], canBeSaved: true },
    plans: { insurance: isRefundKnown ? undefined : refund.isSelected ? refundPrice : opposite(refundPrice) },
    pointsUpTo: isMember ? (code.total ? fare : due) : undefined,
    // A fare that is lowered already takes no code
    code: products.some(({ PriceSummary }) => (PriceSummary.Discount ?? 0) > 0) ? undefined : code,
    hasBankCampaigns: true,
    hasInvoice: true,
    agreements: [
      { text: 'PaymentReadAndAcceptedTheAgreementMobile', link: URL_TERMS_OF_SERVICE },
      ...(isZelvi(reservation)
        ? [
            {
              text: 'PaymentReadAndAcceptZelviFlightAgreementApp',
              link: langCode === LANGUAGE_CODE_TR ? URL_TERMS_OF_ZELVI_FLIGHT : URL_TERMS_OF_ZELVI_FLIGHT_EN,
              refusal: 'ErrorCodeZelviFlightValidator',
            },
          ]
        : []),
    ],
    contact: passengers.find(({ IsContact }) => IsContact)?.Email ?? undefined,
    texts: { pay: 'PaymentPaymentInformationMobile', toPay: 'PaymentAmountToPay' },
    start: (choice) => calls(choice).start(choice),
    payByPoints: (choice) => calls(choice).payByPoints(choice),
    complete: () => ({ path: URL_FLIGHT_CHECKOUT, body: { basketId } }),
    canCompleteUnasked: true,
    read: readWhole(BasketModel),
    onAccepted: () => () => typed.flight.forget(basketId),
    onCompleted: FirebaseLogCheckout,
    routes: {
      bank: 'Bank',
      done: 'Checkout',
      refused: 'BACK',
      failed: 'Home',
    },
  };
}
