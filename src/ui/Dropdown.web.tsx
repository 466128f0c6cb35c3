/*
 * Uses the browser's `select` for the same props as the native variant, so it needs no sheet and
 * no open state. The field frame draws the label and error around it and passes down the aria
 * attributes, which also switch the colours. Changes go to the parent, whose `value` decides what
 * is displayed.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { fontFamily } from '@/platform/fonts';
import type { DropdownProps } from './Dropdown';
import { FieldFrame } from './FieldFrame';
import { LormoIcons } from './LormoIcons';
import { Palette, Radius, Typography } from './theme';

/**
 * `label` falls back to `description`, so the element gets an accessible name if either is given.
 */
export function Dropdown({
  description,
  label = description,
  value,
  placeholder,
  options,
  error,
  ...rest
}: DropdownProps) {
  const { onChange, style } = rest;
  const control = useRef<HTMLSelectElement>(null);
  // Decides whether the disabled placeholder is rendered, and thus how an index maps to `options`.
  // With it, picking the second option gives `selectedIndex` 2, and 2 - 1 = 1. The placeholder
  // can't be picked, so the index doesn't fall below 0.
  const isEmpty = value === undefined;
  return (
    <FieldFrame label={description} error={error} control={control as never}>
      {({ 'aria-invalid': isInvalid, 'aria-describedby': describedBy }) => (
        <View style={[{ justifyContent: 'center' }, style]}>
          <select
            ref={control}
            aria-label={label}
            aria-invalid={isInvalid}
            aria-describedby={describedBy}
            value={value ?? ''}
            onChange={({ target }) => onChange(options[target.selectedIndex - (isEmpty ? 1 : 0)]!.value)}
            style={{
              ...box,
              color: isEmpty ? Palette.muted : Palette.text,
              borderColor: isInvalid ? Palette.error : Palette.border,
              boxShadow: isInvalid ? `0 0 0 1px ${Palette.error}` : undefined,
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
 * Border and text colours are missing here because they depend on the state and are added per
 * render.
 */
const box: React.CSSProperties = {
  width: '100%',
  height: 52,
  padding: '0 28px 0 12px',
  borderWidth: 1,
  borderStyle: 'solid',
  borderRadius: Radius.field,
  appearance: 'none',
  font: `${Typography.headline.fontSize}px ${fontFamily}`,
  backgroundColor: Palette.field,
};
/**
 * Lies on top of the `select`. Without `pointerEvents: 'none'`, a click on the arrow wouldn't open
 * the list.
 */
const arrow = { position: 'absolute', right: 12, color: Palette.muted, pointerEvents: 'none' } as const;
