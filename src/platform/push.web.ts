import type * as Phone from './push';

// Browsers have no push service: end-to-end tests send messages as `lormo-push` events. One that launches the app is
// set as `lormoPush` before the page loads.

declare global {
  var lormoPush: Phone.PushMessage | undefined;
}
let remove = () => {};
export const listenToPush = ({ onForeground, onBackground }: Phone.PushHandlers) => {
  remove();
  const onEvent = (event: Event) => {
    const { detail } = event as CustomEvent<Phone.PushMessage>;
    (document.hidden ? onBackground : onForeground)(detail);
  };
  addEventListener('lormo-push', onEvent);
  remove = () => removeEventListener('lormo-push', onEvent);
  const launched = globalThis.lormoPush;
  globalThis.lormoPush = undefined;
  if (launched) onBackground(launched);
};
export const requestPushPermission = async () => {};
export const getPushToken = async () => '';

({ listenToPush, requestPushPermission, getPushToken }) satisfies typeof Phone;
