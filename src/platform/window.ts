import { Dimensions, PixelRatio, useWindowDimensions } from 'react-native';

/** On a wider window the app stands in a phone-wide frame. */
export const widestFrame = 430;
const { width, height } = Dimensions.get('window');
/** The width that screens have, read once at the start: letters and pictures are sized by it. */
export const frameWidth = Math.min(width, widestFrame);
/** An unfolded phone is measured anew. */
export const useFrameWidth = () => Math.min(useWindowDimensions().width, widestFrame);
/** How much larger than usual the reader's letters are. Browsers enlarge everything with them. */
export const letterScale = Math.max(1, PixelRatio.getFontScale());
/** The width in usual letters: with large ones a screen is narrow. */
export const wordWidth = frameWidth / letterScale;
export const useWordWidth = () => useFrameWidth() / letterScale;
export const windowHeight = height;
/** Phones read the screen in their own language. */
export const setSpokenLanguage = (_languageCode: string) => {};
