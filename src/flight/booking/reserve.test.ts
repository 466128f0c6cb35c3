import type { Dispatch, RootState } from '@/core/state';
import { createErrorResponse, createTestApi, settle, startClient, waitUntil } from '@/core/testBed';
import type { Booking } from './reserveRequest';

jest.mock('@/core/navigation', () => ({
  getNavigationState: () => ({ routes: [{ name: 'Payment' }] }),
  navigate: () => () => true,
  resetRoute: () => () => undefined,
}));

const api = createTestApi();

/** A client with the reservation state. */
function start() {
  const client = startClient();
  const { reservation }: typeof import('./slice') = require('./slice');
  let state = reservation(undefined, { type: '' });
  const getState = () => ({ ...client.getState(), Payment: { reservation: state } }) as RootState;
  const dispatch = ((action: unknown) => {
    if (typeof action === 'function') return action(dispatch, getState);
    state = reservation(state, action as { type: string });
    return client.dispatch(action as never);
  }) as Dispatch;
  const { SET_PAYMENT_RESERVE_RESULT }: typeof import('@/basket/reservation') = require('@/basket/reservation');
  const open = (basketId: number) => dispatch(SET_PAYMENT_RESERVE_RESULT({ basketId } as never));
  return { dispatch, open, isCancelled: () => state.isReservationCancelled };
}

const createFault = (...messages: readonly string[]) => ({
  ...createErrorResponse('ErrorCodeAll', 'UnknownError', { InnerErrors: messages.map((Message) => ({ Message })) }),
  status: 500,
});
test.each([
  ['a refusal', createErrorResponse('ErrorCodeFlightReservation', 'AdultAgeError'), false],
  ['an error about the passengers', createFault('UpdatePassenger failed'), false],
  ['an error of the airline', createFault('Timeout'), true],
  ['a server fault', createFault(), true],
])('after %s, the next attempt modifies the reservation if there may be one', async (_, response, isModification) => {
  api.answers.reserve = response;
  const { dispatch } = start();
  const { reserve }: typeof import('./reserve') = require('./reserve');
  const booking = { basketId: 7, travellers: [] } as unknown as Booking;
  for (const _attempt of [1, 2]) await dispatch(reserve(booking, () => {}));
  expect(api.getCallsTo('reserve').map(({ text }) => JSON.parse(text).IsModification)).toEqual([false, isModification]);
});

test.each([
  ['cancels a reservation, even if the session has expired', 7, true],
  ['leaves a reservation alone that was opened in the meantime', 8, false],
])('%s', async (_, openBasketId, isCancelled) => {
  const { dispatch, open, isCancelled: getIsCancelled } = start();
  const { cancelReservation }: typeof import('./reserve') = require('./reserve');
  const alerts: typeof import('@/platform/alert.web') = require('@/platform/alert');
  const reply = () => {
    open(openBasketId);
    return { body: { Products: [{ FlightStatus: 'ReservationCanceled' }] } };
  };
  api.answers.cancelReserve = [createErrorResponse('ErrorCodeAll', 'AuthenticationError'), reply];
  open(7);
  dispatch(cancelReservation(7));
  await waitUntil(alerts.getFirstAlert);
  const alert = alerts.getFirstAlert()!;
  alerts.closeAlert(alert, alert.buttons[1]);
  await waitUntil(() => api.getCallsTo('cancelReserve').length === 2);
  await settle();
  expect(getIsCancelled()).toBe(isCancelled);
});
