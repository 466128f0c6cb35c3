import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { GlyphName } from '@/ui/glyphs';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Typography } from '@/ui/theme';

interface Props {
  readonly icon: GlyphName;
  readonly value?: string;
  readonly label: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly onPress: () => unknown;
  readonly children?: ReactNode;
}

/** A search form row with label and value. Opens a picker on tap. */
export const InputView = ({ icon, value, label, style, onPress, children }: Props) => (
  <Touchable onPress={onPress} style={[styles.row, style]}>
    <LormoIcons name={icon} size={LormoImages.large} style={styles.icon} />
    <LabeledValue label={label} value={value} />
    {children}
  </Touchable>
);

export const LabeledValue = ({ label, value }: Pick<Partial<Props>, 'label' | 'value'>) => (
  <View style={styles.texts}>
    <Text style={styles.label}>{label}</Text>
    {!!value && <Text style={styles.value}>{value}</Text>}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 12,
    borderRadius: 5,
    backgroundColor: Palette.field,
  },
  icon: { color: Palette.muted },
  texts: { flex: 1, paddingVertical: 7 },
  label: { ...Typography.caption, color: Palette.muted },
  value: { ...Typography.headline, lineHeight: 20 },
});
