import type { Id } from '@/core/reply';
import { queryApi } from '@/core/session';
import { init3d, init3dStoredCard, makePointPayment, type ProductPaymentOptions } from './api';
import type { PaymentChoice } from './purchase';

/** Calls for flights, buses and hotels, which pay for the session's basket. */
export const createPaymentCalls = (basketId: Id, options: ProductPaymentOptions) => ({
  start: (choice: PaymentChoice) =>
    choice.card
      ? queryApi(init3d, { card: choice.card, choice, options })
      : queryApi(init3dStoredCard, { choice, options }),
  payByPoints: (choice: PaymentChoice) => queryApi(makePointPayment, { basketId, choice, options }),
});
