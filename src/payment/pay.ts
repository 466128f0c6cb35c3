import { AppState } from 'react-native';
import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage } from '@/core/dictionary';
import { handleApiError, showUnknownError } from '@/core/errors';
import { getMemberId, refreshPoints } from '@/core/memberDetails';
import { closeScreen, navigate, navigateToFlightSearch, onNavigation, trackCurrentScreen } from '@/core/navigation';
import { withPaymentLock } from '@/core/paymentLock';
import { getContinueButton, showMessage } from '@/core/popups';
import type { Failure } from '@/core/requests';
import type { RouteName } from '@/core/routes';
import { isError, Error as ServerError } from '@/core/serverError';
import type { Thunk } from '@/core/state';
import { userIsMember } from '@/core/user';
import { wait } from '@/core/wait';
import { withLock } from '@/platform/lock';
import { randomId } from '@/platform/randomId';
import { priceChanged, withActiveBasket } from './activeBasket';
import { activePayment, updatePayment } from './activePayment';
import { completeWithRetry } from './completePayment';
import { mayHaveCharged } from './mayHaveCharged';
import {
  PaymentSummary,
  removePendingPayment,
  savePendingPayment,
  settlePayment,
  updatePendingPayment,
} from './pendingPayments';
import { getBookedId, type PaymentChoice, type PaymentOutcome, type Purchase } from './purchase';
import { markPaid } from './recentlyPaid';
import { pollPendingPayments, reportCompleted, reportRefusal } from './resumePayments';
import type { BankResult } from './returnUrl';

/** Flights need a new search: old results can't be paid any more. */
const openRoute = (route: RouteName | 'BACK') =>
  route === 'Flight' ? navigateToFlightSearch() : navigate(route as 'BACK');
const ALREADY_PAID = 'BasketPaymentIsEnoughError';
const isAlreadyPaid = (failure?: Failure) => isError(failure, ALREADY_PAID);

const refusedOutcome = { status: 'refused' } as const;
/** Opens the trips or, for guests, the booking lookup. */
const openBookings =
  ({ routes, product: tab }: Purchase): Thunk =>
  (dispatch, getState) => {
    if (routes.unknown) dispatch(openRoute(routes.unknown));
    else if (userIsMember(getState())) dispatch(navigate('Travels', { tab, reservations: false }));
    else dispatch(navigate('ReservationControl'));
  };
const showUnknownOutcome =
  (purchase: Purchase): Thunk<{ readonly status: 'unknown' }> =>
  (dispatch) => {
    dispatch(showMessage(purchase.texts.unknown ?? 'PaymentOutcomeUnknown'));
    dispatch(openBookings(purchase));
    return { status: 'unknown' };
  };

/** Nothing was charged, so the form keeps its state. */
const showStartFailure =
  (failure: Failure): Thunk<Promise<void>> =>
  async (dispatch) => {
    // The points were spent elsewhere
    if (isError(failure, 'InvalidLoyaltyPointAmountError')) dispatch(refreshPoints());
    await dispatch(handleApiError(failure, 'continueToPayment'));
  };
/** Shows the bank's reason. Only its code is logged, since the URL may contain card data. */
const showRefusal =
  (Name = ''): Thunk =>
  (dispatch) => {
    const types = ['ErrorCodePayment', 'ErrorCodeAll'];
    const Type = types.find((type) => Name && dispatch(getLanguage(`${type}${Name}`)));
    if (!Type) void dispatch(showUnknownError());
    void dispatch(handleApiError(ServerError({ Type: Type ?? types[0], Name }), 'handleResponse', undefined, !Type));
  };

/** Waits until the success page is on the screen. If its file can't be loaded, a message reports the payment. */
const checkSuccessPage =
  (id: string, purchase: Purchase): Thunk<Promise<void>> =>
  async (dispatch) => {
    // In the background, the system may end the app before the traveller sees the page
    const isInFront = () => AppState.currentState === 'active';
    const isSeen = () => isInFront() && activePayment.get()?.id === id && !!activePayment.get()?.isShown;
    for (let timeLeft = 8000; timeLeft > 0 && !isSeen(); timeLeft -= isInFront() ? 50 : 0) await wait(50);
    await (isSeen() ? removePendingPayment(id) : dispatch(reportCompleted(id, PaymentSummary(purchase))));
  };

