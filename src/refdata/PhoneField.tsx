import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { dropdownIcon } from '@/ui/dropdownIcon';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { scaleWithFont } from '@/ui/theme';
import { CountryField } from './CountryField';
import { CountryPicker } from './CountryPicker';
import { normalizePhone, type PhoneValue, parsePhoneInput } from './phoneNumber';
import { type CountryItem, resolveCountry, useCountries } from './pickers';

interface Props extends Pick<FormInputProps, 'description' | 'error' | 'focus' | 'onBlur' | 'onSubmitEditing'> {
  readonly value: PhoneValue;
  readonly onChange: (patch: Partial<PhoneValue>) => unknown;
  /** Adds a field for the country, and groups Turkish numbers. */
  readonly hasCountryName?: boolean;
}

export function PhoneField({ value, onChange, hasCountryName, description, ...field }: Props) {
  const [isOpen, setOpen] = useState(false);
  const text = useText();
  const countries = useCountries();
  const { zipCode, countryCode, phone } = value;
  const choose = (country: CountryItem) =>
    onChange({
      zipCode: country.zipCode,
      countryCode: country.code,
      phone: normalizePhone(phone, country.zipCode, hasCountryName),
    });
  return (
    <View style={styles.fields}>
      {hasCountryName && (
        <CountryField
          description={text('LabelPhoneCountry')}
          code={resolveCountry(countries, countryCode, zipCode)?.code ?? ''}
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
              : { fontIcon: dropdownIcon, icon: { position: 'right' }, onPress: () => setOpen(true) })}
          />
        </View>
        <View style={styles.number}>
          <FormInput
            description={description}
            value={phone}
            inputMode="tel"
            autoComplete="tel-national"
            onChangeText={(typed) =>
              onChange(parsePhoneInput(typed, { zipCode, countryCode }, hasCountryName, countries))
            }
            {...field}
          />
        </View>
      </View>
      <CountryPicker
        isVisible={isOpen}
        code={countryCode}
        zipCode={zipCode}
        onSelect={choose}
        close={() => setOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 12 },
  // With large fonts, the number wraps
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  code: { width: scaleWithFont(104) },
  number: { flexGrow: 1, flexBasis: scaleWithFont(124) },
});
