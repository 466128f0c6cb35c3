import { type ReactNode, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { PaginationDots } from './PaginationDots';

interface Props<Item> {
  readonly title?: string;
  readonly subtitle?: string;
  readonly items: readonly Item[];
  readonly card: (item: Item) => ReactNode;
}
export const cardSize = { width: frameWidth * 0.7, minHeight: frameWidth * 0.42 };
const gap = 15;

/** A carousel of deals with pagination dots. */
export function CardRow<Item>({ title, subtitle, items, card }: Props<Item>) {
  const [scrolled, setScrolled] = useState(0);
  // The first card that is at least half visible
  const activeSlide = Math.min(items.length - 1, Math.max(0, Math.round(scrolled / (cardSize.width + gap))));
  return (
    <View style={styles.widget}>
      <View style={styles.head}>
        <Text role="heading" style={Typography.title}>
          {title}
        </Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
      <FlatList
        horizontal
        data={items}
        keyExtractor={(_, index) => `${index}`}
        renderItem={({ item }) => <>{card(item)}</>}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.cards}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.x)}
      />
      <PaginationDots items={items} activeSlide={activeSlide} offset={12 * (activeSlide - 3) + 30} />
    </View>
  );
}

const styles = StyleSheet.create({
  widget: { gap: Spacing.field },
  head: { paddingHorizontal: Spacing.edge },
  subtitle: { ...Typography.body, color: Palette.muted },
  cards: { gap, paddingHorizontal: Spacing.edge },
});
