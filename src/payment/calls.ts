import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_3D_RETURN_URL,
  URL_CARD_INFO,
  URL_FLIGHT_INIT3D,
  URL_FLIGHT_INIT3D_STORED_CARD,
  URL_GET_BANK_CAMPAIGNS,
  URL_POINT_PAYMENT,
  URL_VALIDATE_BANK_CAMPAIGN,
} from '@/core/settings';
import { brandOf, digits } from './cards';
import { getBillingForm } from './invoice';
import type { Card, Choice } from './purchase';

export const getCardInfo = ({ binNumber }: { readonly binNumber: string }, header: SecurityHeaderModel) =>
  post(
    URL_CARD_INFO,
    header,
    { binNumber },
    ({
      CardProgram: programme = '',
      isDebit = false,
    }: {
      readonly CardProgram?: string;
      readonly isDebit?: boolean;
    } = {}) => ({
      programme,
      isDebit,
    }),
  );

interface CampaignArguments {
  readonly clientChannel: number;
  readonly languageCode: string;
  readonly currencyCode: string;
  readonly cardNumber: string;
}
const campaignBody = ({ clientChannel, languageCode, currencyCode, cardNumber }: CampaignArguments) => ({
  clientChannel,
  languageCode,
  currencyCode,
  CardNumber: cardNumber,
});
/** The campaigns of a card's bank, known by its first digits. */
export const getBankCampaigns = (asked: CampaignArguments, header: SecurityHeaderModel) =>
  post(
    URL_GET_BANK_CAMPAIGNS,
    header,
    { ...campaignBody(asked), callerId: 'LormoMobile' },
    (body: { readonly ActiveCampaigns?: readonly number[] } = {}) => body.ActiveCampaigns ?? [],
  );
export const validateBankCampaign = (
  { campaignId, ...asked }: CampaignArguments & { readonly campaignId: number },
  header: SecurityHeaderModel,
) =>
  post(
    URL_VALIDATE_BANK_CAMPAIGN,
    header,
    { ...campaignBody(asked), CampaignId: campaignId, callerId: 'LormoMobile' },
    (body: { readonly Discount?: number; readonly PaymentMethods?: readonly number[] } = {}) => ({
      discount: body.Discount ?? 0,
      methods: body.PaymentMethods,
    }),
  );

/** A typed card as the server reads it. */
export const cardForm = ({ owner, number, expiry, code }: Card) => {
  const [month = '', year = ''] = expiry.split('/');
  return {
    cardHolder: owner.toLocaleUpperCase(),
    cardNumber: digits(number),
    cardType: brandOf(number),
    CCV: code,
    expirationMonth: month,
    expirationYear: `20${year}`,
  };
};
/** What differs between the products that are paid by the shared calls. */
export interface PaidWith {
  readonly currency: string;
  readonly isInsuranceSelected?: boolean;
  readonly isRefundInsuranceSelected?: boolean;
  /** Absent for products without bank campaigns, whose bodies don't name one. */
  readonly hasBankCampaigns?: boolean;
  /** Null for products that ask for no consent. */
  readonly isMailingAllowed: boolean | null;
}
interface Start {
  readonly choice: Choice;
  readonly paidWith: PaidWith;
}
const pointsOf = ({ points }: Choice) => (points ? { amount: points } : null);
const campaignOf = ({ choice, paidWith }: Start) =>
  paidWith.hasBankCampaigns && { bankCampaignId: choice.bankCampaignId };
const read = (body: { readonly ContinueUrl?: string } = {}) => ({ continueUrl: body.ContinueUrl });

export const init3d = (start: Start & { readonly card: Card }, header: SecurityHeaderModel) => {
  const { card, choice, paidWith } = start;
  return post(
    URL_FLIGHT_INIT3D,
    header,
    {
      returnUrl: URL_3D_RETURN_URL,
      currency: paidWith.currency,
      creditCardForm: { ...cardForm(card), installmentId: choice.installmentId || '' },
      loyaltyPointsForm: pointsOf(choice),
      billingForm: getBillingForm(choice.invoice),
      insuranceSelected: paidWith.isInsuranceSelected,
      isRefundInsuranceSelected: paidWith.isRefundInsuranceSelected,
      isMailingAllowed: paidWith.isMailingAllowed,
      ...campaignOf(start),
    },
    read,
  );
};
export const init3dStoredCard = (start: Start, header: SecurityHeaderModel) => {
  const { choice, paidWith } = start;
  return post(
    URL_FLIGHT_INIT3D_STORED_CARD,
    header,
    {
      storedCreditCardForm: {
        customerCurrency: paidWith.currency,
        cancellationAssuranceSelected: paidWith.isRefundInsuranceSelected,
        cardToken: choice.saved?.card.cardToken,
        cvv: choice.saved?.code,
        installmentId: choice.installmentId || '',
        returnUrl: URL_3D_RETURN_URL,
      },
      loyaltyPointsForm: pointsOf(choice),
      billingForm: getBillingForm(choice.invoice),
      // The server takes the refund insurance here, too
      insuranceSelected: paidWith.isRefundInsuranceSelected,
      isMailingAllowed: paidWith.isMailingAllowed,
      ...campaignOf(start),
    },
    read,
  );
};
export const makePointPayment = (
  { basketId, choice, paidWith }: Start & { readonly basketId: number | string },
  header: SecurityHeaderModel,
) =>
  post(URL_POINT_PAYMENT, header, {
    basketId,
    currency: paidWith.currency,
    pointAmount: choice.points,
    billingForm: getBillingForm(choice.invoice),
    insuranceSelected: paidWith.isInsuranceSelected,
    isRefundInsuranceSelected: paidWith.isRefundInsuranceSelected,
    // Travel insurance is charged to a card all the same
    creditCardForm:
      choice.card && paidWith.isInsuranceSelected ? { ...cardForm(choice.card), cardHolder: choice.card.owner } : {},
    payAllRemainingAmountWithPoints: true,
    isMailingAllowed: paidWith.isMailingAllowed,
  });
