import type * as Phone from './unhandledErrors';

/** After a release, many hosts return the app's HTML page for old scripts. The importing code handles it. */
const isPage = (error: unknown) => error instanceof SyntaxError && error.message.includes("'<'");

export const onUnhandledError = ({ onRejection, onError }: Phone.ErrorHandlers) => {
  addEventListener('unhandledrejection', ({ reason }) => onRejection(reason));
  addEventListener('error', ({ error }) => {
    // No error object: a browser notice or a third-party script
    if (error && !isPage(error)) onError(error, true);
  });
};
onUnhandledError satisfies typeof Phone.onUnhandledError;
