import * as Network from 'expo-network';

/** Reports the current connectivity and every change. */
export const onConnectivityChange = (listener: (isConnected: boolean) => void) => {
  const notify = ({ isConnected }: Network.NetworkState) => listener(isConnected !== false);
  void Network.getNetworkStateAsync().then(notify, () => undefined);
  const subscription = Network.addNetworkStateListener(notify);
  return () => subscription.remove();
};
