/*
 * Keeps year, month and day as separate state and derives a valid date from them on every render.
 * Each dropdown replaces one part and leaves the other two as they were chosen. Nothing is
 * reported until the button is pressed; then the date goes to `onDateChange`, or an alert names
 * the allowed range.
 */
import { useState } from 'react';
import { interpolate, useText } from '@/core/dictionary';
import { getCalendarNames } from './calendarNames';
import type { DateDialogProps } from './DateDialog';
import { Dropdown } from './Dropdown';
import { FieldRow } from './FieldRow';
import { formatNumericDate } from './formatDay';
import { Sheet } from './Sheet';
import { Text } from './Text';
import { SubmitButtonBlue } from './TextButton';
import { Palette, Typography } from './theme';

/**
 * For example, `createRange(3, 5)` gives 5, 6, 7.
 */
const createRange = (count: number, from = 0) => Array.from({ length: count }, (_, index) => from + index);
/**
 * Months count from 0, and day 0 is the last day of the month before. For February 2024,
 * `Date.UTC(2024, 2, 0)` is 29 February, so the result is 29. In December, month 12 rolls over
 * into the next year.
 */
const daysIn = (year: number, month: number) => new Date(Date.UTC(year, month + 1, 0)).getUTCDate();

/** Native dropdowns for day, month and year, so that distant years are quick to pick. */
export function DateDialog({ value, minDate, maxDate, languageCode, onDateChange, dismiss, ...head }: DateDialogProps) {
  // Kept as chosen: between two choices the date may not exist
  const [[year, month, day], setParts] = useState([value.getUTCFullYear(), value.getUTCMonth(), value.getUTCDate()]);
  // Set only by pressing the button, so the alert doesn't appear while the user is still choosing.
  const [isRefused, setRefused] = useState(false);
  const text = useText();
  // Limits the day to the length of the month: 31 with February 2023 becomes 28. The state still
  // holds 31, so moving on to March shows 31 again.
  const date = new Date(Date.UTC(year, month, Math.min(day, daysIn(year, month))));
  // Both limits are themselves allowed.
  const isOutOfRange = date < minDate || date > maxDate;
  // Only the years are limited in the dropdowns. Days and months outside the range can be chosen,
  // and are caught by the check above.
  const [firstYear, lastYear] = [minDate.getUTCFullYear(), maxDate.getUTCFullYear()];
  const choice = (
    label: string,
    current: number,
    options: readonly number[],
    createParts: (value: number) => [year: number, month: number, day: number],
    getLabel?: (value: number) => string | undefined,
  ) => (
    <Dropdown
      description={text(label)}
      value={current}
      options={options.map((option) => ({ value: option, text: getLabel?.(option) ?? `${option}` }))}
      onChange={(chosen) => {
        // Any new choice withdraws the alert, even if the date is still out of range.
        setRefused(false);
        setParts(createParts(Number(chosen)));
      }}
    />
  );
  // Names the sheet for assistive technology if there is no title.
  const name = ['LabelDay', 'LabelMonth', 'LabelYear'].map(text).join(', ');
  return (
    <Sheet
      isVisible
      label={[head.title ?? name, head.description].filter(Boolean).join(', ')}
      {...head}
      closeModal={dismiss}
      footer={
        <SubmitButtonBlue
          text={text('MasterOkayTamamUppercase')}
          onPress={() => (isOutOfRange ? setRefused(true) : onDateChange(date))}
        />
      }
    >
      {/* From 360 on, "30", "September" and "2000" fit in a row */}
      <FieldRow flexWeights={[0.83, 1.62, 1.1]}>
        {choice('LabelDay', date.getUTCDate(), createRange(31, 1), (d) => [year, month, d])}
        {choice(
          'LabelMonth',
          month,
          createRange(12),
          (m) => [year, m, day],
          (m) => getCalendarNames(languageCode).monthNames[m],
        )}
        {choice('LabelYear', year, createRange(lastYear - firstYear + 1, firstYear).reverse(), (y) => [y, month, day])}
      </FieldRow>
      {isRefused && (
        <Text role="alert" style={{ ...Typography.caption, marginTop: 4, color: Palette.error }}>
          {interpolate(
            text('LabelDateOutside'),
            formatNumericDate(minDate.toISOString()),
            formatNumericDate(maxDate.toISOString()),
          )}
        </Text>
      )}
    </Sheet>
  );
}
