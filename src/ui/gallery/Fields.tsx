import { useState } from 'react';
import { FormInput, type FormInputProps } from '../FormInput';
import { LormoIcons } from '../LormoIcons';
import { Colors, LormoImages } from '../theme';

const glyph = (name: 'search' | 'eye_show' | 'eye_hide' | 'calendar') => (
  <LormoIcons name={name} size={LormoImages.medium} style={{ color: Colors.grey_8 }} />
);
const fields: readonly (FormInputProps & { readonly key: string })[] = [
  { key: 'First name', autoComplete: 'given-name', autoCapitalize: 'words' },
  { key: 'Last name', autoComplete: 'family-name', autoCapitalize: 'words' },
  { key: 'E-mail', inputMode: 'email', autoComplete: 'email' },
  { key: 'Card number', mask: 'creditCard', autoComplete: 'cc-number', placeholder: '0000 0000 0000 0000' },
  { key: 'Expiry', mask: 'expiryDate', autoComplete: 'cc-exp', placeholder: 'MM/YY' },
  { key: 'Phone', mask: 'phoneNumber2', autoComplete: 'tel-national', placeholder: '532 123 45 67' },
];

/** A form as screens build it: the screen keeps the values and which field has the keyboard. */
export function Fields() {
  const [values, setValues] = useState<{ readonly [key: string]: string }>({});
  const [focused, focus] = useState('');
  const [isHidden, hide] = useState(true);
  const [opened, open] = useState(0);
  const set = (key: string) => (text: string) => setValues((old) => ({ ...old, [key]: text }));
  return (
    <>
      {fields.map(({ key, ...more }, index) => (
        <FormInput
          key={key}
          description={key}
          value={values[key] ?? ''}
          onChangeText={set(key)}
          focus={focused === key}
          onSubmitEditing={() => focus(fields[index + 1]?.key ?? '')}
          onBlur={() => focus('')}
          {...more}
        />
      ))}
      <FormInput
        description="Password"
        value={values.password ?? ''}
        onChangeText={set('password')}
        secureTextEntry={isHidden}
        fontIcon={glyph(isHidden ? 'eye_show' : 'eye_hide')}
        icon={{ position: 'right' }}
        iconLabel={isHidden ? 'Show password' : 'Hide password'}
        onIconPress={() => hide(!isHidden)}
      />
      <FormInput
        description="Opens a picker"
        value={opened ? `Opened ${opened}` : ''}
        placeholder="Choose a day"
        fontIcon={glyph('calendar')}
        onPress={() => open(opened + 1)}
      />
      <FormInput description="Can't be changed" editable={false} value="+90" />
      <FormInput placeholder="Without a label" fontIcon={glyph('search')} />
    </>
  );
}
