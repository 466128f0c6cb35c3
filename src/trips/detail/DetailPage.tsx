import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { openOverlays } from '@/core/back';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { userActions } from '@/core/userActions';
import { BaseScreen } from '@/ui/BaseScreen';
import { isTyping } from '@/ui/focus';
import { HeaderChat } from '@/ui/HeaderChat';
import { Warning } from '@/ui/InfoBox';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Space, Tones } from '@/ui/theme';

interface Props {
  /** Nothing until the booking is there. */
  readonly children: ReactNode;
  readonly isMissing: boolean;
  readonly load: () => unknown;
}
/** The page of something bought. After a moment it asks for a rating. */
export function DetailPage({ children, isMissing, load }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isRead = useEffectEvent(() => !!children && !isMissing);
  useEffect(() => {
    let isLeft = false;
    const asking = setInterval(() => {
      // Not over a page that didn't come, notes that are being read or a passport that is being typed
      const isBusy = !isRead() || openOverlays() > 0 || isTyping();
      if (isBusy && !isLeft) return;
      clearInterval(asking);
      if (!isBusy) dispatch(userActions.rateUs());
    }, 3000);
    // Who has only looked up a code is asked all the same, on the page where he is then
    return () => {
      isLeft = true;
    };
  }, [dispatch]);
  const waiting = isMissing ? <NotLoaded retry={load} /> : <Skeleton height={160} count={4} color={Tones.card} />;
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="PaymentSummary">
          <HeaderChat />
        </ScreenHeader>
        {children ? (
          <ScrollView contentContainerStyle={styles.page}>
            {isMissing && <Warning text={text('TripsNotCurrent')} />}
            {children}
          </ScrollView>
        ) : (
          waiting
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.group, padding: Space.edge },
});
