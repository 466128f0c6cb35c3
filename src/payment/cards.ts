import validator from 'card-validator';
import type { Lookup } from '@/core/dictionary';
import type { Card, Purchase } from './purchase';

export const digits = (text: string) => text.replace(/\D/g, '');
/** A card is known by its first six digits: its programme, its plans and its bank's campaigns. */
export const binOf = (number: string) => {
  const all = digits(number);
  return all.length < 6 ? '' : all.slice(0, 6);
};
/** As the server names it, "amex" or "mastercard"; empty when nobody knows the number. */
export const brandOf = (number: string) => {
  const { card } = validator.number(digits(number));
  return card?.type === 'american-express' ? 'amex' : (card?.type.replace('-', '') ?? '');
};

export type CardField = 'owner' | 'number' | 'code' | 'expiry';
export const isCode = (code: string, lengths: readonly number[]) => /^\d+$/.test(code) && lengths.includes(code.length);

/** What is wrong with a card, field by field, in the order in which it is said. */
export function cardMistakes({ owner, number, code, expiry }: Card, { codeLengths }: Purchase['card'], text: Lookup) {
  const mistakes: readonly (readonly [CardField, boolean, string])[] = [
    ['owner', !owner.trim(), 'ErrorCodeCardOwnerValidation'],
    ['number', !validator.number(digits(number)).isValid, 'ErrorCodeCardNumberValidation'],
    ['code', !isCode(code, codeLengths), 'ErrorCodeCardCvvValidation'],
    ['expiry', !expiry, 'ErrorCodeCardExpiryDateEmpty'],
    ['expiry', !!expiry && !validator.expirationDate(expiry).isValid, 'ErrorCodeCardDateValidation'],
  ];
  return mistakes.flatMap(([field, isWrong, key]) => (isWrong ? { field, text: text(key) ?? '' } : []));
}
