import { boolean, id, list, record, required, string, type ValueOf, withDefault } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_USER_GET_CREDIT_CARDS } from '@/core/settings';

const StoredCard = record({
  Id: required(id),
  CardName: withDefault(string, ''),
  /** Determines the logo and the plans. */
  CardProgram: withDefault(string, ''),
  /** Identifies the card in payments. */
  CardToken: required(id),
  CreditCardFirstSix: withDefault(string, ''),
  CreditCardLastFour: withDefault(string, ''),
  IsDeleted: boolean,
  IsCvvRequired: withDefault(boolean, false),
  IsDebit: withDefault(boolean, false),
});
const SavedCard = (card: ValueOf<typeof StoredCard>) => ({
  id: card.Id,
  cardName: card.CardName,
  cardProgram: card.CardProgram,
  cardToken: card.CardToken,
  creditCardFirstSix: card.CreditCardFirstSix,
  creditCardLastFour: card.CreditCardLastFour,
  isCvvRequired: card.IsCvvRequired,
  isDebit: card.IsDebit,
});
/** A member's saved card. Its security code is only kept in the form. */
export type SavedCard = Readonly<ReturnType<typeof SavedCard>>;
const SavedCardsResponse = record({ UserCreditCards: withDefault(list(StoredCard), []) });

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
    (body) => (SavedCardsResponse(body)?.UserCreditCards ?? []).filter(({ IsDeleted }) => !IsDeleted).map(SavedCard),
  );
