import type { CreditCardPayment } from './flightBasket';
import { isSettled, PaymentType } from './payments';

/** The masked number of the card that paid, the last one if there were several. */
export const paidCardMask = (payments: readonly CreditCardPayment[]) =>
  payments.filter((each) => each.PaymentType === PaymentType.CC.id && isSettled(each)).at(-1)?.CardNumberMask;
