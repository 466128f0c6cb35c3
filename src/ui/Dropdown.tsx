/*
 * Combines a form field that shows the selected option's text with a sheet that lists all options
 * as radio rows. Pressing the field opens the sheet; pressing a row closes it and reports the
 * value. The selection belongs to the parent, so the field and the check mark change only when a
 * new `value` comes in.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { dropdownIcon } from './dropdownIcon';
import type { FieldMessage } from './FieldFrame';
import { FormInput } from './FormInput';
import { LormoIcons } from './LormoIcons';
import { Sheet } from './Sheet';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { Typography } from './theme';

export interface DropdownProps {
  /** The label above the field. */
  readonly description?: string;
  /** Accessibility label, if there is no `description`. */
  readonly label?: string;
  /**
   * Matched with `===`, so 1 and '1' differ. A value that no option has leaves the field without a
   * text here, whereas the web variant shows its placeholder only for undefined.
   */
  readonly value?: number | string;
  readonly placeholder?: string;
  readonly error?: FieldMessage;
  /**
   * Values have to be unique, as they are the keys of the rows. Both variants report them with
   * their original type.
   */
  readonly options: readonly { readonly value: number | string; readonly text: string }[];
  readonly onChange: (value: number | string) => unknown;
  readonly style?: StyleProp<ViewStyle>;
}

/** A dropdown; on phones, its options open in a sheet. */
export function Dropdown({ description, label, value, placeholder, error, options, onChange, style }: DropdownProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <View style={style}>
        <FormInput
          description={description}
          accessibilityLabel={label}
          value={options.find((option) => option.value === value)?.text}
          placeholder={placeholder}
          error={error}
          fontIcon={dropdownIcon}
          icon={{ position: 'right' }}
          onPress={() => setOpen(true)}
        />
      </View>
      <Sheet isVisible={isOpen} closeModal={() => setOpen(false)} title={description ?? label}>
        <View role="radiogroup">
          {options.map((option) => {
            // Drives the radio state, the bolder text and the check mark, so that the selection
            // isn't shown by weight alone.
            const isChosen = option.value === value;
            return (
              <Touchable
                key={option.value}
                role="radio"
                state={{ checked: isChosen }}
                style={styles.option}
                onPress={() => {
                  // Both calls happen in one press, so closing doesn't wait for the parent to
                  // accept the value. Choosing the current option again also calls `onChange`.
                  setOpen(false);
                  onChange(option.value);
                }}
              >
                <Text style={[styles.text, isChosen && { fontWeight: '600' }]}>{option.text}</Text>
                {isChosen && <LormoIcons name="check" size={16} />}
              </Touchable>
            );
          })}
        </View>
      </Sheet>
    </>
  );
}

/**
 * `flex: 1` on the text pushes the check mark to the right end of the row.
 */
const styles = StyleSheet.create({
  option: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  text: { ...Typography.headline, flex: 1, fontWeight: '400' },
});
