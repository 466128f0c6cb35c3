import DateTimePicker from '@react-native-community/datetimepicker';
import { useText } from '@/core/dictionary';
import type { DateDialogProps } from './DateDialog';
import { Sheet } from './Sheet';
import { SubmitButtonBlue } from './TextButton';

/** A spinner in a sheet. Every change is reported; "OK" only closes. */
export function DateDialog({ value, minDate, maxDate, languageCode, onDateChange, dismiss, ...head }: DateDialogProps) {
  const text = useText();
  return (
    <Sheet
      isVisible
      {...head}
      hasList
      closeModal={dismiss}
      footer={<SubmitButtonBlue text={text('MasterOkayTamamUppercase')} onPress={dismiss} />}
    >
      <DateTimePicker
        mode="date"
        display="spinner"
        timeZoneName="UTC"
        locale={languageCode}
        value={value}
        minimumDate={minDate}
        maximumDate={maxDate}
        onValueChange={(_, date) => void onDateChange(date)}
      />
    </Sheet>
  );
}
