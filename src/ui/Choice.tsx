/*
 * Shows the text of the selected option in a box and, once that is pressed, lists all options as
 * radio rows in a frame at the bottom. The parent owns `value`; the only state here is whether the
 * frame is open. Pressing a row closes the frame and passes the option's value to `onChange`, and
 * the box changes when the parent renders with the new value.
 */
import { useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Frame } from './Frame';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touch } from './Touch';
import { Colors, LormoFonts } from './theme';

export interface ChoiceProps {
  /** What is chosen, for a screen reader. */
  readonly label: string;
  /**
   * If this is undefined or matches no option, the box shows `placeholder` in grey.
   */
  readonly value?: number | string;
  readonly placeholder?: string;
  /**
   * Each `value` has to be unique: it is the React key of its row, and the lookup stops at the
   * first match.
   */
  readonly options: readonly { readonly value: number | string; readonly text: string }[];
  readonly onChange: (value: number | string) => unknown;
  readonly style?: StyleProp<ViewStyle>;
}

/** A drop-down: on a phone its options open in a sheet. */
export function Choice({ label, value, placeholder, options, onChange, style }: ChoiceProps) {
  const [isOpen, open] = useState(false);
  // Compared strictly, so a value of '1' doesn't find an option with the number 1. The result is
  // also read out after the label.
  const chosen = options.find((option) => option.value === value)?.text;
  return (
    <>
      <Touch label={`${label} ${chosen ?? ''}`} onPress={() => open(true)} style={[styles.box, style]}>
        <Text style={[styles.text, !chosen && { color: Colors.grey_6 }]}>{chosen ?? placeholder}</Text>
        <LormoIcons name="chevron_down" size={14} style={{ color: Colors.grey_8 }} />
      </Touch>
      <Frame place="bottom" isVisible={isOpen} closeModal={() => open(false)} animationInTiming={250}>
        <View style={styles.sheet}>
          <ScrollView>
            {options.map((option) => (
              <Touch
                key={option.value}
                role="radio"
                state={{ checked: option.value === value }}
                style={styles.option}
                onPress={() => {
                  // Closing doesn't depend on the outcome of `onChange`. Pressing the option that
                  // is already selected closes the frame too, and reports the same value again.
                  open(false);
                  onChange(option.value);
                }}
              >
                <Text style={styles.text}>{option.text}</Text>
              </Touch>
            ))}
          </ScrollView>
        </View>
      </Frame>
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 5,
    backgroundColor: Colors.input_color,
  },
  text: { fontSize: LormoFonts.small_2, color: Colors.black_1 },
  sheet: {
    maxHeight: 420,
    paddingVertical: 12,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  option: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
