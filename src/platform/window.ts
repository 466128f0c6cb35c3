import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');
/** The width that screens have, read once at the start. */
export const frameWidth = width;
export const windowHeight = height;
/** Phones read the screen in their own language. */
export const setSpokenLanguage = (_languageCode: string) => {};
