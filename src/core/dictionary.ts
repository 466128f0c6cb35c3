import dayjs from 'dayjs';
import type { Values } from './lazyMap';
import { localized } from './localized';
import { type ChangeRow, type ReferenceList, referenceList } from './referenceList';
import { type RootState, type Step, useSelector } from './state';
import { wait } from './wait';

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

export const dictionaryOf = (texts: Texts): LanguageDictionary =>
  localized(
    () => Object.keys(texts),
    (key) => texts[key],
  );

let seed = async (): Promise<Texts> => ({});
/** Hands in the built-in texts of all areas, which this floor doesn't know. */
export const setSeed = (load: typeof seed) => {
  seed = load;
};
/** The built-in texts; loaded when first asked for. */
export const Languages = async () => dictionaryOf(await seed());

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

/** Finds a text by its key; a missing one is undefined. */
export type Lookup = (key: string) => string | undefined;
/** A lookup in one language, which remembers what it gave. */
function lookupIn(values: LanguageDictionary, languageCode: string) {
  const given = new Map<string, string | undefined>();
  let current = values;
  const text: Lookup = (key) => {
    if (!given.has(key)) given.set(key, current[key + languageCode]);
    return given.get(key);
  };
  /** Goes on with other values, unless a text that it gave is another there. */
  const goesOnWith = (next: LanguageDictionary) => {
    const isSame = next === current || [...given].every(([key, old]) => next[key + languageCode] === old);
    if (isSame) current = next;
    return isSame;
  };
  return { text, languageCode, goesOnWith };
}
let last = lookupIn({}, '');
/** Stays the same function while no text changes that it gave: a new one draws every screen again. */
const currentText = ({ StaticData, SessionTracer }: RootState): Lookup => {
  const { values } = StaticData.languages;
  const languageCode = SessionTracer.user.languageCode.toLowerCase();
  if (languageCode !== last.languageCode || !last.goesOnWith(values)) last = lookupIn(values, languageCode);
  return last.text;
};
/** For components: drawn again when the language or a text changes. */
export const useText = () => useSelector(currentText);

/** For what stands outside of components and steps: a text in the language that the screens were last drawn in. */
export const lastText = (key: string) => last.text(key);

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
    await wait(100);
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
