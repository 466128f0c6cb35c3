import type { IncomingHttpHeaders } from 'node:http';
import { type ApiError, type Call, throwApiError } from './api';
import type { Field, Fields, ValueType } from './contract/fields';
import { keyedStore } from './keyedStore';
import { seededRandom } from './seededRandom';

/** What the API leaves open about its replies. */
export interface ReplyForm {
  /** Absent: the types that the sandbox uses itself. */
  readonly idType?: 'number' | 'string';
  readonly hasOptionalFields: boolean;
  /** Sends `null` for missing values and 0 for missing fees. */
  readonly hasEmptyFields: boolean;
  readonly hasUnknownFields: boolean;
  readonly hasReversedFields: boolean;
  readonly hasTimeZones: boolean;
  /** Sends other types where a field has several. */
  readonly hasOtherTypes: boolean;
  /** Of refusals with a reason. */
  readonly errorStatus: 400 | 500;
  /** Type and name of the error for completing a purchase without a basket in the session. */
  readonly lostBasketError: readonly [type: string, name: string];
  /** Refuses to load an unpaid basket once the buyer pays for another one. */
  readonly hidesLeftBaskets: boolean;
  /** `requested`: baskets have the currency that the request names; `first`: only their first price names one. */
  readonly priceCurrency: 'own' | 'requested' | 'first';
  /** The name of the error for completing a purchase again; absent: repeats the first reply. */
  readonly repeatedCompletionError?: 'BasketNotBookable' | 'NoPaymentsInBasketError';
  /** Omits `BasketId` if the request names the basket. */
  readonly omitsRequestedId: boolean;
  /** Sends empty records for the parts of the account that weren't requested. */
  readonly hasRequestedPartsOnly: boolean;
  /** Refuses to change the passengers of reserved bus seats, and their contact. */
  readonly hasFixedPassengers: boolean;
  /** Gives guests an id, too, and opens their baskets only in the session that made them, until it ends. */
  readonly hasGuestIds: boolean;
}
const lostBasketErrors = [
  ['ErrorCodeBooking', 'SessionActiveBasketNullInCheckout'],
  ['ErrorCodeAll', 'SessionInvalidError'],
  ['ErrorCodeAll', 'SessionInvalidAutomaticSearchError'],
  ['ErrorCodeFlightGeneral', 'SessionCannotBeSavedError'],
] as const;
const simpleForm: ReplyForm = {
  hasOptionalFields: false,
  hasEmptyFields: false,
  hasUnknownFields: false,
  hasReversedFields: false,
  hasTimeZones: false,
  hasOtherTypes: false,
  errorStatus: 400,
  lostBasketError: lostBasketErrors[0],
  hidesLeftBaskets: false,
  priceCurrency: 'own',
  omitsRequestedId: false,
  hasRequestedPartsOnly: false,
  hasFixedPassengers: false,
  hasGuestIds: false,
};
/** Draws a form from the header `reply-seed`, which tests send. The same seed always gives the same form. */
export function getReplyForm({ 'reply-seed': seed = '0' }: IncomingHttpHeaders): ReplyForm {
  if (seed === '0') return simpleForm;
  const next = seededRandom('reply form', `${seed}`);
  const choose = () => next() < 0.5;
  const pick = <Option>(options: readonly Option[]) => options[Math.floor(next() * options.length)]!;
  return {
    idType: choose() ? 'number' : 'string',
    hasOptionalFields: choose(),
    hasEmptyFields: choose(),
    hasUnknownFields: choose(),
    hasReversedFields: choose(),
    hasTimeZones: choose(),
    hasOtherTypes: choose(),
    errorStatus: choose() ? 400 : 500,
    lostBasketError: pick(lostBasketErrors),
    hidesLeftBaskets: choose(),
    priceCurrency: pick(['own', 'requested', 'first']),
    repeatedCompletionError: pick([undefined, undefined, 'BasketNotBookable', 'NoPaymentsInBasketError']),
    omitsRequestedId: choose(),
    hasRequestedPartsOnly: choose(),
    hasFixedPassengers: choose(),
    hasGuestIds: choose(),
  };
}

export type JsonRecord = Readonly<Record<string, unknown>>;
export const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

type Id = string | number;
/** Ids that may be a number or a string, as the sandbox itself has them. */
const sentIds = keyedStore('sentIds', () => ({}) as Record<Id, Id>);
const isNumeric = (id: unknown): id is Id => /^[1-9]\d{0,14}$/.test(`${id}`);
const formatId = (id: Id, { idType }: ReplyForm) =>
  idType === 'number' ? Number(id) : idType === 'string' ? `${id}` : id;

