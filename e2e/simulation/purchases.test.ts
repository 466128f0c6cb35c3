// Users make up to four purchases in virtual time, with the app's real payment code: they press again, leave the bank's
// page, buy something else or lose the app, on slow, faulty and forgetful servers. Whatever happens, they pay for what the
// form shows, get what they have paid for, and read the truth about it.
//
//   SIMULATIONS=2000 npx jest simulation          simulates 2,000 users, some five a second
//   SEED=7 SIMULATIONS=1 npx jest simulation      repeats the user with seed 7
import { seededRandom } from '../../sandbox/seededRandom';
import { Choices } from '../walk/choices';
import { createApi } from './api';
import { startApp } from './app';

jest.mock('@/core/navigation', () => require('./screens'));

const second = 1000;

/** Returns what went wrong, and all events. */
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

  /** What the user has read about their purchases. */
  const messages: { readonly basketId: number; readonly text: 'booked' | 'money back' }[] = [];
  /** Payments that the bank approves after the user has left its page. */
  let lateApprovals: { readonly url: string; readonly at: number }[] = [];
  const readMessages = () => {
    for (const message of app.closePopups()) {
      note(`reads “${message.replace(/\n+/g, ': ')}”`);
      const [, basketId, text] = /^Flight (\d+)\n.*(booked|money back)$/s.exec(message) ?? [];
      if (text) messages.push({ basketId: Number(basketId), text: text as 'booked' });
    }
  };
  const wait = async (seconds: number, isOver = () => false) => {
    for (let left = seconds * second; left > 0 && !isOver(); left -= 250) {
      await jest.advanceTimersByTimeAsync(Math.min(250, left));
      for (const { url } of lateApprovals.filter(({ at }) => at <= Date.now())) api.approve(url);
      lateApprovals = lateApprovals.filter(({ at }) => at > Date.now());
      readMessages();
    }
  };
  const restartApp = async (seconds: number) => {
    note('The app ends');
    const now = Date.now();
    // Also resets the clock
    jest.clearAllTimers();
    jest.setSystemTime(now);
    app = startApp(app);
    await wait(seconds);
    note('The app starts');
    app.resumePayments();
  };

  /** Presses the pay button, and returns a function with the outcome, if there is one yet. */
  const pressPay = (basketId: number) => {
    note(`Pays for ${basketId}`);
    const { activePayment, screens } = app;
    let outcome: 'paid' | 'refused' | 'unknown' | 'ignored' | undefined;
    void app.pay(basketId).then((result) => {
      outcome = result?.status ?? 'ignored';
      note(`The payment for ${basketId} ends: ${outcome}`);
      if (outcome === 'ignored') faults.push(`The pay button of ${basketId} did nothing`);
      const { stage, purchase } = activePayment.get()!;
      const isSuccessPage = stage === 'paid' && screens.currentRouteName() === 'Checkout';
      if (isSuccessPage && purchase.basketId === basketId) messages.push({ basketId, text: 'booked' });
    });
    return () => outcome;
  };
  /** Pays and returns from the bank. Returns whether the user presses the button again. */
  const pay = async (basketId: number, { pick, chance }: Choices): Promise<boolean> => {
    const getOutcome = pressPay(basketId);
    const { activePayment, screens } = app;
    await wait(chance('is impatient', 15) ? 10 : 180, () => !!getOutcome() || !!activePayment.get()?.bankUrl);
    const { bankUrl } = activePayment.get() ?? {};
    if (!bankUrl) {
      if (!getOutcome()) screens.goHome();
      return getOutcome() === 'refused';
    }
    if (api.getBasketAtBank(bankUrl) !== basketId) faults.push(`The bank asks for another basket than ${basketId}`);
    await wait(pick('seconds at the bank', [1, 5, 20, 90]));
    const { onResult } = activePayment.get() ?? {};
    // An earlier attempt was approved meanwhile
    if (!onResult) return false;
    switch (
      pick('at the bank', ['approves', 'approves', 'leaves', 'leaves', 'refused', 'unclear', 'charged, but unclear'])
    ) {
      case 'approves': {
        const errorCode = api.approve(bankUrl);
        onResult({ isRefused: !!errorCode, errorCode });
        if (chance('the app ends while it completes the purchase', 15)) {
          await wait(pick('after seconds', [0.02, 0.2, 1, 8]));
          await restartApp(pick('for seconds', [1, 30, 4000]));
          return false;
        }
        await wait(chance('leaves while it completes', 35) ? 5 : 180, () => !!getOutcome());
        if (!getOutcome()) app.leaveCompletion();
        return false;
      }
      case 'leaves': {
        const delay = pick('the bank approves after', [0.5, 5, 30, 120, 600, Number.POSITIVE_INFINITY]);
        lateApprovals.push({ url: bankUrl, at: Date.now() + delay * second });
        screens.goBack();
        break;
      }
      case 'refused':
        onResult({ isRefused: true, errorCode: 'InsufficientBalanceError' });
        break;
      case 'charged, but unclear':
        api.approve(bankUrl);
        onResult({ isRefused: true });
        break;
      default:
        onResult({ isRefused: true });
    }
    await wait(pick('then waits', [0.5, 3, 15]));
    if (!chance('the app ends', 15)) return chance('tries again', 50);
    await restartApp(pick('for seconds', [1, 30, 4000]));
    return false;
  };

  const count = pick('purchases', [1, 2, 2, 3, 3, 4]);
  for (let purchase = 1; purchase <= count; purchase++) {
    const choices = Choices(seed, `purchase ${purchase} `, log);
    const previous = api.baskets.at(-1);
    const isRepeated = previous && !previous.isBooked && choices.chance('returns to the earlier purchase', 12);
    const basketId = isRepeated ? previous.id : purchase;
    await wait(choices.pick('seconds until the reservation', [15, 60, 240]));
    let reservation: Awaited<ReturnType<typeof app.reserve>> | undefined;
    void app.reserve(basketId).then((reply) => {
      reservation = reply;
    });
    await wait(180, () => !!reservation);
    if (!reservation?.data) continue;
    const isFormOpen = app.openForm(basketId);
    await wait(choices.pick('seconds in the form', [0.3, 2, 10, 70, 400]));
    for (let attempt = 1; attempt <= 3 && isFormOpen(); attempt++)
      if (!(await pay(basketId, Choices(seed, `purchase ${purchase} attempt ${attempt} `, log)))) break;
    await wait(choices.pick('then waits', [0.3, 5, 30]));
    if (choices.chance('goes home', 85)) app.screens.goHome();
  }
  app.screens.goHome();
  await wait(22 * 60);

  for (const { id, isCharged = false, isBooked = false } of api.baskets) {
    const read = messages.filter(({ basketId }) => basketId === id).map(({ text }) => text);
    const isMisled = read.includes(isBooked ? 'money back' : 'booked') || (isBooked && !read.length);
    if (isCharged !== isBooked) faults.push(`${id} is charged, but not booked`);
    if (isMisled)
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
