/*
 * Wraps a calendar cell in a native pressable that announces its label and state. It holds no
 * state, so the parent decides what is selected.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

export interface DayProps {
  readonly label: string;
  readonly isSelected: boolean;
  readonly isDisabled: boolean;
  readonly onPress: () => void;
  /**
   * The web variant spreads the flattened style into a CSS style object, so use only properties
   * that CSS knows too.
   */
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A day of a calendar. */
export const Day = ({ label, isSelected, isDisabled, onPress, style, children }: DayProps) => (
  <Pressable
    role="button"
    accessibilityLabel={label}
    accessibilityState={{ selected: isSelected, disabled: isDisabled }}
    disabled={isDisabled}
    onPress={onPress}
    style={style}
  >
    {children}
  </Pressable>
);
