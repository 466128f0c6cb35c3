import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { countOpenOverlays } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { userActions } from '@/core/userActions';
import { BaseScreen } from '@/ui/BaseScreen';
import { isTyping } from '@/ui/focus';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { Warning } from '@/ui/InfoBox';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Palette, Spacing } from '@/ui/theme';

interface Props {
  /** Empty until the booking has loaded. */
  readonly children: ReactNode;
  readonly hasLoadError: boolean;
  readonly load: () => unknown;
}
/** Details of a booking. Asks for a rating after a moment. */
export function DetailPage({ children, hasLoadError, load }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isLoaded = useEffectEvent(() => !!children && !hasLoadError);
  useEffect(() => {
    let isLeft = false;
    const ratingTimer = setInterval(() => {
      // Not while the page is loading, an overlay is open or the user is typing
      const isBusy = !isLoaded() || countOpenOverlays() > 0 || isTyping();
      if (isBusy && !isLeft) return;
      clearInterval(ratingTimer);
      if (!isBusy) dispatch(userActions.rateUs());
    }, 3000);
    // The timer survives leaving the page: then it asks once, unless the user is busy
    return () => {
      isLeft = true;
    };
  }, [dispatch]);
  const placeholder = hasLoadError ? (
    <LoadError onRetry={load} />
  ) : (
    <Skeleton height={160} count={4} color={Palette.card} />
  );
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="PaymentSummary">
          <HeaderChatButton />
        </ScreenHeader>
        {children ? (
          <ScrollView contentContainerStyle={styles.page}>
            {hasLoadError && <Warning text={text('TripsNotCurrent')} />}
            {children}
          </ScrollView>
        ) : (
          placeholder
        )}
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  page: { gap: Spacing.group, padding: Spacing.edge },
});
