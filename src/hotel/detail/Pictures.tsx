import { useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { Palette, Radius, Typography } from '@/ui/theme';
import { getPictureUrl } from '../pictures';

interface Props {
  readonly root?: string;
  readonly paths: readonly string[];
  readonly width: number;
}
const maxPictures = 27;
/** A carousel that loads each picture on demand. */
export function Pictures({ root, paths, width }: Props) {
  const text = useText();
  const [activeIndex, setActiveIndex] = useState(0);
  const shown = paths.slice(0, maxPictures);
  const height = Math.round((width * 2) / 3);
  if (!shown.length) return null;
  return (
    <View>
      <FlatList
        // Focusable for the arrow keys
        tabIndex={0}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        data={shown}
        keyExtractor={(path, index) => `${index} ${path}`}
        initialNumToRender={1}
        maxToRenderPerBatch={1}
        windowSize={3}
        getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => setActiveIndex(Math.round(nativeEvent.contentOffset.x / width))}
        style={{ width, height }}
        renderItem={({ item, index }) => (
          <Image
            accessible
            accessibilityLabel={interpolate(text('HotelPictureOf'), index + 1, shown.length)}
            source={{ uri: getPictureUrl(root, item, width) }}
            style={[styles.picture, { width, height }]}
          />
        )}
      />
      {shown.length > 1 && (
        <View style={styles.dots} aria-hidden>
          {shown.length > 12 ? (
            <Text style={styles.count}>{`${activeIndex + 1} / ${shown.length}`}</Text>
          ) : (
            shown.map((_, index) => (
              <View key={index} style={[styles.dot, index === activeIndex && styles.activeDot]} />
            ))
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { backgroundColor: Palette.placeholder },
  dots: {
    position: 'absolute',
    bottom: 10,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 6,
    paddingVertical: 5,
    paddingHorizontal: 8,
    borderRadius: Radius.card,
    backgroundColor: '#00000073',
    pointerEvents: 'none',
  },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#ffffff80' },
  activeDot: { backgroundColor: Palette.card },
  count: { ...Typography.caption, color: Palette.onColor },
});
