import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  MasterLanguageUppercase: ['Dil', 'Language', 'Sprache'],
  LabelPhoneCountry: ['Ülke', 'Country', 'Land'],
  LabelPhoneCode: ['Ülke kodu', 'Code', 'Vorwahl'],
};
