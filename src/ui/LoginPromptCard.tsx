import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { Text } from './Text';
import { SubmitButtonOrange, SubmitButtonWhite } from './TextButton';
import { Colors, Corners, Letters, Space } from './theme';

/** Asks for an account, while there is none, and leads on to it. */
export function LoginPromptCard({ hasReason = true }: { readonly hasReason?: boolean }) {
  const dispatch = useDispatch();
  const text = useText();
  if (useSelector(userIsMember)) return null;
  return (
    <View style={styles.card}>
      {hasReason && <Text style={styles.reason}>{text('PaymentPointEarnRuleMobile')}</Text>}
      <View style={styles.row}>
        <SubmitButtonWhite
          text={text('UserSignUp')}
          wrapperStyle={[styles.button, { borderColor: Colors.lormo_red }]}
          textStyle={{ color: Colors.lormo_red }}
          onPress={() => dispatch(navigate('Signup'))}
        />
        <SubmitButtonOrange
          text={text('UserLogIn')}
          wrapperStyle={styles.button}
          onPress={() => dispatch(navigate('Auth'))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Colors.white },
  reason: Letters.text,
  row: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
