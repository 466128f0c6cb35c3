import { Linking } from 'react-native';

/** Called with the link that launched the app, if any, and with all later ones. */
export const onLinks = (onLink: (url: string) => void) => {
  const { remove } = Linking.addEventListener('url', ({ url }) => onLink(url));
  void Linking.getInitialURL().then((url) => url && onLink(url));
  return () => remove();
};
