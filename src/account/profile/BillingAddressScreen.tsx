import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { type Mistake, mistakesOf } from '@/core/refuse';
import { useDispatch, useSelector } from '@/core/state';
import { COUNTRY_CODE_TR, type UserAddress, userIsMember } from '@/core/user';
import { selectArrow } from '@/refdata/CountryField';
import { CountryPicker } from '@/refdata/CountryPicker';
import { phoneAfterTyping } from '@/refdata/phoneNumber';
import { countryInForce, useCities, useCountries, useTaxOffices } from '@/refdata/pickers';
import { FormInput } from '@/ui/FormInput';
import { AccountPage } from './AccountPage';
import { type BillingField, saveBillingAddress } from './address';
import { DetailsComing } from './DetailsComing';
import { ListField } from './ListField';

/** To whom invoices go. A payment opens it too, and finds its form as it was. */
export function BillingAddressScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { hideExtra } = useParams('BillingAddress');
  const isMember = useSelector(userIsMember);
  const stored = useSelector(({ SessionTracer }) => SessionTracer.user.billingAddress);
  const isComing = isMember && !stored;
  const [changes, setChanges] = useState<UserAddress>({});
  // In Türkiye they are chosen from lists, elsewhere typed: another country empties only what was typed
  const [listed, setListed] = useState<Pick<UserAddress, 'City' | 'TaxOffice'>>({});
  const [mistakes, setMistakes] = useState<readonly Mistake<BillingField>[]>([]);
  const [isOpen, setOpen] = useState(false);
  const countries = useCountries();
  const [cities, taxOffices] = [useCities(), useTaxOffices()];
  const given = { ...stored, ...changes };
  const country = countryInForce(countries, given.Country);
  const isTurkish = country?.code === COUNTRY_CODE_TR;
  const home = (stored?.Country || COUNTRY_CODE_TR) === COUNTRY_CODE_TR ? stored : undefined;
  const inLists = { City: listed.City ?? home?.City, TaxOffice: listed.TaxOffice ?? home?.TaxOffice };
  const place = { Country: country?.code, PhonePrefix: country?.zipCode };
  const address: UserAddress = { ...given, ...place, ...(isTurkish && inLists) };
  const hasTurkishNumbers = address.PhonePrefix === '+90';

  const errorOf = (name: string) => mistakes.find(({ field }) => field === name);
  const corrected = (patch: object) => setMistakes((old) => old.filter(({ field }) => !(field in patch)));
  const set = (patch: UserAddress) => {
    setChanges((old) => ({ ...old, ...patch }));
    corrected(patch);
  };
  const field = (name: BillingField | 'PostCode' | 'PhoneNumber') => ({
    value: `${address[name] ?? ''}`,
    error: errorOf(name),
    onChangeText: (typed: string) => set({ [name]: typed }),
  });
  const choice = (name: 'City' | 'TaxOffice') => ({
    code: address[name],
    error: errorOf(name),
    onChange: (code: string) => {
      setListed((old) => ({ ...old, [name]: code }));
      corrected({ [name]: code });
    },
  });
  const label = (key: string) => `${text(key) ?? ''}*`;
  if (isComing)
    return (
      <AccountPage titleKey="UserWorkAddress">
        <DetailsComing count={6} />
      </AccountPage>
    );
  return (
    <AccountPage
      titleKey="UserWorkAddress"
      buttonText={text('MasterConfirm')}
      onPress={async () => setMistakes(mistakesOf(await dispatch(saveBillingAddress(address))))}
    >
      <FormInput description={label('PaymentInvoiceCompany')} autoComplete="organization" {...field('CompanyName')} />
      <FormInput
        description={label('PaymentInvoiceAddressDetails')}
        autoComplete="street-address"
        {...field('Address')}
      />
      <FormInput
        description={label('MasterCountry')}
        value={country?.name ?? ''}
        fontIcon={selectArrow}
        icon={{ position: 'right' }}
        onPress={() => setOpen(true)}
      />
      {isTurkish ? (
        <ListField description={label('MasterCity')} items={cities} {...choice('City')} />
      ) : (
        <FormInput description={label('MasterCity')} {...field('City')} />
      )}
      {!hideExtra && (
        <FormInput
          description={label('MasterPostalCode')}
          autoComplete="postal-code"
          inputMode={isTurkish ? 'numeric' : 'text'}
          {...field('PostCode')}
        />
      )}
      {isTurkish ? (
        <ListField
          description={label('PaymentInvoiceTaxOffice')}
          items={taxOffices}
          before={({ city }) => city}
          {...choice('TaxOffice')}
        />
      ) : (
        <FormInput description={label('PaymentInvoiceTaxOffice')} autoComplete="off" {...field('TaxOffice')} />
      )}
      <FormInput
        description={label('PaymentInvoiceTaxNo')}
        autoComplete="off"
        inputMode={hasTurkishNumbers ? 'numeric' : 'text'}
        maxLength={hasTurkishNumbers ? 11 : 30}
        {...field('TaxNo')}
      />
      {!hideExtra && (
        <FormInput
          description={text('MasterPhone')}
          autoComplete="tel-national"
          inputMode="tel"
          {...field('PhoneNumber')}
          onChangeText={(typed) => set({ PhoneNumber: phoneAfterTyping(typed, address.PhonePrefix ?? '') })}
        />
      )}
      <CountryPicker
        isVisible={isOpen}
        code={address.Country}
        onChosen={({ code }) => code !== address.Country && set({ Country: code, City: '', TaxOffice: '' })}
        close={() => setOpen(false)}
      />
    </AccountPage>
  );
}
