import { useState } from 'react';
import { dropdownIcon } from '@/ui/dropdownIcon';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { CountryPicker } from './CountryPicker';
import { type CountryItem, useCountries } from './pickers';

interface Props extends Pick<FormInputProps, 'description' | 'error' | 'focus'> {
  readonly code: string;
  readonly onChange: (country: CountryItem) => unknown;
  readonly isReadOnly?: boolean;
}

export function CountryField({ code, onChange, isReadOnly, ...field }: Props) {
  const [isOpen, setOpen] = useState(false);
  const name = useCountries().find((country) => country.code === code)?.name;
  return (
    <>
      <FormInput
        {...field}
        value={name ?? ''}
        fontIcon={dropdownIcon}
        icon={{ position: 'right' }}
        editable={!isReadOnly}
        onPress={isReadOnly ? undefined : () => setOpen(true)}
      />
      <CountryPicker isVisible={isOpen} code={code} onSelect={onChange} close={() => setOpen(false)} />
    </>
  );
}
