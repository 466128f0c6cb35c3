import DateTimePicker from '@react-native-community/datetimepicker';
import { View } from 'react-native';
import type { DateDialogProps } from './DateDialog';
import { Frame } from './Frame';
import { TextButton } from './TextButton';
import { Colors } from './theme';

/** A spinner in a sheet: every turn reports its date, "OK" only closes. */
export const DateDialog = ({ value, minDate, maxDate, languageCode, onDateChange, dismiss }: DateDialogProps) => (
  <Frame isVisible place="bottom" closeModal={dismiss}>
    <View style={{ height: 300, backgroundColor: Colors.white }}>
      <TextButton
        text="OK"
        textStyle={{ color: Colors.blue_8 }}
        wrapperStyle={{ alignSelf: 'flex-end', padding: 14 }}
        onPress={dismiss}
      />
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
    </View>
  </Frame>
);
