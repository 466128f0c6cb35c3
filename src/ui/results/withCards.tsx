import { type ComponentType, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTopSpace } from '../Frame';
import { Skeleton } from '../Skeleton';
import { Colors, Corners, Space } from '../theme';

/** A results page whose cards to come show before its file has. */
export const withCards = (Page: ComponentType) =>
  function Results() {
    return (
      <Suspense fallback={<ComingPage />}>
        <Page />
      </Suspense>
    );
  };
const ComingPage = () => (
  <View style={styles.page}>
    <View style={[styles.band, { height: 100 + useTopSpace() }]} />
    <View style={styles.link} />
    <Skeleton height={158} color={Colors.white} style={styles.cards} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.grey_2 },
  band: { backgroundColor: Colors.lormo_red },
  // As high as the way to cheaper days above the cards
  link: {
    height: 68,
    marginVertical: Space.field,
    marginHorizontal: Space.edge,
    borderRadius: Corners.card,
    backgroundColor: Colors.blue_13,
  },
  cards: { paddingVertical: 0 },
});
