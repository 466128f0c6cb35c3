import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage } from '@/core/dictionary';
import { handleApiError, showUnknownError } from '@/core/errors';
import { refreshPoints } from '@/core/memberDetails';
import { closeScreen, navigate, navigateToFlightSearch } from '@/core/navigation';
import { createObservable, useObservable } from '@/core/observable';
import { withPaymentLock } from '@/core/paymentLock';
import { getContinueButton, showMessage, showPopup } from '@/core/popups';
import type { Failure } from '@/core/requests';
import type { RouteName } from '@/core/routes';
import { isError, mayHaveSucceeded, Error as ServerError } from '@/core/serverError';
import type { Thunk } from '@/core/state';
import { userIsMember } from '@/core/user';
import { wait } from '@/core/wait';
import { withLock } from '@/platform/lock';
import { randomId } from '@/platform/randomId';
import { withActiveBasket } from './activeBasket';
import { markAbandoned, removePendingPayment, savePendingPayment, settlePayment } from './pendingPayments';
import type { PaymentChoice, PaymentOutcome, Purchase } from './purchase';
import { markPaid } from './recentlyPaid';
import { completeWithRetry, resumePayments, showPaymentSucceeded } from './resumePayments';
import type { BankResult } from './returnUrl';

/** The current payment. Screens only display it, so it is safe to mount them twice. */
interface ActivePayment {
  /** Key of the stored pending payment. */
  readonly id: string;
  readonly purchase: Purchase;
  readonly stage: 'starting' | 'bank' | 'completing' | 'paid' | 'over';
  readonly bankUrl?: string;
  /** Called with the bank's result, or nothing on cancel. */
  readonly onResult?: (result?: BankResult) => void;
  readonly result?: unknown;
  readonly isBySavedCard: boolean;
}
export const activePayment = createObservable<ActivePayment | undefined>(undefined);
const updatePayment = (change: Partial<ActivePayment>) => activePayment.update((old) => old && { ...old, ...change });

/** Flights need a new search: old results can't be paid any more. */
const openRoute = (route: RouteName | 'BACK') =>
  route === 'Flight' ? navigateToFlightSearch() : navigate(route as 'BACK');
const ALREADY_PAID = 'BasketPaymentIsEnoughError';
const isAlreadyPaid = (failure?: Failure) => isError(failure, ALREADY_PAID);

