import { getRandomBytes } from 'expo-crypto';
import { Platform } from 'react-native';

export interface Device {
  /** Browsers report Android. */
  readonly reportedOs: 'android' | 'ios';
  /** On Android the API level. */
  readonly osVersion: string;
}
export const device: Device = {
  reportedOs: Platform.OS === 'ios' ? 'ios' : 'android',
  osVersion: `${Platform.Version}`,
};
export const randomBytes = (count: number): Uint8Array => getRandomBytes(count);
