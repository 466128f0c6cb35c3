/** For nouns within a sentence or in parentheses. German nouns stay capitalized. */
export const lowerCaseNoun = (noun = '', langCode = 'tr') =>
  langCode === 'de' ? noun : noun.toLocaleLowerCase(langCode);
