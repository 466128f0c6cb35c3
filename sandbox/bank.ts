import { randomBytes } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import { type Area, type Call, elsewhere, open, page, Refusal, type Reply, refuse } from './api';
import { type Card, endingOf } from './cards';
import { inLanguage } from './content/language';
import type { Money } from './money';

/** Somebody whom the bank asks to confirm a payment. */
interface Visit {
  readonly card: Card;
  /** What the card is charged, each sum on its own. */
  readonly sums: readonly Money[];
  /** Where the traveller goes from here. */
  readonly returnUrl: string;
  /** Takes the money. What it gives joins the return address; what it refuses is told there. */
  readonly confirmed: () => Readonly<Record<string, string>> | undefined;
  /** Nobody is asked: the bank says yes at once. */
  readonly isSilent?: boolean;
}
interface Open extends Visit {
  readonly language: string;
  /** Where it ended: pressing again, or coming back, changes nothing. */
  end?: string;
}
const visits = new Map<string, Open>();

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
const refusals = { poor: 'InsufficientBalanceError', wrong: 'ThreeDSecurityError', no: '' };
const clean = (text: string) => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);
const style = `<style>
  body { font: 17px/1.5 system-ui, sans-serif; margin: 0 auto; padding: 24px; max-width: 420px; color: #17406d }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 8px 16px; margin: 24px 0 } dd { margin: 0; text-align: right }
  button { font: inherit; width: 100%; min-height: 48px; margin: 0 0 12px; border: 1px solid #17406d; border-radius: 8px; background: #fff; color: inherit }
  button.yes { background: #17406d; color: #fff }
</style>`;

/**
 * Sends a card's holder to the bank's page, on the foreign origin. Whoever sells says what to charge and what happens once
 * the bank has said yes; the card's last digit decides how it ends.
 */
export function openBank({ headers, session }: Call<unknown>, visit: Visit): Reply {
  const { card, returnUrl } = visit;
  if (!/^https?:\/\//.test(returnUrl)) refuse('ErrorCodeAll', 'InputInvalidError');
  if (endingOf(card) === '7') refuse('ErrorCodePayment', 'BannedCreditCardNumber');
  const id = randomBytes(12).toString('hex');
  visits.set(id, { ...visit, language: session.language });
  const more = endingOf(card) === '9' ? `?back=${returnUrl}` : '';
  return { body: { ContinueUrl: `${elsewhere(headers)}/pages/bank/${id}${more}` } };
}

const back = (returnUrl: string, answer: Readonly<Record<string, string>>) =>
  `${returnUrl}${returnUrl.includes('?') ? '&' : '?'}${new URLSearchParams(answer)}`;
const refused = (returnUrl: string, code: string) =>
  back(returnUrl, { HasError: 'true', ...(code && { errorcodepayment: code }) });

/** Where a confirmed payment leads. */
function confirm({ card, returnUrl, confirmed }: Visit): string {
  const ending = endingOf(card);
  if (ending === '4') return refused(returnUrl, refusals.poor);
  if (ending === '5') return refused(returnUrl, 'IssuerHasNoWordForIt');
  if (ending === '6') return back(returnUrl, { haserror: 'TRUE' });
  try {
    const more = confirmed();
    return ending === '9' && !more ? returnUrl : back(returnUrl, { HasError: 'false', ...more });
  } catch (error) {
    if (error instanceof Refusal) return refused(returnUrl, error.body.Name);
    throw error;
  }
}
const visitOf = (path: string) => visits.get(path.split('/')[3] ?? '');
const leave = (visit: Open): Reply => ({ status: 303, headers: { location: visit.end ?? '' } });

const bank: Area = {
  'GET /pages/bank/*': open(({ path }) => {
    const visit = visitOf(path);
    if (!visit) return page('Bank', `${style}<h1>Bank</h1>`, 404);
    if (visit.isSilent) {
      visit.end ??= confirm(visit);
      return leave(visit);
    }
    const { title, card, sum, ...answers } = inLanguage(texts, visit.language);
    const sums = visit.sums.map(({ amount, currency }) => `<dt>${sum}<dd><b>${amount.toFixed(2)} ${currency}</b>`);
    const buttons = Object.entries(answers).map(
      ([answer, text]) =>
        `<form method="post" action="${path}/${answer}"><button class="${answer}">${text}</button></form>`,
    );
    return page(
      title,
      `${style}<h1>${title}</h1><dl>${sums.join('')}<dt>${card}<dd>${clean(visit.card.mask)}</dl>${buttons.join('')}`,
    );
  }),
  'POST /pages/bank/*': open(async ({ path }) => {
    const visit = visitOf(path) ?? refuse('Sandbox', 'NoSuchPayment', '', 404);
    const answer = path.split('/')[4] as 'yes' | keyof typeof refusals;
    visit.end ??= answer === 'yes' ? confirm(visit) : refused(visit.returnUrl, refusals[answer] ?? '');
    if (answer === 'yes' && endingOf(visit.card) === '2') await sleep(20_000);
    return leave(visit);
  }),
};
export default bank;
