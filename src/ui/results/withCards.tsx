import { type ComponentType, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTopSpace } from '../Frame';
import { Skeleton } from '../Skeleton';
import { Corners, Space, Tones } from '../theme';

interface Looks {
  /** Heights of the page's head, below the phone's status bar, and of a card. */
  readonly head: number;
  readonly card: number;
  /** Cheaper days are offered above the cards. */
  readonly hasLink?: boolean;
}
/** A results page whose cards to come show before its file has. */
export const withCards = (Page: ComponentType, looks: Looks) =>
  function Results() {
    return (
      <Suspense fallback={<ComingPage {...looks} />}>
        <Page />
      </Suspense>
    );
  };
const ComingPage = ({ head, card, hasLink }: Looks) => (
  <View style={styles.page}>
    <View style={[styles.band, { height: head + useTopSpace() }]} />
    {hasLink && <View style={styles.link} />}
    <Skeleton height={card} color={Tones.card} style={styles.cards} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Tones.ground },
  band: { marginBottom: Space.field, backgroundColor: Tones.brand },
  link: {
    height: 68,
    marginBottom: Space.field,
    marginHorizontal: Space.edge,
    borderRadius: Corners.card,
    backgroundColor: Tones.pale,
  },
  cards: { paddingVertical: 0 },
});
