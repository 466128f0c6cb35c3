import { captureException } from '@sentry/react-native';

/** Libraries add their own fields to errors. */
export type UnhandledError =
  | {
      readonly name?: string;
      readonly message?: string;
      readonly stack?: string;
      readonly domain?: string;
      readonly code?: string;
      readonly line?: number;
      readonly sourceURL?: string;
    }
  | null
  | undefined;
export interface ErrorHandlers {
  readonly onRejection: (failure: UnhandledError) => void;
  readonly onError: (failure: UnhandledError, isFatal: boolean) => void;
}

interface Globals {
  readonly ErrorUtils?: { setGlobalHandler(handler: (failure: UnhandledError, isFatal?: boolean) => void): void };
  readonly HermesInternal?: {
    enablePromiseRejectionTracker?(options: {
      allRejections: boolean;
      onUnhandled: (id: number, failure: UnhandledError) => void;
    }): void;
  };
}

/** Also forwards the errors to the crash reporter, which starts without handlers of its own. */
export const onUnhandledError = ({ onRejection, onError }: ErrorHandlers) => {
  const { ErrorUtils, HermesInternal } = globalThis as unknown as Globals;
  ErrorUtils?.setGlobalHandler((failure, isFatal = false) => {
    captureException(failure);
    onError(failure, isFatal);
  });
  HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, failure) => {
      captureException(failure);
      onRejection(failure);
    },
  });
};
