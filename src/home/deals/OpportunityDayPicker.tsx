import { StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { Choice } from '@/ui/Choice';
import { MultiSlider, useEnds } from '@/ui/MultiSlider';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';
import type { Wish } from './weekly';

interface Props {
  readonly title?: string;
  readonly days: readonly { readonly value: number; readonly text: string }[];
  readonly wish: Wish;
  readonly setDay: (day: number) => unknown;
  readonly setHours: (hours: Wish['hours']) => unknown;
}
const end = 1439;
const two = (value: number) => `${value}`.padStart(2, '0');
const clockText = (minutes: number) => `${two(Math.floor(minutes / 60))}:${two(minutes % 60)}`;

/** A weekday and the hours in which one wants to leave. */
export function OpportunityDayPicker({ title = '', days, wish, setDay, setHours }: Props) {
  const [from, to] = wish.hours;
  return (
    <View style={styles.picker}>
      <Choice
        description={title}
        value={wish.day}
        options={days}
        onChange={(day) => day !== wish.day && setDay(Number(day))}
      />
      <View style={styles.hours}>
        <Text style={styles.hour}>{clockText(from)}</Text>
        <Text style={styles.hour}>{clockText(to)}</Text>
      </View>
      <MultiSlider
        values={[from, to === end ? 1440 : to]}
        min={0}
        max={1440}
        step={120}
        sliderLength={frameWidth * 0.3}
        labels={useEnds(title)}
        valueText={(minutes) => clockText(Math.min(end, minutes))}
        onValuesChange={([low = 0, high = end]) => setHours([Math.min(end, low), Math.min(end, high)])}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flex: 1 },
  hours: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  hour: { ...Letters.small, color: Tones.quiet },
});
