/*
 * Builds the requests for card points and turns their replies into the objects the screens use. A
 * typed card is sent with its full data, a saved one by token, id and e-mail, and each kind has
 * one body builder shared by its query and its conversion. Replies go through `record` shapes, and
 * most absent fields get a default. Converting a saved card gives its outcome at once, while a
 * typed card gets what `parseContinueUrl` reads.
 */
import validator from 'card-validator';
import {
  amount,
  boolean,
  type Id,
  id,
  isoCode,
  record,
  string,
  transform,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_3D_RETURN_URL,
  URL_CC_POINTS,
  URL_CONVERT_CC_POINTS,
  URL_CONVERT_STORED_CC_POINTS,
  URL_SAVE_CC_FOR_POINT_CONVERSION,
  URL_START_PERIODIC_POINT_CONVERSION,
  URL_STORED_CC_POINTS,
} from '@/core/settings';
import type { UserModel } from '@/core/user';
import { parseContinueUrl } from '@/payment/api';
import { extractDigits } from '@/payment/cards';
import type { Card } from '@/payment/purchase';
import type { SavedCard } from '@/payment/savedCards';

/** The point balance of a card. */
const CardPoints = transform(
  record({
    Program: string,
    Point: withDefault(amount, 0),
    Currency: isoCode,
    /** Already saved, in this or another account. */
    CardExists: boolean,
    /** Excluded from monthly conversions. */
    DoesProgramExcluded: boolean,
  }),
  (reply) => ({
    program: reply.Program ?? '',
    point: reply.Point,
    currency: reply.Currency ?? '',
    cardExists: reply.CardExists ?? false,
    doesProgramExcluded: reply.DoesProgramExcluded ?? false,
  }),
);
/**
 * Shares its name with the reader above and is derived from it, so a change to the reader's result
 * changes this type too.
 */
export type CardPoints = ValueOf<typeof CardPoints>;

/** "american-express", where payments send "amex". */
export const getCardType = (number: string) => validator.number(extractDigits(number)).card?.type ?? '';

/**
 * Expects month and two-digit year around a slash: `04/29` gives `'04'` and `'2029'`. The century
 * is fixed, and a missing part counts as empty text.
 */
const parseExpiry = ({ expiry }: Card) => {
  const [month = '', year = ''] = expiry.split('/');
  return { month, year: `20${year}` };
};
/**
 * The owner's name is put in upper case by the rules of the user's language, which matters for
 * Turkish, where `i` becomes `İ` and not `I`.
 */
const createCardBody = (card: Card, user: UserModel) => {
  const { month, year } = parseExpiry(card);
  return {
    cardHolder: card.owner.toLocaleUpperCase(user.languageCode),
    cardType: getCardType(card.number),
    cardNumber: extractDigits(card.number),
    expirationMonth: month,
    expirationYear: year,
    ccv: card.code,
    membershipType: user.membershipStatus.id,
  };
};
interface CardPointsArgs {
  readonly card: Card;
  readonly user: UserModel;
}
export const queryPoints = ({ card, user }: CardPointsArgs, header: SecurityHeaderModel) =>
  post(URL_CC_POINTS, header, createCardBody(card, user), CardPoints, { needsBody: true });
/**
 * Sends the same card data as the query, security code included, and adds the amount as text, the
 * return URL and the user id.
 */
export const convertPointsBankUrl = (
  { card, user, amount }: CardPointsArgs & { readonly amount: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_CONVERT_CC_POINTS,
    header,
    { ...createCardBody(card, user), amount, returnUrl: URL_3D_RETURN_URL, userId: user.authData.userId },
    parseContinueUrl,
  );

interface StoredCardArgs {
  readonly card: SavedCard;
  readonly email: string;
}
/**
 * Picks the token and the id, so the other details of the saved card stay out of the request.
 */
const createStoredCardBody = ({ card: { cardToken, id }, email }: StoredCardArgs) => ({ email, cardToken, cardId: id });
export const queryStoredCCPoints = (stored: StoredCardArgs, header: SecurityHeaderModel) =>
  post(URL_STORED_CC_POINTS, header, createStoredCardBody(stored), CardPoints, { needsBody: true });
const ConversionResponse = record({ HasError: boolean, DoesOrderExist: boolean });
/**
 * Marked as a single attempt, unlike the query: repeating a query changes nothing, but repeating a
 * conversion could convert points twice.
 */
export const convertStoredCCPoints = (
  { amount, ...stored }: StoredCardArgs & { readonly amount: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_CONVERT_STORED_CC_POINTS,
    header,
    { ...createStoredCardBody(stored), amount },
    (body) => {
      // If the record yields nothing, both flags are false, the same as for a reply that lacks
      // them.
      const { HasError: hasError = false, DoesOrderExist: doesOrderExist = false } = ConversionResponse(body) ?? {};
      return { hasError, doesOrderExist };
    },
    { isSingleAttempt: true },
  );

/**
 * An absent body is replaced by `{ Result: true }` before it is read. A body that yields nothing
 * becomes `{}` instead, where `Result` is missing, so the two cases stay apart.
 */
const OrderResponse = record({
  HasError: boolean,
  Result: boolean,
  CardIsNull: boolean,
  HasOrderFromOtherUser: boolean,
});
/** An empty reply is a success. */
export const startPeriodicPointConversion = (
  order: { readonly cardId: Id; readonly userId: Id },
  header: SecurityHeaderModel,
) => post(URL_START_PERIODIC_POINT_CONVERSION, header, order, (body) => OrderResponse(body ?? { Result: true }) ?? {});

export interface SaveCardArgs {
  readonly cardName: string;
  readonly otpToken: string;
  readonly phoneNumber: string;
  readonly card: Card;
}
const SavedCardResponse = record({ CardId: id });
/**
 * The security code is left out of this request. The expiry goes as numbers, `04/29` as 4 and
 * 2029, where the other card requests send text.
 */
export const saveCCforPointConversion = ({ card, ...saving }: SaveCardArgs, header: SecurityHeaderModel) => {
  const { month, year } = parseExpiry(card);
  const body = {
    ...saving,
    cardNumber: extractDigits(card.number),
    cardOwner: card.owner,
    cardExpirationMonth: Number(month),
    cardExpirationYear: Number(year),
  };
  // The inner `body` is the reply, not the request built above. Its id may be undefined, so a
  // caller must check before using it.
  return post(URL_SAVE_CC_FOR_POINT_CONVERSION, header, body, (body) => ({
    cardId: SavedCardResponse(body)?.CardId,
  }));
};
