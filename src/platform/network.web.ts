import type * as Phone from './network';

export const onConnectivity: typeof Phone.onConnectivity = (hear) => {
  const tell = () => hear(navigator.onLine);
  tell();
  addEventListener('online', tell);
  addEventListener('offline', tell);
  return () => {
    removeEventListener('online', tell);
    removeEventListener('offline', tell);
  };
};
