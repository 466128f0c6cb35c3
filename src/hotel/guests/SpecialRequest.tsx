import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { Dropdown } from '@/ui/Dropdown';
import { FormInput } from '@/ui/FormInput';
import { SummarySection } from '@/ui/SummarySection';
import type { BedOption } from './api';

export interface SpecialRequestValues {
  readonly bedKey?: string;
  readonly note?: string;
}
interface Props {
  readonly beds: readonly BedOption[];
  readonly values: SpecialRequestValues;
  readonly onChange: (part: SpecialRequestValues) => unknown;
}
const anyBed = '';
/** Optional wishes for the hotel. */
export function SpecialRequest({ beds, values, onChange }: Props) {
  const text = useText();
  const options = [
    { value: anyBed, text: text('HotelSelectABedOption') ?? '' },
    ...beds.map(({ Label, Description }) => ({ value: Label, text: Description })),
  ];
  return (
    <SummarySection title={text('HotelDoYouHaveAnySpecialRequests')} icon="bed">
      {beds.length > 0 && (
        <Dropdown
          description={text('HotelBedOptions')}
          value={values.bedKey ?? anyBed}
          options={options}
          onChange={(chosen) => onChange({ bedKey: chosen ? `${chosen}` : undefined })}
        />
      )}
      <FormInput
        description={text('HotelSpecialRequestNote')}
        placeholder={text('HotelSpecialRequestNotePlaceHolder')}
        value={values.note}
        multiline
        inputTextStyle={styles.note}
        onChangeText={(note) => onChange({ note })}
      />
    </SummarySection>
  );
}

const styles = StyleSheet.create({ note: { minHeight: 96, textAlignVertical: 'top' } });
