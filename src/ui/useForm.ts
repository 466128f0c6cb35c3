import { useState } from 'react';

/** What is typed into a form, which field has the keyboard and which one was refused. */
export function useForm<Form extends { readonly [field: string]: string }>(empty: Form) {
  type Field = keyof Form & string;
  const [form, setForm] = useState(empty);
  const [focused, setFocused] = useState<Field>();
  const [refused, setRefused] = useState<{ readonly field?: Field; readonly text: string }>();
  return {
    form,
    /** Empties it. */
    clear: () => setForm(empty),
    focus: setFocused,
    /** Puts the sentence under the field that a check was about, and leads there. */
    refuse: setRefused,
    /** The properties of a field's input; submitting it leads on to `next`. */
    field: (name: Field, next?: Field) => ({
      value: form[name],
      focus: focused === name,
      error: refused?.field === name ? refused : undefined,
      returnKeyType: next ? ('next' as const) : ('done' as const),
      // The browser knows the older name only
      blurOnSubmit: false,
      submitBehavior: next ? ('submit' as const) : ('blurAndSubmit' as const),
      onChangeText: (typed: string) => {
        setForm((old) => ({ ...old, [name]: typed }));
        if (refused?.field === name) setRefused(undefined);
      },
      onSubmitEditing: () => setFocused(next),
      onBlur: () => setFocused(undefined),
    }),
  };
}
