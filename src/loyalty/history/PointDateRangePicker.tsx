import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { DatePickerModal } from '@/ui/DatePickerModal';
import { FormInput } from '@/ui/FormInput';
import { Sheet } from '@/ui/Sheet';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Space } from '@/ui/theme';
import type { Range } from './history';

export const shownDay = (day: string) => dayjs(day).format('DD.MM.YYYY');

interface Props {
  readonly isVisible: boolean;
  readonly range: Range;
  readonly applyChanges: (range: Range) => unknown;
  readonly closePicker: () => unknown;
}
/** The first and the last day of a history. */
export function PointDateRangePicker(props: Props) {
  const title = useText()('FlightFlightChangeDateRange');
  return (
    <Sheet title={title} isVisible={props.isVisible} closeModal={props.closePicker}>
      {props.isVisible && <Days {...props} />}
    </Sheet>
  );
}

/** A range never ends before it starts: the other day moves along, by a month. */
export const withDay = (range: Range, key: keyof Range, day: string): Range => {
  if (key === 'end' && day <= range.start)
    return { start: dayjs(day).subtract(1, 'month').format('YYYY-MM-DD'), end: day };
  if (key === 'start' && day > range.end) return { start: day, end: dayjs(day).add(1, 'month').format('YYYY-MM-DD') };
  return { ...range, [key]: day };
};

function Days({ range, applyChanges }: Props) {
  const text = useText();
  const [days, setDays] = useState(range);
  const [picked, setPicked] = useState<keyof Range>();
  const field = (key: keyof Range, description?: string) => (
    <View style={styles.fill}>
      <FormInput
        description={description}
        value={shownDay(days[key])}
        fontIcon="calendar"
        onPress={() => setPicked(key)}
      />
    </View>
  );
  return (
    <View style={styles.content}>
      <View style={styles.row}>
        {field('start', text('UserStartDate'))}
        {field('end', text('UserEndDate'))}
      </View>
      <SubmitButtonBlue text={text('FlightFilterApply')} onPress={() => applyChanges(days)} />
      <DatePickerModal
        isVisible={!!picked}
        date={picked && days[picked]}
        dismiss={() => setPicked(undefined)}
        onDateChange={(date) => {
          if (picked) setDays(withDay(days, picked, date.toISOString().slice(0, 10)));
          setPicked(undefined);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Space.group, paddingBottom: Space.sheet },
  row: { flexDirection: 'row', gap: Space.field },
  fill: { flex: 1 },
});
