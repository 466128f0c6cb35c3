import validator from 'card-validator';
import type { Lookup } from '@/core/dictionary';
import type { Card, Purchase } from './purchase';

export const extractDigits = (text: string) => text.replace(/\D/g, '');
/** The first six digits identify the programme, the plans and the bank's campaigns. */
export const getBin = (number: string) => {
  const all = extractDigits(number);
  return all.length < 6 ? '' : all.slice(0, 6);
};
/** As the API names it, "amex" or "mastercard"; empty if unknown. */
export const getCardBrand = (number: string) => {
  const { card } = validator.number(extractDigits(number));
  return card?.type === 'american-express' ? 'amex' : (card?.type.replace('-', '') ?? '');
};

export type CardField = 'owner' | 'number' | 'code' | 'expiry';
export const isValidCvv = (code: string, lengths: readonly number[]) =>
  /^\d+$/.test(code) && lengths.includes(code.length);

/** The invalid fields, in the order of the messages. */
export function validateCard({ owner, number, code, expiry }: Card, { codeLengths }: Purchase['card'], text: Lookup) {
  const checks: readonly (readonly [CardField, boolean, string])[] = [
    ['owner', !owner.trim(), 'ErrorCodeCardOwnerValidation'],
    ['number', !validator.number(extractDigits(number)).isValid, 'ErrorCodeCardNumberValidation'],
    ['code', !isValidCvv(code, codeLengths), 'ErrorCodeCardCvvValidation'],
    ['expiry', !expiry, 'ErrorCodeCardExpiryDateEmpty'],
    ['expiry', !!expiry && !validator.expirationDate(expiry).isValid, 'ErrorCodeCardDateValidation'],
  ];
  return checks.flatMap(([field, isInvalid, key]) => (isInvalid ? { field, text: text(key) ?? '' } : []));
}
