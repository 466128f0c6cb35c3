import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import type { UserAddress } from '@/core/user';
import { CountryField } from '@/refdata/CountryField';
import { countryInForce, useCountries } from '@/refdata/pickers';
import { FormInput } from '@/ui/FormInput';
import { Skeleton } from '@/ui/Skeleton';
import { Space } from '@/ui/theme';
import { AccountPage } from './AccountPage';
import { saveHomeAddress } from './address';
import { useDetails } from './useDetails';

export function HomeAddressScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const stored = useSelector(({ SessionTracer }) => SessionTracer.user.homeAddress);
  useDetails(!stored);
  const [changes, setChanges] = useState<UserAddress>({});
  const countries = useCountries();
  const given = { ...stored, ...changes };
  const country = countryInForce(countries, given.Country);
  const address = { ...given, Country: country?.code, PhonePrefix: country?.zipCode };
  const field = (name: 'Address' | 'City' | 'PostCode' | 'PhoneNumber') => ({
    value: `${address[name] ?? ''}`,
    onChangeText: (typed: string) => setChanges((old) => ({ ...old, [name]: typed })),
  });
  if (!stored)
    return (
      <AccountPage titleKey="UserAddressInformation">
        <Skeleton height={72} count={5} />
      </AccountPage>
    );
  return (
    <AccountPage
      titleKey="UserAddressInformation"
      buttonText={text('MasterConfirm')}
      onPress={() => dispatch(saveHomeAddress(address))}
    >
      <FormInput description={text('UserAddresses')} autoComplete="street-address" {...field('Address')} />
      <View style={styles.row}>
        <View style={styles.half}>
          <FormInput description={text('MasterCity')} {...field('City')} />
        </View>
        <View style={styles.half}>
          <FormInput
            description={text('MasterPostalCode')}
            autoComplete="postal-code"
            inputMode="numeric"
            {...field('PostCode')}
          />
        </View>
      </View>
      <CountryField
        description={text('MasterCountry')}
        code={address.Country ?? ''}
        onChange={({ code }) => setChanges((old) => ({ ...old, Country: code }))}
      />
      <FormInput
        description={text('MasterPhone')}
        autoComplete="tel-national"
        inputMode="tel"
        maxLength={address.PhonePrefix === '+90' ? 10 : 16}
        {...field('PhoneNumber')}
      />
    </AccountPage>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: Space.field }, half: { flex: 1 } });
