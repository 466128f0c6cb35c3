import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { Text } from './Text';
import { TextButton } from './TextButton';
import { Corners, Letters, Space, Tones } from './theme';

interface Props {
  /** The key of what an account is good for. */
  readonly reason?: 'PaymentPointEarnRuleMobile' | 'PaymentPointsNextTime';
}
/** Offers an account, while there is none; quietly, since the page leads on without. */
export function LoginPromptCard({ reason = 'PaymentPointEarnRuleMobile' }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  if (useSelector(userIsMember)) return null;
  const way = (key: string, to: 'Auth' | 'Signup') => (
    <TextButton text={text(key)} textStyle={styles.link} onPress={() => dispatch(navigate(to))} />
  );
  return (
    <View style={styles.card}>
      <Text style={styles.reason}>{text(reason)}</Text>
      <View style={styles.row}>
        {way('UserLogIn', 'Auth')}
        {way('UserSignUp', 'Signup')}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  reason: { ...Letters.small, paddingTop: 10, color: Tones.quiet },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Space.group },
  link: { ...Letters.text, color: Tones.action, fontWeight: '600' },
});
