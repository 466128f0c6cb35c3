import type * as Phone from './failures';

export const onUnhandledFailure = ({ rejected, thrown }: Phone.Hooks) => {
  addEventListener('unhandledrejection', ({ reason }) => rejected(reason));
  addEventListener('error', ({ error }) => {
    // Without a failure it is the browser's own note, or comes from a script that isn't ours
    if (error) thrown(error, true);
  });
};
onUnhandledFailure satisfies typeof Phone.onUnhandledFailure;
