import { useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { Corners, Letters, Tones } from '@/ui/theme';
import { pictureAt } from '../pictures';

interface Props {
  readonly root?: string | null;
  readonly paths: readonly string[];
  readonly width: number;
}
const most = 27;
/** Pictures to swipe through; each loads when it is about to be seen. */
export function Pictures({ root, paths, width }: Props) {
  const text = useText();
  const [at, setAt] = useState(0);
  const shown = paths.slice(0, most);
  const height = Math.round((width * 2) / 3);
  if (!shown.length) return null;
  return (
    <View>
      <FlatList
        // The arrows scroll it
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
        onScroll={({ nativeEvent }) => setAt(Math.round(nativeEvent.contentOffset.x / width))}
        style={{ width, height }}
        renderItem={({ item, index }) => (
          <Image
            accessible
            accessibilityLabel={fill(text('HotelPictureOf'), index + 1, shown.length)}
            source={{ uri: pictureAt(root, item, width) }}
            style={[styles.picture, { width, height }]}
          />
        )}
      />
      {shown.length > 1 && (
        <View style={styles.dots} aria-hidden>
          {shown.length > 12 ? (
            <Text style={styles.count}>{`${at + 1} / ${shown.length}`}</Text>
          ) : (
            shown.map((path, index) => <View key={path} style={[styles.dot, index === at && styles.here]} />)
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { backgroundColor: Tones.blank },
  dots: {
    position: 'absolute',
    bottom: 10,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 6,
    paddingVertical: 5,
    paddingHorizontal: 8,
    borderRadius: Corners.card,
    backgroundColor: '#00000073',
    pointerEvents: 'none',
  },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#ffffff80' },
  here: { backgroundColor: Tones.card },
  count: { ...Letters.small, color: Tones.onColor },
});
