import type * as Phone from './tabs';

let channel: BroadcastChannel | undefined;
const open = () => {
  channel ??= new BroadcastChannel('signed-out');
  return channel;
};

export const otherTabs: typeof Phone.otherTabs = {
  tell: () => open().postMessage(''),
  hear: (signedOut) => {
    open().onmessage = signedOut;
  },
};