const refusedOutcome = { status: 'refused' } as const;
const showUnknownOutcome =
  ({ routes, texts, product: tab }: Purchase): Thunk<{ readonly status: 'unknown' }> =>
  (dispatch, getState) => {
    dispatch(showMessage(texts.unknown ?? 'PaymentOutcomeUnknown'));
    if (routes.unknown) dispatch(openRoute(routes.unknown));
    else
      dispatch(
        userIsMember(getState()) ? navigate('Travels', { tab, reservations: false }) : navigate('ReservationControl'),
      );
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
  (code = ''): Thunk<string> =>
  (dispatch) => {
    const reason =
      (code && dispatch(getLanguage(`ErrorCodePayment${code}`))) || dispatch(getLanguage('ErrorCodeAllUnknownError'));
    showPopup({ message: reason ?? '' });
    void dispatch(
      handleApiError(ServerError({ Type: 'ErrorCodePayment', Name: code }), 'handleResponse', undefined, true),
    );
    return reason ?? '';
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
    const completion = purchase.complete(paymentId);
    await savePendingPayment(id, purchase, completion, true);
    updatePayment({ stage: 'completing' });
    dispatch(openRoute(routes.done));
    const { data: result, failure = 'noResponse' } = await dispatch(completeWithRetry(completion, purchase.parse));
    const wasLeft = activePayment.get()?.stage !== 'completing';
    if (!result && failure === 'noResponse') {
      updatePayment({ stage: 'over' });
      return wasLeft ? { status: 'unknown' } : dispatch(showUnknownOutcome(purchase));
    }
    if (!result) {
      await removePendingPayment(id);
      updatePayment({ stage: 'over' });
      // Wait for the transition
      await wait(400);
      void dispatch(
        handleApiError(
          failure,
          'checkout',
          wasLeft ? undefined : dispatch(getContinueButton(openRoute(routes.failed))),
        ),
      );
      return refusedOutcome;
    }
    await settlePayment(id);
    markPaid(basketId);
    updatePayment({ stage: 'paid', result });
    if (purchase.onCompleted) dispatch(purchase.onCompleted(result));
    if (wasLeft) void dispatch(showPaymentSucceeded(purchase));
    return { status: 'paid', result };
  };

const payWithPoints =
  <Bought>(purchase: Purchase<Bought>, choice: PaymentChoice): Thunk<Promise<PaymentOutcome<Bought>>> =>
  async (dispatch) => {
    const { id } = activePayment.get()!;
    await savePendingPayment(id, purchase, purchase.complete(0), false);
    const { failure } = await dispatch(withBusyOverlay(purchase.payByPoints!(choice))).then((reply) => reply!);
    if (!failure) return dispatch(completePurchase(purchase, 0));
    if (isAlreadyPaid(failure)) return dispatch(completePurchase(purchase, 0, 'before'));
    if (mayHaveSucceeded(failure)) return dispatch(showUnknownOutcome(purchase));
    await removePendingPayment(id);
    await dispatch(showStartFailure(failure));
    return refusedOutcome;
  };

const payWithCard =
  <Bought>(purchase: Purchase<Bought>, choice: PaymentChoice): Thunk<Promise<PaymentOutcome<Bought>>> =>
  async (dispatch) => {
    const { routes, texts, canCompleteAutomatically } = purchase;
    const { id } = activePayment.get()!;
    const { data, failure } = await dispatch(
      withBusyOverlay(withActiveBasket(purchase.basket?.(), purchase.start(choice))),
    ).then((reply) => reply!);
    if (isAlreadyPaid(failure)) return dispatch(completePurchase(purchase, 0, 'before'));
    if (failure) {
      await dispatch(showStartFailure(failure));
      return refusedOutcome;
    }
    if (!data.continueUrl) {
      await dispatch(showUnknownError());
      return refusedOutcome;
    }
    await savePendingPayment(id, purchase, purchase.complete(0), false, !canCompleteAutomatically);
    const bankResult = await new Promise<BankResult | undefined>((resolve) => {
      updatePayment({ stage: 'bank', bankUrl: data.continueUrl, onResult: resolve });
      dispatch(openRoute(routes.bank));
    });
    updatePayment({ bankUrl: undefined, onResult: undefined });
    // Remove the used page from the stack
    dispatch(closeScreen(routes.bank));
    if (!bankResult) {
      if (texts.left) dispatch(showMessage(texts.left));
      await (canCompleteAutomatically ? markAbandoned(id) : removePendingPayment(id));
      return refusedOutcome;
    }
    if (!bankResult.isRefused) return dispatch(completePurchase(purchase, bankResult.paymentId ?? 0));
    // Paid in another tab
    if (bankResult.errorCode === ALREADY_PAID) return dispatch(completePurchase(purchase, 0, 'before'));
    await removePendingPayment(id);
    if (routes.refused !== 'BACK') dispatch(openRoute(routes.refused));
    return { status: 'refused', reason: dispatch(showRefusal(bankResult.errorCode)) };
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
  const step: Thunk<Promise<PaymentOutcome<Bought>>> = async (dispatch, getState) => {
    const ownPurchase = { ...purchase, isGuests: !userIsMember(getState()) };
    activePayment.update(() => ({ id, purchase: ownPurchase, stage: 'starting', isBySavedCard: !!choice.saved }));
    const outcome = await dispatch(isByPoints ? payWithPoints(ownPurchase, choice) : payWithCard(ownPurchase, choice));
    if (outcome.status !== 'paid') updatePayment({ stage: 'over' });
    return outcome;
  };
  return async (dispatch) => {
    const outcome = await dispatch(runExclusively((run) => withLock(id, () => run(step))));
    // Keeps checking and reports the outcome on any screen
    if (outcome?.status === 'unknown') void dispatch(resumePayments());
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

/** The result of the current purchase; undefined until it is complete. */
export const usePurchaseResult = <Bought>() =>
  useObservable(activePayment, (current) => current?.result as Bought | undefined);
