import { useEffect, useEffectEvent, useRef } from 'react';
import { type LayoutRectangle, ScrollView, StyleSheet, View } from 'react-native';
import { movement } from './motion';
import { Text } from './Text';
import { Touch } from './Touch';
import { Letters, Space, Tones } from './theme';

interface Props<Name> {
  readonly chips: readonly (readonly [name: Name, title?: string])[];
  readonly current: Name;
  readonly choose: (name: Name) => unknown;
}
/** What the next chip shows of itself, so that one knows of it. */
const peep = 40;

/** One of several views of a list; they scroll where they are wider than the phone, and the chosen one is always in view. */
export function Chips<Name extends string>({ chips, current, choose }: Props<Name>) {
  const row = useRef<ScrollView>(null);
  const width = useRef(0);
  const places = useRef<Partial<Record<Name, LayoutRectangle>>>({});
  const show = (name: Name, isSliding: boolean) => {
    const place = places.current[name];
    if (!place || !width.current) return;
    row.current?.scrollTo({ x: Math.max(0, place.x + place.width + peep - width.current), animated: isSliding });
  };
  const showChosen = useEffectEvent(() => show(current, movement(1) > 0));
  useEffect(() => void (current && showChosen()), [current]);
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
                places.current[name] = nativeEvent.layout;
                if (isCurrent) show(name, false);
              }}
            >
              <Touch
                role="radio"
                state={{ checked: isCurrent }}
                style={[styles.chip, isCurrent && styles.current]}
                onPress={() => choose(name)}
              >
                <Text style={[Letters.text, isCurrent && styles.white]}>{title}</Text>
              </Touch>
            </View>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: Tones.card, borderBottomWidth: 1, borderBottomColor: Tones.line },
  chips: { gap: 8, paddingHorizontal: Space.edge, paddingVertical: Space.field },
  chip: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Space.edge,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: 22,
    backgroundColor: Tones.card,
  },
  current: { borderColor: Tones.action, backgroundColor: Tones.action },
  white: { color: Tones.onColor },
});
