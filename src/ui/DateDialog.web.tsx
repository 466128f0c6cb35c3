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
    <label style={{ ...field, flex: label === 'LabelMonth' ? 1.5 : 1 }}>
      {text(label)}
      <select value={current} onChange={(event) => choose(Number(event.target.value))} style={select}>
        {options.map(([option, shown]) => (
          <option key={option} value={option}>
            {shown}
          </option>
        ))}
      </select>
    </label>
  );
  return (
    <Frame isVisible place="bottom" closeModal={dismiss}>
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

const field: React.CSSProperties = {
  minWidth: 0,
  font: `500 ${LormoFonts.small}px Circular`,
  color: Colors.black_3,
};
const arrow = `url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 10 6'%3E%3Cpath d='m1 1 4 4 4-4' fill='none' stroke='%23757575' stroke-width='1.5'/%3E%3C/svg%3E")`;
const select: React.CSSProperties = {
  display: 'block',
  width: '100%',
  height: 48,
  marginTop: 5,
  padding: '0 24px 0 12px',
  border: 0,
  borderRadius: 5,
  appearance: 'none',
  font: `400 ${LormoFonts.medium}px Circular`,
  color: Colors.black_1,
  background: `${arrow} right 10px center / 10px no-repeat ${Colors.inputColor}`,
};
const styles = StyleSheet.create({
  sheet: { gap: 20, padding: 20, borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Colors.white },
  row: { flexDirection: 'row', gap: 10 },
  button: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
