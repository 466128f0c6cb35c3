import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { useDispatch } from '@/core/state';
import { FieldRow } from '@/ui/FieldRow';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { Space } from '@/ui/theme';
import type { CardField } from './cards';
import type { LiveForm } from './form';
import type { Purchase } from './purchase';
import { typeCard } from './steps';

interface Props {
  readonly form: LiveForm;
  readonly purchase: Purchase;
}
/** The card that is typed. Each field is drawn again for itself alone. */
export function CardFields({ form, purchase }: Props) {
  const text = useText();
  const [focused, setFocused] = useState<CardField>();
  const field = (name: CardField, next?: CardField) => ({
    form,
    name,
    purchase,
    focus: focused === name,
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: () => setFocused(next),
    onBlur: () => setFocused(undefined),
  });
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
      <FieldRow>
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

interface FieldProps extends Omit<FormInputProps, 'value' | 'error' | 'onChangeText'> {
  readonly form: LiveForm;
  readonly name: CardField;
  readonly purchase: Purchase;
}
function Field({ form, name, purchase, ...rest }: FieldProps) {
  const dispatch = useDispatch();
  const value = useLive(form, ({ card }) => card[name]);
  const error = useLive(form, ({ mistakes }) => mistakes[name]);
  return (
    <FormInput
      {...rest}
      value={value}
      error={error}
      onChangeText={(typed) => dispatch(typeCard(form, name, typed, purchase))}
    />
  );
}

const styles = StyleSheet.create({
  fields: { gap: Space.field },
});
