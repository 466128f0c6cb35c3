import { View } from 'react-native';
import type { ChoiceProps } from './Choice';
import { LormoIcons } from './LormoIcons';
import { Colors, LormoFonts } from './theme';

/** The browser's own drop-down. */
export const Choice = ({ label, value, placeholder, options, onChange, style }: ChoiceProps) => (
  <View style={[{ justifyContent: 'center' }, style]}>
    <select
      aria-label={label}
      value={value ?? ''}
      onChange={({ target }) => onChange(options[target.selectedIndex - (value === undefined ? 1 : 0)]!.value)}
      style={value === undefined ? { ...box, color: Colors.grey_8 } : box}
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
    <LormoIcons name="chevron_down" size={14} style={arrow} />
  </View>
);

const box: React.CSSProperties = {
  width: '100%',
  height: 44,
  padding: '0 32px 0 12px',
  border: 0,
  borderRadius: 5,
  appearance: 'none',
  font: `${LormoFonts.small_2}px Circular`,
  color: Colors.black_1,
  backgroundColor: Colors.input_color,
};
const arrow = { position: 'absolute', right: 10, color: Colors.grey_8, pointerEvents: 'none' } as const;
