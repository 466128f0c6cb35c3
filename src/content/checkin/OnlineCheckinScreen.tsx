import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getBasket } from '@/basket/api';
import { CopyableCode } from '@/basket/CopyableCode';
import { withBusyOverlay } from '@/core/busyOverlay';
import { useText } from '@/core/dictionary';
import { navigate, useParams } from '@/core/navigation';
import { handleBookingError } from '@/core/requireSignIn';
import { mayHaveSucceeded } from '@/core/serverError';
import { queryApi } from '@/core/session';
import { useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { WebFrame, type WebFrameHandle } from '@/ui/WebFrame';
import { type Checkin, CheckinPageModel } from './checkin';

/** The airline's check-in page, with its form filled in. */
export function OnlineCheckinScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { basketId, pnr, lastName } = useParams('OnlineCheckin');
  /** Null: not available for this booking. */
  const [checkin, setCheckin] = useState<Checkin | 'missing' | null>();
  const load = async () => {
    if (!basketId && !pnr) return setCheckin(null);
    setCheckin(undefined);
    const search = queryApi(getBasket.flight, { basketId, bookingCode: pnr, lastName });
    const { data: basket, failure } = (await dispatch(withBusyOverlay(search))) ?? {};
    // Retrying doesn't help if the booking doesn't exist
    const canRetry = mayHaveSucceeded(failure);
    if (failure) dispatch(handleBookingError(failure, 'getUserBasket', load, canRetry));
    setCheckin(canRetry ? 'missing' : ((basket && CheckinPageModel(basket, pnr)) ?? null));
  };
  const startLoading = useEffectEvent(() => void load());
  useEffect(() => startLoading(), []);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="FlightOnlineCheckin" />
        {checkin === 'missing' && <LoadError onRetry={load} />}
        {checkin && checkin !== 'missing' && <AirlinePage checkin={checkin} onFail={() => setCheckin('missing')} />}
        {checkin === null && (
          <EmptyState
            icon="menu_checkin"
            title={text('CheckinNotPossible')}
            buttonText={text('LabelBack')}
            onPress={() => dispatch(navigate('BACK'))}
          />
        )}
      </View>
    </BaseScreen>
  );
}

const maxAttempts = 2;

interface Props {
  readonly checkin: Checkin;
  readonly onFail: () => void;
}
function AirlinePage({ checkin, onFail }: Props) {
  const text = useText();
  const frame = useRef<WebFrameHandle>(null);
  const state = useRef({ isFilled: false, attemptsLeft: maxAttempts });
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  const { url, pnr, surname, fillForm, checkForm, submitForm } = checkin;
  useEffect(() => {
    const all = timers.current;
    return () => {
      for (const timer of all) clearTimeout(timer);
    };
  }, []);
  const runLater = (ms: number, run: () => void) => timers.current.add(setTimeout(run, ms));
  // Forms may render late: retry
  const fill = () => {
    if (!fillForm) return;
    runLater(1500, () => {
      if (state.current.isFilled) return;
      frame.current?.run(fillForm);
      if (checkForm) frame.current?.run(checkForm);
      state.current.attemptsLeft -= 1;
      if (state.current.attemptsLeft > 0) fill();
    });
  };
  return (
    <>
      <View style={styles.data}>
        <Text style={Typography.caption}>{text('CheckinYourData')}:</Text>
        <CopyableCode code={pnr} />
        <CopyableCode code={surname} />
      </View>
      <View style={styles.fill}>
        <WebFrame
          ref={frame}
          url={url}
          isPrivate
          onLoadEnd={fill}
          onLoadError={onFail}
          onMessage={(message) => {
            // Submit only if the form contains this surname
            if (state.current.isFilled || message !== surname) return;
            state.current.isFilled = true;
            if (submitForm) runLater(500, () => frame.current?.run(submitForm));
          }}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  fill: { flex: 1 },
  data: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Spacing.field,
    paddingHorizontal: Spacing.edge,
    borderBottomWidth: 1,
    borderBottomColor: Palette.border,
  },
});
