// Users make up to four purchases in virtual time, with the app's real payment code: they press again, leave the bank's
// page, buy something else or lose the app, on slow, faulty and forgetful servers. Whatever happens, they pay for what the
// form shows, get what they have paid for, and read the truth about it.
//
//   SIMULATIONS=2000 npx jest simulation              simulates so many users, about ten a second
//   SEED=7 SIMULATIONS=1 npx jest simulation          repeats one
import { startClient } from '@/core/testBed';
import type { PaymentChoice, Purchase } from '@/payment/purchase';
import type { BankResult } from '@/payment/returnUrl';
import { seededRandom } from '../../sandbox/seededRandom';
import { Choices } from '../walk/choices';
import { createApi } from './api';

jest.mock('@/core/navigation', () => require('./screens'));

const texts = {
  ErrorCodeAllAuthenticationErrortr: 'sign in',
  ErrorCodeAllBasketDoesNotExisttr: 'no such basket',
  ErrorCodeAllReservationCanceledErrortr: 'expired',
  ErrorCodeAllSessionInvalidAutomaticSearchErrortr: 'search again',
  ErrorCodePaymentBasketNotBookabletr: 'money back',
  ErrorCodePaymentBasketPaymentIsEnoughErrortr: 'already paid',
  ErrorCodePaymentInsufficientBalanceErrortr: 'balance too low',
  ErrorCodePaymentInvalidBasketIdErrortr: 'another basket',
  ErrorCodePaymentNoPaymentsInBasketErrortr: 'no payment',
  PaymentCompletionRefusedtr: 'money back',
  PaymentFoundPaidtr: 'booked',
};
const second = 1000;
const minute = 60 * second;

/** `ended`: the app that the system has ended, whose storage remains. */
function startApp(ended?: Pick<ReturnType<typeof startClient>, 'storage' | 'keyChain'>) {
  const stored = ended && { stored: Object.fromEntries(ended.storage), secrets: Object.fromEntries(ended.keyChain) };
  const client = startClient({ texts, ...(stored as object) });
  const screens: typeof import('./screens') = require('./screens');
  const { post }: typeof import('@/core/requests') = require('@/core/requests');
  const payment: typeof import('@/payment/pay') = require('@/payment/pay');
  const { activePayment, updatePayment }: typeof import('@/payment/activePayment') = require('@/payment/activePayment');
  const { pollPendingPayments }: typeof import('@/payment/resumePayments') = require('@/payment/resumePayments');
  const { callWithBasket, openForm }: typeof import('@/payment/sessionBasket') = require('@/payment/sessionBasket');
  const { recentlyPaid }: typeof import('@/payment/recentlyPaid') = require('@/payment/recentlyPaid');

  const send = (name: string) =>
    client.queryApi((_: unknown, header) =>
      post(`/${name}`, header, {}, (body) => ({ continueUrl: (body as { ContinueUrl?: string }).ContinueUrl })),
    );
  const createPurchase = (basketId: number) =>
    ({
      basketId,
      product: 'flight',
      subject: `Flight ${basketId}`,
      basket: () => ({ path: '/getBasket', body: { basketId } }),
      texts: {},
      start: () => send('init3d'),
      complete: () => ({ path: '/checkout', body: { basketId } }),
      parse: (body: unknown) => body ?? undefined,
      routes: { bank: 'Bank', done: 'Checkout', refused: 'BACK', failed: 'Home', unknown: 'Travels' },
    }) as unknown as Purchase;

  // Like the success page
  let page: unknown;
  screens.onNavigation(() => {
    if (page === screens.getOpenScreen('Checkout')) return;
    if (page) payment.detachCompletion();
    page = screens.getOpenScreen('Checkout');
    if (page) setTimeout(() => updatePayment(activePayment.get()?.id ?? '', { isShown: true }), 300);
  });
  return {
    ...client,
    screens,
    activePayment,
    pay: (basketId: number) =>
      client.dispatch(payment.pay(createPurchase(basketId), { points: 0 } as PaymentChoice, false)),
    leaveCompletion: () => client.dispatch(payment.leaveCompletion()),
    resumePayments: () => void client.dispatch(pollPendingPayments()),
    /** Like the payment form. Returns whether it is still open and unpaid. */
    openForm: (basketId: number) => {
      const purchase = createPurchase(basketId);
      const openedAt = Date.now();
      screens.goHome();
      screens.openScreen('Payment');
      const isScreenOpen = screens.trackCurrentScreen();
      const isOpen = () => isScreenOpen() && !((recentlyPaid.get()[basketId] ?? 0) >= openedAt);
      const release = openForm(purchase);
      const closeIfDone = () => {
        if (isOpen()) return;
        for (const stop of listeners) stop();
        release();
        void client.dispatch(pollPendingPayments());
      };
      const listeners = [screens.onNavigation(closeIfDone), recentlyPaid.subscribe(closeIfDone)];
      void client.dispatch(callWithBasket(purchase.basket!(), () => send('installments')));
      return isOpen;
    },
  };
}

