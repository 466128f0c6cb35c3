export type Language = 'tr' | 'en' | 'de';
export type InLanguages<T = string> = Readonly<Record<Language, T>>;

/** The text for a language code as clients send it; Turkish for all others. */
export const inLanguage = <T>(texts: InLanguages<T>, code: unknown): T =>
  texts[String(code).toLowerCase() as Language] ?? texts.tr;
