import { captureException } from '@sentry/react-native';
import { onUnhandledError } from './unhandledErrors';

jest.mock('@sentry/react-native', () => ({ captureException: jest.fn() }));

test('passes unhandled errors to the app and the crash reporter', () => {
  let throwError: (failure: Error, isFatal?: boolean) => void = () => {};
  let rejectPromise: (id: number, failure: Error) => void = () => {};
  Object.assign(globalThis, {
    ErrorUtils: { setGlobalHandler: (handler: typeof throwError) => (throwError = handler) },
    HermesInternal: {
      enablePromiseRejectionTracker: ({ onUnhandled }: { onUnhandled: typeof rejectPromise }) =>
        (rejectPromise = onUnhandled),
    },
  });
  const handled: unknown[] = [];
  onUnhandledError({
    onError: (failure, isFatal) => handled.push([failure?.message, isFatal]),
    onRejection: (failure) => handled.push(failure?.message),
  });
  throwError(new Error('thrown'), true);
  rejectPromise(1, new Error('rejected'));
  expect(handled).toEqual([['thrown', true], 'rejected']);
  expect(jest.mocked(captureException).mock.calls).toEqual([[new Error('thrown')], [new Error('rejected')]]);
});