async function simulate(seed: number) {
  const { pick, chance, log } = Choices(seed);
  const faults: string[] = [];
  const startedAt = Date.now();
  const note = (event: string) => log.push(`${((Date.now() - startedAt) / second).toFixed(1).padStart(7)} s  ${event}`);
  const form = {
    hidesUnpaid: chance('only loads paid baskets', 25),
    completesOnce: chance('completes purchases once', 50),
    hidesIds: chance('names no baskets', 20),
    isFaulty: chance('faulty', 30),
    hasOutages: chance('sometimes loads no baskets', 20),
    slowShare: pick('share of slow replies', [0, 0, 0.1, 0.2]),
    minutesToPay: pick('minutes to pay', [12, 30, 1000]),
  };
  const api = createApi(form, seededRandom('network', seed), note);
  globalThis.fetch = api.fetch;
  let app = startApp();

  /** What the user has read about each purchase: "booked" or "money back". */
  const messages: { readonly basketId: number; readonly text: string }[] = [];
  /** Payments that the bank approves after the user has left its page. */
  let lateApprovals: { readonly url: string; readonly at: number }[] = [];
  const wait = async (duration: number, isOver = () => false) => {
    for (let left = duration; left > 0 && !isOver(); left -= 250) {
      await jest.advanceTimersByTimeAsync(Math.min(250, left));
      for (const { url } of lateApprovals.filter(({ at }) => at <= Date.now())) api.approve(url);
      lateApprovals = lateApprovals.filter(({ at }) => at > Date.now());
      for (const message of app.closePopups()) {
        note(`reads “${message.replace(/\n+/g, ': ')}”`);
        const [, basketId, text = ''] = /^Flight (\d+)\n.*(booked|money back)$/s.exec(message) ?? [];
        if (basketId) messages.push({ basketId: Number(basketId), text });
      }
    }
  };
  const restart = async (seconds: number) => {
    note('The app ends');
    const now = Date.now();
    // Also resets the clock
    jest.clearAllTimers();
    jest.setSystemTime(now);
    app = startApp(app);
    await wait(seconds * second);
    note('The app starts');
    app.resumePayments();
  };

  /** Presses the pay button, and acts at the bank. Returns whether to press it again. */
  const pay = async (basketId: number, { pick, chance }: Choices): Promise<boolean> => {
    note(`Pays for ${basketId}`);
    let outcome: string | undefined;
    const { activePayment, screens } = app;
    void app.pay(basketId).then((result) => {
      outcome = result?.status ?? 'ignored';
      note(`The payment for ${basketId} ends: ${outcome}`);
      const { stage, purchase } = activePayment.get()!;
      if (stage === 'paid' && purchase.basketId === basketId && screens.currentRouteName() === 'Checkout')
        messages.push({ basketId, text: 'booked' });
    });
    const patience = chance('is impatient', 15) ? 10 * second : 3 * minute;
    await wait(patience, () => !!outcome || !!activePayment.get()?.bankUrl);
    if (outcome === 'ignored') faults.push(`The pay button of ${basketId} did nothing`);
    const { bankUrl } = activePayment.get() ?? {};
    if (!bankUrl) {
      if (!outcome) screens.goHome();
      return outcome === 'refused';
    }
    if (api.getBasketAtBank(bankUrl) !== basketId) faults.push(`The bank asks for another basket than ${basketId}`);
    await wait(pick('seconds at the bank', [1, 5, 20, 90]) * second);
    const { onResult } = activePayment.get() ?? {};
    // An earlier attempt was approved meanwhile
    if (!onResult) return false;
    const action = pick('at the bank', [
      'approves',
      'approves',
      'leaves',
      'leaves',
      'refused',
      'unclear',
      'charged, but unclear',
    ]);
    note(action);
    if (action === 'leaves') {
      const delay = pick('the bank approves after', [0.5, 5, 30, 120, 600, Number.POSITIVE_INFINITY]);
      lateApprovals.push({ url: bankUrl, at: Date.now() + delay * second });
      screens.goBack();
    } else if (action === 'approves') {
      const errorCode = api.approve(bankUrl);
      onResult(errorCode ? { isRefused: true, errorCode } : { isRefused: false });
      if (chance('the app ends while it completes the purchase', 15)) {
        await wait(pick('after seconds', [0.02, 0.2, 1, 8]) * second);
        await restart(pick('for seconds', [1, 30, 4000]));
        return false;
      }
      await wait(chance('leaves the completion', 35) ? 5 * second : 3 * minute, () => !!outcome);
      if (!outcome) app.leaveCompletion();
      return false;
    } else {
      if (action === 'charged, but unclear') api.approve(bankUrl);
      onResult({
        isRefused: true,
        ...(action === 'refused' && { errorCode: 'InsufficientBalanceError' }),
      } as BankResult);
    }
    await wait(pick('then waits', [0.5, 3, 15]) * second);
    if (!chance('the app ends', 15)) return chance('tries again', 50);
    await restart(pick('for seconds', [1, 30, 4000]));
    return false;
  };

  await wait(second);
  const count = pick('purchases', [1, 2, 2, 3, 3, 4]);
  for (let purchase = 1; purchase <= count; purchase++) {
    const choices = Choices(seed, `purchase ${purchase} `, log);
    const isRepeated =
      purchase > 1 && choices.chance('returns to the earlier one', 12) && !api.baskets.at(-1)?.isBooked;
    const basketId = isRepeated ? api.baskets.at(-1)!.id : purchase;
    api.reserve(basketId);
    const isOpen = app.openForm(basketId);
    await wait(choices.pick('seconds in the form', [0.3, 2, 10, 70, 400]) * second);
    for (let attempt = 1; attempt <= 3 && isOpen(); attempt++)
      if (!(await pay(basketId, Choices(seed, `purchase ${purchase} attempt ${attempt} `, log)))) break;
    await wait(choices.pick('then waits', [0.3, 5, 30]) * second);
    if (choices.chance('goes home', 85)) app.screens.goHome();
  }
  app.screens.goHome();
  await wait(22 * minute);

  for (const { id, isCharged = false, isBooked = false } of api.baskets) {
    const read = messages.filter(({ basketId }) => basketId === id).map(({ text }) => text);
    if (isCharged !== isBooked) faults.push(`${id} is charged, but not booked`);
    // Nobody may read that a booked purchase was refunded, and the other way round
    const wrong = isBooked ? 'money back' : 'booked';
    if (read.includes(wrong) || (isBooked && !read.length))
      faults.push(`${id} is ${isBooked ? '' : 'not '}booked, but the user has read: ${read.join() || 'nothing'}`);
  }
  return { faults, log };
}

beforeEach(() => {
  Object.assign(globalThis, { location: { origin: 'http://api.example' } });
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
});
afterEach(() => {
  jest.clearAllTimers();
  jest.useRealTimers();
});
const { SIMULATIONS = '40', SEED = '1' } = process.env;
test.each(Array.from({ length: Number(SIMULATIONS) }, (_, index) => Number(SEED) + index))(
  'user %d pays for what the form shows, gets it and reads that',
  async (seed) => {
    const { faults, log } = await simulate(seed);
    if (faults.length) throw new Error([...faults, '', ...log].join('\n'));
  },
);
