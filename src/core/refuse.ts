import { getLanguage } from './dictionary';
import { showPopup } from './popups';
import type { Step } from './state';

/** The field that a check is about, whether it fails, and the key of what to say then, or the text itself. */
export type Check<Field> = readonly [field: Field, fails: boolean, says: string | { readonly text: string }];
/** What was wrong first: the field, and the sentence that stands in the popup and under it. */
export interface Refused<Field> {
  readonly field: Field;
  readonly text: string;
}

/** Says the first thing that is wrong with a form; nothing when all is right. */
export const refuse =
  <Field>(checks: readonly Check<Field>[]): Step<Refused<Field> | undefined> =>
  (dispatch) => {
    const found = checks.find(([, fails]) => fails);
    if (!found) return;
    const [field, , says] = found;
    const text = typeof says === 'string' ? (dispatch(getLanguage(says)) ?? '') : says.text;
    showPopup({ message: text });
    return { field, text };
  };