const completePurchase =
  <Bought>(
    purchase: Purchase<Bought>,
    paymentId: string | 0,
    when: 'now' | 'before' = 'now',
  ): Thunk<Promise<PaymentOutcome<Bought>>> =>
  async (dispatch) => {
    const { basketId, routes } = purchase;
    const { id } = activePayment.get()!;
    if (purchase.onAccepted) dispatch(purchase.onAccepted(when));
    const pending = await savePendingPayment(id, purchase, paymentId);
    updatePayment({ stage: 'completing' });
    dispatch(openRoute(routes.done));
    const completion = completeWithRetry(pending, purchase.parse);
    const { outcome, data: result, failure } = await dispatch(completion);
    if (outcome === 'booked') await settlePayment(id);
    if (outcome === 'refused') await removePendingPayment(id);
    if (outcome === 'notYet') await updatePendingPayment(id, { isLeft: true });
    // The traveller may leave until the last moment
    const wasLeft = activePayment.get()?.stage !== 'completing';
    updatePayment({ stage: result === undefined ? 'over' : 'paid', result });
    if (outcome === 'unknown') return wasLeft ? { status: 'unknown' } : dispatch(showUnknownOutcome(purchase));
    if (outcome !== 'booked') {
      // Wait for the transition
      await wait(400);
      const button = wasLeft ? undefined : dispatch(getContinueButton(openRoute(routes.failed)));
      if (outcome === 'notYet') dispatch(showMessage('PaymentNotFoundYet', button));
      else if (wasLeft) void dispatch(reportRefusal(PaymentSummary(purchase), failure));
      else void dispatch(handleApiError(failure!, 'checkout', button));
      return refusedOutcome;
    }
    markPaid(basketId);
    if (result !== undefined && purchase.onCompleted) dispatch(purchase.onCompleted(result));
    if (result === undefined && !wasLeft) dispatch(openBookings(purchase));
    if (result === undefined || wasLeft) void dispatch(reportCompleted(id, PaymentSummary(purchase)));
    // The lock prevents a message by other tabs and checks
    else void withLock(id, () => dispatch(checkSuccessPage(id, purchase)));
    return { status: 'paid', result };
  };

const payWithPoints =
  <Bought>(purchase: Purchase<Bought>, choice: PaymentChoice): Thunk<Promise<PaymentOutcome<Bought>>> =>
  async (dispatch) => {
    const { id } = activePayment.get()!;
    await savePendingPayment(id, purchase);
    const { failure } = await dispatch(withBusyOverlay(purchase.payByPoints!(choice))).then((reply) => reply!);
    if (!failure) return dispatch(completePurchase(purchase, 0));
    if (isAlreadyPaid(failure)) return dispatch(completePurchase(purchase, 0, 'before'));
    if (dispatch(mayHaveCharged(failure))) return dispatch(showUnknownOutcome(purchase));
    await removePendingPayment(id);
    await dispatch(showStartFailure(failure));
    return refusedOutcome;
  };

/** Opens the bank's page. Returns nothing if the user leaves it. */
const getBankResult =
  (route: RouteName, bankUrl: string): Thunk<Promise<BankResult | undefined>> =>
  async (dispatch) => {
    let stopListening = () => {};
    const result = await new Promise<BankResult | undefined>((resolve) => {
      updatePayment({ stage: 'bank', bankUrl, onResult: resolve });
      dispatch(openRoute(route));
      // Not an effect of the page, whose file may fail to load
      const isOpen = trackCurrentScreen();
      stopListening = onNavigation(() => {
        if (!isOpen()) resolve(undefined);
      });
    });
    stopListening();
    updatePayment({ bankUrl: undefined, onResult: undefined });
    // Remove the used page from the stack
    dispatch(closeScreen(route));
    return result;
  };

/** Requests the bank's page. */
const startPayment =
  (purchase: Purchase, choice: PaymentChoice): ReturnType<Purchase['start']> =>
  async (dispatch) => {
    const start = () =>
      dispatch(withActiveBasket(purchase.basket?.(), purchase.start(choice), purchase.plans ? 'compare' : 'exists'));
    const reply = await start();
    if (reply.failure !== priceChanged || !purchase.code) return reply;
    await dispatch(purchase.code.restore());
    return start();
  };

