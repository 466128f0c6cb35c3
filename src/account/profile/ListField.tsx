import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { dropdownIcon } from '@/ui/dropdownIcon';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { LormoIcons } from '@/ui/LormoIcons';
import { SearchablePicker } from '@/ui/SearchablePicker';
import { Text } from '@/ui/Text';
import { LormoImages, Palette, Typography } from '@/ui/theme';

interface Item {
  readonly index: number;
  readonly code: string;
  readonly name?: string;
}
interface Props<Row extends Item> extends Pick<FormInputProps, 'description' | 'error'> {
  readonly items: readonly Row[];
  readonly code?: string;
  readonly onChange: (code: string) => unknown;
  readonly renderPrefix?: (item: Row) => ReactNode;
}
/** A field with a searchable list, such as cities or tax offices. */
export function ListField<Row extends Item>({ items, code, onChange, renderPrefix, ...field }: Props<Row>) {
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
        fontIcon={dropdownIcon}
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
            {renderPrefix && <Text style={styles.before}>{renderPrefix(item)}</Text>}
            <Text numberOfLines={1} style={styles.name}>
              {item.name}
            </Text>
            {isSelected && <LormoIcons name="check" size={LormoImages.small} style={{ color: Palette.action }} />}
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
  before: { ...Typography.body, width: 96, color: Palette.muted },
  name: { ...Typography.body, flex: 1 },
});
