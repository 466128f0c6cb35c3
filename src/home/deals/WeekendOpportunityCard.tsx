/*
 * Shows a card that leads to the weekend trips and, for users who have not seen it, a one-time
 * tour that highlights the card. Shortly after mounting, the card's position in the window is
 * measured, and a dark layer with a copy of the card at that height is drawn in a portal. Ending
 * the tour stores its id among the watched tutorials; the store value then changes and the tour
 * disappears, so there is no separate open flag.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useBackToClose } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { insertWatchedTutorial } from '@/core/tutorials';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { ModalPortal } from '@/ui/ModalPortal';
import { useTopInset } from '@/ui/SlidingModal';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoFonts, LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';

/** Ids of the guided tours. */
const TutorialType = { WeekendOpportunity: 0 } as const;

/** Opens the weekend trips. Starts a guided tour when first shown. */
export function WeekendOpportunityCard({ onPress }: { readonly onPress: () => unknown }) {
  const dispatch = useDispatch();
  const hasSeenTour = useSelector(({ Tutorials }) => Tutorials.watched.includes(TutorialType.WeekendOpportunity));
  const card = useRef<View>(null);
  /** Vertical position of the card during the tour. */
  const [top, setTop] = useState<number>();
  useEffect(() => {
    if (hasSeenTour) return;
    // Waits a second before measuring, which gives the page time to settle. Window coordinates are
    // needed because the copy is placed outside this view's parents. If the card has gone by then,
    // nothing is measured and no tour starts.
    const start = setTimeout(() => card.current?.measureInWindow((_, y) => setTop(y)), 1000);
    // Stops the measurement if the card unmounts or the tour is marked as watched in the meantime.
    return () => clearTimeout(start);
  }, [hasSeenTour]);
  // The measured position stays set after the tour, so the check on hasSeenTour is what closes it.
  return (
    <View ref={card} style={styles.cardArea}>
      <Touchable onPress={onPress}>
        <Card />
      </Touchable>
      {top !== undefined && !hasSeenTour && (
        <Tour top={top} stop={() => dispatch(insertWatchedTutorial(TutorialType.WeekendOpportunity))} />
      )}
    </View>
  );
}

/**
 * Rendered twice during the tour, in the page and above the dark layer. It has no press handling
 * of its own, so the copy cannot open the weekend trips.
 */
function Card() {
  const text = useText();
  return (
    <View style={styles.card}>
      <View style={styles.disc}>
        <LormoIcons name="search" size={LormoImages.medium} style={{ color: Palette.onColor }} />
      </View>
      <View style={styles.fill}>
        <Text style={Typography.headline}>{text('BaseWeekendOpportunitiesDesc1')}</Text>
        <Text style={Typography.body}>{text('BaseWeekendOpportunitiesDesc2')}</Text>
      </View>
      <LormoIcons name="chevron_right" size={LormoImages.medium} />
    </View>
  );
}

/** Dims all but the card until the next tap. */
function Tour({ top, stop }: { readonly top: number; readonly stop: () => unknown }) {
  const text = useText();
  const tourText = text('BaseWeekendOpportunitiesCopilotText');
  // Going back ends the tour and marks it as watched, just like a tap.
  useBackToClose(true, stop);
  // Later children lie on top, so the dark layer comes first. The card copy and the message let
  // touches through to it, which means a tap on either also ends the tour. The dark layer and the
  // copy are hidden from screen readers, leaving the message and the close button.
  return (
    <ModalPortal label={text('BaseWeekendOpportunities')}>
      <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, styles.dark]} onPress={stop} />
      <View aria-hidden style={[styles.cardArea, styles.highlighted, { top }]}>
        <Card />
      </View>
      <View style={styles.message}>
        <Text style={styles.messageText}>{tourText}</Text>
      </View>
      <IconButton label={text('LabelClose') ?? ''} wrapperStyle={[styles.close, { top: useTopInset() }]} onPress={stop}>
        <LormoIcons name="cancel" size={LormoImages.large} style={{ color: Palette.onColor }} />
      </IconButton>
    </ModalPortal>
  );
}

/**
 * The page card and its copy share cardArea, so their side padding matches. The copy spans the
 * full window width and takes only its top from the measurement.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  cardArea: { paddingHorizontal: Spacing.edge },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.field,
    padding: Spacing.edge,
    borderRadius: Radius.card,
    backgroundColor: Palette.background,
  },
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Palette.action,
  },
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  highlighted: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  message: { position: 'absolute', left: Spacing.group, right: Spacing.group, bottom: 96, pointerEvents: 'none' },
  messageText: { fontSize: LormoFonts.xlarge, fontWeight: '700', textAlign: 'center', color: Palette.onColor },
  close: {
    position: 'absolute',
    right: 8,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
