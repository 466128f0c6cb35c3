import type { Money } from '../../sandbox/money';
import { answerBank, expect } from '../fixtures';
import {
  parsePrice,
  payButton,
  popup,
  readPopup,
  readShownPrice,
  type ShownPrice,
  type WalkContext,
  waitForFirst,
} from './context';
import { typeCard } from './form';
import type { Product } from './purchases';
import { reopenReservation } from './reopen';
import { expectSame } from './sums';

const completions: Readonly<Record<Product, string>> = {
  flight: '/v1/flight/booking/checkout',
  'round trip': '/v1/flight/booking/checkout',
  bus: '/v1/bus/sales/makebook',
  hotel: '/v1/hotel/reservation/book',
  change: '/v1/flight/offer/ReissueOfferCheckout',
};
/** Replies to the request that completes the purchase. */
const completionReplies = {
  immediate: undefined,
  lost: { reply: 'none' },
  empty: { reply: 'empty' },
  'gateway error page': { reply: 'html' },
  'server error': { status: 500, type: 'ErrorCodePayment', name: 'ProcessingError' },
  'two server errors': { status: 500, type: 'X', name: 'Y', times: 2 },
  'after a reload': { delay: 5000 },
} as const;
const replyNames = Object.keys(completionReplies) as readonly (keyof typeof completionReplies)[];
/** What users may do on the bank page before they confirm. */
const bankDetours = [
  'Reddet: bakiye yetersiz',
  'Reddet: şifre yanlış',
  'Reddet',
  'goes back',
  'closes the app',
  'goes back before the approval',
  'closes the app before the approval',
] as const;

const bank = ({ page }: WalkContext) => page.frameLocator('iframe');
/** Has a timeout: queries in a closing frame may hang. */
const isAtBank = (context: WalkContext) =>
  Promise.race([
    bank(context).getByRole('button', { name: 'Onayla', exact: true }).isVisible(),
    context.page.waitForTimeout(1000).then(() => false),
  ]);
const isPopupVisible = ({ page }: WalkContext) => popup(page).isVisible();
const isDone = ({ page }: WalkContext) =>
  page
    .getByText(/^(Tebrikler|Ödemen başarıyla alındı|İşlemin başarıyla)/)
    .last()
    .isVisible();
export const waitForOutcome = (context: WalkContext) =>
  waitForFirst({ popup: () => isPopupVisible(context), done: () => isDone(context), bank: () => isAtBank(context) });
export const readBankAmounts = async (context: WalkContext): Promise<readonly Money[]> =>
  (await bank(context).locator('dd b').allTextContents()).map(parsePrice);

/** Reads the total and presses the pay button at the same moment. */
const pressPayButton = async ({ page, chance, log }: WalkContext): Promise<ShownPrice> => {
  const button = page.getByRole('button', { name: payButton }).last();
  await button.click({ trial: true });
  const isDouble = chance('presses twice', 20);
  const text = await button.evaluate((element: HTMLElement, isPressed) => {
    const sums = [...document.querySelectorAll('[aria-live=polite]')].filter((one) => one.checkVisibility());
    const texts = sums.map(({ textContent }) => textContent ?? '');
    if (isPressed) element.click();
    return texts.findLast((one) => /^([\d.]+\s[A-Z]{2,3})?$/.test(one)) ?? '';
  }, !isDouble);
  if (isDouble) await button.dblclick();
  log.push(`pays ${text}`);
  return parsePrice(text);
};
/** Approves the payment, with a random reply to the completion, and waits for the result. */
export const approve = async (context: WalkContext, path: string) => {
  const { page, pick, chance, sandbox } = context;
  if (chance('session expires at the bank', 20)) await sandbox.endSession();
  const name = pick('reply to the completion', replyNames);
  if (completionReplies[name]) await sandbox.next({ path, ...completionReplies[name] });
  await answerBank(page);
  if (name === 'after a reload' && (await isCompleting(context))) await page.reload();
  for (;;) {
    if ((await waitForFirst({ popup: () => isPopupVisible(context), done: () => isDone(context) })) === 'done')
      return true;
    const message = await readPopup(context);
    if (/Ödemen alındı|ödendi|çevrildi/.test(message)) return true;
    // Result unknown; a message follows
    if (!/henüz belli değil/.test(message)) return false;
  }
};
const isCompleting = async (context: WalkContext) => {
  const isComing = () => context.page.getByText('Ödemen tamamlanıyor').isVisible();
  const now = await waitForFirst({ isComing, popup: () => isPopupVisible(context), done: () => isDone(context) });
  return now === 'isComing';
};

