import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { selectArrow } from '@/refdata/CountryField';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { LormoIcons } from '@/ui/LormoIcons';
import { SearchablePicker } from '@/ui/SearchablePicker';
import { Text } from '@/ui/Text';
import { Letters, LormoImages, Tones } from '@/ui/theme';

interface Item {
  readonly index: number;
  readonly code: string;
  readonly name?: string;
}
interface Props<Row extends Item> extends Pick<FormInputProps, 'description' | 'error'> {
  readonly items: readonly Row[];
  /** The code of what was chosen. */
  readonly code?: string;
  readonly onChange: (code: string) => unknown;
  /** What stands before the name in the list. */
  readonly before?: (item: Row) => ReactNode;
}
/** Something that is chosen from a long list: a city, a tax office. */
export function ListField<Row extends Item>({ items, code, onChange, before, ...field }: Props<Row>) {
  const text = useText();
  const [isOpen, setOpen] = useState(false);
  const chosen = items.find((item) => item.code === code);
  const close = () => setOpen(false);
  return (
    <>
      <FormInput
        {...field}
        value={chosen?.name ?? ''}
        placeholder={text('MasterChoose')}
        fontIcon={selectArrow}
        icon={{ position: 'right' }}
        onPress={() => setOpen(true)}
      />
      <SearchablePicker
        isVisible={isOpen}
        items={items}
        filterKey="name"
        selectedIndex={chosen?.index}
        placeHolder={text('FlightSearch')}
        itemView={(item, isSelected) => (
          <>
            {before && <Text style={styles.before}>{before(item)}</Text>}
            <Text numberOfLines={1} style={styles.name}>
              {item.name}
            </Text>
            {isSelected && <LormoIcons name="check" size={LormoImages.small} style={{ color: Tones.action }} />}
          </>
        )}
        onItemSelected={(item) => {
          close();
          onChange(item.code);
        }}
        onCloseListener={close}
      />
    </>
  );
}

const styles = StyleSheet.create({
  before: { ...Letters.text, width: 96, color: Tones.quiet },
  name: { ...Letters.text, flex: 1 },
});
