import { useWindowDimensions } from 'react-native';
import type * as Phone from './window';

export const maxFrameWidth = 430;
export const frameWidth = Math.min(globalThis.innerWidth ?? 375, maxFrameWidth);
export const useFrameWidth = () => Math.min(useWindowDimensions().width, maxFrameWidth);
export const fontScale = 1;
export const scaledWidth = frameWidth;
export const useScaledWidth = useFrameWidth;
export const windowHeight = globalThis.innerHeight ?? 812;
/** Determines the voice of screen readers. */
export const setScreenReaderLanguage: typeof Phone.setScreenReaderLanguage = (languageCode) => {
  document.documentElement.lang = languageCode;
};
