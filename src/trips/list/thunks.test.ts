import { createErrorResponse, createTestApi, settle, startClient, waitUntil } from '@/core/testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());

const cancelled = { body: { Products: [{ FlightStatus: 'ReservationCanceled' }] } };
test.each([
  ['cancelled', [cancelled]],
  ['cancelled', [{ body: '' }]],
  ['cancelled', [createErrorResponse('ErrorCodeAll', 'AuthenticationError'), cancelled]],
  ['failed', [createErrorResponse('ErrorCodeAll', 'UnknownError')]],
])('reloads the reservations after a cancellation has %s (%#)', async (message, answers) => {
  const { dispatch, closePopups } = startClient({
    texts: { SuccessCodeReservationCancelledtr: 'cancelled', ErrorCodeAllUnknownErrortr: 'failed' },
  });
  const { cancelReserve }: typeof import('./thunks') = require('./thunks');
  const { getFirstAlert, closeAlert }: typeof import('@/platform/alert.web') = require('@/platform/alert');
  api.answers.cancelReserve = [...answers];
  dispatch(cancelReserve({ basketId: 7 }));
  await waitUntil(getFirstAlert);
  const alert = getFirstAlert()!;
  closeAlert(alert, alert.buttons.at(-1));
  await waitUntil(() => api.getCallsTo('reservations').length);
  await settle();
  expect(closePopups()).toEqual([message]);
});
