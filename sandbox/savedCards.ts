import { randomBytes } from 'node:crypto';
import { type Card, getCardKind } from './cards';
import { keyedStore, newId } from './keyedStore';

/** In the API's format. */
interface SavedCard {
  readonly Id: number;
  readonly UserId: number;
  readonly CardName: string;
  readonly CardProgram: string;
  readonly CardToken: string;
  readonly ProviderId: number;
  readonly CreditCardFirstSix: string;
  readonly CreditCardLastFour: string;
  readonly IsDeleted: boolean;
  readonly PhoneNumber: string;
  readonly IsCvvRequired: boolean;
  readonly IsDebit: boolean;
}
type New = Pick<SavedCard, 'CardName' | 'UserId' | 'PhoneNumber' | 'CreditCardFirstSix' | 'CreditCardLastFour'>;
const SavedCard = (key: string, card: New, IsCvvRequired = false): SavedCard => {
  const { program, isDebit = false } = getCardKind(card.CreditCardFirstSix);
  return {
    ...card,
    Id: newId(key),
    CardProgram: program,
    CardToken: randomBytes(16).toString('hex'),
    ProviderId: 1,
    IsDeleted: false,
    IsCvvRequired,
    IsDebit: isDebit,
  };
};

/** Ayşe's three cards: with and without security code, and a debit card. */
const first = { UserId: 410_023, PhoneNumber: '05321234567' };
const savedCards = keyedStore('savedCards', (key) => [
  SavedCard(key, { ...first, CardName: 'Bonus kartım', CreditCardFirstSix: '540061', CreditCardLastFour: '0001' }),
  SavedCard(key, { ...first, CardName: 'Ev', CreditCardFirstSix: '400002', CreditCardLastFour: '0091' }, true),
  SavedCard(key, { ...first, CardName: 'Maaş kartı', CreditCardFirstSix: '400003', CreditCardLastFour: '0041' }),
]);
export const getSavedCards = (key: string, member: number): readonly SavedCard[] =>
  savedCards(key).filter(({ UserId }) => UserId === member);
export function saveCard(
  key: string,
  { mask }: Card,
  card: Pick<New, 'CardName' | 'UserId' | 'PhoneNumber'>,
): SavedCard {
  const [CreditCardFirstSix, CreditCardLastFour] = [mask.slice(0, 7).replace('-', ''), mask.slice(-4)];
  const saved = SavedCard(key, { ...card, CreditCardFirstSix, CreditCardLastFour });
  savedCards(key).push(saved);
  return saved;
}
