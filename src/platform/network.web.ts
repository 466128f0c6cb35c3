import type * as Phone from './network';

export const onConnectivityChange: typeof Phone.onConnectivityChange = (listener) => {
  const notify = () => listener(navigator.onLine);
  notify();
  addEventListener('online', notify);
  addEventListener('offline', notify);
  return () => {
    removeEventListener('online', notify);
    removeEventListener('offline', notify);
  };
};
