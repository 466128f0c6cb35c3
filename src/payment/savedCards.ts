import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_USER_GET_CREDIT_CARDS } from '@/core/settings';

/** A member's saved card. Its security code is only kept in the form. */
export interface SavedCard {
  readonly id: number;
  readonly cardName: string;
  /** Determines the logo and the plans. */
  readonly cardProgram: string;
  /** Identifies the card in payments. */
  readonly cardToken: string;
  readonly creditCardFirstSix: string;
  readonly creditCardLastFour: string;
  readonly isCvvRequired: boolean;
  readonly isDebit: boolean;
}
interface RawCard {
  readonly Id?: number;
  readonly CardName?: string;
  readonly CardProgram?: string;
  readonly CardToken?: string;
  readonly CreditCardFirstSix?: string;
  readonly CreditCardLastFour?: string;
  readonly IsDeleted?: boolean;
  readonly IsCvvRequired?: boolean;
  readonly IsDebit?: boolean;
}
const SavedCard = (card: RawCard): SavedCard => ({
  id: card.Id ?? 0,
  cardName: card.CardName ?? '',
  cardProgram: card.CardProgram ?? '',
  cardToken: card.CardToken ?? '',
  creditCardFirstSix: card.CreditCardFirstSix ?? '',
  creditCardLastFour: card.CreditCardLastFour ?? '',
  isCvvRequired: card.IsCvvRequired ?? false,
  isDebit: card.IsDebit ?? false,
});

/** "5400-61**-****-0001" */
export const getMasked = ({ creditCardFirstSix: first, creditCardLastFour: last }: SavedCard) =>
  `${first.slice(0, 4).padEnd(4, '*')}-${first.slice(4, 6).padEnd(2, '*')}**-****-${last.padStart(4, '*')}`;

interface Arguments {
  readonly fillCardDetails: boolean;
  /** Only cards whose bank points can be converted. */
  readonly forPointConversion?: boolean;
}
export const getUserCreditCards = ({ fillCardDetails, forPointConversion }: Arguments, header: SecurityHeaderModel) =>
  post(
    URL_USER_GET_CREDIT_CARDS,
    header,
    { FillCardDetails: fillCardDetails, ForPointConversion: forPointConversion },
    ({ UserCreditCards: cards = [] }: { readonly UserCreditCards?: readonly RawCard[] } = {}) =>
      cards.filter(({ IsDeleted }) => !IsDeleted).map(SavedCard),
  );
