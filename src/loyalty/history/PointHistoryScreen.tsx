import dayjs from 'dayjs';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { renewPoints } from '@/core/details';
import { useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useMemberDetails } from '@/core/useMemberDetails';
import { userLanguage } from '@/core/user';
import { justPaid } from '@/payment/justPaid';
import { usePaymentsTakenUp } from '@/payment/usePaymentsTakenUp';
import { BaseScreen } from '@/ui/BaseScreen';
import { dayText, dotted } from '@/ui/dayText';
import { Empty } from '@/ui/Empty';
import { HeaderChat } from '@/ui/HeaderChat';
import { LormoIcons } from '@/ui/LormoIcons';
import { NotLoaded } from '@/ui/NotLoaded';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { bookingOf, getPointReasonMessage, loadPointDetail, type Movement, type Page, type Range } from './history';
import { PointDateRangePicker } from './PointDateRangePicker';

const lastMonth = (): Range => {
  const today = dayjs();
  return { start: today.subtract(30, 'day').format('YYYY-MM-DD'), end: today.format('YYYY-MM-DD') };
};

/** What came to a member's points and what went, day by day. */
export function PointHistoryScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { TotalPoint, TotalUsablePoint } = useSelector(({ SessionTracer }) => SessionTracer.user.lormoPoint);
  useMemberDetails();
  usePaymentsTakenUp();
  // Points whose conversion was open may turn out to have come
  const paid = useLive(justPaid, (all) => all);
  const [range, setRange] = useState(lastMonth);
  const [isPicking, setPicking] = useState(false);
  const [state, setState] = useState<'loading' | 'there' | 'missing'>('loading');
  const [movements, setMovements] = useState<readonly Movement[]>([]);
  const [figures, setFigures] = useState<Omit<Page, 'items'>>();
  const run = useRef(0);
  const load = async (days: Range) => {
    run.current += 1;
    const mine = run.current;
    dispatch(renewPoints());
    setState('loading');
    setMovements([]);
    setFigures(undefined);
    const take = ({ items, ...rest }: Page) => {
      // Another range was asked for meanwhile, or nobody looks any more
      if (mine !== run.current) return false;
      // The empty page after the last one needn't have any figures
      setFigures((old) => (items.length ? rest : (old ?? rest)));
      setMovements((old) => [...old, ...items]);
      setState('there');
      return true;
    };
    const isThere = await dispatch(loadPointDetail(days, take));
    if (mine === run.current) setState(isThere ? 'there' : 'missing');
  };
  const begin = useEffectEvent(() => void load(range));
  // biome-ignore lint/correctness/useExhaustiveDependencies: its change asks for the movements anew
  useEffect(() => {
    begin();
    return () => {
      run.current += 1;
    };
  }, [paid]);
  /** What isn't known yet is no 0. */
  const figure = (key: string, value?: number) => (
    <View style={styles.figure}>
      <Text style={Letters.small}>{text(key)}</Text>
      <Text aria-hidden={value === undefined} style={Letters.name}>
        {value ?? '–'}
      </Text>
    </View>
  );
  const head = (
    <View style={styles.head}>
      <View style={styles.figures}>
        {figure('UserUsablePoints', TotalUsablePoint)}
        {figure('UserTotalPoints', TotalPoint)}
      </View>
      <Touch
        style={styles.range}
        label={`${text('FlightFlightChangeDateRange')}, ${dotted(range.start)} – ${dotted(range.end)}`}
        onPress={() => setPicking(true)}
      >
        <LormoIcons name="calendar" size={18} style={styles.blue} />
        <Text style={[Letters.name, styles.blue]}>
          {dotted(range.start)} – {dotted(range.end)}
        </Text>
      </Touch>
      <View style={styles.figures}>
        {figure('UserNumberOfProcesses', figures?.recordCount)}
        {figure('UserTotalPointInInterval', figures?.pointSum)}
        {figure('UserGained', figures?.gainedPoints)}
        {figure('UserUsed', figures?.usedPoints)}
      </View>
    </View>
  );
  const empty = {
    loading: <Skeleton height={84} count={5} color={Tones.card} style={styles.coming} />,
    missing: <NotLoaded retry={() => load(range)} />,
    there: <Empty icon="menu_point_details" title={text('UserUserPointHistoryRecordNotFoundNotice')} />,
  }[state];
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserYourPointDetails">
          <HeaderChat />
        </ScreenHeader>
        <PullToRefresh refreshing={false} onRefresh={() => load(range)}>
          {(control) => (
            <FlatList
              data={movements}
              keyExtractor={(_, index) => `${index}`}
              refreshControl={control}
              contentContainerStyle={styles.list}
              ListHeaderComponent={head}
              ListEmptyComponent={empty}
              ListFooterComponent={movements.length && state === 'missing' ? empty : null}
              renderItem={({ item }) => <MovementCard movement={item} />}
            />
          )}
        </PullToRefresh>
        <PointDateRangePicker
          isVisible={isPicking}
          range={range}
          closePicker={() => setPicking(false)}
          applyChanges={(days) => {
            setPicking(false);
            setRange(days);
            void load(days);
          }}
        />
      </View>
    </BaseScreen>
  );
}

function MovementCard({ movement }: { readonly movement: Movement }) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { Points = 0, PointEntryDate, PointValidationDate } = movement;
  const reason = getPointReasonMessage(movement, text);
  const booking = bookingOf(movement);
  const date = (key: string, at?: string) =>
    !!at && `${text(key)}: ${dayText(dayjs(at).format('YYYY-MM-DD'), langCode, { isShort: true, hasYear: true })}`;
  // What was spent can't be used any more
  const valid = Points > 0 ? date('UserValidationDate', PointValidationDate) : undefined;
  const dates = [date('UserProcessDate', PointEntryDate), valid];
  const amount = Points > 0 ? `+${Points}` : `${Points}`;
  const content = (
    <>
      <View style={styles.fill}>
        {!!reason && <Text style={Letters.text}>{reason}</Text>}
        {dates.map(
          (words) =>
            !!words && (
              <Text key={words} style={styles.date}>
                {words}
              </Text>
            ),
        )}
      </View>
      <Text style={[Letters.name, Points < 0 ? styles.lost : Points > 0 && styles.gained]}>{amount}</Text>
      {booking && <LormoIcons name="chevron_right" size={16} style={styles.date} />}
    </>
  );
  if (!booking) return <View style={styles.card}>{content}</View>;
  return (
    <Touch style={styles.card} onPress={() => dispatch(navigate(booking.route, { basketId: booking.basketId }))}>
      {content}
    </Touch>
  );
}

const card = { borderRadius: Corners.card, backgroundColor: Tones.card };
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  list: { flexGrow: 1, gap: 8, padding: Space.edge },
  coming: { gap: 8, padding: 0 },
  head: { ...card, gap: Space.field, padding: Space.edge, marginBottom: 8 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.field },
  figure: { flexGrow: 1, flexBasis: '45%' },
  range: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: Tones.action,
    borderRadius: Corners.field,
  },
  blue: { color: Tones.action },
  card: { ...card, flexDirection: 'row', alignItems: 'center', gap: Space.field, padding: Space.edge },
  fill: { flex: 1, gap: 2 },
  date: { ...Letters.small, color: Tones.quiet },
  gained: { color: Tones.good },
  lost: { color: Tones.error },
});
