import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { device } from '@/platform/device';
import { ImageWithTextButton } from '@/ui/ImageWithTextButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Corners, Letters, LormoImages, Tones } from '@/ui/theme';
import { handleAppleLogin, handleGoogleLogin } from './steps';

/** The accounts that travellers may use in place of a password. */
export function SocialSignIn() {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <>
      <View style={styles.or}>
        <View style={styles.line} />
        <Text style={styles.word}>{text('MasterOr')}</Text>
        <View style={styles.line} />
      </View>
      {device.os === 'ios' && (
        <ImageWithTextButton
          text={text('UserLogInWithApple')}
          textStyle={styles.text}
          fontIcon={<LormoIcons name="apple" size={LormoImages.medium} style={{ color: Tones.text }} />}
          wrapperStyle={styles.button}
          onPress={() => dispatch(handleAppleLogin())}
        />
      )}
      <ImageWithTextButton
        text={text('UserLogInWithGoogle')}
        textStyle={styles.text}
        fontIcon={<LormoIcons name="google" size={LormoImages.medium} style={{ color: Tones.google }} />}
        wrapperStyle={styles.button}
        onPress={() => dispatch(handleGoogleLogin())}
      />
    </>
  );
}

const styles = StyleSheet.create({
  or: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 4 },
  line: { flex: 1, height: 1, backgroundColor: Tones.line },
  word: { ...Letters.small, color: Tones.quiet },
  button: { minHeight: 52, borderWidth: 1, borderColor: Tones.border, borderRadius: Corners.field },
  text: { ...Letters.name, fontWeight: '500' },
});
