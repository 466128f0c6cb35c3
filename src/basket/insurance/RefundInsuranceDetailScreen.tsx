import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Html } from '@/ui/Html';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { Space, Tones } from '@/ui/theme';

/** The terms of the guarantee to get the fare back. */
export const RefundInsuranceDetailScreen = () => (
  <View style={{ flex: 1, backgroundColor: Tones.card }}>
    <ModalCloseHeader titleKey="TicketAssuranceDetailsPopupHeader" />
    <KeyboardScroll contentContainerStyle={{ padding: Space.edge }}>
      <Html html={useText()('TicketAssuranceDetailsPopupParagraph')} />
    </KeyboardScroll>
  </View>
);
