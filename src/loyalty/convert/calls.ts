/*
 * Describes the server calls for card points: querying them, converting them, ordering a monthly
 * conversion and saving a card. `cardBody` and `storedBody` each serve a query and a conversion,
 * so both describe the card alike. Replies are typed but not checked at run time; `??` and default
 * parameters fill in what is absent. The callers get renamed fields, except for the monthly order,
 * whose reply keeps the server's names.
 */
import validator from 'card-validator';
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
import { getMembershipStatusById, type UserModel } from '@/core/user';
import { digits } from '@/payment/cards';
import type { Card } from '@/payment/purchase';
import type { SavedCard } from '@/payment/savedCards';

/** What a card's programme has given it. */
export interface CardPoints {
  readonly program: string;
  readonly point: number;
  readonly currency: string;
  /** It stands in another account. */
  readonly cardExists: boolean;
  /** Its programme can't be converted monthly. */
  readonly doesProgramExcluded: boolean;
}
/**
 * Each field may be absent, which is why `CardPoints` gives every one a default.
 */
interface PointsReply {
  readonly Program?: string;
  readonly Point?: number;
  readonly Currency?: string;
  readonly CardExists?: boolean;
  readonly DoesProgramExcluded?: boolean;
}
/**
 * A reply with nothing but a programme becomes a balance of 0 with an empty currency and both
 * flags false. The reply itself has no default here, and both queries that use this function set
 * `needsBody`.
 */
const CardPoints = (reply: PointsReply): CardPoints => ({
  program: reply.Program ?? '',
  point: reply.Point ?? 0,
  currency: reply.Currency ?? '',
  cardExists: reply.CardExists ?? false,
  doesProgramExcluded: reply.DoesProgramExcluded ?? false,
});

/** By its whole name, which payments shorten. */
export const cardTypeOf = (number: string) => validator.number(digits(number)).card?.type ?? '';

/**
 * Splits at the slash and puts the century in front: `09/27` gives `'09'` and `'2027'`. The month
 * keeps its leading zero because it stays text.
 */
const expiryOf = ({ expiry }: Card) => {
  const [month = '', year = ''] = expiry.split('/');
  return { month, year: `20${year}` };
};
/**
 * Used for the query and the conversion, so the card's code must still be in the form at both
 * times. The owner's name follows the upper case rules of the user's language.
 */
const cardBody = (card: Card, user: UserModel) => {
  const { month, year } = expiryOf(card);
  return {
    cardHolder: card.owner.toLocaleUpperCase(user.languageCode),
    cardType: cardTypeOf(card.number),
    cardNumber: digits(card.number),
    expirationMonth: month,
    expirationYear: year,
    ccv: card.code,
    membershipType: getMembershipStatusById(user.membershipStatus.id).id,
  };
};
interface Asker {
  readonly card: Card;
  readonly user: UserModel;
}
export const queryPoints = ({ card, user }: Asker, header: SecurityHeaderModel) =>
  post(URL_CC_POINTS, header, cardBody(card, user), CardPoints, { needsBody: true });
/**
 * The answer isn't a result but an address to continue at. It is undefined when the reply is empty
 * or has none.
 */
export const convertPointsBankUrl = (
  { card, user, amount }: Asker & { readonly amount: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_CONVERT_CC_POINTS,
    header,
    { ...cardBody(card, user), amount, returnUrl: URL_3D_RETURN_URL, userId: user.authData.userId },
    ({ ContinueUrl: continueUrl }: { readonly ContinueUrl?: string } = {}) => ({ continueUrl }),
  );

interface Stored {
  readonly card: SavedCard;
  readonly email: string;
}
/**
 * Nothing but token and id is taken from the saved card; the e-mail comes from the caller.
 */
const storedBody = ({ card: { cardToken, id }, email }: Stored) => ({ email, cardToken, cardId: id });
export const queryStoredCCPoints = (stored: Stored, header: SecurityHeaderModel) =>
  post(URL_STORED_CC_POINTS, header, storedBody(stored), CardPoints, { needsBody: true });
/**
 * An empty reply counts as `{}` and so gives false for both flags. `isOnce` sets this call apart
 * from the query, since a repeated conversion could convert points twice.
 */
export const convertStoredCCPoints = (
  { amount, ...stored }: Stored & { readonly amount: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_CONVERT_STORED_CC_POINTS,
    header,
    { ...storedBody(stored), amount },
    (reply: { readonly HasError?: boolean; readonly DoesOrderExist?: boolean } = {}) => ({
      hasError: reply.HasError ?? false,
      doesOrderExist: reply.DoesOrderExist ?? false,
    }),
    { isOnce: true },
  );

interface OrderReply {
  readonly HasError?: boolean;
  readonly Result?: boolean;
  readonly CardIsNull?: boolean;
  readonly HasOrderFromOtherUser?: boolean;
}
/**
 * The reply is passed on as it came, with `{}` for an empty one. Any flag may thus be undefined,
 * and the caller has to weigh them together.
 */
export const startPeriodicPointConversion = (
  order: { readonly cardId: number; readonly userId: number },
  header: SecurityHeaderModel,
) => post(URL_START_PERIODIC_POINT_CONVERSION, header, order, (reply: OrderReply = {}) => reply);

export interface Saving {
  readonly cardName: string;
  readonly otpToken: string;
  readonly phoneNumber: string;
  readonly card: Card;
}
/**
 * Doesn't send the security code, so a card can still be saved after its code was cleared from the
 * form. Month and year become numbers here: `09/27` is sent as 9 and 2027.
 */
export const saveCCforPointConversion = ({ card, ...saving }: Saving, header: SecurityHeaderModel) => {
  const { month, year } = expiryOf(card);
  const body = {
    ...saving,
    cardNumber: digits(card.number),
    cardOwner: card.owner,
    cardExpirationMonth: Number(month),
    cardExpirationYear: Number(year),
  };
  return post(URL_SAVE_CC_FOR_POINT_CONVERSION, header, body, ({ CardId }: { readonly CardId?: number } = {}) => ({
    cardId: CardId,
  }));
};
