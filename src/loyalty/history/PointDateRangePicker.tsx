import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DayField } from '@/basket/travellers/TravellerFields';
import { today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { FieldRow } from '@/ui/FieldRow';
import { Sheet } from '@/ui/Sheet';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Spacing } from '@/ui/theme';
import type { DateRange } from './history';

interface Props {
  readonly isVisible: boolean;
  readonly range: DateRange;
  readonly applyChanges: (range: DateRange) => unknown;
  readonly closePicker: () => unknown;
}
export function PointDateRangePicker(props: Props) {
  const title = useText()('FlightFlightChangeDateRange');
  return (
    <Sheet title={title} isVisible={props.isVisible} closeModal={props.closePicker}>
      {props.isVisible && <Days {...props} />}
    </Sheet>
  );
}

/** If the range became invalid, moves the other day a month away. */
const withDay = (range: DateRange, key: keyof DateRange, day: string): DateRange => {
  if (key === 'end' && day <= range.start)
    return { start: dayjs(day).subtract(1, 'month').format('YYYY-MM-DD'), end: day };
  if (key === 'start' && day > range.end) return { start: day, end: dayjs(day).add(1, 'month').format('YYYY-MM-DD') };
  return { ...range, [key]: day };
};

function Days({ range, applyChanges }: Props) {
  const text = useText();
  const [days, setDays] = useState(range);
  const field = (key: keyof DateRange, description?: string) => (
    <DayField
      description={description}
      value={days[key]}
      days={{ first: '2000-01-01', last: today(), start: days[key] }}
      onChange={(day) => setDays((old) => withDay(old, key, day))}
    />
  );
  return (
    <View style={styles.content}>
      <FieldRow>
        {field('start', text('UserStartDate'))}
        {field('end', text('UserEndDate'))}
      </FieldRow>
      <SubmitButtonBlue text={text('FlightFilterApply')} onPress={() => applyChanges(days)} />
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.group, paddingBottom: Spacing.sheet } });
