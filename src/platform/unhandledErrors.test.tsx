jest.unmock('@sentry/react-native');
// The library starts an interval when it is imported
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('unhandled errors reach the app and the crash reports', async () => {
  const { startCrashReports }: typeof import('./crash') = require('./crash');
  const { onUnhandledError }: typeof import('./unhandledErrors') = require('./unhandledErrors');
  let throwError: (failure: Error, isFatal?: boolean) => void = () => {};
  let rejectPromise: (id: number, failure: Error) => void = () => {};
  Object.assign(globalThis, {
    __DEV__: false,
    ErrorUtils: { getGlobalHandler: () => throwError, setGlobalHandler: (handler: never) => (throwError = handler) },
    HermesInternal: {
      hasPromise: () => true,
      enablePromiseRejectionTracker: (options: { readonly onUnhandled: never }) =>
        (rejectPromise = options.onUnhandled),
    },
  });
  const service = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  const handled: unknown[] = [];
  onUnhandledError({
    onError: (failure, isFatal) => handled.push([failure?.message, isFatal]),
    onRejection: (failure) => handled.push(failure?.message),
  });
  startCrashReports('https://key@crashes.example/1');
  jest.advanceTimersByTime(50);
  for (const name of ['first', 'second']) throwError(new Error(name), true);
  rejectPromise(1, new Error('rejected'));
  expect(handled).toEqual([['first', true], ['second', true], 'rejected']);
  await jest.advanceTimersByTimeAsync(50);
  const reports = service.mock.calls.map(([, options]) => /"value":"(\w+)"/.exec(`${options?.body}`)?.[1]);
  expect(reports).toEqual(['first', 'second', 'rejected']);
});
