import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { forWords } from '@/ui/theme';
import { CountryField, selectArrow } from './CountryField';
import { CountryPicker } from './CountryPicker';
import { numberAfterTyping, type PhoneValue, phoneAfterTyping } from './phoneNumber';
import { type CountryItem, countryInForce, useCountries } from './pickers';

interface Props extends Pick<FormInputProps, 'description' | 'error' | 'focus' | 'onBlur' | 'onSubmitEditing'> {
  readonly value: PhoneValue;
  readonly onChange: (patch: Partial<PhoneValue>) => unknown;
  /** The country has a field with its name, and Turkish numbers are grouped. */
  readonly hasCountryName?: boolean;
}

/** A calling code, picked by its country, and the number after it. */
export function PhoneField({ value, onChange, hasCountryName, description, ...field }: Props) {
  const [isOpen, setOpen] = useState(false);
  const text = useText();
  const countries = useCountries();
  const { zipCode, countryCode, phone } = value;
  const choose = (country: CountryItem) =>
    onChange({
      zipCode: country.zipCode,
      countryCode: country.code,
      phone: phoneAfterTyping(phone, country.zipCode, hasCountryName),
    });
  return (
    <View style={styles.fields}>
      {hasCountryName && (
        <CountryField
          description={text('LabelPhoneCountry')}
          code={countryInForce(countries, countryCode, zipCode)?.code ?? ''}
          onChange={choose}
        />
      )}
      <View style={styles.row}>
        <View style={styles.code}>
          <FormInput
            description={text('LabelPhoneCode')}
            value={zipCode}
            {...(hasCountryName
              ? { editable: false }
              : { fontIcon: selectArrow, icon: { position: 'right' }, onPress: () => setOpen(true) })}
          />
        </View>
        <View style={styles.number}>
          <FormInput
            description={description}
            value={phone}
            inputMode="tel"
            autoComplete="tel-national"
            onChangeText={(typed) =>
              onChange(numberAfterTyping(typed, { zipCode, countryCode }, hasCountryName, countries))
            }
            {...field}
          />
        </View>
      </View>
      <CountryPicker
        isVisible={isOpen}
        code={countryCode}
        zipCode={zipCode}
        onChosen={choose}
        close={() => setOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 12 },
  // Enlarged, the number has a line of its own
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  code: { width: 104 },
  number: { flexGrow: 1, flexBasis: forWords(124) },
});
