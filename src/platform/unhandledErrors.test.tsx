import { captureException } from '@sentry/react-native';
import { onUnhandledError } from './unhandledErrors';

jest.mock('@sentry/react-native', () => ({ captureException: jest.fn() }));

test('passes unhandled errors to the app and the crash reporter', () => {
  let throws: (failure: Error, isFatal?: boolean) => void = () => {};
  let rejects: (id: number, failure: Error) => void = () => {};
  Object.assign(globalThis, {
    ErrorUtils: { setGlobalHandler: (hear: typeof throws) => (throws = hear) },
    HermesInternal: {
      enablePromiseRejectionTracker: ({ onUnhandled }: { onUnhandled: typeof rejects }) => (rejects = onUnhandled),
    },
  });
  const heard: unknown[] = [];
  onUnhandledError({
    onError: (failure, isFatal) => heard.push([failure?.message, isFatal]),
    onRejection: (failure) => heard.push(failure?.message),
  });
  throws(new Error('thrown'), true);
  rejects(1, new Error('rejected'));
  expect(heard).toEqual([['thrown', true], 'rejected']);
  expect(jest.mocked(captureException).mock.calls).toEqual([[new Error('thrown')], [new Error('rejected')]]);
});
