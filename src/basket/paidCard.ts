import type { CreditCardPayment } from './flightBasket';
import { cardsPaid } from './payments';

/** The masked number of the card that paid, the last one if there were several. */
export const paidCardMask = (payments: readonly CreditCardPayment[]) => cardsPaid(payments).at(-1)?.CardNumberMask;
