/*
 * Lets the user choose a weekday from a dropdown and a range of departure hours with a two-ended
 * slider. The chosen values live in the parent and come back as preferredTime. Hours are minutes
 * since midnight and end at 23:59, while the slider works on a scale up to 1440, so values are
 * converted on the way in and out.
 */
import { StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { Dropdown } from '@/ui/Dropdown';
import { MultiSlider, useRangeLabels } from '@/ui/MultiSlider';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';
import type { PreferredTime } from './weekendSearch';

interface Props {
  readonly title?: string;
  readonly days: readonly { readonly value: number; readonly text: string }[];
  readonly preferredTime: PreferredTime;
  readonly setDay: (day: number) => unknown;
  readonly setHours: (hours: PreferredTime['hours']) => unknown;
}
/**
 * The last minute of a day, 23 * 60 + 59. One more would be printed as "24:00".
 */
const lastMinute = 1439;
const padTwo = (value: number) => `${value}`.padStart(2, '0');
/**
 * For 1439 this gives 23 and 59, so "23:59"; 600 gives "10:00".
 */
const formatMinutes = (minutes: number) => `${padTwo(Math.floor(minutes / 60))}:${padTwo(minutes % 60)}`;

/** Picks a weekday and a time range for departure. */
export function OpportunityDayPicker({ title = '', days, preferredTime, setDay, setHours }: Props) {
  const [from, to] = preferredTime.hours;
  // The slider moves in steps of 120, and 1439 is not on that scale, so it is passed as 1440 and
  // capped again when a handle moves. Picking the day already chosen is ignored, which spares the
  // parent a needless change.
  return (
    <View style={styles.picker}>
      <Dropdown
        description={title}
        value={preferredTime.day}
        options={days}
        onChange={(day) => day !== preferredTime.day && setDay(Number(day))}
      />
      <View style={styles.hours}>
        <Text style={styles.hour}>{formatMinutes(from)}</Text>
        <Text style={styles.hour}>{formatMinutes(to)}</Text>
      </View>
      <MultiSlider
        values={[from, to === lastMinute ? 1440 : to]}
        min={0}
        max={1440}
        step={120}
        sliderLength={frameWidth * 0.3}
        labels={useRangeLabels(title)}
        valueText={(minutes) => formatMinutes(Math.min(lastMinute, minutes))}
        onValuesChange={([low = 0, high = lastMinute]) =>
          setHours([Math.min(lastMinute, low), Math.min(lastMinute, high)])
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flex: 1 },
  hours: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  hour: { ...Typography.caption, color: Palette.muted },
});
