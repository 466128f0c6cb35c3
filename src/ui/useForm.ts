import { useState } from 'react';
import { type Mistake, mistakesOf, type Refused } from '@/core/refuse';

/** What is typed into a form, which field has the keyboard and which ones were refused. */
export function useForm<Form extends { readonly [field: string]: string }>(empty: Form) {
  type Field = keyof Form & string;
  const [form, setForm] = useState(empty);
  const [focused, setFocused] = useState<Field>();
  const [mistakes, setMistakes] = useState<readonly Mistake<string | undefined>[]>([]);
  const mistakeOf = (name: Field) => mistakes.find(({ field }) => field === name);
  return {
    form,
    /** Empties it. */
    clear: () => setForm(empty),
    focus: setFocused,
    /** Puts each sentence under the field that a check was about, and leads to the topmost. */
    refuse: (refused?: Refused<string | undefined>) => setMistakes(mistakesOf(refused)),
    /** The properties of a field's input; submitting it leads on to `next`. */
    field: (name: Field, next?: Field) => ({
      value: form[name],
      focus: focused === name,
      error: mistakeOf(name),
      returnKeyType: next ? ('next' as const) : ('done' as const),
      // The browser knows the older name only
      blurOnSubmit: false,
      submitBehavior: next ? ('submit' as const) : ('blurAndSubmit' as const),
      onChangeText: (typed: string) => {
        setForm((old) => ({ ...old, [name]: typed }));
        if (mistakeOf(name)) setMistakes((old) => old.filter(({ field }) => field !== name));
      },
      onSubmitEditing: () => setFocused(next),
      onBlur: () => setFocused(undefined),
    }),
  };
}
