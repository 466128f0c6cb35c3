/*
 * Renders a radio group whose selected name is owned by the parent: a press only reports the name,
 * and the new selection comes back as `current`. Layout callbacks store the row's width and the
 * rectangle of each chip in refs, and `show` turns both into a scroll offset. It runs when the row
 * is laid out, when the selected chip is laid out and after the selection changes, so it doesn't
 * matter which of these happens first.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { type LayoutRectangle, ScrollView, StyleSheet, View } from 'react-native';
import { getAnimationDuration } from './motion';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { Palette, Spacing, Typography } from './theme';

interface Props<Name> {
  readonly chips: readonly (readonly [name: Name, title?: string])[];
  readonly current: Name;
  readonly onSelect: (name: Name) => unknown;
}
/** How much of the next chip stays visible, as a scroll hint. */
const peekWidth = 40;

/** Selects one of several views of a list. Scrolls horizontally to keep the selected chip visible. */
export function Chips<Name extends string>({ chips, current, onSelect }: Props<Name>) {
  const row = useRef<ScrollView>(null);
  const width = useRef(0);
  const places = useRef<Partial<Record<Name, LayoutRectangle>>>({});
  // The refs hold measurements that only this function reads, so storing them causes no render.
  const show = (name: Name, isSliding: boolean) => {
    const place = places.current[name];
    // Until both the row and the chip are measured, no offset can be computed. The layout event
    // that comes last calls this again.
    if (!place || !width.current) return;
    // Puts the chip's right end `peekWidth` before the row's right end. In a row 320 wide, a chip
    // at x = 300 with width 100 gives 300 + 100 + 40 - 320 = 120. A chip near the start gives a
    // negative number, which becomes 0.
    row.current?.scrollTo({ x: Math.max(0, place.x + place.width + peekWidth - width.current), animated: isSliding });
  };
  const showSelected = useEffectEvent(() => show(current, getAnimationDuration(1) > 0));
  // `void` matters: React would take a returned value for a cleanup function.
  useEffect(() => void (current && showSelected()), [current]);
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={row}
        horizontal
        role="radiogroup"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
        onLayout={({ nativeEvent }) => {
          width.current = nativeEvent.layout.width;
          show(current, false);
        }}
      >
        {chips.map(([name, title]) => {
          const isCurrent = name === current;
          return (
            <View
              key={name}
              onLayout={({ nativeEvent }) => {
                // The position is relative to the scrolled content, so it can serve as a scroll
                // offset. Names have to be unique, since they index this record and are the keys.
                places.current[name] = nativeEvent.layout;
                if (isCurrent) show(name, false);
              }}
            >
              <Touchable
                role="radio"
                state={{ checked: isCurrent }}
                style={[styles.chip, isCurrent && styles.current]}
                onPress={() => onSelect(name)}
              >
                <Text style={[Typography.body, isCurrent && styles.white]}>{title}</Text>
              </Touchable>
            </View>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: Palette.card, borderBottomWidth: 1, borderBottomColor: Palette.divider },
  chips: { gap: 8, paddingHorizontal: Spacing.edge, paddingVertical: Spacing.field },
  chip: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Spacing.edge,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: 22,
    backgroundColor: Palette.card,
  },
  current: { borderColor: Palette.action, backgroundColor: Palette.action },
  white: { color: Palette.onColor },
});
