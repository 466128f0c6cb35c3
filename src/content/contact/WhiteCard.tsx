import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Palette, Radius, Spacing } from '@/ui/theme';

interface Props {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}
export const WhiteCard = ({ style, children }: Props) => <View style={[styles.card, style]}>{children}</View>;

const styles = StyleSheet.create({
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
});
