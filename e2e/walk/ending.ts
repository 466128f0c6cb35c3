import { type Money, totalIn } from '../../sandbox/money';
import { bankAnswers, expect } from '../journey';
import { typeCard } from './form';
import { type Ground, hear, payButton, popup, readSum, type Sum, shownSum, whichever } from './ground';
import type { Product } from './roads';

const completions: Readonly<Record<Product, string>> = {
  flight: '/v1/flight/booking/checkout',
  'round trip': '/v1/flight/booking/checkout',
  bus: '/v1/bus/sales/makebook',
  hotel: '/v1/hotel/reservation/book',
  change: '/v1/flight/offer/ReissueOfferCheckout',
};
/** What becomes of the call that completes the purchase. */
const replies = {
  'comes at once': undefined,
  'gets lost': { reply: 'none' },
  'says nothing': { reply: 'empty' },
  'is a gateway’s page': { reply: 'html' },
  'is a breakdown': { status: 500, type: 'ErrorCodePayment', name: 'ProcessingError' },
  'is a breakdown, twice': { status: 500, type: 'X', name: 'Y', times: 2 },
} as const;
/** What a traveller may do at the bank's page before he confirms. */
const before = ['Reddet: bakiye yetersiz', 'Reddet: şifre yanlış', 'Reddet', 'goes back'] as const;

const bank = ({ page }: Ground) => page.frameLocator('iframe');
const approve = (ground: Ground) => bank(ground).getByRole('button', { name: 'Onayla', exact: true });
const done = ({ page }: Ground) => page.getByText(/^(TEBRİKLER|Ödemen başarıyla alındı)/);

/** Presses the button that pays in the moment in which the sum is read. */
const pressPay = async ({ page }: Ground): Promise<Sum> => {
  const button = page.getByRole('button', { name: payButton }).last();
  await button.click({ trial: true });
  const text = await button.evaluate((element: HTMLElement) => {
    const sums = [...document.querySelectorAll('[aria-live=polite]')].filter((one) => one.checkVisibility());
    const shown = sums
      .map(({ textContent }) => textContent)
      .findLast((one) => /^([\d.]+ [A-Z]{2,3})?$/.test(one ?? ''));
    element.click();
    return shown ?? '';
  });
  return readSum(text);
};
const isHeard = ({ page }: Ground) => popup(page).isVisible();
const isDone = (ground: Ground) => done(ground).last().isVisible();
const chargedAtBank = async (ground: Ground): Promise<readonly Money[]> =>
  (await bank(ground).locator('dd b').allTextContents()).map(readSum);

/** Pays what the form asks for, however long it takes. The result is what the card was charged, or nothing. */
export const payNow = async (ground: Ground, product: Product): Promise<readonly Money[]> => {
  const { page, pick, does, sandbox, made } = ground;
  let hesitation = does('hesitates at the bank', 35) ? pick('at first', before) : undefined;
  for (let tries = 0; tries < 6; tries++) {
    const sum = await pressPay(ground);
    made.push(`pays ${sum.amount} ${sum.currency}`);
    const now = await whichever({
      popup: () => isHeard(ground),
      done: () => isDone(ground),
      bank: () => approve(ground).isVisible(),
    });
    if (now === 'done') return sum.amount ? [sum] : [];
    if (now === 'popup') {
      const says = await hear(ground);
      if (/Zelvi Uçuş/.test(says)) await page.getByRole('checkbox', { name: /Zelvi Uçuş/ }).click();
      else if (/kart/i.test(says)) await typeCard(ground, '540061', '1');
      continue;
    }
    const sums = await chargedAtBank(ground);
    expect(totalIn(sum.currency, sums), 'the bank asks for what the form showed').toEqual(sum);
    if (hesitation) {
      if (hesitation === 'goes back') await page.goBack();
      else {
        await bankAnswers(page, hesitation);
        await hear(ground);
      }
      hesitation = undefined;
      expect(await shownSum(page), 'the form is as it was').toEqual(sum);
      continue;
    }
    if (does('is forgotten at the bank', 20)) await sandbox.endSession();
    const reply = replies[pick('the completion’s reply', Object.keys(replies) as (keyof typeof replies)[])];
    if (reply) await sandbox.next({ path: completions[product], ...reply });
    await bankAnswers(page);
    for (;;) {
      if ((await whichever({ popup: () => isHeard(ground), done: () => isDone(ground) })) === 'done') return sums;
      const says = await hear(ground);
      if (/Ödemen alındı/.test(says)) return sums;
      // Nobody knows yet: the trips will tell
      if (/henüz belli değil/.test(says)) continue;
      break;
    }
    const { entries } = await sandbox.ledger();
    if (entries.length) return [];
    await typeCard(ground, '540061', '1');
  }
  throw new Error('Nothing pays');
};
