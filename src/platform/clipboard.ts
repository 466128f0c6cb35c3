import { setStringAsync } from 'expo-clipboard';

/** False if the browser denies access. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
