import equal from 'fast-deep-equal/es6';
import { getLanguage } from './dictionary';
import { showPopup } from './popups';
import type { Thunk } from './state';

/** `message` is a text key, or the text itself. */
export type Check<Field> = readonly [field: Field, isInvalid: boolean, message: string | { readonly text: string }];
export interface FieldError<Field> {
  readonly field: Field;
  readonly text: string;
}
/** The first error, also shown in the popup. */
export interface FormErrors<Field> extends FieldError<Field> {
  readonly others?: readonly FieldError<Field>[];
}
export const getFieldErrors = <Field>(errors?: FormErrors<Field>): readonly FieldError<Field>[] =>
  errors ? [errors, ...(errors.others ?? [])] : [];

/** Validates a form and shows the first error; undefined if there is none. */
export const validate =
  <Field>(checks: readonly Check<Field>[]): Thunk<FormErrors<Field> | undefined> =>
  (dispatch) => {
    const failed = checks.filter(([, isInvalid]) => isInvalid);
    const [first, ...others] = failed
      .filter(([field], place) => failed.findIndex(([other]) => equal(other, field)) === place)
      .map(([field, , message]) => ({
        field,
        text: typeof message === 'string' ? (dispatch(getLanguage(message)) ?? '') : message.text,
      }));
    if (!first) return;
    showPopup({ message: first.text });
    return { ...first, others };
  };
