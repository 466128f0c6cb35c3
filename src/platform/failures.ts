import { captureException } from '@sentry/react-native';

/** What was thrown; libraries add fields of their own. */
export type Failure =
  | {
      readonly message?: string;
      readonly stack?: string;
      readonly domain?: string;
      readonly code?: string;
      readonly line?: number;
      readonly sourceURL?: string;
    }
  | null
  | undefined;
export interface Hooks {
  /** A promise failed and nothing handles it. */
  readonly rejected: (failure: Failure) => void;
  readonly thrown: (failure: Failure, isFatal: boolean) => void;
}

interface Globals {
  readonly ErrorUtils?: { setGlobalHandler(handler: (failure: Failure, isFatal?: boolean) => void): void };
  readonly HermesInternal?: {
    enablePromiseRejectionTracker?(options: {
      allRejections: boolean;
      onUnhandled: (id: number, failure: Failure) => void;
    }): void;
  };
}

/** These replace the crash service's own listeners, so each failure is handed on to it. */
export const onUnhandledFailure = ({ rejected, thrown }: Hooks) => {
  const { ErrorUtils, HermesInternal } = globalThis as unknown as Globals;
  ErrorUtils?.setGlobalHandler((failure, isFatal = false) => {
    captureException(failure);
    thrown(failure, isFatal);
  });
  HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, failure) => {
      captureException(failure);
      rejected(failure);
    },
  });
};
