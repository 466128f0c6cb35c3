/*
 * Inputs for a new card: number, owner, expiry and security code. The values and errors live in
 * the form; typing goes through `updateCardField`, and each field observes only its own part. The
 * parent holds just the name of the field to focus, which moves on when a field is submitted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useObservable } from '@/core/observable';
import { useDispatch } from '@/core/state';
import { FieldRow } from '@/ui/FieldRow';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { Spacing } from '@/ui/theme';
import type { CardField } from './cards';
import type { ObservableForm } from './form';
import type { Purchase } from './purchase';
import { updateCardField } from './thunks';

interface Props {
  readonly form: ObservableForm;
  readonly purchase: Purchase;
}
/** New card. Each field re-renders on its own. */
export function CardFields({ form, purchase }: Props) {
  const text = useText();
  const [focused, setFocused] = useState<CardField>();
  // Props shared by the fields. `next` sets the order: number, owner, expiry, code. The last one
  // has no `next`, so its key reads "done" and submitting it focuses nothing.
  const field = (name: CardField, next?: CardField) => ({
    form,
    name,
    purchase,
    focus: focused === name,
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: () => setFocused(next),
    // Clears the name when the user leaves a field. Otherwise, requesting the same field again
    // would set an unchanged state and have no effect.
    onBlur: () => setFocused(undefined),
  });
  // The security code may be as long as the longest allowed length: lengths of 3 and 4 give 4.
  // `codeLengths` must not be empty, since `Math.max` would then return -Infinity.
  return (
    <View style={styles.fields}>
      <Field
        {...field('number', 'owner')}
        description={text('PaymentCreditCardNumber')}
        mask="creditCard"
        autoComplete="cc-number"
      />
      <Field
        {...field('owner', 'expiry')}
        description={text('PaymentCreditCardOwner')}
        maxLength={40}
        autoComplete="cc-name"
        autoCapitalize="words"
      />
      <FieldRow flexWeights={[10, 11]}>
        <Field
          {...field('expiry', 'code')}
          description={text('PaymentDateOfExpiry')}
          placeholder={text('PaymentShortExpiryDate')}
          mask="expiryDate"
          autoComplete="cc-exp"
        />
        <Field
          {...field('code')}
          description={text('PaymentCVVCode')}
          placeholder="***"
          maxLength={Math.max(...purchase.card.codeLengths)}
          inputMode="numeric"
          autoComplete="cc-csc"
        />
      </FieldRow>
    </View>
  );
}

/**
 * Leaves out the three props that `Field` takes from the form, so that callers can't pass their
 * own.
 */
interface FieldProps extends Omit<FormInputProps, 'value' | 'error' | 'onChangeText'> {
  readonly form: ObservableForm;
  readonly name: CardField;
  readonly purchase: Purchase;
}
/**
 * `name` selects both the value in `card` and the message in `errors`, so the two objects must use
 * the same keys.
 */
function Field({ form, name, purchase, ...rest }: FieldProps) {
  const dispatch = useDispatch();
  const value = useObservable(form, ({ card }) => card[name]);
  const error = useObservable(form, ({ errors }) => errors[name]);
  return (
    <FormInput
      {...rest}
      value={value}
      error={error}
      onChangeText={(typed, isComposed) => dispatch(updateCardField(form, name, typed, purchase, isComposed))}
    />
  );
}

const styles = StyleSheet.create({
  fields: { gap: Spacing.field },
});
