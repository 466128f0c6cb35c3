import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { isEmail, tidyEmail } from '@/core/email';
import { latest } from '@/core/latest';
import { type Live, useLive } from '@/core/live';
import { useDispatch, useSelector } from '@/core/state';
import { useMemberDetails } from '@/core/useMemberDetails';
import { userActions } from '@/core/userActions';
import { PhoneField } from '@/refdata/PhoneField';
import { Checkbox } from '@/ui/Checkbox';
import { EmailField } from '@/ui/Fields';
import { PrimaryInfo } from '@/ui/InfoBox';
import { SummarySection } from '@/ui/SummarySection';
import { HistoryHint } from './HistoryHint';
import { fillContact, type HistoryPlace } from './history';
import { setContact, type TravelForm, useMistakes } from './travelForm';

interface Props {
  readonly form: Live<TravelForm>;
  readonly product: 'flight' | 'bus';
  readonly history: HistoryPlace;
}
const sentTo = {
  flight: 'FlightTicketDetailsWillBeSentAfterPaymentCompleted',
  bus: 'BusTicketDetailsWillBeSentAfterPaymentCompleted',
} as const;

/** Where the tickets go, and whether offers may follow them. */
export function ContactForm({ form, product, history }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const contact = useLive(form, (all) => all.contact);
  const mailing = useLive(form, (all) => all.mailing);
  const mistakes = useMistakes(form, 'contact');
  const accountEmail = useSelector(({ SessionTracer }) => SessionTracer.user.email);
  const [focused, setFocused] = useState<'email' | 'phone'>();
  const [next] = useState(latest);
  useMemberDetails();

  /** The box shows for an address to which the server doesn't allow mailings yet. */
  const askForMailing = async () => {
    const isNewest = next();
    const email = tidyEmail(form.get().contact.email);
    const isAllowed = !isEmail(email) || (await dispatch(userActions.getIsMailingAllowed(email, false)));
    if (isNewest()) form.change((old) => ({ ...old, mailing: { ...old.mailing, isAsked: !isAllowed } }));
  };
  const accountChanged = useEffectEvent(askForMailing);
  useEffect(() => {
    if (accountEmail) void accountChanged();
  }, [accountEmail]);

  return (
    <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
      <HistoryHint
        place={history}
        onChosen={(record) => {
          fillContact(form, record);
          void askForMailing();
        }}
      />
      <EmailField
        value={contact.email}
        error={mistakes.email}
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
        error={mistakes.phone}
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
            form.change((old) => ({ ...old, mailing: { ...old.mailing, isAccepted: !old.mailing.isAccepted } }))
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
