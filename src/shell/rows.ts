import type { DictionaryRow, Texts } from '@/core/dictionary';
import { languages } from '@/core/user';

/** The texts of areas as dictionary rows, one for each language. */
export const rowsOf = (areas: readonly Texts[]): readonly DictionaryRow[] =>
  areas.flatMap((texts) =>
    Object.entries(texts).flatMap(([key, values]) =>
      languages.map((language, i) => ({ Key: key + language, Value: values[i], OperationType: 1 })),
    ),
  );
