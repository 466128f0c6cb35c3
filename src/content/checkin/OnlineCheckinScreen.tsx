import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CopyCode } from '@/basket/CopyCode';
import { handleBookingError } from '@/core/asMember';
import { busily } from '@/core/busy';
import { useText } from '@/core/dictionary';
import { navigate, useParams } from '@/core/navigation';
import { isOutcomeOpen } from '@/core/serverError';
import { useDispatch } from '@/core/state';
import { fillUserBasket } from '@/trips/detail/useBasket';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { WebFrame, type WebFrameHandle } from '@/ui/WebFrame';
import { type Checkin, CheckinPageModel } from './checkin';

/** The airline's own check-in, with the traveller's data where it asks for them. */
export function OnlineCheckinScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { basketId, pnr, lastName } = useParams('OnlineCheckin');
  /** Null: there is none for this booking. */
  const [checkin, setCheckin] = useState<Checkin | 'missing' | null>();
  const load = async () => {
    if (!basketId && !pnr) return setCheckin(null);
    setCheckin(undefined);
    const search = fillUserBasket('flight', { basketId, bookingCode: pnr, lastName });
    const { basket, failure } = (await dispatch(busily(search))) ?? {};
    // A booking that isn't known won't come with another try
    const mayCome = isOutcomeOpen(failure);
    if (failure) dispatch(handleBookingError(failure, 'getUserBasket', load, mayCome));
    setCheckin(mayCome ? 'missing' : ((basket && CheckinPageModel(basket, pnr)) ?? null));
  };
  const begin = useEffectEvent(() => void load());
  useEffect(() => begin(), []);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="FlightOnlineCheckin" />
        {checkin === 'missing' && <NotLoaded retry={load} />}
        {checkin && checkin !== 'missing' && <AirlinePage checkin={checkin} fail={() => setCheckin('missing')} />}
        {checkin === null && (
          <Empty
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

const tries = 2;

interface Props {
  readonly checkin: Checkin;
  readonly fail: () => void;
}
function AirlinePage({ checkin, fail }: Props) {
  const text = useText();
  const frame = useRef<WebFrameHandle>(null);
  const state = useRef({ isFilled: false, left: tries });
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  const { url, pnr, surname, fillForm, checkForm, submitForm } = checkin;
  useEffect(() => {
    const all = timers.current;
    return () => {
      for (const timer of all) clearTimeout(timer);
    };
  }, []);
  const after = (ms: number, run: () => void) => timers.current.add(setTimeout(run, ms));
  // A page may draw its form late
  const fill = () => {
    if (!fillForm) return;
    after(1500, () => {
      if (state.current.isFilled) return;
      frame.current?.run(fillForm);
      if (checkForm) frame.current?.run(checkForm);
      state.current.left -= 1;
      if (state.current.left > 0) fill();
    });
  };
  return (
    <>
      <View style={styles.data}>
        <Text style={Letters.small}>{text('CheckinYourData')}:</Text>
        <CopyCode code={pnr} />
        <CopyCode code={surname} />
      </View>
      <View style={styles.fill}>
        <WebFrame
          ref={frame}
          url={url}
          isPrivate
          onLoadEnd={fill}
          onLoadError={fail}
          onMessage={(message) => {
            // Only the page that holds this traveller's name is sent off
            if (state.current.isFilled || message !== surname) return;
            state.current.isFilled = true;
            if (submitForm) after(500, () => frame.current?.run(submitForm));
          }}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  fill: { flex: 1 },
  data: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Space.field,
    paddingHorizontal: Space.edge,
    borderBottomWidth: 1,
    borderBottomColor: Tones.border,
  },
});
