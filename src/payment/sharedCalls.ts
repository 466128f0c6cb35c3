import { ask } from '@/core/session';
import { init3d, init3dStoredCard, makePointPayment, type PaidWith } from './calls';
import type { Choice } from './purchase';

/** How flights, buses and hotels pay: by the same calls, over the session's basket. */
export const sharedCalls = (basketId: number | string, paidWith: PaidWith) => ({
  start: (choice: Choice) =>
    choice.card ? ask(init3d, { card: choice.card, choice, paidWith }) : ask(init3dStoredCard, { choice, paidWith }),
  payByPoints: (choice: Choice) => ask(makePointPayment, { basketId, choice, paidWith }),
});
