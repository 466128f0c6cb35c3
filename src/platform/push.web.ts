import type * as Phone from './push';

// The browser has no push service of the agency's: messages come as events of the page, which journeys send. One that
// launched the client stands in `lormoPush` before the page loads.

declare global {
  var lormoPush: Phone.PushMessage | undefined;
}
let remove = () => {};
export const listenToPush = ({ inFront, behind }: Phone.PushHandlers) => {
  remove();
  const hear = (event: Event) => {
    const { detail } = event as CustomEvent<Phone.PushMessage>;
    (document.hidden ? behind : inFront)(detail);
  };
  addEventListener('lormo-push', hear);
  remove = () => removeEventListener('lormo-push', hear);
  const launched = globalThis.lormoPush;
  globalThis.lormoPush = undefined;
  if (launched) behind(launched);
};
export const askForPush = async () => {};
export const pushToken = async () => '';

({ listenToPush, askForPush, pushToken }) satisfies typeof Phone;
