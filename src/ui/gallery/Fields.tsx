import { useState } from 'react';
import { Dropdown } from '../Dropdown';
import { PasswordField } from '../Fields';
import { FormInput, type FormInputProps } from '../FormInput';
import { LormoIcons } from '../LormoIcons';
import { SubmitButtonBlue } from '../TextButton';
import { LormoImages, Palette } from '../theme';
import { useForm } from '../useForm';

const glyph = (name: 'search' | 'calendar') => (
  <LormoIcons name={name} size={LormoImages.medium} style={{ color: Palette.muted }} />
);
const fields = {
  'First name': { autoComplete: 'given-name', autoCapitalize: 'words' },
  'Last name': { autoComplete: 'family-name', autoCapitalize: 'words' },
  'E-mail': { inputMode: 'email', autoComplete: 'email' },
  'Card number': { mask: 'creditCard', autoComplete: 'cc-number', placeholder: '0000 0000 0000 0000' },
  Expiry: { mask: 'expiryDate', autoComplete: 'cc-exp', placeholder: 'MM/YY' },
  Phone: { mask: 'phoneNumber2', autoComplete: 'tel-national', placeholder: '532 123 45 67' },
} as const satisfies { readonly [label: string]: FormInputProps };
type Label = keyof typeof fields;
const labels = Object.keys(fields) as Label[];

export function Fields() {
  const { form, field, showErrors } = useForm({
    'First name': '',
    'Last name': '',
    'E-mail': '',
    'Card number': '',
    Expiry: '',
    Phone: '',
    password: '',
  });
  const [opened, setOpened] = useState(0);
  const [gender, setGender] = useState<number>();
  const [missing, setMissing] = useState<{ readonly text: string }>();
  const check = () => {
    const empty = labels.find((label) => !form[label]);
    showErrors(empty && { field: empty, text: `Please fill in "${empty}"` });
    setMissing(empty || gender ? undefined : { text: 'Please choose a gender' });
  };
  return (
    <>
      {labels.map((label, index) => (
        <FormInput
          key={label}
          description={label}
          {...fields[label]}
          {...field(label, labels[index + 1] ?? 'password')}
        />
      ))}
      <PasswordField {...field('password')} />
      <FormInput
        description="Opens a picker"
        value={opened ? `Opened ${opened}` : ''}
        placeholder="Choose a day"
        fontIcon={glyph('calendar')}
        onPress={() => setOpened(opened + 1)}
      />
      <Dropdown
        description="Gender"
        placeholder="Choose"
        value={gender}
        error={missing}
        options={[
          { value: 1, text: 'Female' },
          { value: 2, text: 'Male' },
        ]}
        onChange={(value) => setGender(Number(value))}
      />
      <FormInput description="Can't be changed" editable={false} value="+90" />
      <FormInput placeholder="Without a label" fontIcon={glyph('search')} />
      <SubmitButtonBlue text="Check" onPress={check} />
    </>
  );
}
