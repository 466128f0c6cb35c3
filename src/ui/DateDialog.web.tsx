import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { calendarOf } from './calendarNames';
import type { DateDialogProps } from './DateDialog';
import { Frame } from './Frame';
import { SubmitButtonOrange, TextButton } from './TextButton';
import { Colors, LormoFonts } from './theme';

type Option = readonly [value: number, text: string | number];
const upTo = (count: number, from = 0) => Array.from({ length: count }, (_, index) => from + index);

/** Day, month and year as the browser's own drop-downs, so that any year is one choice away. */
export function DateDialog({ value, minDate, maxDate, languageCode, onDateChange, dismiss }: DateDialogProps) {
  const [date, setDate] = useState(value);
  const text = useText();
  const [year, month, day] = [date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()];
  const lastYear = (maxDate ?? new Date(Date.UTC(year + 20, 0, 1))).getUTCFullYear();
  const firstYear = (minDate ?? new Date(Date.UTC(1900, 0, 1))).getUTCFullYear();
  const daysIn = (y: number, m: number) => new Date(Date.UTC(y, m + 1, 0)).getUTCDate();
  const set = (y: number, m: number, d: number) => {
    const time = Date.UTC(y, m, Math.min(d, daysIn(y, m)));
    setDate(new Date(Math.min(Math.max(time, minDate?.getTime() ?? -Infinity), maxDate?.getTime() ?? Infinity)));
  };
  const choice = (label: string, current: number, options: readonly Option[], choose: (value: number) => void) => (
    <select
      aria-label={text(label)}
      value={current}
      onChange={(event) => choose(Number(event.target.value))}
      style={select}
    >
      {options.map(([option, shown]) => (
        <option key={option} value={option}>
          {shown}
        </option>
      ))}
    </select>
  );
  return (
    <Frame isVisible place="bottom" closeModal={dismiss} animationInTiming={250}>
      <View style={styles.sheet}>
        <View style={styles.row}>
          {choice(
            'LabelDay',
            day,
            upTo(daysIn(year, month), 1).map((d) => [d, d]),
            (d) => set(year, month, d),
          )}
          {choice(
            'LabelMonth',
            month,
            upTo(12).map((m) => [m, calendarOf(languageCode).monthNames[m]!]),
            (m) => set(year, m, day),
          )}
          {choice(
            'LabelYear',
            year,
            upTo(lastYear - firstYear + 1).map((back) => [lastYear - back, lastYear - back]),
            (y) => set(y, month, day),
          )}
        </View>
        <View style={styles.row}>
          <TextButton text={text('MasterCancel')} wrapperStyle={styles.button} onPress={dismiss} />
          <SubmitButtonOrange text="OK" wrapperStyle={styles.button} onPress={() => onDateChange(date)} />
        </View>
      </View>
    </Frame>
  );
}

const select: React.CSSProperties = {
  flex: 1,
  minWidth: 0,
  height: 48,
  padding: '0 8px',
  border: `1px solid ${Colors.grey_4}`,
  borderRadius: 5,
  font: `${LormoFonts.medium}px Circular`,
  color: Colors.black_1,
  backgroundColor: Colors.white,
};
const styles = StyleSheet.create({
  sheet: { gap: 20, padding: 20, borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Colors.white },
  row: { flexDirection: 'row', gap: 10 },
  button: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
