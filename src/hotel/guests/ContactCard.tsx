import { useState } from 'react';
import { setContact, type TravelForm, useMistakes } from '@/basket/travellers/travelForm';
import { useText } from '@/core/dictionary';
import { type Live, useLive } from '@/core/live';
import { useMemberDetails } from '@/core/useMemberDetails';
import { PhoneField } from '@/refdata/PhoneField';
import { EmailField } from '@/ui/Fields';
import { SummarySection } from '@/ui/SummarySection';

/** Who hears of the reservation. */
export function ContactCard({ form }: { readonly form: Live<TravelForm> }) {
  const text = useText();
  const contact = useLive(form, (all) => all.contact);
  const mistakes = useMistakes(form, 'contact');
  const [focused, setFocused] = useState<'email' | 'phone'>();
  useMemberDetails();
  return (
    <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
      <EmailField
        value={contact.email}
        error={mistakes.email}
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
        error={mistakes.phone}
        focus={focused === 'phone'}
        onChange={(patch) => setContact(form, patch)}
        onBlur={() => setFocused(undefined)}
      />
    </SummarySection>
  );
}
