import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { GlyphName } from '@/ui/glyphs';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, LormoImages, Tones } from '@/ui/theme';

interface Props {
  readonly icon: GlyphName;
  readonly value?: string;
  /** What the row asks for. */
  readonly label: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly onPress: () => unknown;
  readonly children?: ReactNode;
}

/** A row of a search form: what it asks for and what is chosen; a tap opens its picker. */
export const InputView = ({ icon, value, label, style, onPress, children }: Props) => (
  <Touch onPress={onPress} style={[styles.row, style]}>
    <LormoIcons name={icon} size={LormoImages.large} style={styles.icon} />
    <Chosen label={label} value={value} />
    {children}
  </Touch>
);

/** The label small above the value. */
export const Chosen = ({ label, value }: Pick<Partial<Props>, 'label' | 'value'>) => (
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
    backgroundColor: Tones.field,
  },
  icon: { color: Tones.quiet },
  texts: { flex: 1, paddingVertical: 7 },
  label: { ...Letters.small, color: Tones.quiet },
  value: { ...Letters.name, lineHeight: 20 },
});
