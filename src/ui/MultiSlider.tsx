/*
 * Draws a track with a thumb for each value and turns drags, keys and screen reader actions into
 * new values. It holds no values itself: `set` proposes a changed array through `onValuesChange`,
 * and a thumb moves once the caller passes that back as `values`. Drags arrive through `move`,
 * keys and actions through `moveBy`, and both end in `set`, which snaps to a step and keeps the
 * thumbs in order. Only the start of the current drag is remembered, in the ref `drag`.
 */
import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { device } from '@/platform/device';
import { frameWidth } from '@/platform/window';
import { isShortcut } from './isShortcut';
import { SliderThumb } from './SliderThumb';
import { Palette } from './theme';

interface Props {
  /** One value, or both ends of a range. */
  readonly values: readonly number[];
  readonly min: number;
  readonly max: number;
  readonly step?: number;
  readonly sliderLength?: number;
  readonly onValuesChange: (values: number[]) => unknown;
  /** Accessibility labels of the thumbs, and the text of a value. */
  readonly labels?: readonly string[];
  readonly valueText?: (value: number) => string;
  readonly markerStyle?: StyleProp<ViewStyle>;
  readonly selectedStyle?: StyleProp<ViewStyle>;
  readonly unSelectedStyle?: StyleProp<ViewStyle>;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

const thumbSize = 30;
/** Touch target; larger than the thumb. */
const touchSize = 44;
/**
 * Counted in steps. The infinite ones run to the limit that `set` allows, which may be the other
 * thumb.
 */
const keySteps: { readonly [key: string]: number } = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -10,
  PageUp: 10,
  Home: -Infinity,
  End: Infinity,
};

/**
 * The lower end comes first, in the order that `labels` is read by thumb index.
 */
export function useRangeLabels(title = '') {
  const text = useText();
  return [interpolate(text('LabelLowerEnd'), title), interpolate(text('LabelUpperEnd'), title)];
}

/** A slider with one or two thumbs, which may meet but not cross. */
export function MultiSlider({ values, min, max, step = 1, ...props }: Props) {
  const { onValuesChange, labels, valueText, markerStyle, selectedStyle, unSelectedStyle, containerStyle } = props;
  const length = props.sliderLength ?? frameWidth * 0.7;
  // The value and x at which the drag began, and the thumb it moves; `index` is undefined while
  // that is undecided. Changing it needs no render, hence a ref.
  const drag = useRef<{ from: number; x: number; index?: number }>({ from: 0, x: 0 });
  // If `min` equals `max`, 1 avoids a division by zero.
  const range = max - min || 1;
  // Distance from the track's left end. From 0 to 200 on a length of 300, the value 50 lies at 75;
  // values out of range stay at the ends.
  const toPosition = (value: number) => ((Math.min(max, Math.max(min, value)) - min) / range) * length;

  const set = (index: number, newValue: number) => {
    // A thumb is limited by its neighbour, or by the end of the slider where it has none.
    const lowest = values[index - 1] ?? min;
    const highest = values[index + 1] ?? max;
    // Steps count from `min`, not from zero: with `min` 5 and `step` 10, 32 becomes 5 + 3 * 10 =
    // 35. Limiting comes after snapping, so it also turns the infinite values of Home and End into
    // real ones.
    const snapped = min + Math.round((newValue - min) / step) * step;
    const value = Math.min(highest, Math.max(lowest, snapped));
    // Small movements within one step report nothing. The caller gets a new array; `values` itself
    // isn't changed.
    if (value !== values[index]) onValuesChange(values.map((old, other) => (other === index ? value : old)));
  };
  // Measures from the start of the drag, not from the last movement, so that rounding to steps
  // doesn't add up. With a range of 200 on a length of 300, 30 to the right adds 20 to `from`.
  const move = (x: number) => {
    const distance = x - drag.current.x;
    if (!distance) return;
    // When the thumbs overlap, the drag direction decides which one moves
    const index = drag.current.index ?? (distance < 0 ? 0 : 1);
    // Kept until the drag ends, so that turning back doesn't grab the other thumb.
    drag.current.index = index;
    set(index, drag.current.from + (distance / length) * range);
  };
  // With a single value, the selected part runs from `min` up to it.
  const [low, high] = values.length > 1 ? [values[0]!, values[1]!] : [min, values[0]!];

  const renderThumb = (value: number, index: number) => {
    // Takes steps, not units. For a range of 200 and a step of 5, a screen reader gesture makes
    // 200 / 5 / 20 = 2 steps, which is 10.
    const moveBy = (steps: number) => set(index, value + steps * step);
    /** Screen reader gestures move a thumb by 5%. */
    const swipe = Math.max(1, Math.round(range / step / 20));
    // Only browsers support `onKeyDown`, so the types lack it
    const keyboard: object = {
      onKeyDown: (event: KeyboardEvent) => {
        const steps = keySteps[event.key];
        // Must come before `preventDefault`, or Tab and browser shortcuts would stop working here.
        if (!steps || isShortcut(event)) return;
        event.preventDefault();
        moveBy(steps);
      },
    };
    return (
      <SliderThumb
        key={index}
        accessible
        accessibilityRole="adjustable"
        tabIndex={0}
        aria-label={labels?.[index]}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value}
        aria-valuetext={valueText?.(value)}
        // iOS has these actions built in and would list them twice
        accessibilityActions={device.reportedOs === 'ios' ? [] : [{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => moveBy(nativeEvent.actionName === 'increment' ? swipe : -swipe)}
        onDragStart={(x) => {
          // For a single value `values[1]` is undefined, so its thumb counts as separate and is
          // known from the start.
          const isSeparate = values[0] !== values[1];
          drag.current = { from: value, x, index: isSeparate ? index : undefined };
        }}
        onDrag={move}
        {...keyboard}
        style={[styles.touch, { left: toPosition(value) }]}
      >
        <View style={[styles.thumb, markerStyle]} />
      </SliderThumb>
    );
  };
  // One touch target wider than the track, which starts half a target in. A thumb's box placed at
  // `toPosition(value)` therefore has its centre exactly on the value.
  return (
    <View style={[styles.frame, { width: length + touchSize }, containerStyle]}>
      <View style={[styles.track, { width: length }, unSelectedStyle]} />
      <View
        style={[
          styles.track,
          styles.selected,
          { left: touchSize / 2 + toPosition(low), width: toPosition(high) - toPosition(low) },
          selectedStyle,
        ]}
      />
      {values.map(renderThumb)}
    </View>
  );
}

/**
 * The frame's margin is 40 - (44 - 30) / 2 = 33: the touch target sticks out 7 above the visible
 * thumb, which so keeps its distance of 40.
 */
const styles = StyleSheet.create({
  frame: {
    height: touchSize,
    marginTop: 40 - (touchSize - thumbSize) / 2,
    alignSelf: 'center',
    justifyContent: 'center',
  },
  track: { position: 'absolute', left: touchSize / 2, height: 4, borderRadius: 2, backgroundColor: Palette.border },
  selected: { backgroundColor: Palette.action },
  touch: {
    position: 'absolute',
    width: touchSize,
    height: touchSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: touchSize / 2,
    userSelect: 'none',
  },
  thumb: { width: thumbSize, height: thumbSize, borderRadius: thumbSize / 2, backgroundColor: Palette.action },
});
