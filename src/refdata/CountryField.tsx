import { useState } from 'react';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { LormoIcons } from '@/ui/LormoIcons';
import { Tones } from '@/ui/theme';
import { CountryPicker } from './CountryPicker';
import { type CountryItem, useCountries } from './pickers';

interface Props extends Pick<FormInputProps, 'description' | 'error' | 'focus'> {
  /** The code of the country in force. */
  readonly code: string;
  readonly onChange: (country: CountryItem) => unknown;
  /** The country stands there, but can't be changed. */
  readonly isFixed?: boolean;
}
export const selectArrow = <LormoIcons name="chevron_down" size={14} style={{ color: Tones.quiet }} />;

/** Shows a country by its name and lets another be picked. */
export function CountryField({ code, onChange, isFixed, ...field }: Props) {
  const [isOpen, setOpen] = useState(false);
  const name = useCountries().find((country) => country.code === code)?.name;
  return (
    <>
      <FormInput
        {...field}
        value={name ?? ''}
        fontIcon={selectArrow}
        icon={{ position: 'right' }}
        editable={!isFixed}
        onPress={isFixed ? undefined : () => setOpen(true)}
      />
      <CountryPicker isVisible={isOpen} code={code} onChosen={onChange} close={() => setOpen(false)} />
    </>
  );
}
