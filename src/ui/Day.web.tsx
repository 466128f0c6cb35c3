import { StyleSheet } from 'react-native';
import type { DayProps } from './Day';

/** The browser's own button: a year of them draws several times faster than the toolkit's. */
export const Day = ({ label, isSelected, isDisabled, onPress, style, children }: DayProps) => (
  <button
    type="button"
    aria-label={label}
    aria-pressed={isSelected}
    disabled={isDisabled}
    onClick={onPress}
    style={{ ...reset, ...(StyleSheet.flatten(style) as React.CSSProperties) }}
  >
    {children}
  </button>
);
const reset: React.CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  boxSizing: 'border-box',
  margin: 0,
  padding: 0,
  border: 0,
  minWidth: 0,
  font: 'inherit',
  background: 'none',
  cursor: 'pointer',
};
