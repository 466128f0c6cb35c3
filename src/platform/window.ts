import { Dimensions, PixelRatio, useWindowDimensions } from 'react-native';

/** Wider windows show the app in a frame of this width. */
export const maxFrameWidth = 430;
const { width, height } = Dimensions.get('window');
/** The screen width on startup, which fonts and images scale with. */
export const frameWidth = Math.min(width, maxFrameWidth);
/** Changes when a phone is unfolded. */
export const useFrameWidth = () => Math.min(useWindowDimensions().width, maxFrameWidth);
/** The system's font scale, at least 1. Browsers scale the whole page instead. */
export const fontScale = Math.max(1, PixelRatio.getFontScale());
/** The frame width divided by the font scale. */
export const scaledWidth = frameWidth / fontScale;
export const useScaledWidth = () => useFrameWidth() / fontScale;
export const windowHeight = height;
/** No-op: phones use the system language. */
export const setScreenReaderLanguage = (_languageCode: string) => {};
