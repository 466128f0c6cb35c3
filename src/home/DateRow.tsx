import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, LormoImages, Tones } from '@/ui/theme';
import { Chosen } from './InputView';

interface Half {
  readonly header?: string;
  /** Without one the half offers to add a date. */
  readonly date?: string;
  readonly onPress: () => unknown;
}

/** A row with two dates side by side. */
export const DateRow = ({ halves }: { readonly halves: readonly Half[] }) => (
  <View style={styles.row}>
    {halves.map(({ header, date, onPress }) => (
      <Touch key={header} onPress={onPress} style={styles.half}>
        {date ? null : <LormoIcons name="plus_circle" size={LormoImages.medium} style={styles.icon} />}
        <Chosen label={header} value={date} />
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  // Its ground is the line between the halves, which stand one above the other where letters are large
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 1,
    borderRadius: Corners.field,
    overflow: 'hidden',
    backgroundColor: Tones.border,
  },
  half: {
    flexGrow: 1,
    flexBasis: forWords(132),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 12,
    backgroundColor: Tones.field,
  },
  icon: { color: Tones.action },
});
