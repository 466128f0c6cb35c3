import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useBackToClose } from '@/core/back';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { insertWatchedTutorial } from '@/core/tutorials';
import { useTopSpace } from '@/ui/Frame';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, LormoFonts, LormoImages, Space, Tones } from '@/ui/theme';
import { Window } from '@/ui/Window';

/** Ids of the guided tours. */
export const TutorialType = { WeekendOpportunity: 0 } as const;

/** Leads to the cheapest weekends. Who sees it for the first time is told what it is. */
export function WeekendOpportunityCard({ open }: { readonly open: () => unknown }) {
  const dispatch = useDispatch();
  const isWatched = useSelector(({ Tutorials }) => Tutorials.watched.includes(TutorialType.WeekendOpportunity));
  const card = useRef<View>(null);
  /** Where the card stands while the tour shows it. */
  const [top, setTop] = useState<number>();
  useEffect(() => {
    if (isWatched) return;
    const start = setTimeout(() => card.current?.measureInWindow((_, y) => setTop(y)), 1000);
    return () => clearTimeout(start);
  }, [isWatched]);
  return (
    <View ref={card} style={styles.place}>
      <Touch onPress={open}>
        <Card />
      </Touch>
      {top !== undefined && !isWatched && (
        <Tour top={top} stop={() => dispatch(insertWatchedTutorial(TutorialType.WeekendOpportunity))} />
      )}
    </View>
  );
}

function Card() {
  const text = useText();
  return (
    <View style={styles.card}>
      <View style={styles.disc}>
        <LormoIcons name="search" size={LormoImages.medium} style={{ color: Tones.onColor }} />
      </View>
      <View style={styles.fill}>
        <Text style={Letters.name}>{text('BaseWeekendOpportunitiesDesc1')}</Text>
        <Text style={Letters.text}>{text('BaseWeekendOpportunitiesDesc2')}</Text>
      </View>
      <LormoIcons name="chevron_right" size={LormoImages.medium} />
    </View>
  );
}

/** All but the card goes dark; a tap anywhere ends it. */
function Tour({ top, stop }: { readonly top: number; readonly stop: () => unknown }) {
  const text = useText();
  const says = text('BaseWeekendOpportunitiesCopilotText');
  useBackToClose(true, stop);
  return (
    <Window label={text('BaseWeekendOpportunities')}>
      <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, styles.dark]} onPress={stop} />
      <View aria-hidden style={[styles.place, styles.shown, { top }]}>
        <Card />
      </View>
      <View style={styles.words}>
        <Text style={styles.says}>{says}</Text>
      </View>
      <IconButton label={text('LabelClose') ?? ''} wrapperStyle={[styles.close, { top: useTopSpace() }]} onPress={stop}>
        <LormoIcons name="cancel" size={LormoImages.large} style={{ color: Tones.onColor }} />
      </IconButton>
    </Window>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { paddingHorizontal: Space.edge },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.field,
    padding: Space.edge,
    borderRadius: Corners.card,
    backgroundColor: Tones.ground,
  },
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Tones.action,
  },
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  shown: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  words: { position: 'absolute', left: Space.group, right: Space.group, bottom: 96, pointerEvents: 'none' },
  says: { fontSize: LormoFonts.xlarge, fontWeight: '700', textAlign: 'center', color: Tones.onColor },
  close: {
    position: 'absolute',
    right: 8,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
