import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { Html } from '@/ui/Html';
import { Text } from '@/ui/Text';
import { Colors, LormoFonts } from '@/ui/theme';
import { Sheet } from './Sheet';

/** Explains the guaranteed connection between flights of separate tickets. */
export function ZelviFlightPopup({
  isVisible,
  closePopup,
}: {
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
}) {
  const text = useText();
  const content = (text('ZelviFlightsDetailsPopupParagraph') ?? '')
    .replace(/[\r\n\t]| {2}/g, '')
    .replace('<p>&nbsp;</p>', '');
  return (
    <Sheet isVisible={isVisible} closePopup={closePopup}>
      <Text role="heading" style={styles.title}>
        {text('ZelviFlightsDetailsPopupHeader')}
      </Text>
      <Html html={content} style={styles.text} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12, paddingRight: 40, fontSize: LormoFonts.large, fontWeight: '700', color: Colors.black_1 },
  text: { fontSize: LormoFonts.small_1, lineHeight: 21, color: Colors.black_3 },
});
