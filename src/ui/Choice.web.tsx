/*
 * Wraps a `select` element in a field frame, which supplies the aria attributes that also decide
 * the error colours. The element is controlled: a change is translated from its index to an entry
 * of `options`, reported through `onChange`, and shown once the parent passes the new value.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { typeface } from '@/platform/typeface';
import type { ChoiceProps } from './Choice';
import { FieldFrame } from './FieldFrame';
import { LormoIcons } from './LormoIcons';
import { Corners, Letters, Tones } from './theme';

/** The browser's own drop-down. */
export function Choice({ description, label = description, value, placeholder, options, error, ...rest }: ChoiceProps) {
  const { onChange, style } = rest;
  // Shared with the frame, which thereby gets access to the element.
  const control = useRef<HTMLSelectElement>(null);
  // Without a value, a disabled placeholder stands first and shifts the indexes by one: picking
  // the first real option gives `selectedIndex` 1, and 1 - 1 = 0 finds `options[0]`. With a value
  // there is no placeholder and the index is used unchanged. The lookup also keeps numbers as
  // numbers, whereas the element itself would return strings.
  const isEmpty = value === undefined;
  return (
    <FieldFrame label={description} error={error} control={control as never}>
      {({ 'aria-invalid': isWrong, 'aria-describedby': mistake }) => (
        <View style={[{ justifyContent: 'center' }, style]}>
          <select
            ref={control}
            aria-label={label}
            aria-invalid={isWrong}
            aria-describedby={mistake}
            value={value ?? ''}
            onChange={({ target }) => onChange(options[target.selectedIndex - (isEmpty ? 1 : 0)]!.value)}
            style={{
              ...box,
              color: isEmpty ? Tones.quiet : Tones.text,
              borderColor: isWrong ? Tones.error : Tones.border,
              boxShadow: isWrong ? `0 0 0 1px ${Tones.error}` : undefined,
            }}
          >
            {isEmpty && (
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
      )}
    </FieldFrame>
  );
}

/**
 * `appearance: 'none'` removes the browser's arrow. The right padding of 28 keeps the text clear
 * of the drawn one, which takes up 12 + 14 = 26.
 */
const box: React.CSSProperties = {
  width: '100%',
  height: 52,
  padding: '0 28px 0 12px',
  borderWidth: 1,
  borderStyle: 'solid',
  borderRadius: Corners.field,
  appearance: 'none',
  font: `${Letters.name.fontSize}px ${typeface}`,
  backgroundColor: Tones.field,
};
const arrow = { position: 'absolute', right: 12, color: Tones.quiet, pointerEvents: 'none' } as const;
