import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { COUNTRY_CODE_TR, type UserAddress, userIsMember } from '@/core/user';
import { type FieldError, getFieldErrors } from '@/core/validate';
import { CountryPicker } from '@/refdata/CountryPicker';
import { normalizePhone } from '@/refdata/phoneNumber';
import { resolveCountry, useCities, useCountries, useTaxOffices } from '@/refdata/pickers';
import { dropdownIcon } from '@/ui/dropdownIcon';
import { FormInput } from '@/ui/FormInput';
import { AccountPage } from './AccountPage';
import { type BillingField, saveBillingAddress } from './address';
import { DetailsLoader } from './DetailsLoader';
import { ListField } from './ListField';

/** The billing address form, also used during a payment. */
export function BillingAddressScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { hideExtra } = useParams('BillingAddress');
  const isMember = useSelector(userIsMember);
  const stored = useSelector(({ SessionTracer }) => SessionTracer.user.billingAddress);
  const isLoading = isMember && !stored;
  const [changes, setChanges] = useState<UserAddress>({});
  // City and tax office picked from the Turkish lists. Kept apart from typed values, so that switching the country back
  // restores them
  const [listed, setListed] = useState<Pick<UserAddress, 'City' | 'TaxOffice'>>({});
  const [errors, setErrors] = useState<readonly FieldError<BillingField>[]>([]);
  const [isOpen, setOpen] = useState(false);
  const countries = useCountries();
  const [cities, taxOffices] = [useCities(), useTaxOffices()];
  const edited = { ...stored, ...changes };
  const country = resolveCountry(countries, edited.Country);
  // Until the countries have loaded, the stored country decides which fields are shown
  const isTurkish = (country?.code ?? (edited.Country || COUNTRY_CODE_TR)) === COUNTRY_CODE_TR;
  const home = (stored?.Country || COUNTRY_CODE_TR) === COUNTRY_CODE_TR ? stored : undefined;
  const listedFields = { City: listed.City ?? home?.City, TaxOffice: listed.TaxOffice ?? home?.TaxOffice };
  const countryFields = country && { Country: country.code, PhonePrefix: country.zipCode };
  const address: UserAddress = { ...edited, ...countryFields, ...(isTurkish && listedFields) };
  const hasTurkishNumbers = address.PhonePrefix === '+90';

  const findError = (name: string) => errors.find(({ field }) => field === name);
  const clearErrors = (patch: object) => setErrors((old) => old.filter(({ field }) => !(field in patch)));
  const set = (patch: UserAddress) => {
    setChanges((old) => ({ ...old, ...patch }));
    clearErrors(patch);
  };
  const field = (name: BillingField | 'PostCode' | 'PhoneNumber') => ({
    value: `${address[name] ?? ''}`,
    error: findError(name),
    onChangeText: (typed: string) => set({ [name]: typed }),
  });
  const choice = (name: 'City' | 'TaxOffice') => ({
    code: address[name],
    error: findError(name),
    onChange: (code: string) => {
      setListed((old) => ({ ...old, [name]: code }));
      clearErrors({ [name]: code });
    },
  });
  const label = (key: string) => `${text(key) ?? ''}*`;
  if (isLoading)
    return (
      <AccountPage titleKey="UserWorkAddress">
        <DetailsLoader count={6} />
      </AccountPage>
    );
  return (
    <AccountPage
      titleKey="UserWorkAddress"
      buttonText={text('MasterConfirm')}
      onPress={async () => setErrors(getFieldErrors(await dispatch(saveBillingAddress(address))))}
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
        fontIcon={dropdownIcon}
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
          autoCapitalize="characters"
          inputMode={isTurkish ? 'numeric' : 'text'}
          {...field('PostCode')}
        />
      )}
      {isTurkish ? (
        <ListField
          description={label('PaymentInvoiceTaxOffice')}
          items={taxOffices}
          renderPrefix={({ city }) => city}
          {...choice('TaxOffice')}
        />
      ) : (
        <FormInput description={label('PaymentInvoiceTaxOffice')} autoComplete="off" {...field('TaxOffice')} />
      )}
      <FormInput
        description={label('PaymentInvoiceTaxNo')}
        autoComplete="off"
        autoCapitalize="characters"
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
          onChangeText={(typed) => set({ PhoneNumber: normalizePhone(typed, address.PhonePrefix ?? '') })}
        />
      )}
      <CountryPicker
        isVisible={isOpen}
        code={address.Country}
        onSelect={({ code }) => code !== address.Country && set({ Country: code, City: '', TaxOffice: '' })}
        close={() => setOpen(false)}
      />
    </AccountPage>
  );
}
