import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { Choice } from '@/ui/Choice';
import { FormInput } from '@/ui/FormInput';
import { SummarySection } from '@/ui/SummarySection';
import type { BedOption } from './calls';

export interface Wishes {
  readonly bedKey?: string;
  readonly note?: string;
}
interface Props {
  readonly beds: readonly BedOption[];
  readonly wishes: Wishes;
  readonly change: (part: Wishes) => unknown;
}
const anyBed = '';
/** What the hotel does if it can. */
export function SpecialRequest({ beds, wishes, change }: Props) {
  const text = useText();
  const options = [
    { value: anyBed, text: text('HotelSelectABedOption') ?? '' },
    ...beds.map(({ Label, Description }) => ({ value: Label, text: Description })),
  ];
  return (
    <SummarySection title={text('HotelDoYouHaveAnySpecialRequests')} icon="bed">
      {beds.length > 0 && (
        <Choice
          description={text('HotelBedOptions')}
          value={wishes.bedKey ?? anyBed}
          options={options}
          onChange={(chosen) => change({ bedKey: chosen ? `${chosen}` : undefined })}
        />
      )}
      <FormInput
        description={text('HotelSpecialRequestNote')}
        placeholder={text('HotelSpecialRequestNotePlaceHolder')}
        value={wishes.note}
        multiline
        inputTextStyle={styles.note}
        onChangeText={(note) => change({ note })}
      />
    </SummarySection>
  );
}

const styles = StyleSheet.create({ note: { minHeight: 96, textAlignVertical: 'top' } });
