import { setStringAsync } from 'expo-clipboard';

/** False when the browser doesn't let it. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
