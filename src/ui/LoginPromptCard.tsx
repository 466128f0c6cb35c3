import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { Text } from './Text';
import { SubmitButtonOrange, SubmitButtonWhite } from './TextButton';
import { Colors, LormoFonts } from './theme';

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
          textStyle={[styles.text, { color: Colors.lormo_red }]}
          onPress={() => dispatch(navigate('Signup'))}
        />
        <SubmitButtonOrange
          text={text('UserLogIn')}
          wrapperStyle={styles.button}
          textStyle={styles.text}
          onPress={() => dispatch(navigate('Auth'))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderRadius: 12, backgroundColor: Colors.white },
  reason: { fontSize: LormoFonts.small_1, lineHeight: 20, color: Colors.black_1 },
  row: { flexDirection: 'row', gap: 12 },
  button: { flex: 1, minHeight: 48 },
  text: { fontSize: LormoFonts.medium },
});
