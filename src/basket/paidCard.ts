import { type CreditCardPayment, getChargedCards } from './payments';

/** Masked number of the last charged card. */
export const getPaidCardMask = (payments: readonly CreditCardPayment[]) =>
  getChargedCards(payments).at(-1)?.CardNumberMask;
