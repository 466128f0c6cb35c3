import { startClient } from '@/core/testBed';
import type { PaymentChoice, Purchase } from '@/payment/purchase';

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

/**
 * Starts the payment code, with functions in place of its components. `ended`: the app that the system has ended, whose
 * storage remains.
 */
export function startApp(ended?: Pick<ReturnType<typeof startClient>, 'storage' | 'keyChain'>) {
  const storage = ended && { stored: Object.fromEntries(ended.storage), secrets: Object.fromEntries(ended.keyChain) };
  const client = startClient({ texts, ...(storage as object) });
  const screens: typeof import('./screens') = require('./screens');
  const { post }: typeof import('@/core/requests') = require('@/core/requests');
  const payment: typeof import('@/payment/pay') = require('@/payment/pay');
  const { activePayment, updatePayment }: typeof import('@/payment/activePayment') = require('@/payment/activePayment');
  const { pollPendingPayments }: typeof import('@/payment/resumePayments') = require('@/payment/resumePayments');
  const { callWithBasket, openForm }: typeof import('@/payment/sessionBasket') = require('@/payment/sessionBasket');
  const { recentlyPaid }: typeof import('@/payment/recentlyPaid') = require('@/payment/recentlyPaid');

  const send = (name: string, request = {}) =>
    client.queryApi((_: unknown, header) =>
      post(`/${name}`, header, request, (body) => ({ continueUrl: (body as { ContinueUrl?: string }).ContinueUrl })),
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
    reserve: (basketId: number) => client.dispatch(send('reserve', { basketId })),
    pay: (basketId: number) =>
      client.dispatch(payment.pay(createPurchase(basketId), { points: 0 } as PaymentChoice, false)),
    leaveCompletion: () => client.dispatch(payment.leaveCompletion()),
    resumePayments: () => void client.dispatch(pollPendingPayments()),
    /** Like the payment form. Returns a function that checks whether it is still open and unpaid. */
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
