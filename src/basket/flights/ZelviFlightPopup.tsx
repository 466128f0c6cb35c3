import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { Html } from '@/ui/Html';
import { Sheet } from '@/ui/Sheet';
import { Typography } from '@/ui/theme';
import { tidyMarkup } from '../flights/markup';

/** Explains the guaranteed connection between separate tickets. */
export function ZelviFlightPopup({
  isVisible,
  closePopup,
}: {
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
}) {
  const text = useText();
  return (
    <Sheet isVisible={isVisible} closeModal={closePopup} title={text('ZelviFlightsDetailsPopupHeader')}>
      <Html html={tidyMarkup(text('ZelviFlightsDetailsPopupParagraph') ?? '')} style={styles.text} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  text: Typography.body,
});
