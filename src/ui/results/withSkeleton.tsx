import { type ComponentType, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '../Skeleton';
import { useTopInset } from '../SlidingModal';
import { Palette, Radius, Spacing } from '../theme';

interface SkeletonLayout {
  /** Heights of the page header, without the status bar, and of a card. */
  readonly head: number;
  readonly card: number;
  /** Adds space for the link to cheaper days. */
  readonly hasLink?: boolean;
}
/** Shows a skeleton while the page's code loads. */
export const withSkeleton = (Page: ComponentType, layout: SkeletonLayout) =>
  function Results() {
    return (
      <Suspense fallback={<SkeletonPage {...layout} />}>
        <Page />
      </Suspense>
    );
  };
const SkeletonPage = ({ head, card, hasLink }: SkeletonLayout) => (
  <View style={styles.page}>
    <View style={[styles.band, { height: head + useTopInset() }]} />
    {hasLink && <View style={styles.link} />}
    <Skeleton height={card} color={Palette.card} style={styles.cards} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Palette.background },
  band: { marginBottom: Spacing.field, backgroundColor: Palette.brand },
  link: {
    height: 68,
    marginBottom: Spacing.field,
    marginHorizontal: Spacing.edge,
    borderRadius: Radius.card,
    backgroundColor: Palette.highlight,
  },
  cards: { paddingVertical: 0 },
});
