import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CitizenNoField, DayField, GenderField, NameField, SurnameField } from '@/basket/travellers/TravellerFields';
import { today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { PhoneVerification } from '@/payment/verification/PhoneVerification';
import { CountryField } from '@/refdata/CountryField';
import { PhoneField } from '@/refdata/PhoneField';
import { FieldRow } from '@/ui/FieldRow';
import { FormInput } from '@/ui/FormInput';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, TextButton } from '@/ui/TextButton';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { DetailsLoader } from './DetailsLoader';
import { createProfileForm, type ProfileForm as Form, filterNameInput, submitForm } from './details';

/** The member's profile. Reloading the details keeps unsaved edits. */
export function ProfileForm() {
  const dispatch = useDispatch();
  const text = useText();
  const user = useSelector(({ SessionTracer }) => SessionTracer.user);
  const isMember = useSelector(userIsMember);
  const [changes, setChanges] = useState<Partial<Form>>({});
  const [isVerifying, setVerifying] = useState(false);
  const stored = createProfileForm(user);
  const form = { ...stored, ...changes };
  const set = (patch: Partial<Form>) => setChanges((old) => ({ ...old, ...patch }));
  const { phone } = form;
  const isVerified =
    user.isPhoneVerified && phone.phone === stored.phone.phone && phone.zipCode === stored.phone.zipCode;
  const save = async () => {
    if (await dispatch(submitForm(form))) setChanges({});
  };
  if (isMember && !user.homeAddress) return <DetailsLoader count={6} />;
  return (
    <View style={styles.form}>
      <FieldRow>
        <NameField
          value={form.firstName}
          onChange={(typed, isComposed) => set({ firstName: filterNameInput(form.firstName, typed, isComposed) })}
        />
        <SurnameField
          value={form.lastName}
          onChange={(typed, isComposed) => set({ lastName: filterNameInput(form.lastName, typed, isComposed) })}
        />
      </FieldRow>
      <CitizenNoField value={form.citizenNo} onChange={(citizenNo) => set({ citizenNo })} />
      <CountryField
        description={text('UserNationality')}
        code={form.nationality}
        onChange={({ code }) => set({ nationality: code })}
      />
      <PhoneField
        description={text('FlightMobile')}
        value={phone}
        onChange={(patch) => set({ phone: { ...phone, ...patch } })}
      />
      {!!phone.phone &&
        (isVerified ? (
          <View style={styles.verified}>
            <LormoIcons name="check-circle" size={16} style={{ color: Palette.action }} />
            <Text style={Typography.caption}>{text('UserPhoneVerified')}</Text>
          </View>
        ) : phone.zipCode === '+90' ? (
          <TextButton text={text('UserVerifyPhone')} textStyle={styles.link} onPress={() => setVerifying(true)} />
        ) : (
          <Text style={Typography.caption}>{text('UserOnlyTurkishPhones')}</Text>
        ))}
      <GenderField value={form.gender} onChange={(gender) => set({ gender })} />
      <DayField
        description={text('UserDateOfBirth')}
        value={form.birthDate}
        days={{ first: '1900-01-01', last: today(), start: form.birthDate }}
        onChange={(birthDate) => set({ birthDate })}
      />
      <FormInput description={text('UserEmail')} value={user.email} editable={false} />
      <SubmitButtonBlue text={text('UserSavePreferences')} onPress={save} />
      <PhoneVerification
        isVisible={isVerifying}
        close={() => setVerifying(false)}
        phone={phone.phone}
        onVerified={() => setChanges(({ phone: _, ...others }) => others)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Spacing.field },
  verified: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
});
