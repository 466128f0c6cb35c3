/*
 * Shows the details of the refund guarantee, an HTML text from the dictionary, in a scrolling page
 * below a header that closes it.
 */
import { View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Html } from '@/ui/Html';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { Palette, Spacing } from '@/ui/theme';

/**
 * The hook is called in the middle of the markup, so that element must not become conditional.
 */
export const RefundInsuranceDetailScreen = () => (
  <View style={{ flex: 1, backgroundColor: Palette.card }}>
    <ModalCloseHeader titleKey="TicketAssuranceDetailsPopupHeader" />
    <KeyboardScroll contentContainerStyle={{ padding: Spacing.edge }}>
      <Html html={useText()('TicketAssuranceDetailsPopupParagraph')} />
    </KeyboardScroll>
  </View>
);