const payWithCard =
  <Bought>(purchase: Purchase<Bought>, choice: PaymentChoice): Thunk<Promise<PaymentOutcome<Bought>>> =>
  async (dispatch) => {
    const { basketId, product, routes, texts } = purchase;
    const { id } = activePayment.get()!;
    const isFormOpen = trackCurrentScreen();
    const { data, failure } = await dispatch(withBusyOverlay(startPayment(purchase, choice))).then((reply) => reply!);
    if (isAlreadyPaid(failure)) return dispatch(completePurchase(purchase, 0, 'before'));
    // On a slow connection, the user may have left. Nothing was charged yet.
    if (!isFormOpen()) return refusedOutcome;
    if (failure) {
      // Reopen the reservation to show its new price
      if (failure === priceChanged && product === 'flight') {
        dispatch(navigate('BACK', { targetName: 'Payment' }));
        dispatch(navigate('Payment', { basketId }));
      }
      await dispatch(showStartFailure(failure));
      return refusedOutcome;
    }
    if (!data.continueUrl) {
      await dispatch(showUnknownError());
      return refusedOutcome;
    }
    await savePendingPayment(id, purchase);
    const bankResult = await dispatch(getBankResult(routes.bank, data.continueUrl));
    if (!bankResult) {
      if (texts.left) dispatch(showMessage(texts.left));
      // Not awaited: with a slow storage, the next tap on the pay button would be ignored
      void updatePendingPayment(id, { isLeft: true });
      return refusedOutcome;
    }
    if (!bankResult.isRefused) return dispatch(completePurchase(purchase, bankResult.paymentId ?? 0));
    // Paid in another tab
    if (bankResult.errorCode === ALREADY_PAID) return dispatch(completePurchase(purchase, 0, 'before'));
    await removePendingPayment(id);
    if (routes.refused !== 'BACK') dispatch(openRoute(routes.refused));
    dispatch(showRefusal(bankResult.errorCode));
    return refusedOutcome;
  };

let isLocked = false;
/** Allows one payment at a time; undefined if another one is running. */
export const runExclusively =
  <Result>(step: Thunk<Promise<Result>>): Thunk<Promise<Result | undefined>> =>
  async (dispatch) => {
    if (isLocked) return;
    isLocked = true;
    try {
      return await dispatch(withPaymentLock(step));
    } finally {
      isLocked = false;
    }
  };

/** Charges a card or points, then completes the purchase. Expects a validated form. */
export const pay = <Bought>(
  purchase: Purchase<Bought>,
  choice: PaymentChoice,
  isByPoints: boolean,
): Thunk<Promise<PaymentOutcome<Bought> | undefined>> => {
  const id = randomId();
  const step: Thunk<Promise<PaymentOutcome<Bought>>> = async (dispatch) => {
    const ownPurchase = { ...purchase, basketId: getBookedId(purchase), memberId: dispatch(getMemberId) };
    activePayment.update(() => ({ id, purchase: ownPurchase, stage: 'starting', isBySavedCard: !!choice.saved }));
    const outcome = await dispatch(isByPoints ? payWithPoints(ownPurchase, choice) : payWithCard(ownPurchase, choice));
    if (outcome.status !== 'paid') updatePayment({ stage: 'over' });
    return outcome;
  };
  return async (dispatch) => {
    const outcome = await dispatch(runExclusively((run) => withLock(id, () => run(step))));
    // The bank may approve after the user has left its page
    if (outcome && outcome.status !== 'paid') void dispatch(pollPendingPayments());
    return outcome;
  };
};

/** Lets the purchase complete in the background after its page was closed. */
export const detachCompletion = () => {
  if (activePayment.get()?.stage === 'completing') updatePayment({ stage: 'over' });
};
/** Leaves a purchase that is still completing; false if there is none. */
export const leaveCompletion = (): Thunk<boolean> => (dispatch) => {
  const current = activePayment.get();
  if (current?.stage !== 'completing') return false;
  detachCompletion();
  dispatch(showUnknownOutcome(current.purchase));
  return true;
};
