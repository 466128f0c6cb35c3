import type { Money } from '../../sandbox/money';
import { answerBank, expect } from '../fixtures';
import { leaveBankPage } from '../paymentForms';
import { type BookedPurchase, findBookingId, readBalance } from './charges';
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
import { removePoints, typeCard } from './form';
import type { Product } from './purchases';
import { reopenReservation } from './reopen';
import { expectSame } from './sums';

export const completions: Readonly<Record<Product | 'card points', string>> = {
  flight: '/v1/flight/booking/checkout',
  'round trip': '/v1/flight/booking/checkout',
  bus: '/v1/bus/sales/makebook',
  hotel: '/v1/hotel/reservation/book',
  change: '/v1/flight/offer/ReissueOfferCheckout',
  'card points': '/v1/accounts/user/InsertLPFromPointConvertPayment',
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
const isDone = ({ page }: WalkContext) =>
  page
    .getByText(/^(Tebrikler|Ödemen başarıyla alındı|İşlemin başarıyla)/)
    .last()
    .isVisible();
/** Messages about a purchase that was completed after the user had left. */
export const isFound = (message: string) => /Ödemen alındı|Koltuğun ayrıldı|çevrildi\./.test(message);
export const waitForOutcome = (context: WalkContext) =>
  waitForFirst(context, {
    popup: () => popup(context).isVisible(),
    done: () => isDone(context),
    bank: () => isAtBank(context),
  });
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
/** Approves the payment, with a random reply to the completion. Returns whether the purchase was booked. */
export const approve = async (context: WalkContext, path: string, booking?: number) => {
  const { page, pick, chance, sandbox } = context;
  if (chance('session expires at the bank', 20)) await sandbox.endSession();
  const name = pick('reply to the completion', replyNames);
  if (completionReplies[name]) await sandbox.next({ path, ...completionReplies[name] });
  await answerBank(page);
  if (name === 'after a reload' && (await isCompleting(context))) await page.reload();
  for (;;) {
    const isPopup = () => popup(context).isVisible();
    if ((await waitForFirst(context, { isPopup, isDone: () => isDone(context) })) === 'isDone') return true;
    const message = await readPopup(context);
    if (isFound(message)) return true;
    // Another message follows if the result is unknown, or if the bank has charged the card but reported an error
    if (!/henüz belli değil/.test(message) && !(await readBalance(sandbox, booking))) return false;
  }
};
/** Whether the bank has approved, and the purchase isn't complete yet. */
export const isCompleting = async (context: WalkContext) => {
  const isComing = () => context.page.getByText('Ödemen tamamlanıyor').isVisible();
  const now = await waitForFirst(context, {
    isComing,
    popup: () => popup(context).isVisible(),
    done: () => isDone(context),
  });
  return now === 'isComing';
};

/** Leaves the bank's page before the bank approves. Returns false if it refuses, or if the purchase is refunded. */
export const approveLater = async (context: WalkContext, isAppClosed: boolean, booking?: number): Promise<boolean> => {
  const { page, sandbox } = context;
  const approveNow = await leaveBankPage(page, () => (isAppClosed ? page.goto('/') : page.goBack()));
  const response = await approveNow();
  const isRefunded = async () => (await readBalance(sandbox, booking)) === 0;
  if (/haserror=true/i.test(response.headers().location ?? '') && !(await readBalance(sandbox, booking))) return false;
  for (;;) {
    // The app reports refunds only once the bank can no longer approve
    const isPopup = () => popup(context).isVisible();
    if ((await waitForFirst(context, { isPopup, isRefunded })) === 'isRefunded') return false;
    if (isFound(await readPopup(context))) return true;
  }
};

/**
 * Presses the pay button until the bank's page opens or the purchase is complete, and corrects the form. Undefined if
 * there is nothing left to pay for.
 */
export const startPayment = async (context: WalkContext, product: Product) => {
  for (let tries = 0; tries < 6; tries++) {
    const sum = await pressPayButton(context);
    const now = await waitForOutcome(context);
    if (now === 'bank')
      expectSame(await readBankAmounts(context), sum, 'the amount at the bank equals the form’s total');
    if (now !== 'popup') return { sum, isDone: now === 'done', booking: await findBookingId(context.sandbox, product) };
    const message = await readPopup(context);
    // Seats are held for one purchase only, and for a limited time
    if (/yeniden (ara|güncel)|süresi dol/i.test(message)) return undefined;
    if (/Zelvi Uçuş/.test(message)) await context.page.getByRole('checkbox', { name: /Zelvi Uçuş/ }).click();
    else if (/puan miktarı/.test(message)) await removePoints(context);
    else if (/kart/i.test(message)) await typeCard(context, '540061', '1');
  }
  throw new Error('No payment could be started');
};

/** Pays for the purchase, with retries. Returns the amount if it was booked. */
export const payNow = async (
  context: WalkContext,
  product: Product,
  onBankPage?: () => Promise<unknown>,
): Promise<BookedPurchase | undefined> => {
  const { page, pick, chance, sandbox } = context;
  let detour = chance('does something else at the bank', 35) ? pick('at first', bankDetours) : undefined;
  for (let tries = 0; tries < 3; tries++) {
    const started = await startPayment(context, product);
    // Paid with points, or later at the bus company
    if (!started || started.isDone) return started;
    const { sum, booking } = started;
    const wasCharged = async () => (await readBalance(sandbox, booking)) !== undefined;
    await onBankPage?.();
    if (detour) {
      if (/before/.test(detour)) {
        const isAppClosed = /app/.test(detour);
        if (await approveLater(context, isAppClosed, booking)) return started;
        if (isAppClosed || (await wasCharged())) return undefined;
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
    if (await approve(context, completions[product], booking)) return started;
    // Refunded, since booking failed
    if (await wasCharged()) return undefined;
    await typeCard(context, '540061', '1');
  }
  throw new Error('No payment succeeded');
};
