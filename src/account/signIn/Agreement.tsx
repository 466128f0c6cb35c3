import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { URL_GOOGLE_DOC, URL_PRIVACY_POLICY, URL_TERMS_OF_SERVICE } from '@/core/settings';
import { openUrl } from '@/core/systemLinks';
import { Checkbox } from '@/ui/Checkbox';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';

const openPrivacy = () => openUrl(URL_GOOGLE_DOC + URL_PRIVACY_POLICY);
const openTerms = () => openUrl(URL_GOOGLE_DOC + URL_TERMS_OF_SERVICE);

interface Props {
  readonly isAccepted: boolean;
  readonly accept: (isAccepted: boolean) => unknown;
}
/** The box for the privacy policy and the terms of service, whose names lead to them. */
export function Agreement({ isAccepted, accept }: Props) {
  const agreement = useText()('UserRegisterSubtitleMobile') ?? '';
  const [start, privacy, middle, terms, end] = agreement.split('/');
  const toggle = () => accept(!isAccepted);
  const link = (name: string | undefined, open: () => unknown) => (
    <Text role="link" style={styles.link} onPress={open}>
      {name}
    </Text>
  );
  return (
    <View style={styles.row}>
      <Checkbox checked={isAccepted} size={22} accessibilityLabel={agreement.replaceAll('/', '')} onPress={toggle} />
      <Text style={styles.text}>
        <Text onPress={toggle}>{start}</Text>
        {link(privacy, openPrivacy)}
        <Text onPress={toggle}>{middle}</Text>
        {link(terms, openTerms)}
        <Text onPress={toggle}>{end}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // The mark stands in the middle of what takes its taps
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: -11 },
  text: { ...Letters.text, flex: 1 },
  link: { fontWeight: '700', color: Tones.action },
});
