import { useText } from '@/core/dictionary';
import { Html } from '@/ui/Html';
import { Sheet } from '@/ui/Sheet';
import { Typography } from '@/ui/theme';
import { tidyMarkup } from './markup';

interface Props {
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
}
/** Explains the guaranteed connection between separate tickets. */
export function ZelviFlightPopup({ isVisible, closePopup }: Props) {
  const text = useText();
  return (
    <Sheet isVisible={isVisible} closeModal={closePopup} title={text('ZelviFlightsDetailsPopupHeader')}>
      <Html html={tidyMarkup(text('ZelviFlightsDetailsPopupParagraph') ?? '')} style={Typography.body} />
    </Sheet>
  );
}
