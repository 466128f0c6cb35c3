import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type Thunk, useDispatch } from '@/core/state';
import { AuthType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { BaseScreen } from '@/ui/BaseScreen';
import { BottomNavigationBar } from '@/ui/BottomBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LormoIcons } from '@/ui/LormoIcons';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { DeactivateForm } from './DeactivateForm';
import { MailingOptions } from './MailingOptions';
import { ProfileForm } from './ProfileForm';

/** Social accounts have no password here, so they set one by e-mail. */
const openPassword = (): Thunk => (dispatch, getState) => {
  const { id } = getState().SessionTracer.user.authData.authType;
  dispatch(navigate(id === AuthType.Lormo.id ? 'PasswordForm' : 'ForgotPassword'));
};

export function AccountInfoScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const pull = usePullToRefresh(() => dispatch(userActions.fillUserDetails()));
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
    <Text role="heading" aria-level={2} style={Typography.title}>
      {title}
    </Text>
    {children}
  </View>
);
const Row = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <Touchable onPress={onPress} style={styles.row}>
    <Text style={[Typography.headline, styles.fill]}>{text}</Text>
    <LormoIcons name="chevron_right" size={16} style={{ color: Palette.muted }} />
  </Touchable>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  content: { gap: Spacing.group, padding: Spacing.edge },
  section: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  fill: { flex: 1 },
});
