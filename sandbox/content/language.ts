export type Language = 'tr' | 'en' | 'de';
export type InLanguages<T = string> = Readonly<Record<Language, T>>;

/** Returns the text for a client's language code, by default in Turkish. */
export const inLanguage = <T>(texts: InLanguages<T>, code: unknown): T =>
  texts[String(code).toLowerCase() as Language] ?? texts.tr;
