import { API_CALL } from '@/core/session';
import { init3d, init3dStoredCard, makePointPayment, type PaidWith } from './calls';
import type { Choice } from './purchase';

/** How flights, buses and hotels pay: by the same calls, over the session's basket. */
export const sharedCalls = (basketId: number | string, paidWith: PaidWith) => ({
  start: (choice: Choice) =>
    choice.card
      ? API_CALL(init3d, { card: choice.card, choice, paidWith })
      : API_CALL(init3dStoredCard, { choice, paidWith }),
  payByPoints: (choice: Choice) => API_CALL(makePointPayment, { basketId, choice, paidWith }),
});
