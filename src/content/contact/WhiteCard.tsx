import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Corners, Space, Tones } from '@/ui/theme';

interface Props {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}
export const WhiteCard = ({ style, children }: Props) => <View style={[styles.card, style]}>{children}</View>;

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
});
