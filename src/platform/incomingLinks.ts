import { Linking } from 'react-native';

/** Tells the link that started the client, if any, and each that arrives while it runs. */
export const onLinks = (hear: (address: string) => void) => {
  const { remove } = Linking.addEventListener('url', ({ url }) => hear(url));
  void Linking.getInitialURL().then((url) => url && hear(url));
  return () => remove();
};
