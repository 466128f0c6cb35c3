import { type Call, refuse } from './api';
import { now } from './clock';

/** A way to pay in installments: how many, how many more the bank adds, and its interest. */
export interface Plan {
  readonly id: number;
  readonly count: number;
  readonly bonus: number;
  readonly interest: number;
}
export interface CardKind {
  readonly brand: string;
  readonly program: string;
  readonly bank: string;
  readonly isDebit?: boolean;
  /** What the bank offers its holders; see `bankCampaigns`. */
  readonly campaign?: number;
  /** Points of the card's own programme. */
  readonly points?: number;
}
const kinds: Readonly<Record<string, CardKind>> = {
  540061: { brand: 'mastercard', program: 'BONUS', bank: 'Lalebank', points: 120.5 },
  400002: { brand: 'visa', program: 'WORLD', bank: 'Çınarbank', points: 0 },
  400003: { brand: 'visa', program: 'MAXIMUM', bank: 'Pusulabank', isDebit: true },
  540064: { brand: 'mastercard', program: 'AXESS', bank: 'Martıbank', campaign: 1, points: 64 },
  540065: { brand: 'mastercard', program: 'CARDFINANS', bank: 'Defnebank', campaign: 2, points: 30 },
  400009: { brand: 'visa', program: '', bank: 'Yıldızbank', campaign: 3 },
  979200: { brand: 'troy', program: 'PARAF', bank: 'Kavakbank', points: 18 },
  374200: { brand: 'amex', program: '', bank: 'Meridian' },
};
/** By the first six digits; any other card works too, without a programme. */
export const kindOf = (number: string): CardKind => kinds[number.slice(0, 6)] ?? { brand: '', program: '', bank: '' };

export const bankOf = (program: string) => Object.values(kinds).find((kind) => kind.program === program)?.bank ?? '';

const plan = (id: number, count: number, interest: number, bonus = 0): Plan => ({ id, count, bonus, interest });
export const plans: Readonly<Record<string, readonly Plan[]>> = {
  BONUS: [plan(11, 2, 0), plan(12, 3, 0.025, 2), plan(13, 6, 0.06)],
  WORLD: [plan(21, 3, 0.02), plan(22, 6, 0.055), plan(23, 9, 0.085)],
  MAXIMUM: [plan(31, 3, 0.03)],
  AXESS: [plan(41, 3, 0.02), plan(42, 6, 0.05)],
  CARDFINANS: [plan(51, 3, 0.025)],
  PARAF: [plan(61, 3, 0.02), plan(62, 4, 0.035)],
};

/** A card as the calls that pay send it. */
export interface CardForm {
  readonly cardHolder?: string;
  readonly cardNumber?: string;
  readonly CCV?: string;
  readonly expirationMonth?: string;
  readonly expirationYear?: string;
  readonly installmentId?: number | string;
}
/** What may be remembered of a card: never its whole number. */
export interface Card {
  readonly holder: string;
  /** "5400-61**-****-0001" */
  readonly mask: string;
}
export const maskOf = (firstSix: string, lastFour: string) =>
  `${firstSix.slice(0, 4)}-${firstSix.slice(4)}**-****-${lastFour}`;
export const firstSixOf = ({ mask }: Card) => mask.slice(0, 7).replace('-', '');
/** The last digit decides how a payment ends. */
export const endingOf = ({ mask }: Card) => mask.slice(-1);

const isNumber = (digits: string) => {
  const sum = [...digits].reverse().reduce((all, digit, at) => {
    const value = Number(digit) * (at % 2 ? 2 : 1);
    return all + (value > 9 ? value - 9 : value);
  }, 0);
  return digits.length >= 15 && sum % 10 === 0;
};
/** Bus companies that collect the fare themselves are paid with a card that isn't one. */
export const isOperators = ({ cardNumber = '' }: CardForm) => /^(\d)\1{15}$/.test(cardNumber);

/** Looks at a card as a bank's door does, and keeps what may be kept. */
export function takeCard({ key }: Pick<Call, 'key'>, form: CardForm = {}): Card {
  const { cardNumber = '', CCV = '', cardHolder = '', expirationMonth = '', expirationYear = '' } = form;
  if (!isOperators(form)) {
    if (!isNumber(cardNumber)) refuse('ErrorCodePayment', 'CardNumberIsIncorrectError');
    if (!/^\d{3,4}$/.test(CCV)) refuse('ErrorCodePayment', 'InvalidCvvNumber');
    // It ends with its last month
    if (!(Date.UTC(Number(expirationYear), Number(expirationMonth)) > now(key)))
      refuse('ErrorCodePayment', 'ExpirationDatePassedError');
  }
  return { holder: cardHolder, mask: maskOf(cardNumber.slice(0, 6), cardNumber.slice(-4)) };
}
