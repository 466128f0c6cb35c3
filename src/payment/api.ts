import { amount, boolean, type Id, id, list, number, record, string, withDefault } from '@/core/reply';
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
import { extractDigits, getCardBrand } from './cards';
import { getBillingForm } from './invoice';
import type { Card, PaymentChoice } from './purchase';

const CardInfoResponse = record({ CardProgram: string, isDebit: boolean });
export const getCardInfo = ({ binNumber }: { readonly binNumber: string }, header: SecurityHeaderModel) =>
  post(URL_CARD_INFO, header, { binNumber }, (body) => {
    const { CardProgram: programme = '', isDebit = false } = CardInfoResponse(body) ?? {};
    return { programme, isDebit };
  });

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
const BankCampaignsResponse = record({ ActiveCampaigns: withDefault(list(id), []) });
/** Campaigns of the card's bank, found by its first digits. */
export const getBankCampaigns = (args: CampaignArguments, header: SecurityHeaderModel) =>
  post(
    URL_GET_BANK_CAMPAIGNS,
    header,
    { ...campaignBody(args), callerId: 'LormoMobile' },
    (body) => BankCampaignsResponse(body)?.ActiveCampaigns ?? [],
  );
const BankCampaignResponse = record({ Discount: amount, PaymentMethods: list(number) });
export const validateBankCampaign = (
  { campaignId, ...asked }: CampaignArguments & { readonly campaignId: Id },
  header: SecurityHeaderModel,
) =>
  post(
    URL_VALIDATE_BANK_CAMPAIGN,
    header,
    { ...campaignBody(asked), CampaignId: campaignId, callerId: 'LormoMobile' },
    (body) => {
      const { Discount: discount = 0, PaymentMethods: methods } = BankCampaignResponse(body) ?? {};
      return { discount, methods };
    },
  );

/** A new card in the API's format. */
export const createCardForm = ({ owner, number, expiry, code }: Card) => {
  const [month = '', year = ''] = expiry.split('/');
  return {
    cardHolder: owner.toLocaleUpperCase(),
    cardNumber: extractDigits(number),
    cardType: getCardBrand(number),
    CCV: code,
    expirationMonth: month,
    expirationYear: `20${year}`,
  };
};
/** Options that differ between flights, buses and hotels. */
export interface ProductPaymentOptions {
  readonly currency: string;
  readonly isInsuranceSelected?: boolean;
  readonly isRefundInsuranceSelected?: boolean;
  /** Absent for products without bank campaigns, which omit the field. */
  readonly hasBankCampaigns?: boolean;
  /** Null for products that need no consent. */
  readonly isMailingAllowed: boolean | null;
}
interface PaymentStart {
  readonly choice: PaymentChoice;
  readonly options: ProductPaymentOptions;
}
const getPointsForm = ({ points }: PaymentChoice) => (points ? { amount: points } : null);
const getCampaignField = ({ choice, options }: PaymentStart) =>
  options.hasBankCampaigns && { bankCampaignId: choice.bankCampaignId };
const BankPageResponse = record({ ContinueUrl: string });
export const parseContinueUrl = (body: unknown) => ({ continueUrl: BankPageResponse(body)?.ContinueUrl });

export const init3d = (start: PaymentStart & { readonly card: Card }, header: SecurityHeaderModel) => {
  const { card, choice, options } = start;
  return post(
    URL_FLIGHT_INIT3D,
    header,
    {
      returnUrl: URL_3D_RETURN_URL,
      currency: options.currency,
      creditCardForm: { ...createCardForm(card), installmentId: choice.installmentId || '' },
      loyaltyPointsForm: getPointsForm(choice),
      billingForm: getBillingForm(choice.invoice),
      insuranceSelected: options.isInsuranceSelected,
      isRefundInsuranceSelected: options.isRefundInsuranceSelected,
      isMailingAllowed: options.isMailingAllowed,
      ...getCampaignField(start),
    },
    parseContinueUrl,
  );
};
export const init3dStoredCard = (start: PaymentStart, header: SecurityHeaderModel) => {
  const { choice, options } = start;
  return post(
    URL_FLIGHT_INIT3D_STORED_CARD,
    header,
    {
      storedCreditCardForm: {
        customerCurrency: options.currency,
        cancellationAssuranceSelected: options.isRefundInsuranceSelected,
        cardToken: choice.saved?.card.cardToken,
        cvv: choice.saved?.code,
        installmentId: choice.installmentId || '',
        returnUrl: URL_3D_RETURN_URL,
      },
      loyaltyPointsForm: getPointsForm(choice),
      billingForm: getBillingForm(choice.invoice),
      // The API expects the refund insurance here, too
      insuranceSelected: options.isRefundInsuranceSelected,
      isMailingAllowed: options.isMailingAllowed,
      ...getCampaignField(start),
    },
    parseContinueUrl,
  );
};
export const makePointPayment = (
  { basketId, choice, options }: PaymentStart & { readonly basketId: Id },
  header: SecurityHeaderModel,
) =>
  post(URL_POINT_PAYMENT, header, {
    basketId,
    currency: options.currency,
    pointAmount: choice.points,
    billingForm: getBillingForm(choice.invoice),
    insuranceSelected: options.isInsuranceSelected,
    isRefundInsuranceSelected: options.isRefundInsuranceSelected,
    // Travel insurance is always charged to a card
    creditCardForm:
      choice.card && options.isInsuranceSelected
        ? { ...createCardForm(choice.card), cardHolder: choice.card.owner }
        : {},
    payAllRemainingAmountWithPoints: true,
    isMailingAllowed: options.isMailingAllowed,
  });
