import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { COUNTRY_CODE_TR, type UserAddress } from '@/core/user';
import { CountryField } from '@/refdata/CountryField';
import { normalizePhone } from '@/refdata/phoneNumber';
import { resolveCountry, useCountries } from '@/refdata/pickers';
import { FormInput } from '@/ui/FormInput';
import { AccountPage } from './AccountPage';
import { saveHomeAddress } from './address';
import { DetailsLoader } from './DetailsLoader';

export function HomeAddressScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const stored = useSelector(({ SessionTracer }) => SessionTracer.user.homeAddress);
  const [changes, setChanges] = useState<UserAddress>({});
  const countries = useCountries();
  const edited = { ...stored, ...changes };
  const country = resolveCountry(countries, edited.Country);
  const address = { ...edited, Country: country?.code, PhonePrefix: country?.zipCode };
  const set = (name: keyof UserAddress, value: string) => setChanges((old) => ({ ...old, [name]: value }));
  const field = (name: 'Address' | 'City' | 'PostCode' | 'PhoneNumber') => ({
    value: `${address[name] ?? ''}`,
    onChangeText: (typed: string) => set(name, typed),
  });
  if (!stored)
    return (
      <AccountPage titleKey="UserAddressInformation">
        <DetailsLoader count={5} />
      </AccountPage>
    );
  return (
    <AccountPage
      titleKey="UserAddressInformation"
      buttonText={text('MasterConfirm')}
      onPress={() => dispatch(saveHomeAddress(address))}
    >
      <FormInput description={text('UserAddresses')} autoComplete="street-address" {...field('Address')} />
      <FormInput description={text('MasterCity')} {...field('City')} />
      <FormInput
        description={text('MasterPostalCode')}
        autoComplete="postal-code"
        autoCapitalize="characters"
        inputMode={address.Country === COUNTRY_CODE_TR ? 'numeric' : 'text'}
        {...field('PostCode')}
      />
      <CountryField
        description={text('MasterCountry')}
        code={address.Country ?? ''}
        onChange={({ code }) => set('Country', code)}
      />
      <FormInput
        description={text('MasterPhone')}
        autoComplete="tel-national"
        inputMode="tel"
        {...field('PhoneNumber')}
        onChangeText={(typed) => set('PhoneNumber', normalizePhone(typed, address.PhonePrefix ?? ''))}
      />
    </AccountPage>
  );
}
