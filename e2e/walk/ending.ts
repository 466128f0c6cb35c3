import type { Money } from '../../sandbox/money';
import { bankAnswers, expect } from '../journey';
import { openReservationAgain } from './again';
import { typeCard } from './form';
import { type Ground, hear, payButton, popup, readSum, type Sum, shownSum, whichever } from './ground';
import type { Product } from './roads';
import { expectSame } from './sums';

const completions: Readonly<Record<Product, string>> = {
  flight: '/v1/flight/booking/checkout',
  'round trip': '/v1/flight/booking/checkout',
  bus: '/v1/bus/sales/makebook',
  hotel: '/v1/hotel/reservation/book',
  change: '/v1/flight/offer/ReissueOfferCheckout',
};
/** What becomes of the call that completes the purchase. */
export const replies = {
  'comes at once': undefined,
  'gets lost': { reply: 'none' },
  'says nothing': { reply: 'empty' },
  'is a gateway’s page': { reply: 'html' },
  'is a breakdown': { status: 500, type: 'ErrorCodePayment', name: 'ProcessingError' },
  'is a breakdown, twice': { status: 500, type: 'X', name: 'Y', times: 2 },
  'comes after a reload': { delay: 5000 },
} as const;
export const replyNames = Object.keys(replies) as readonly (keyof typeof replies)[];
/** What a traveller may do at the bank's page before he confirms. */
const before = ['Reddet: bakiye yetersiz', 'Reddet: şifre yanlış', 'Reddet', 'goes back', 'closes the app'] as const;

const bank = ({ page }: Ground) => page.frameLocator('iframe');
/** Looking into a page that is just leaving may never end. */
export const isAtBank = (ground: Ground) =>
  Promise.race([
    bank(ground).getByRole('button', { name: 'Onayla', exact: true }).isVisible(),
    ground.page.waitForTimeout(1000).then(() => false),
  ]);
const isHeard = ({ page }: Ground) => popup(page).isVisible();
const isDone = ({ page }: Ground) =>
  page
    .getByText(/^(Tebrikler|Ödemen başarıyla alındı|İşlemin başarıyla)/)
    .last()
    .isVisible();
export const whatFollows = (ground: Ground) =>
  whichever({ popup: () => isHeard(ground), done: () => isDone(ground), bank: () => isAtBank(ground) });
export const askedByBank = async (ground: Ground): Promise<readonly Money[]> =>
  (await bank(ground).locator('dd b').allTextContents()).map(readSum);

/** Presses the button that pays in the moment in which the sum is read. */
const pressPay = async ({ page, does, made }: Ground): Promise<Sum> => {
  const button = page.getByRole('button', { name: payButton }).last();
  await button.click({ trial: true });
  const isDouble = does('presses twice', 20);
  const text = await button.evaluate((element: HTMLElement, isPressed) => {
    const sums = [...document.querySelectorAll('[aria-live=polite]')].filter((one) => one.checkVisibility());
    const texts = sums.map(({ textContent }) => textContent ?? '');
    if (isPressed) element.click();
    return texts.findLast((one) => /^([\d.]+\s[A-Z]{2,3})?$/.test(one)) ?? '';
  }, !isDouble);
  if (isDouble) await button.dblclick();
  made.push(`pays ${text}`);
  return readSum(text);
};
/** Says yes to the bank, whatever becomes of the completion, and waits until it is known how it ended. */
export const approve = async (ground: Ground, path: string) => {
  const { page, pick, does, sandbox } = ground;
  if (does('is forgotten at the bank', 20)) await sandbox.endSession();
  const name = pick('the completion’s reply', replyNames);
  if (replies[name]) await sandbox.next({ path, ...replies[name] });
  await bankAnswers(page);
  if (name === 'comes after a reload' && (await isCompleting(ground))) await page.reload();
  for (;;) {
    if ((await whichever({ popup: () => isHeard(ground), done: () => isDone(ground) })) === 'done') return true;
    const says = await hear(ground);
    if (/Ödemen alındı|ödendi|çevrildi/.test(says)) return true;
    // Nobody knows yet: it will be told
    if (!/henüz belli değil/.test(says)) return false;
  }
};
const isCompleting = async (ground: Ground) => {
  const isComing = () => ground.page.getByText('Ödemen tamamlanıyor').isVisible();
  const now = await whichever({ isComing, popup: () => isHeard(ground), done: () => isDone(ground) });
  return now === 'isComing';
};

/** Pays what the form asks for, however many tries it takes. The result is the sum, if it is booked. */
export const payNow = async (ground: Ground, product: Product): Promise<Sum | undefined> => {
  const { page, pick, does, sandbox } = ground;
  let hesitation = does('hesitates at the bank', 35) ? pick('at first', before) : undefined;
  for (let tries = 0; tries < 6; tries++) {
    const sum = await pressPay(ground);
    const now = await whatFollows(ground);
    // Points alone, or the bus company will ask for it
    if (now === 'done') return sum;
    if (now === 'popup') {
      const says = await hear(ground);
      // Seats are held for one purchase at a time, and not for ever
      if (/yeniden (ara|güncel)|süresi dol/i.test(says)) return undefined;
      if (/Zelvi Uçuş/.test(says)) await page.getByRole('checkbox', { name: /Zelvi Uçuş/ }).click();
      else if (/kart/i.test(says)) await typeCard(ground, '540061', '1');
      continue;
    }
    const asked = await askedByBank(ground);
    expectSame(asked, sum, 'the bank asks for what the form showed');
    if (hesitation) {
      if (hesitation === 'closes the app') {
        if (!/flight|round/.test(product)) return undefined;
        await openReservationAgain(ground, true);
        await typeCard(ground, '540061', '1');
        hesitation = undefined;
        continue;
      }
      if (hesitation === 'goes back') await page.goBack();
      else {
        await bankAnswers(page, hesitation);
        await hear(ground);
      }
      hesitation = undefined;
      expect(await shownSum(page), 'the form is as it was').toEqual(sum);
      continue;
    }
    if (await approve(ground, completions[product])) return sum;
    // Paid back: nothing could be booked
    if ((await sandbox.ledger()).entries.length) return undefined;
    await typeCard(ground, '540061', '1');
  }
  throw new Error('Nothing pays');
};
