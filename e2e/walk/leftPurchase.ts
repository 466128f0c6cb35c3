import { answerBank, expect, getCurrentRoute, navigate } from '../fixtures';
import { labels } from '../labels';
import { leaveBankPage } from '../paymentForms';
import { chooseCardPoints, startConversion } from './cardPoints';
import { type BookedPurchase, readBalance } from './charges';
import { closePopup, popup, readPopup, type WalkContext } from './context';
import { completions, isCompleting, isFound, startPayment } from './payment';
import type { Product } from './purchases';

/** A purchase that the user has left at the bank or while it was being completed. */
export interface LeftPurchase extends BookedPurchase {
  /** Matches the messages about it. */
  readonly name: RegExp;
  readonly messages: readonly string[];
  /** Approves the payment in the bank's own app. */
  readonly approve: () => Promise<void>;
  /** Whether the bank has charged the card. */
  readonly isPaid: () => boolean;
  /** It was complete at once, for example since points have paid for it. */
  readonly isDone: boolean;
  /** Whether the app must know if the purchase was refunded. */
  readonly knowsRefund: () => boolean;
}

const escapePattern = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
/** Messages begin with the trip or stay that they are about. */
const getName = async ({ sandbox }: WalkContext, id?: number): Promise<RegExp> => {
  const booking = (await sandbox.bookings()).find((one) => one.id === id);
  if (!booking) return /^(Kart p|P)uanların|Banka onayı henüz gelmediği için puanların/;
  const { flight, bus, hotel } = booking;
  if (hotel) return new RegExp(escapePattern(hotel.hotel));
  interface Segment {
    readonly Origin: string;
    readonly Destination: string;
    readonly DepartureDate?: string;
    readonly DepartureTime?: string;
  }
  const segments = (flight ? flight.products[0]?.Legs[0]?.Segments : bus?.products[0]?.Segments) as readonly Segment[];
  const { Origin, DepartureDate, DepartureTime = DepartureDate } = segments[0]!;
  return new RegExp(
    `^${escapePattern(`${Origin} – ${segments.at(-1)!.Destination}`)}, .*${DepartureTime!.slice(11, 16)}`,
  );
};

/** Collects the messages about the purchase, which may come at any time, and closes them. */
const collectMessages = async ({ page, log }: WalkContext, name: RegExp): Promise<readonly string[]> => {
  const messages: string[] = [];
  const notice = page.getByRole('alertdialog').filter({ hasText: name });
  const readNotice = async () => {
    const message = (await notice.getAttribute('aria-label')) ?? '';
    log.push(`reads “${message}”`);
    messages.push(message);
    const canClose = await notice.getByRole('button', { name: labels.ok, exact: true }).isVisible();
    const route = await getCurrentRoute(page);
    await closePopup(page, message);
    // On the home screen, guests can only open their booking
    if (canClose) return;
    await expect.poll(() => getCurrentRoute(page)).not.toBe(route);
    await navigate(page, route!);
  };
  await page.addLocatorHandler(notice, readNotice, { noWaitAfter: true });
  return messages;
};

const ways = [
  'goes back from the bank',
  'goes back from the bank',
  'closes the app at the bank',
  'goes back while it completes',
  'closes the app while it completes',
] as const;
type Leaving = Pick<LeftPurchase, 'knowsRefund' | 'approve' | 'isPaid'>;
/** Leaves the bank's page, or the page that completes the purchase. */
const leavePage = async (
  context: WalkContext,
  product: Product | 'card points',
  booking?: number,
): Promise<Leaving> => {
  const { page, pick, sandbox, log } = context;
  const way = pick('leaves', ways);
  const isClosed = way.startsWith('closes');
  const leave = () => (isClosed ? page.goto('/') : page.goBack());
  let isPaid = false;
  if (!way.endsWith('completes')) {
    const approveNow = await leaveBankPage(page, leave);
    const approve = async () => {
      const { location = '' } = (await approveNow()).headers();
      isPaid = booking ? (await readBalance(sandbox, booking)) !== undefined : !/haserror=true/i.test(location);
      log.push(`the bank ${isPaid ? 'approves' : 'refuses'} the first payment`);
    };
    // The server only says that nothing is paid
    return { approve, isPaid: () => isPaid, knowsRefund: () => false };
  }
  // Either the request or its reply is slow
  await sandbox.next({ path: completions[product], [pick('slow', ['delay', 'replyDelay'])]: 15_000 });
  await answerBank(page);
  const canLeave = await isCompleting(context);
  // After a restart, the reply to the completion is lost
  let isRestarted = false;
  page.on('load', () => {
    isRestarted = true;
  });
  isPaid = canLeave || !!(await readBalance(sandbox, booking));
  if (canLeave) await leave();
  // The result is unknown, or the bank has refused
  if (!canLeave || !isClosed) await readPopup(context);
  return { approve: async () => {}, isPaid: () => isPaid, knowsRefund: () => !isRestarted };
};

/** Pays for the first of two purchases, but leaves it. Undefined if it can't be paid. */
export const leavePurchase = async (
  context: WalkContext,
  product: Product | 'card points',
): Promise<LeftPurchase | undefined> => {
  const convert = async () => {
    const sum = await chooseCardPoints(context);
    return { sum, isDone: (await startConversion(context, sum)) === 'done', booking: undefined };
  };
  const started = product === 'card points' ? await convert() : await startPayment(context, product);
  if (!started) return undefined;
  const { sum, booking, isDone } = started;
  const name = await getName(context, booking);
  const leaving: Leaving = isDone
    ? { approve: async () => {}, isPaid: () => true, knowsRefund: () => true }
    : await leavePage(context, product, booking);
  return { sum, booking, isDone, name, messages: await collectMessages(context, name), ...leaving };
};

/** Checks what the user reads about the first purchase. Returns whether it was booked. */
export const checkMessages = async (context: WalkContext, left: LeftPurchase) => {
  const { booking, messages, isPaid, isDone, knowsRefund } = left;
  const { page, sandbox } = context;
  if (isDone) return true;
  if (!isPaid()) {
    // Earlier payments are checked every ten seconds
    await page.waitForTimeout(11_000);
    // The second purchase may be unpaid, too
    if (await popup(context).isVisible()) expect(isFound(await readPopup(context))).toBe(false);
    expect(messages.filter(isFound), 'no unpaid purchase is reported as paid').toEqual([]);
    return false;
  }
  const isRefunded = async () => (await readBalance(sandbox, booking)) === 0;
  const isTold = async () => {
    // Unlike `isVisible`, assertions close the messages
    await expect(page.locator('body')).toBeAttached();
    if (messages.some((message) => isFound(message) || /geri öde|iade/i.test(message))) return true;
    return !knowsRefund() && isRefunded();
  };
  await expect.poll(isTold, { message: 'the user reads what became of the payment', timeout: 60_000 }).toBe(true);
  const isBooked = messages.some(isFound);
  expect(isBooked, 'the message tells the truth').toBe(!(await isRefunded()));
  return isBooked;
};
