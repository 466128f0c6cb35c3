import DateTimePicker from '@react-native-community/datetimepicker';
import { useText } from '@/core/dictionary';
import type { DateDialogProps } from './DateDialog';
import { Sheet } from './Sheet';
import { SubmitButtonBlue } from './TextButton';

/** A spinner in a sheet. Every change is reported at once. */
export function DateDialog({ value, minDate, maxDate, languageCode, onDateChange, dismiss, ...head }: DateDialogProps) {
  const text = useText();
  const accept = () => {
    // The user may accept the initial date, which wasn't reported yet
    onDateChange(value);
    dismiss();
  };
  return (
    <Sheet
      isVisible
      {...head}
      hasList
      closeModal={dismiss}
      footer={<SubmitButtonBlue text={text('MasterOkayTamamUppercase')} onPress={accept} />}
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
