import { useState } from 'react';
import { setContact, type TravelForm, useFieldErrors } from '@/basket/travellers/travelForm';
import { useText } from '@/core/dictionary';
import { type Observable, useObservable } from '@/core/observable';
import { useMemberDetails } from '@/core/useMemberDetails';
import { PhoneField } from '@/refdata/PhoneField';
import { EmailField } from '@/ui/Fields';
import { SummarySection } from '@/ui/SummarySection';

export function ContactCard({ form }: { readonly form: Observable<TravelForm> }) {
  const text = useText();
  const contact = useObservable(form, (all) => all.contact);
  const errors = useFieldErrors(form, 'contact');
  const [focused, setFocused] = useState<'email' | 'phone'>();
  useMemberDetails();
  return (
    <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
      <EmailField
        value={contact.email}
        error={errors.email}
        focus={focused === 'email'}
        returnKeyType="next"
        blurOnSubmit={false}
        submitBehavior="submit"
        onChangeText={(email) => setContact(form, { email })}
        onSubmitEditing={() => setFocused('phone')}
        onBlur={() => setFocused(undefined)}
      />
      <PhoneField
        hasCountryName
        description={text('FlightContactPhoneNumber')}
        value={contact}
        error={errors.phone}
        focus={focused === 'phone'}
        onChange={(patch) => setContact(form, patch)}
        onBlur={() => setFocused(undefined)}
      />
    </SummarySection>
  );
}
