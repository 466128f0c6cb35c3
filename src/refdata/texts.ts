import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  MasterLanguageUppercase: ['DİL', 'LANGUAGE', 'SPRACHE'],
};
