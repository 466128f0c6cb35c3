/*
 * Simulates the bank's confirmation step of a card payment. `openBank` stores the confirmation
 * under a random id and answers with the page's address; the GET route shows the buttons, and the
 * POST route takes the traveller's answer. Both end in a redirect to the seller's return URL with
 * the result in its query. The first outcome is kept in `redirectUrl`, so reloading or answering
 * again neither charges twice nor changes the result.
 */
import { randomBytes } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import {
  ApiError,
  type Call,
  escapeHtml,
  getForeignOrigin,
  type HttpResponse,
  page,
  publicRoute,
  type RouteHandlers,
  throwApiError,
} from './api';
import { type Card, hasOutcome } from './cards';
import { inLanguage } from './content/language';
import type { Money } from './money';

interface PaymentConfirmation {
  readonly card: Card;
  /** Charged separately. */
  readonly sums: readonly Money[];
  readonly returnUrl: string;
  /** Charges the card. The return URL gets the result or error. */
  readonly onConfirm: () => Readonly<Record<string, string>> | undefined;
  /** Confirms at once, without showing a page. */
  readonly isSilent?: boolean;
}
/**
 * Adds what the bank's routes need later: they are public and have no session to take the language
 * from.
 */
interface PendingConfirmation extends PaymentConfirmation {
  readonly language: string;
  /** The final redirect; confirming again doesn't change it. */
  redirectUrl?: string;
}
/**
 * By the random id in the page's path. Held in memory only, so after a restart an open bank page
 * gets a 404.
 */
const pendingConfirmations = new Map<string, PendingConfirmation>();

/**
 * Each key except `title`, `card` and `sum` becomes a button, its CSS class and the last part of
 * the POST path. A new way to refuse therefore also needs an entry in `errorCodes`.
 */
const texts = {
  tr: {
    title: 'Ödemeyi onayla',
    card: 'Kart',
    sum: 'Tutar',
    yes: 'Onayla',
    poor: 'Reddet: bakiye yetersiz',
    wrong: 'Reddet: şifre yanlış',
    no: 'Reddet',
  },
  en: {
    title: 'Confirm the payment',
    card: 'Card',
    sum: 'Amount',
    yes: 'Confirm',
    poor: 'Refuse: balance too low',
    wrong: 'Refuse: wrong password',
    no: 'Refuse',
  },
  de: {
    title: 'Zahlung bestätigen',
    card: 'Karte',
    sum: 'Betrag',
    yes: 'Bestätigen',
    poor: 'Ablehnen: zu wenig Guthaben',
    wrong: 'Ablehnen: falsches Passwort',
    no: 'Ablehnen',
  },
};
/**
 * The empty code of `no` makes `createErrorUrl` report an error without a reason.
 */
const errorCodes = { poor: 'InsufficientBalanceError', wrong: 'ThreeDSecurityError', no: '' };
const style = `<style>
  body { font: 17px/1.5 system-ui, sans-serif; margin: 0 auto; padding: 24px; max-width: 420px; color: #17406d }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 8px 16px; margin: 24px 0 } dd { margin: 0; text-align: right }
  button { font: inherit; width: 100%; min-height: 48px; margin: 0 0 12px; border: 1px solid #17406d; border-radius: 8px; background: #fff; color: inherit }
  button.yes { background: #17406d; color: #fff }
</style>`;

/**
 * Opens the bank page. The seller sets the amounts and the success handler; the last digit of the card decides the
 * outcome.
 */
