/*
 * Shows the platform's date spinner and declares the props that the iOS and web variants share.
 * This variant has no button of its own: the picker reports both the change and the dismissal.
 */
import DateTimePicker from '@react-native-community/datetimepicker';

export interface DateDialogProps {
  /** The field's label; `description`: the person. */
  readonly title?: string;
  readonly description?: string;
  readonly value: Date;
  readonly minDate: Date;
  readonly maxDate: Date;
  readonly languageCode: string;
  /**
   * May be called repeatedly: on iOS with every change and once more on acceptance. On the web,
   * only accepting a date within the range calls it.
   */
  readonly onDateChange: (date: Date) => unknown;
  readonly dismiss: () => unknown;
}

export const DateDialog = ({ title, description, value, minDate, maxDate, onDateChange, dismiss }: DateDialogProps) => (
  <DateTimePicker
    title={[title, description].filter(Boolean).join(', ')}
    mode="date"
    display="spinner"
    timeZoneName="UTC"
    value={value}
    minimumDate={minDate}
    maximumDate={maxDate}
    onValueChange={(_, date) => void onDateChange(date)}
    onDismiss={() => void dismiss()}
  />
);
