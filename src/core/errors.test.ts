/*
 * Checks what users see in popups and what the log request contains when calls fail or errors go
 * uncaught. `start` prepares a client with a few texts and a session, then loads the error
 * modules. The tests dispatch their handlers and compare the closed popups with the `InsertLogs`
 * calls recorded by the shared test API. Popups and reports are produced asynchronously, so the
 * tests settle or wait before they look.
 */
import { createTestApi, pause, settle, startClient, waitUntil } from './testBed';

const api = createTestApi();
// Reports are sent without being awaited, so this keeps late requests of one test out of the next.
afterEach(() => api.waitForRequests());

const start = () => {
  const client = startClient({
    texts: {
      ErrorCodeAllBadtr: 'Olmadı',
      ErrorCodeAllUnknownErrortr: 'Bir hata oldu',
      ErrorCodeAllSecurityHeaderEmptyErrortr: 'Süre',
    },
  });
  client.dispatch(client.setSecurityHeader({ sessionId: 'S', sessionToken: 'T' }));
  // Loaded here rather than imported at the top, because a `jest.doMock` made by a test only
  // affects modules loaded after it.
  const errors: typeof import('./errors') = require('./errors');
  const { Error: ServerError }: typeof import('./serverError') = require('./serverError');
  return { client, errors, ServerError };
};
const getReports = () => api.getCallsTo('InsertLogs').map(({ text }) => JSON.parse(text));

// The text's key is `Type`, `Name` and the language in a row, as in ErrorCodeAll + Bad + tr.
// Details follow without a separator, hence 'OlmadıX'. In the last row `ShowDetails` is missing,
// so 'X' stays hidden and the general text steps in.
test.each([
  ['its text', { Type: 'ErrorCodeAll', Name: 'Bad', Message: 'no seat' }, 'Olmadı'],
  [
    "its text and the server's details",
    { Type: 'ErrorCodeAll', Name: 'Bad', Message: 'X', ShowDetails: true },
    'OlmadıX',
  ],
  ['only the details', { Name: 'Other', Message: 'no seat', ShowDetails: true }, 'no seat'],
  ['a general text if it has none', { Type: 'ErrorCodeAll', Name: 'Other', Message: 'X' }, 'Bir hata oldu'],
])('a server error shows %s', async (_, body, message) => {
  const { client, errors, ServerError } = start();
  await client.dispatch(errors.handleApiError(ServerError(body), 'search'));
  await settle();
  expect(client.closePopups()).toEqual([message]);
});

test('reports errors with session and caller; expired sessions are shown but not reported', async () => {
  const { client, errors, ServerError } = start();
  const error = ServerError({ Type: 'ErrorCodeAll', Name: 'Bad' });
  // The last argument makes this call silent: it yields the report but no popup. The next call
  // does the opposite, so one popup and one report remain.
  await client.dispatch(errors.handleApiError(error, 'search', undefined, true));
  await client.dispatch(
    errors.handleApiError(ServerError({ Type: 'ErrorCodeAll', Name: 'SecurityHeaderEmptyError' }), 'search'),
  );
  await settle();
  expect(client.closePopups()).toEqual(['Süre']);
  expect(api.getCallsTo('InsertLogs')).toHaveLength(1);
  // Matching the raw text pins what parsing would hide: the order of the keys and that the version
  // is a string.
  expect(api.getCallsTo('InsertLogs')[0]!.text).toMatch(/^\{"AppVersion":"9.2","UserId":0,"DeviceType":1,"OSVersion":/);
  const [{ Errors }] = getReports();
  expect(Errors).toEqual([
    { SessionId: 'S', ExceptionClassName: 'search', Message: JSON.stringify(error), ExceptionType: 0 },
  ]);
});

test('a popup runs the handler of its button, then `onDismiss`', async () => {
  startClient();
  const { showPopup }: typeof import('./popups') = require('./popups');
  const alerts: typeof import('@/platform/alert.web') = require('@/platform/alert');
  const done: string[] = [];
  // Closes the first open alert with its first button, then pauses so that asynchronous handlers
  // can finish.
  const press = async () => {
    await settle();
    const alert = alerts.getFirstAlert()!;
    alerts.closeAlert(alert, alert.buttons[0]);
    await pause();
    return alert;
  };
  // The handler takes 5 ms, so 'search' precedes 'end' only if the popup waits for its promise
  // before calling `onDismiss`.
  const buttons = [{ text: 'Ara', onPress: () => pause(5).then(() => done.push('search')) }];
  showPopup({ message: '1', buttons, options: { cancelable: false, onDismiss: () => done.push('end') } });
  expect(await press()).toMatchObject({ message: '1', cancelable: false });
  showPopup({ message: '2', options: { onDismiss: () => done.push('second') } });
  expect(await press()).toMatchObject({ title: '', cancelable: true, buttons: [{ text: 'Tamam' }] });
  // The toast is never closed, yet the next `press` finds '4' first: a toast must not take a place
  // among the alerts.
  showPopup({ message: '3', type: 'ToastPopup' });
  showPopup({ message: '4' });
  expect((await press()).message).toBe('4');
  expect(done).toEqual(['search', 'end', 'second']);
});

test('an unhandled error opens the home screen, but during a payment it is only reported', async () => {
  const hooks: { onRejection?: (failure: object) => void } = {};
  // Captures the hooks that `attachGlobalJSErrorHandler` registers, so the test can raise errors
  // by hand. It has to precede `start`, which loads the errors module.
  jest.doMock('@/platform/unhandledErrors', () => ({
    onUnhandledError: (given: object) => Object.assign(hooks, given),
  }));
  const { client, errors } = start();
  const navigation: typeof import('./navigation') = require('./navigation');
  const { acquirePaymentLock }: typeof import('./paymentLock') = require('./paymentLock');
  const resetRoot = jest.fn();
  const state = () => ({ routes: [] });
  navigation.setTopLevelNavigator({
    isReady: () => true,
    getState: state,
    getRootState: state,
    resetRoot,
  } as never);
  client.dispatch(errors.attachGlobalJSErrorHandler());
  const end = acquirePaymentLock();
  hooks.onRejection!(new Error('unexpected'));
  await waitUntil(() => getReports().length);
  // Outlasts the one-second timer of `onRejection`, so a popup wrongly scheduled during the
  // payment would have appeared by now.
  await pause(1200);
  expect(getReports()[0].Errors[0].Message).toContain('unexpected');
  expect([resetRoot.mock.calls.length, client.closePopups()]).toEqual([0, []]);
  end();
  hooks.onRejection!(new Error('unexpected'));
  // The route is reset synchronously, before the timer starts, so no wait is needed here.
  expect(resetRoot).toHaveBeenCalledTimes(1);
  await pause(1200);
  await settle();
  expect(client.closePopups()).toHaveLength(1);
});

test('a rate limit is reported once per call, even if it also refuses the reports', async () => {
  const { client, errors } = start();
  client.dispatch(errors.attachGlobalJSErrorHandler());
  const limit = { status: 429, body: { message: 'Too many requests' } };
  Object.assign(api.answers, { isMailingAllowed: limit, InsertLogs: limit });
  // Both rounds get status 429, but the second finds its path already noted and adds no report.
  for (const _ of [1, 2]) await client.dispatch(client.userActions.getIsMailingAllowed('a@b.example', false));
  await api.waitForRequests();
  const unreadable = getReports().filter(({ Errors }) => Errors[0].Message.includes('Too many requests'));
  expect(unreadable).toHaveLength(1);
});
