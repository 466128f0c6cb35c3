import { Linking } from 'react-native';

/** Opens a URL outside of the app, if possible. */
export const openUrl = async (url: string) => {
  try {
    // iOS 16 and older reject URLs with spaces or Turkish letters
    const encoded = url.replace(/[^!-~]/gu, encodeURIComponent);
    // No canOpenURL: on Android it needs the schemes to be declared
    await Linking.openURL(encoded);
  } catch {
    // No message: the user sees that nothing opened
  }
};
export const callPhone = async (number?: string) => {
  if (number) await openUrl(`tel:${number.replace(/\s/g, '')}`);
};
export const sendEmail = (subject: string | undefined, body: string | undefined, email: string) => {
  const fields = Object.entries({ subject, body }).filter(([, text]) => text);
  const query = fields.map(([name, text]) => `${name}=${encodeURIComponent(`${text}`)}`).join('&');
  return openUrl(`mailto:${email}${query && `?${query}`}`);
};
