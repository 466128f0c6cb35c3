import validator from 'card-validator';
import { type Call, throwApiError } from './api';
import { now } from './clock';

/** An installment plan with its interest. `bonus`: free extra installments. */
export interface Plan {
  readonly id: number;
  readonly count: number;
  readonly bonus: number;
  readonly interest: number;
}
interface CardKind {
  readonly brand: string;
  readonly program: string;
  readonly bank: string;
  readonly isDebit?: boolean;
  /** The bank's current offer; see `bankCampaigns`. */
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
/** Uses the first six digits; unknown cards have no programme. */
export const getCardKind = (number: string): CardKind =>
  kinds[number.slice(0, 6)] ?? { brand: '', program: '', bank: '' };

export const findBank = (program: string) => Object.values(kinds).find((kind) => kind.program === program)?.bank ?? '';

const plan = (id: number, count: number, interest: number, bonus = 0): Plan => ({ id, count, bonus, interest });
export const plans: Readonly<Record<string, readonly Plan[]>> = {
  BONUS: [plan(11, 2, 0), plan(12, 3, 0.025, 2), plan(13, 6, 0.06)],
  WORLD: [plan(21, 3, 0.02), plan(22, 6, 0.055), plan(23, 9, 0.085)],
  MAXIMUM: [plan(31, 3, 0.03)],
  AXESS: [plan(41, 3, 0.02), plan(42, 6, 0.05)],
  CARDFINANS: [plan(51, 3, 0.025)],
  PARAF: [plan(61, 3, 0.02), plan(62, 4, 0.035)],
};
export const findPlan = (id: unknown) =>
  Object.values(plans)
    .flat()
    .find((one) => one.id === Number(id));
/** Throws if the card doesn't offer this plan. */
export function checkPlan(card: Card, id: unknown) {
  const chosen = findPlan(id);
  const { program, isDebit } = getCardKind(getFirstSix(card));
  if (chosen && (isDebit || !plans[program]?.includes(chosen)))
    throwApiError('ErrorCodePayment', 'InstallmentNotFoundError');
}

export interface CardForm {
  readonly cardHolder?: string;
  readonly cardNumber?: string;
  readonly CCV?: string;
  readonly expirationMonth?: string;
  readonly expirationYear?: string;
  readonly installmentId?: number | string;
}
/** The card data that may be stored: never the full number. */
export interface Card {
  readonly holder: string;
  /** "5400-61**-****-0001" */
  readonly mask: string;
}
export const maskCardNumber = (firstSix: string, lastFour: string) =>
  `${firstSix.slice(0, 4)}-${firstSix.slice(4)}**-****-${lastFour}`;
export const getFirstSix = ({ mask }: Card) => mask.slice(0, 7).replace('-', '');
/** What happens to a payment, by the last digit of its card, from 1 on. The control page shows the descriptions. */
export const paymentOutcomes = {
  charged: 'charged',
  slow: 'charged; the bank needs 20 seconds',
  reportedAsError: 'charged, but the bank reports an error',
  insufficientBalance: 'refused: the balance is too low',
  unknownReason: 'refused for a reason that the app doesn’t know',
  noReason: 'refused without a reason',
  blocked: 'refused before the bank’s page opens: the card is blocked',
  notBookable: 'charged, but the booking fails and the money is returned',
  noResult: 'charged, but the bank returns without a result',
} as const;
type PaymentOutcome = keyof typeof paymentOutcomes;
const outcomeNames = Object.keys(paymentOutcomes) as readonly PaymentOutcome[];
export const hasOutcome = ({ mask }: Card, outcome: PaymentOutcome) =>
  outcomeNames[Number(mask.slice(-1)) - 1] === outcome;

const isCardNumber = (digits: string) => validator.number(digits).isValid;
/** The last digit decides the outcome of a payment; the one before makes the number valid. */
export const createCardNumber = (last: number, firstSix = '540061') =>
  [...'0123456789'].map((check) => `${firstSix}00000000${check}${last}`).find(isCardNumber)!;
/** Clients send a placeholder card for bus companies that collect the fare themselves. */
export const isOperatorCard = ({ cardNumber = '' }: CardForm) => /^(\d)\1{15}$/.test(cardNumber);

/** Validates a card and returns what may be stored. */
export function validateCard({ key }: Pick<Call, 'key'>, form: CardForm = {}): Card {
  const { cardNumber = '', CCV = '', cardHolder = '', expirationMonth = '', expirationYear = '' } = form;
  if (!isOperatorCard(form)) {
    if (!isCardNumber(cardNumber)) throwApiError('ErrorCodePayment', 'CardNumberIsIncorrectError');
    if (!/^\d{3,4}$/.test(CCV)) throwApiError('ErrorCodePayment', 'InvalidCvvNumber');
    // Valid until the month ends
    if (!(Date.UTC(Number(expirationYear), Number(expirationMonth)) > now(key)))
      throwApiError('ErrorCodePayment', 'ExpirationDatePassedError');
  }
  return { holder: cardHolder, mask: maskCardNumber(cardNumber.slice(0, 6), cardNumber.slice(-4)) };
}
