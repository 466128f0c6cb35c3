import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { device } from '@/platform/device';
import { frameWidth } from '@/platform/window';
import { Thumb } from './Thumb';
import { Tones } from './theme';

interface Props {
  /** One value, or the low and the high end. */
  readonly values: readonly number[];
  readonly min: number;
  readonly max: number;
  readonly step?: number;
  readonly sliderLength?: number;
  readonly onValuesChange: (values: number[]) => unknown;
  /** What a screen reader says of each thumb, and how it reads a value. */
  readonly labels?: readonly string[];
  readonly valueText?: (value: number) => string;
  readonly markerStyle?: StyleProp<ViewStyle>;
  readonly selectedStyle?: StyleProp<ViewStyle>;
  readonly unSelectedStyle?: StyleProp<ViewStyle>;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

const thumb = 30;
/** A finger needs more room than it sees. */
const touch = 44;
const keys: { readonly [key: string]: number } = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -10,
  PageUp: 10,
  Home: -Infinity,
  End: Infinity,
};

/** Names for the two thumbs of a range. */
export function useEnds(title = '') {
  const text = useText();
  return [fill(text('LabelLowerEnd'), title), fill(text('LabelUpperEnd'), title)];
}

/** A slider with one or two thumbs, which may meet but not pass each other. */
export function MultiSlider({ values, min, max, step = 1, ...props }: Props) {
  const { onValuesChange, labels, valueText, markerStyle, selectedStyle, unSelectedStyle, containerStyle } = props;
  const length = props.sliderLength ?? frameWidth * 0.7;
  const drag = useRef<{ from: number; x: number; index?: number }>({ from: 0, x: 0 });
  const span = max - min || 1;
  const place = (value: number) => ((Math.min(max, Math.max(min, value)) - min) / span) * length;

  const set = (index: number, wanted: number) => {
    const lowest = values[index - 1] ?? min;
    const highest = values[index + 1] ?? max;
    const snapped = min + Math.round((wanted - min) / step) * step;
    const value = Math.min(highest, Math.max(lowest, snapped));
    if (value !== values[index]) onValuesChange(values.map((old, other) => (other === index ? value : old)));
  };
  const move = (x: number) => {
    const way = x - drag.current.x;
    if (!way) return;
    // Of two thumbs on one spot the finger takes the one that can go its way
    const index = drag.current.index ?? (way < 0 ? 0 : 1);
    drag.current.index = index;
    set(index, drag.current.from + (way / length) * span);
  };
  const [low, high] = values.length > 1 ? [values[0]!, values[1]!] : [min, values[0]!];

  const marker = (value: number, index: number) => {
    const nudge = (steps: number) => set(index, value + steps * step);
    /** A swipe up or down goes a twentieth of the way. */
    const swipe = Math.max(1, Math.round(span / step / 20));
    // The browser's view hears keys, which the phone's types don't know
    const keyboard: object = {
      onKeyDown: (event: KeyboardEvent) => {
        const steps = keys[event.key];
        if (!steps) return;
        event.preventDefault();
        nudge(steps);
      },
    };
    return (
      <Thumb
        key={index}
        accessible
        accessibilityRole="adjustable"
        tabIndex={0}
        aria-label={labels?.[index]}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value}
        aria-valuetext={valueText?.(value)}
        // An iPhone knows them by itself, and would offer them once more by these names
        accessibilityActions={device.os === 'ios' ? [] : [{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => nudge(nativeEvent.actionName === 'increment' ? swipe : -swipe)}
        grab={(x) => {
          const isAlone = values[0] !== values[1];
          drag.current = { from: value, x, index: isAlone ? index : undefined };
        }}
        drag={move}
        {...keyboard}
        style={[styles.touch, { left: place(value) }]}
      >
        <View style={[styles.marker, markerStyle]} />
      </Thumb>
    );
  };
  return (
    <View style={[styles.frame, { width: length + touch }, containerStyle]}>
      <View style={[styles.track, { width: length }, unSelectedStyle]} />
      <View
        style={[
          styles.track,
          styles.selected,
          { left: touch / 2 + place(low), width: place(high) - place(low) },
          selectedStyle,
        ]}
      />
      {values.map(marker)}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { height: touch, marginTop: 40 - (touch - thumb) / 2, alignSelf: 'center', justifyContent: 'center' },
  track: { position: 'absolute', left: touch / 2, height: 4, borderRadius: 2, backgroundColor: Tones.border },
  selected: { backgroundColor: Tones.action },
  touch: {
    position: 'absolute',
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: touch / 2,
    userSelect: 'none',
  },
  marker: { width: thumb, height: thumb, borderRadius: thumb / 2, backgroundColor: Tones.action },
});
