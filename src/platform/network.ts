import * as Network from 'expo-network';

/** Tells now and at every change whether the phone is connected. */
export const onConnectivity = (hear: (isConnected: boolean) => void) => {
  const tell = ({ isConnected }: Network.NetworkState) => hear(isConnected !== false);
  void Network.getNetworkStateAsync().then(tell, () => undefined);
  const subscription = Network.addNetworkStateListener(tell);
  return () => subscription.remove();
};
