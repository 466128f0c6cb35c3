import { ask } from '@/core/session';
import { init3d, init3dStoredCard, makePointPayment, type PaidWith } from './calls';
import type { Choice } from './purchase';

/** Reads a reply that tells what was bought. */
export const readBought =
  <Body extends { readonly Products?: readonly unknown[] | null }, Bought>(read: (body: Body) => Bought) =>
  (body?: object) =>
    (body as Body | undefined)?.Products?.length ? read(body as Body) : undefined;

/** How flights, buses and hotels pay: by the same calls, over the session's basket. */
export const sharedCalls = (basketId: number | string, paidWith: PaidWith) => ({
  start: (choice: Choice) =>
    choice.card ? ask(init3d, { card: choice.card, choice, paidWith }) : ask(init3dStoredCard, { choice, paidWith }),
  payByPoints: (choice: Choice) => ask(makePointPayment, { basketId, choice, paidWith }),
});
