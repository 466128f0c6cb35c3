import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { GlyphName } from '@/ui/glyphs';
import { LormoIcons } from '@/ui/LormoIcons';
import { RowWrapper } from '@/ui/RowWrapper';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';

interface Props {
  readonly icon: GlyphName;
  readonly value?: string;
  /** What the row asks for. */
  readonly label: string;
  readonly onPress: () => unknown;
  readonly children?: ReactNode;
}

/** A row of a search form: an icon and what is chosen; a tap opens its picker. */
export const InputView = ({ icon, value, label, onPress, children }: Props) => (
  <Touch label={`${label}: ${value ?? ''}`} onPress={onPress}>
    <RowWrapper style={styles.row}>
      <LormoIcons name={icon} size={LormoImages.large} style={styles.icon} />
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      {children}
    </RowWrapper>
  </Touch>
);

const styles = StyleSheet.create({
  row: { gap: 12, minHeight: 56 },
  icon: { color: Colors.body_text_color },
  value: { flex: 1, fontSize: LormoFonts.small_2, fontWeight: '600', color: Colors.body_text_color },
});
