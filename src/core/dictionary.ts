import { createSelector } from '@reduxjs/toolkit';
import dayjs from 'dayjs';
import { type ChangeRow, type ReferenceList, referenceList, type Values } from './referenceList';
import { type RootState, type Step, useSelector } from './state';

export { OperationType } from './referenceList';

/** Text keys of an area with their texts. */
export type Texts = Readonly<Record<string, readonly [tr: string, en: string, de: string]>>;

/** A text of one language; `Key` ends in the language's code. */
export interface DictionaryRow extends ChangeRow {
  readonly Key?: string;
  readonly Value?: string;
}
/** Text key + language code → text. */
export type LanguageDictionary = Values<string | undefined>;

declare module './state' {
  interface StaticDataState {
    readonly languages: ReferenceList<string | undefined>;
  }
}

let seed = async (): Promise<readonly DictionaryRow[]> => [];
/** Hands in the built-in texts of all areas, which this floor doesn't know. */
export const setSeed = (load: typeof seed) => {
  seed = load;
};
/** The built-in rows; loaded when first asked for. */
export const Languages = () => seed();

export const {
  set: SET_STATIC_DATA_LANGUAGES,
  reducer: languages,
  load,
  update,
} = referenceList({
  key: 'STATIC_DATA_LANGUAGES',
  list: ({ languages }) => languages,
  seed: Languages,
  entry: ({ Key = '', Value }: DictionaryRow) => [Key, Value],
  moreThan: 13_000,
});

/** Finds texts in a dictionary; a missing one is undefined. */
export const textIn = (values: LanguageDictionary, languageCode: string) => {
  const code = languageCode.toLowerCase();
  return (key: string): string | undefined => values[key + code];
};
/** What `textIn` gives: finds a text by its key. */
export type Lookup = ReturnType<typeof textIn>;

const currentText = createSelector(
  (state: RootState) => state.StaticData.languages.values,
  (state: RootState) => state.SessionTracer.user.languageCode,
  textIn,
);
/** For components: drawn again when the language or the dictionary changes. */
export const useText = () => useSelector(currentText);

/** For what stands outside of components and steps: a text in the language that the screens were last drawn in. */
export const lastText = (key: string) => currentText.lastResult()?.(key);

/** For steps: `dispatch(getLanguage('MasterYes'))`. */
export const getLanguage =
  (key: string): Step<string | undefined> =>
  (_, getState) =>
    currentText(getState())(key);

/** The texts of the areas come a moment after the start: what speaks by itself waits for them, but not for ever. */
export const textsThere =
  (tries = 100): Step<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().StaticData.languages.isFilled || !tries) return;
    await new Promise((wait) => setTimeout(wait, 100));
    await dispatch(textsThere(tries - 1));
  };

/** Puts values into a text's slots "{0}", "{1}" …; a missing text stays empty. */
export const fill = (text = '', ...slots: readonly (string | number | undefined)[]) =>
  text.replace(/\{(\d)\}/g, (_, index) => `${slots[index] ?? ''}`);

/** Words that stand after a number: the key for one, and the key for none or more. */
const words = {
  FlightPassenger: 'FlightPassengerDescriptionForPrice',
  FlightAdult: 'HotelGuestTypeAdult',
  FlightStudent: 'FlightStudents',
  FlightChild: 'HotelGuestTypeChild',
  FlightInfant: 'FlightInfants',
  FlightOlderAdult: 'FlightOlderAdults',
  FlightNight: 'FlightNights',
  HotelRoom: 'HotelRooms',
  HotelGuest: 'HotelGuests',
  FlightWithTransferLowercase: 'FlightIndirect',
  FlightSeatLowercase: 'FlightSeatsLowercase',
  MainPageDayLeft: 'MainPageDaysLeft',
} as const;
export type Word = keyof typeof words;
/** The word alone, as the name of a kind: "Adults". */
export const manyOf = (word: Word) => words[word];
/** A word after a number loses its capital, but for German nouns. */
export const inSentence = (word = '') =>
  // "İ" would keep its dot beside the one of "i"
  dayjs.locale() === 'de' ? word : word.slice(0, 1).toLowerCase().replace('\u0307', '') + word.slice(1);
/** "1 adult", "2 adults" */
export const counted = (text: Lookup, count: number, word: Word) =>
  `${count} ${inSentence(text(count === 1 ? word : words[word]))}`;
