import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { AuthType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { BaseScreen } from '@/ui/BaseScreen';
import { BottomNavigationBar } from '@/ui/BottomBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LormoIcons } from '@/ui/LormoIcons';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { usePull } from '@/ui/usePull';
import { DeactivateForm } from './DeactivateForm';
import { MailingOptions } from './MailingOptions';
import { ProfileForm } from './ProfileForm';

/** Accounts of other services have their password there, and get a mail to choose one of their own. */
const openPassword = (): Step => (dispatch, getState) => {
  const { id } = getState().SessionTracer.user.authData.authType;
  dispatch(navigate(id === AuthType.Lormo.id ? 'PasswordForm' : 'ForgotPassword'));
};

/** All of the account on one page. */
export function AccountInfoScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const pull = usePull(() => dispatch(userActions.fillUserDetails()));
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserAccountDetails" />
        <PullToRefresh {...pull}>
          {(control) => (
            <KeyboardScroll
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.content}
              refreshControl={control}
            >
              <Section title={text('MasterTitleProfile')}>
                <ProfileForm />
              </Section>
              <Section title={text('UserChangePasswordTitle')}>
                <Row text={text('UserChangePassword')} onPress={() => dispatch(openPassword())} />
              </Section>
              <Section title={text('UserAddress')}>
                <Row text={text('UserHomeAddress')} onPress={() => dispatch(navigate('HomeAddress'))} />
                <Row text={text('PaymentInvoiceHeader')} onPress={() => dispatch(navigate('BillingAddress'))} />
              </Section>
              <Section title={text('UserCommunicationPreferences')}>
                <MailingOptions />
              </Section>
              <Section title={text('UserCancelAccount')}>
                <DeactivateForm />
              </Section>
            </KeyboardScroll>
          )}
        </PullToRefresh>
        <BottomNavigationBar activeIndex={1} />
      </View>
    </BaseScreen>
  );
}

const Section = ({ title, children }: { readonly title?: string; readonly children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={Letters.title}>
      {title}
    </Text>
    {children}
  </View>
);
const Row = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <Touch onPress={onPress} style={styles.row}>
    <Text style={[Letters.name, styles.fill]}>{text}</Text>
    <LormoIcons name="chevron_right" size={16} style={{ color: Tones.quiet }} />
  </Touch>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  content: { gap: Space.group, padding: Space.edge },
  section: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  fill: { flex: 1 },
});
