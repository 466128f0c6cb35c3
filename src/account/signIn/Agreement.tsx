import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { URL_GOOGLE_DOC, URL_PRIVACY_POLICY, URL_TERMS_OF_SERVICE } from '@/core/settings';
import { openUrl } from '@/core/systemLinks';
import { Checkbox } from '@/ui/Checkbox';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';

const openPrivacy = () => openUrl(URL_GOOGLE_DOC + URL_PRIVACY_POLICY);
const openTerms = () => openUrl(URL_GOOGLE_DOC + URL_TERMS_OF_SERVICE);

interface Props {
  readonly isAccepted: boolean;
  readonly onChange: (isAccepted: boolean) => unknown;
}
/** Checkbox with links to the privacy policy and the terms of service. */
export function Agreement({ isAccepted, onChange }: Props) {
  const agreement = useText()('UserRegisterSubtitleMobile') ?? '';
  const [start, privacy, middle, terms, end] = agreement.split('/');
  const toggle = () => onChange(!isAccepted);
  const renderLink = (name: string | undefined, open: () => unknown) => (
    <Text role="link" style={styles.link} onPress={open}>
      {name}
    </Text>
  );
  return (
    <View style={styles.row}>
      <Checkbox checked={isAccepted} size={22} accessibilityLabel={agreement.replaceAll('/', '')} onPress={toggle} />
      <Text style={styles.text}>
        <Text onPress={toggle}>{start}</Text>
        {renderLink(privacy, openPrivacy)}
        <Text onPress={toggle}>{middle}</Text>
        {renderLink(terms, openTerms)}
        <Text onPress={toggle}>{end}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Offset of the mark within its touch target
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: -11 },
  text: { ...Typography.body, flex: 1 },
  link: { fontWeight: '700', color: Palette.action },
});
