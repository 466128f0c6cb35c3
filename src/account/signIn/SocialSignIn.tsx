import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { device } from '@/platform/device';
import { ImageWithTextButton } from '@/ui/ImageWithTextButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { LormoImages, Palette, Radius, Typography } from '@/ui/theme';
import { handleAppleLogin, handleGoogleLogin } from './thunks';

/** Google sign-in and, on iOS, Apple sign-in. */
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
      {device.reportedOs === 'ios' && (
        <ImageWithTextButton
          text={text('UserLogInWithApple')}
          textStyle={styles.text}
          fontIcon={<LormoIcons name="apple" size={LormoImages.medium} style={{ color: Palette.text }} />}
          wrapperStyle={styles.button}
          onPress={() => dispatch(handleAppleLogin())}
        />
      )}
      <ImageWithTextButton
        text={text('UserLogInWithGoogle')}
        textStyle={styles.text}
        fontIcon={<LormoIcons name="google" size={LormoImages.medium} style={{ color: Palette.google }} />}
        wrapperStyle={styles.button}
        onPress={() => dispatch(handleGoogleLogin())}
      />
    </>
  );
}

const styles = StyleSheet.create({
  or: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 4 },
  line: { flex: 1, height: 1, backgroundColor: Palette.divider },
  word: { ...Typography.caption, color: Palette.muted },
  button: { minHeight: 52, borderWidth: 1, borderColor: Palette.border, borderRadius: Radius.field },
  text: { ...Typography.headline, fontWeight: '500' },
});
