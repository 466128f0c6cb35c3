/** On a wide window the app stands in a phone-wide frame. */
const widestFrame = 430;
export const frameWidth = Math.min(globalThis.innerWidth ?? 375, widestFrame);
export const windowHeight = globalThis.innerHeight ?? 812;
/** A screen reader takes its voice from this. */
export const setSpokenLanguage = (languageCode: string) => {
  document.documentElement.lang = languageCode;
};
