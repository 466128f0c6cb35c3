import { Linking } from 'react-native';

/** Opens an address outside the client. One that nothing can open is ignored. */
export const openUrl = async (address: string) => {
  try {
    // Up to iOS 16 an address with a space or a Turkish letter is none
    const plain = address.replace(/[^!-~]/gu, encodeURIComponent);
    // Android answers canOpenURL only for schemes that the app declares
    await Linking.openURL(plain);
  } catch {
    // Nothing to tell: the traveller sees that nothing opened
  }
};
export const callPhone = async (number?: string) => {
  if (number) await openUrl(`tel:${number.replace(/\s/g, '')}`);
};
export const sendEmail = (subject: string | undefined, body: string | undefined, address: string) => {
  const fields = Object.entries({ subject, body }).filter(([, text]) => text);
  const query = fields.map(([name, text]) => `${name}=${encodeURIComponent(`${text}`)}`).join('&');
  return openUrl(`mailto:${address}${query && `?${query}`}`);
};
