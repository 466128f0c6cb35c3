import type * as Phone from './tabs';

let channel: BroadcastChannel | undefined;
const getChannel = () => {
  channel ??= new BroadcastChannel('signed-out');
  return channel;
};

export const otherTabs: typeof Phone.otherTabs = {
  announceSignOut: () => getChannel().postMessage(''),
  onSignOut: (listener) => {
    getChannel().onmessage = listener;
  },
};
