import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { isEmail, normalizeEmail } from '@/core/email';
import { type Observable, useObservable } from '@/core/observable';
import { createRequestGuard } from '@/core/requestGuard';
import { useDispatch, useSelector } from '@/core/state';
import { useMemberDetails } from '@/core/useMemberDetails';
import { userActions } from '@/core/userActions';
import { PhoneField } from '@/refdata/PhoneField';
import { Checkbox } from '@/ui/Checkbox';
import { EmailField } from '@/ui/Fields';
import { PrimaryInfo } from '@/ui/InfoBox';
import { SummarySection } from '@/ui/SummarySection';
import { HistoryPickerButton } from './HistoryPickerButton';
import { fillContact, type HistoryStore } from './history';
import { setContact, type TravelForm, useFieldErrors } from './travelForm';

interface Props {
  readonly form: Observable<TravelForm>;
  readonly product: 'flight' | 'bus';
  readonly history: HistoryStore;
}
const sentTo = {
  flight: 'FlightTicketDetailsWillBeSentAfterPaymentCompleted',
  bus: 'BusTicketDetailsWillBeSentAfterPaymentCompleted',
} as const;

/** Contact details, with an opt-in for marketing e-mails. */
export function ContactForm({ form, product, history }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const contact = useObservable(form, (all) => all.contact);
  const mailing = useObservable(form, (all) => all.mailing);
  const errors = useFieldErrors(form, 'contact');
  const accountEmail = useSelector(({ SessionTracer }) => SessionTracer.user.email);
  const [focused, setFocused] = useState<'email' | 'phone'>();
  const [next] = useState(createRequestGuard);
  useMemberDetails();

  /** Shows the opt-in unless the address already accepts mailings. */
  const askForMailing = async () => {
    const isNewest = next();
    const email = normalizeEmail(form.get().contact.email);
    const isAllowed = !isEmail(email) || (await dispatch(userActions.getIsMailingAllowed(email, false)));
    if (isNewest()) form.update((old) => ({ ...old, mailing: { ...old.mailing, isAsked: !isAllowed } }));
  };
  const accountChanged = useEffectEvent(askForMailing);
  useEffect(() => {
    if (accountEmail) void accountChanged();
  }, [accountEmail]);

  return (
    <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
      <HistoryPickerButton
        history={history}
        onSelect={(record) => {
          fillContact(form, record);
          void askForMailing();
        }}
      />
      <EmailField
        value={contact.email}
        error={errors.email}
        focus={focused === 'email'}
        returnKeyType="next"
        blurOnSubmit={false}
        submitBehavior="submit"
        onChangeText={(email) => setContact(form, { email })}
        onSubmitEditing={() => setFocused('phone')}
        onBlur={() => {
          setFocused(undefined);
          void askForMailing();
        }}
      />
      <PhoneField
        description={text('FlightMobile')}
        value={contact}
        error={errors.phone}
        focus={focused === 'phone'}
        onChange={(patch) => setContact(form, patch)}
        onBlur={() => setFocused(undefined)}
      />
      {mailing.isAsked && (
        <Checkbox
          title={text('MasterMailingAgreement')}
          checked={mailing.isAccepted}
          size={20}
          parentStyle={styles.box}
          onPress={() =>
            form.update((old) => ({ ...old, mailing: { ...old.mailing, isAccepted: !old.mailing.isAccepted } }))
          }
        />
      )}
      <PrimaryInfo text={text(sentTo[product])} />
    </SummarySection>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'flex-start' },
});
