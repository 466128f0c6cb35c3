import type * as Phone from './failures';

/** Many hosts answer with the app's page when a script is gone since the last build. Who needs it hears that it is missing. */
const isPage = (error: unknown) => error instanceof SyntaxError && error.message.includes("'<'");

export const onUnhandledFailure = ({ rejected, thrown }: Phone.Hooks) => {
  addEventListener('unhandledrejection', ({ reason }) => rejected(reason));
  addEventListener('error', ({ error }) => {
    // Without a failure it is the browser's own note, or comes from a script that isn't ours
    if (error && !isPage(error)) thrown(error, true);
  });
};
onUnhandledFailure satisfies typeof Phone.onUnhandledFailure;
