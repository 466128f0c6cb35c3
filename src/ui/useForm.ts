import { useState } from 'react';
import { type FieldError, type FormErrors, getFieldErrors } from '@/core/validate';
import { getReturnKeyProps } from './getReturnKeyProps';

/** State of a form: values, focused field and errors. */
export function useForm<Form extends { readonly [field: string]: string }>(empty: Form) {
  type Field = keyof Form & string;
  const [form, setForm] = useState(empty);
  const [focused, setFocused] = useState<Field>();
  const [errors, setErrors] = useState<readonly FieldError<string | undefined>[]>([]);
  const getError = (name: Field) => errors.find(({ field }) => field === name);
  return {
    form,
    clear: () => setForm(empty),
    /** Shows each error under its field and focuses the topmost. */
    showErrors: (formErrors?: FormErrors<string | undefined>) => setErrors(getFieldErrors(formErrors)),
    /** Props of a field's input. Submitting it focuses `next`. */
    field: (name: Field, next?: Field) => ({
      value: form[name],
      focus: focused === name,
      error: getError(name),
      ...getReturnKeyProps(!!next),
      onChangeText: (typed: string) => {
        setForm((old) => ({ ...old, [name]: typed }));
        if (getError(name)) setErrors((old) => old.filter(({ field }) => field !== name));
      },
      onSubmitEditing: () => setFocused(next),
      onBlur: () => setFocused(undefined),
    }),
  };
}
