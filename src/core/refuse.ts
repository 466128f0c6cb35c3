import equal from 'fast-deep-equal/es6';
import { getLanguage } from './dictionary';
import { showPopup } from './popups';
import type { Step } from './state';

/** The field that a check is about, whether it fails, and the key of what to say then, or the text itself. */
export type Check<Field> = readonly [field: Field, fails: boolean, says: string | { readonly text: string }];
/** A field that is wrong, and the sentence under it. */
export interface Mistake<Field> {
  readonly field: Field;
  readonly text: string;
}
/** What was wrong first, which the popup says too. */
export interface Refused<Field> extends Mistake<Field> {
  /** The other fields that are wrong. */
  readonly others?: readonly Mistake<Field>[];
}
/** Everything that is wrong, a sentence a field. */
export const mistakesOf = <Field>(refused?: Refused<Field>): readonly Mistake<Field>[] =>
  refused ? [refused, ...(refused.others ?? [])] : [];

/** Finds all that is wrong with a form and says the first of it; nothing when all is right. */
export const refuse =
  <Field>(checks: readonly Check<Field>[]): Step<Refused<Field> | undefined> =>
  (dispatch) => {
    const failed = checks.filter(([, fails]) => fails);
    const [first, ...others] = failed
      .filter(([field], place) => failed.findIndex(([other]) => equal(other, field)) === place)
      .map(([field, , says]) => ({
        field,
        text: typeof says === 'string' ? (dispatch(getLanguage(says)) ?? '') : says.text,
      }));
    if (!first) return;
    showPopup({ message: first.text });
    return { ...first, others };
  };
