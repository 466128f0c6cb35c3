import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, scaleWithFont } from '@/ui/theme';
import { LabeledValue } from './InputView';

interface DateCell {
  readonly header?: string;
  /** If absent, offers to add a date. */
  readonly date?: string;
  readonly onPress: () => unknown;
}

/** A row with two dates side by side. */
export const DateRow = ({ dates }: { readonly dates: readonly DateCell[] }) => (
  <View style={styles.row}>
    {dates.map(({ header, date, onPress }) => (
      <Touchable key={header} onPress={onPress} style={styles.half}>
        {date ? null : <LormoIcons name="plus_circle" size={LormoImages.medium} style={styles.icon} />}
        <LabeledValue label={header} value={date} />
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  // The background shows as a line between the dates, which wrap at large font sizes
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 1,
    borderRadius: Radius.field,
    overflow: 'hidden',
    backgroundColor: Palette.border,
  },
  half: {
    flexGrow: 1,
    flexBasis: scaleWithFont(132),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 12,
    backgroundColor: Palette.field,
  },
  icon: { color: Palette.action },
});
