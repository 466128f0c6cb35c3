import { StyleSheet } from 'react-native';
import type { ChoiceProps } from './Choice';
import { Colors, LormoFonts } from './theme';

/** The browser's own drop-down. */
export const Choice = ({ label, value, placeholder, options, onChange, style }: ChoiceProps) => (
  <select
    aria-label={label}
    value={value ?? ''}
    onChange={({ target }) => onChange(options[target.selectedIndex - (value === undefined ? 1 : 0)]!.value)}
    style={{ ...box, ...(StyleSheet.flatten(style) as React.CSSProperties) }}
  >
    {value === undefined && (
      <option value="" disabled>
        {placeholder}
      </option>
    )}
    {options.map((option) => (
      <option key={option.value} value={option.value}>
        {option.text}
      </option>
    ))}
  </select>
);

const box: React.CSSProperties = {
  height: 44,
  padding: '0 8px',
  border: 0,
  borderRadius: 5,
  font: `${LormoFonts.small_2}px Circular`,
  color: Colors.black_1,
  backgroundColor: Colors.input_color,
};
