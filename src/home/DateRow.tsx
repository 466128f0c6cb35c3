import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { RowWrapper } from '@/ui/RowWrapper';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';

interface Half {
  readonly header?: string;
  /** Without one the half offers to add a date. */
  readonly date?: string;
  readonly onPress: () => unknown;
}

/** A row with two dates side by side. */
export const DateRow = ({ halves }: { readonly halves: readonly Half[] }) => (
  <RowWrapper style={styles.row}>
    {halves.map(({ header, date, onPress }, index) => (
      <Touch
        key={header}
        label={`${header}: ${date ?? '+'}`}
        onPress={onPress}
        style={[styles.half, index > 0 && styles.divided]}
      >
        {date ? null : <LormoIcons name="plus_circle" size={LormoImages.medium} style={styles.icon} />}
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.header}>
            {header}
          </Text>
          {!!date && (
            <Text numberOfLines={1} style={styles.date}>
              {date}
            </Text>
          )}
        </View>
      </Touch>
    ))}
  </RowWrapper>
);

const styles = StyleSheet.create({
  row: { minHeight: 64, paddingHorizontal: 0 },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 64, paddingHorizontal: 12 },
  divided: { borderLeftWidth: 1, borderLeftColor: Colors.grey_4 },
  icon: { color: Colors.lormo_red },
  texts: { flexShrink: 1, gap: 3 },
  header: { fontSize: LormoFonts.xsmall_2, color: Colors.grey_8 },
  date: { fontSize: LormoFonts.small_1, fontWeight: '700', color: Colors.body_text_color },
});
