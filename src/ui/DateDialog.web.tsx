import { useState } from 'react';
import { fill, useText } from '@/core/dictionary';
import { Choice } from './Choice';
import { calendarOf } from './calendarNames';
import type { DateDialogProps } from './DateDialog';
import { dotted } from './dayText';
import { FieldRow } from './FieldRow';
import { Sheet } from './Sheet';
import { Text } from './Text';
import { SubmitButtonBlue } from './TextButton';
import { Letters, Tones } from './theme';

const upTo = (count: number, from = 0) => Array.from({ length: count }, (_, index) => from + index);
const daysIn = (year: number, month: number) => new Date(Date.UTC(year, month + 1, 0)).getUTCDate();

/** Day, month and year as the browser's own drop-downs, so that any year is one choice away. */
export function DateDialog({ value, minDate, maxDate, languageCode, onDateChange, dismiss, ...head }: DateDialogProps) {
  // Each stays as it was chosen: halfway to a date another one may stand there that can't be
  const [[year, month, day], setParts] = useState([value.getUTCFullYear(), value.getUTCMonth(), value.getUTCDate()]);
  const [isRefused, setRefused] = useState(false);
  const text = useText();
  const date = new Date(Date.UTC(year, month, Math.min(day, daysIn(year, month))));
  const isOutside = (!!minDate && date < minDate) || (!!maxDate && date > maxDate);
  const firstYear = minDate?.getUTCFullYear() ?? 1900;
  const lastYear = maxDate?.getUTCFullYear() ?? value.getUTCFullYear() + 20;
  const choice = (
    label: string,
    current: number,
    options: readonly number[],
    partsWith: (value: number) => [year: number, month: number, day: number],
    nameOf?: (value: number) => string | undefined,
  ) => (
    <Choice
      description={text(label)}
      value={current}
      options={options.map((option) => ({ value: option, text: nameOf?.(option) ?? `${option}` }))}
      onChange={(chosen) => {
        setRefused(false);
        setParts(partsWith(Number(chosen)));
      }}
    />
  );
  const name = ['LabelDay', 'LabelMonth', 'LabelYear'].map(text).join(', ');
  return (
    <Sheet
      isVisible
      label={[head.title ?? name, head.description].filter(Boolean).join(', ')}
      {...head}
      closeModal={dismiss}
      foot={<SubmitButtonBlue text="OK" onPress={() => (isOutside ? setRefused(true) : onDateChange(date))} />}
    >
      {/* "30", "September" and "2000" fit side by side from 360 on */}
      <FieldRow parts={[0.83, 1.62, 1.1]}>
        {choice('LabelDay', date.getUTCDate(), upTo(31, 1), (d) => [year, month, d])}
        {choice(
          'LabelMonth',
          month,
          upTo(12),
          (m) => [year, m, day],
          (m) => calendarOf(languageCode).monthNames[m],
        )}
        {choice('LabelYear', year, upTo(lastYear - firstYear + 1, firstYear).reverse(), (y) => [y, month, day])}
      </FieldRow>
      {isRefused && (
        <Text role="alert" style={{ ...Letters.small, marginTop: 4, color: Tones.error }}>
          {fill(text('LabelDateOutside'), dotted(minDate?.toISOString()), dotted(maxDate?.toISOString()))}
        </Text>
      )}
    </Sheet>
  );
}
