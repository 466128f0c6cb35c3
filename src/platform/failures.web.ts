import type * as Phone from './failures';

export const onUnhandledFailure = ({ rejected, thrown }: Phone.Hooks) => {
  addEventListener('unhandledrejection', ({ reason }) => rejected(reason));
  addEventListener('error', ({ error, message }) => {
    // The browser's own note that an observer was late, no failure of ours
    if (!message?.startsWith('ResizeObserver loop')) thrown(error, true);
  });
};
onUnhandledFailure satisfies typeof Phone.onUnhandledFailure;