export function openBank({ headers, session }: Call<unknown>, confirmation: PaymentConfirmation): HttpResponse {
  const { card, returnUrl } = confirmation;
  // The URL becomes a `location` header on the bank's origin, where a relative one would lead back
  // to the bank instead of the seller.
  if (!/^https?:\/\//.test(returnUrl)) throwApiError('ErrorCodeAll', 'InputInvalidError');
  // Refused before anything is stored, so the seller's own call fails and no bank page opens.
  if (hasOutcome(card, 'blocked')) throwApiError('ErrorCodePayment', 'BannedCreditCardNumber');
  const id = randomBytes(12).toString('hex');
  pendingConfirmations.set(id, { ...confirmation, language: session.language });
  const extraParams = hasOutcome(card, 'noResult') ? `?back=${returnUrl}` : '';
  return { body: { ContinueUrl: `${getForeignOrigin(headers)}/pages/bank/${id}${extraParams}` } };
}

/**
 * A return URL ending in "?step=2" gets "&HasError=false"; one without a query gets
 * "?HasError=false".
 */
const createReturnUrl = (returnUrl: string, answer: Readonly<Record<string, string>>) =>
  `${returnUrl}${returnUrl.includes('?') ? '&' : '?'}${new URLSearchParams(answer)}`;
/**
 * Spreading an empty `code` adds nothing, which leaves only `HasError=true`.
 */
const createErrorUrl = (returnUrl: string, code: string) =>
  createReturnUrl(returnUrl, { HasError: 'true', ...(code && { errorcodepayment: code }) });

/** Returns the redirect URL. */
function confirm({ card, returnUrl, onConfirm }: PaymentConfirmation): string {
  // These three outcomes return before `onConfirm`, so nothing is charged.
  if (hasOutcome(card, 'insufficientBalance')) return createErrorUrl(returnUrl, errorCodes.poor);
  if (hasOutcome(card, 'unknownReason')) return createErrorUrl(returnUrl, 'IssuerHasNoWordForIt');
  if (hasOutcome(card, 'noReason')) return createReturnUrl(returnUrl, { haserror: 'TRUE' });
  try {
    // Runs before the next check on purpose: with `reportedAsError` the charge stands although the
    // seller is told it failed.
    const extraParams = onConfirm();
    if (hasOutcome(card, 'reportedAsError')) return createErrorUrl(returnUrl, '');
    // The bare URL is used only if `onConfirm` returned nothing; even an empty object counts as a
    // result.
    return hasOutcome(card, 'noResult') && !extraParams
      ? returnUrl
      : createReturnUrl(returnUrl, { HasError: 'false', ...extraParams });
  } catch (error) {
    // Only the name is passed on: a sold-out offer gives `errorcodepayment=BasketNotBookable`.
    // Other errors are rethrown and leave `redirectUrl` unset.
    if (error instanceof ApiError) return createErrorUrl(returnUrl, error.body.Name);
    throw error;
  }
}
/**
 * "/pages/bank/ab12/yes" splits into "", "pages", "bank", "ab12" and "yes": the id is at index 3,
 * the answer at 4.
 */
const findConfirmation = (path: string) => pendingConfirmations.get(path.split('/')[3] ?? '');
const redirectToEnd = (confirmation: PendingConfirmation): HttpResponse => ({
  status: 303,
  headers: { location: confirmation.redirectUrl ?? '' },
});

const bank: RouteHandlers = {
  'GET /pages/bank/*': publicRoute(({ path }) => {
    const confirmation = findConfirmation(path);
    if (!confirmation) return page('Bank', `${style}<h1>Bank</h1>`, 404);
    if (confirmation.isSilent) {
      // `confirm` is synchronous, so no second request can get in between the check and the
      // assignment.
      confirmation.redirectUrl ??= confirm(confirmation);
      return redirectToEnd(confirmation);
    }
    // What remains in `answers` are the button texts, shown in the order of `texts`.
    const { title, card, sum, ...answers } = inLanguage(texts, confirmation.language);
    const sums = confirmation.sums.map(
      ({ amount, currency }) => `<dt>${sum}<dd><b>${amount.toFixed(2)} ${currency}</b>`,
    );
    const buttons = Object.entries(answers).map(
      ([answer, text]) =>
        `<form method="post" action="${path}/${answer}"><button class="${answer}">${text}</button></form>`,
    );
    return page(
      title,
      `${style}<h1>${title}</h1><dl>${sums.join('')}<dt>${card}<dd>${escapeHtml(confirmation.card.mask)}</dl>${buttons.join('')}`,
    );
  }),
  'POST /pages/bank/*': publicRoute(async ({ path }) => {
    const confirmation = findConfirmation(path) ?? throwApiError('Sandbox', 'NoSuchPayment', '', 404);
    const answer = path.split('/')[4] as 'yes' | keyof typeof errorCodes;
    confirmation.redirectUrl ??=
      answer === 'yes' ? confirm(confirmation) : createErrorUrl(confirmation.returnUrl, errorCodes[answer] ?? '');
    // Waits after the charge, so the payment is already made while the browser still hangs for 20
    // seconds.
    if (answer === 'yes' && hasOutcome(confirmation.card, 'slow')) await sleep(20_000);
    return redirectToEnd(confirmation);
  }),
};
export default bank;