/** Leaves the bank's page before the bank approves. Returns false if it refuses, or if the purchase is refunded. */
export const approveLater = async (context: WalkContext, isAppClosed: boolean): Promise<boolean> => {
  const { page, sandbox } = context;
  const isRefunded = async () =>
    (await sandbox.ledger()).entries.some((entry) => 'why' in entry && entry.why === 'refund');
  const bankUrl = (await page.locator('iframe').getAttribute('src')) ?? '';
  await (isAppClosed ? page.goto('/') : page.goBack());
  const response = await page.request.post(`${bankUrl.split('?')[0]}/yes`, { maxRedirects: 0 });
  if (/haserror=true/i.test(response.headers().location ?? '')) return false;
  for (;;) {
    // The app reports refunds only once the bank can no longer approve
    if ((await waitForFirst({ popup: () => isPopupVisible(context), isRefunded })) === 'isRefunded') return false;
    const message = await readPopup(context);
    if (/Ödemen alındı|puanların .*çevrildi/i.test(message)) return true;
  }
};

/** Pays for the purchase, with retries. Returns the amount if it was booked. */
export const payNow = async (context: WalkContext, product: Product): Promise<ShownPrice | undefined> => {
  const { page, pick, chance, sandbox } = context;
  let detour = chance('does something else at the bank', 35) ? pick('at first', bankDetours) : undefined;
  for (let tries = 0; tries < 6; tries++) {
    const sum = await pressPayButton(context);
    const now = await waitForOutcome(context);
    // Paid with points, or later at the bus company
    if (now === 'done') return sum;
    if (now === 'popup') {
      const message = await readPopup(context);
      // Seats are held for one purchase only, and for a limited time
      if (/yeniden (ara|güncel)|süresi dol/i.test(message)) return undefined;
      if (/Zelvi Uçuş/.test(message)) await page.getByRole('checkbox', { name: /Zelvi Uçuş/ }).click();
      else if (/kart/i.test(message)) await typeCard(context, '540061', '1');
      continue;
    }
    const bankAmounts = await readBankAmounts(context);
    expectSame(bankAmounts, sum, 'the amount at the bank equals the form’s total');
    if (detour) {
      if (/before/.test(detour)) {
        const isAppClosed = /app/.test(detour);
        if (await approveLater(context, isAppClosed)) return sum;
        if (isAppClosed || (await sandbox.ledger()).entries.length) return undefined;
        await typeCard(context, '540061', '1');
        detour = undefined;
        continue;
      }
      if (detour === 'closes the app') {
        if (!/flight|round/.test(product)) return undefined;
        await reopenReservation(context, true);
        await typeCard(context, '540061', '1');
        detour = undefined;
        continue;
      }
      if (detour === 'goes back') await page.goBack();
      else {
        await answerBank(page, detour);
        await readPopup(context);
      }
      detour = undefined;
      expect(await readShownPrice(page), 'the total is unchanged').toEqual(sum);
      continue;
    }
    if (await approve(context, completions[product])) return sum;
    // Refunded, since booking failed
    if ((await sandbox.ledger()).entries.length) return undefined;
    await typeCard(context, '540061', '1');
  }
  throw new Error('No payment succeeded');
};