const otherTypes: { readonly [type in ValueType]?: (value: unknown) => unknown } = {
  flag: Boolean,
  code: String,
  seatNumbers: (value) => (Array.isArray(value) ? value.join(', ') : value),
  unknown: (value) => (Array.isArray(value) ? value[0] : value),
};
const localTime = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/;

/** Reduces a reply to the fields of the contract, in the given form. */
export function formatReply(key: string, body: unknown, reply: Field, form: ReplyForm): unknown {
  const formatValue = (value: unknown, type: ValueType) => {
    if (type === 'id' && isNumeric(value)) {
      if (form.idType) sentIds(key)[value] = value;
      return formatId(value, form);
    }
    if (type === 'localTime' && form.hasTimeZones && localTime.test(`${value}`)) return `${value}+03:00`;
    return form.hasOtherTypes ? (otherTypes[type]?.(value) ?? value) : value;
  };
  const formatRecord = (record: JsonRecord, fields: Fields) => {
    const entries = Object.entries(fields).flatMap(([label, field]): [string, unknown][] => {
      const name = label.replace('?', '');
      const value = format(record[name], field);
      const isFree = field === 'fee' && value === 0;
      if (value !== undefined && !isFree) return [[name, value]];
      return form.hasEmptyFields ? [[name, field === 'fee' ? 0 : null]] : [];
    });
    if (form.hasUnknownFields) entries.unshift(['RowVersion', 'AAAAAAB='], ['ExtraInfo', { Code: 7, Rows: [1, null] }]);
    return Object.fromEntries(form.hasReversedFields ? entries.reverse() : entries);
  };
  const format = (value: unknown, field: Field): unknown => {
    if (value === undefined || value === null) return undefined;
    if (typeof field === 'string') return formatValue(value, field);
    if ('sometimes' in field) return form.hasOptionalFields ? format(value, field.sometimes!) : undefined;
    if (Array.isArray(value)) return value.map((entry) => format(entry, (field as readonly [Field])[0]));
    return isRecord(value) ? formatRecord(value, field as Fields) : value;
  };
  return format(body, reply);
}

/** Removes the basket's id from a reply if the request has it, and the form says so. */
export function omitRequestedId(reply: unknown, request: object, { omitsRequestedId }: ReplyForm) {
  const { basketId, BasketId = basketId } = request as { readonly basketId?: Id; readonly BasketId?: Id };
  if (!omitsRequestedId || !isRecord(reply) || !BasketId || `${reply.BasketId}` !== `${BasketId}`) return reply;
  const { BasketId: _, ...rest } = reply;
  return rest;
}

/** These errors don't say whether the call has succeeded, so their status does. */
const vagueErrors = ['UnknownError', 'ProcessingError', 'PaymentProcessingError', 'SerializationError'];
export const formatError = ({ status, body }: ApiError, { errorStatus }: ReplyForm) => ({
  status: status === 400 && !vagueErrors.includes(body.Name) ? errorStatus : status,
  body,
});

/** Names of ids in requests. A contact form's subject is a constant of the app. */
const idName = /^(?!subjectId$)(id|reference|.+(Id|Ids|IdList|SeatNumber|Reference))$/i;
/** Links and browser addresses have basket ids as strings, which clients keep if replies omit the id. */
const isFromAddress = (name: string, value: Id, { omitsRequestedId }: ReplyForm) =>
  typeof value === 'string' && (name === 'basketId' || (omitsRequestedId && name === 'BasketId'));
/**
 * Returns a request with the ids as the sandbox itself has them. Like a strict server, rejects ids that don't come back
 * exactly as they were sent.
 */
export function restoreIds<Body>({ path, key, body }: Call<Body>, form: ReplyForm): Body {
  if (!form.idType) return body;
  const restore = (value: unknown, name: string): unknown => {
    if (Array.isArray(value)) return value.map((entry) => restore(entry, name));
    if (isRecord(value))
      return Object.fromEntries(Object.entries(value).map(([inner, member]) => [inner, restore(member, inner)]));
    if (!idName.test(name) || !isNumeric(value)) return value;
    const own = sentIds(key)[value];
    if (own !== undefined && value !== formatId(own, form) && !isFromAddress(name, value, form)) {
      const message = `${path}: ${name} ${value} was sent as a ${form.idType}`;
      console.error(message);
      throwApiError('ErrorCodeAll', 'InputInvalidError', message);
    }
    return own ?? value;
  };
  return restore(body, '') as Body;
}
