import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { Text } from './Text';
import { TextButton } from './TextButton';
import { Palette, Radius, Spacing, Typography } from './theme';

interface Props {
  /** Text key of the reason to sign in. */
  readonly reason?: 'PaymentPointEarnRuleMobile' | 'PaymentPointsNextTime';
}
/** Invites guests to sign in or sign up; they can go on without. */
export function LoginPromptCard({ reason = 'PaymentPointEarnRuleMobile' }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  if (useSelector(userIsMember)) return null;
  const renderLink = (key: string, to: 'Auth' | 'Signup') => (
    <TextButton text={text(key)} textStyle={styles.link} onPress={() => dispatch(navigate(to))} />
  );
  return (
    <View style={styles.card}>
      <Text style={styles.reason}>{text(reason)}</Text>
      <View style={styles.row}>
        {renderLink('UserLogIn', 'Auth')}
        {renderLink('UserSignUp', 'Signup')}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  reason: { ...Typography.caption, paddingTop: 10, color: Palette.muted },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.group },
  link: { ...Typography.body, color: Palette.action, fontWeight: '600' },
});
