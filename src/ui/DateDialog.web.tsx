import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { Choice } from './Choice';
import { calendarOf } from './calendarNames';
import type { DateDialogProps } from './DateDialog';
import { FieldRow } from './FieldRow';
import { Sheet } from './Sheet';
import { SubmitButtonBlue } from './TextButton';

const upTo = (count: number, from = 0) => Array.from({ length: count }, (_, index) => from + index);

/** Day, month and year as the browser's own drop-downs, so that any year is one choice away. */
export function DateDialog({ value, minDate, maxDate, languageCode, onDateChange, dismiss, ...head }: DateDialogProps) {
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
  const choice = (
    label: string,
    current: number,
    options: readonly number[],
    choose: (value: number) => void,
    nameOf?: (value: number) => string | undefined,
  ) => (
    <Choice
      description={text(label)}
      value={current}
      options={options.map((option) => ({ value: option, text: nameOf?.(option) ?? `${option}` }))}
      onChange={(chosen) => choose(Number(chosen))}
    />
  );
  const name = ['LabelDay', 'LabelMonth', 'LabelYear'].map(text).join(', ');
  return (
    <Sheet
      isVisible
      label={[head.title ?? name, head.description].filter(Boolean).join(', ')}
      {...head}
      closeModal={dismiss}
      foot={<SubmitButtonBlue text="OK" onPress={() => onDateChange(date)} />}
    >
      <FieldRow parts={[0.85, 1.6, 1.05]}>
        {choice('LabelDay', day, upTo(daysIn(year, month), 1), (d) => set(year, month, d))}
        {choice(
          'LabelMonth',
          month,
          upTo(12),
          (m) => set(year, m, day),
          (m) => calendarOf(languageCode).monthNames[m],
        )}
        {choice('LabelYear', year, upTo(lastYear - firstYear + 1, firstYear).reverse(), (y) => set(y, month, day))}
      </FieldRow>
    </Sheet>
  );
}
