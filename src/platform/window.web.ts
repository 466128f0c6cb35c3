import { useWindowDimensions } from 'react-native';
import type * as Phone from './window';

export const widestFrame = 430;
export const frameWidth = Math.min(globalThis.innerWidth ?? 375, widestFrame);
export const useFrameWidth = () => Math.min(useWindowDimensions().width, widestFrame);
export const letterScale = 1;
export const wordWidth = frameWidth;
export const useWordWidth = useFrameWidth;
export const windowHeight = globalThis.innerHeight ?? 812;
/** A screen reader takes its voice from this. */
export const setSpokenLanguage: typeof Phone.setSpokenLanguage = (languageCode) => {
  document.documentElement.lang = languageCode;
};
