import dayjs from 'dayjs';
import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { addDays, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { refreshPoints } from '@/core/memberDetails';
import { navigate } from '@/core/navigation';
import { useObservable } from '@/core/observable';
import { createRequestGuard } from '@/core/requestGuard';
import { useDispatch, useSelector } from '@/core/state';
import { useMemberDetails } from '@/core/useMemberDetails';
import { userLanguage } from '@/core/user';
import { recentlyPaid } from '@/payment/recentlyPaid';
import { useResumePayments } from '@/payment/useResumePayments';
import { formatAmount } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { formatDay, formatNumericDate } from '@/ui/formatDay';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { LoadError } from '@/ui/LoadError';
import { LormoIcons } from '@/ui/LormoIcons';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import {
  type DateRange,
  getBookingRoute,
  getPointReasonMessage,
  type HistoryPage,
  loadPointDetail,
  type PointMovement,
} from './history';
import { PointDateRangePicker } from './PointDateRangePicker';

const getLastMonth = (): DateRange => ({ start: addDays(today(), -30), end: today() });

export function PointHistoryScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { TotalPoint, TotalUsablePoint } = useSelector(({ SessionTracer }) => SessionTracer.user.lormoPoint);
  useMemberDetails();
  useResumePayments();
  // Reload when a pending conversion succeeds
  const paid = useObservable(recentlyPaid, (all) => all);
  const [range, setRange] = useState(getLastMonth);
  const [isPicking, setPicking] = useState(false);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [movements, setMovements] = useState<readonly PointMovement[]>([]);
  const [totals, setTotals] = useState<Omit<HistoryPage, 'items'>>();
  const [startRequest] = useState(createRequestGuard);
  const load = async (days: DateRange) => {
    const isNewest = startRequest();
    dispatch(refreshPoints());
    setState('loading');
    setMovements([]);
    setTotals(undefined);
    const take = ({ items, ...rest }: HistoryPage) => {
      if (!isNewest()) return false;
      // The empty last page may lack totals
      setTotals((old) => (items.length ? rest : (old ?? rest)));
      setMovements((old) => [...old, ...items]);
      setState('loaded');
      return true;
    };
    const isLoaded = await dispatch(loadPointDetail(days, take));
    if (isNewest()) setState(isLoaded ? 'loaded' : 'failed');
  };
  const startLoading = useEffectEvent(() => void load(range));
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload after a payment
  useEffect(() => {
    startLoading();
    return () => void startRequest();
  }, [paid, startRequest]);
  /** Shows a dash until loaded. */
  const renderTotal = (key: string, value?: number) => (
    <View style={styles.figure}>
      <Text style={Typography.caption}>{text(key)}</Text>
      <Text aria-hidden={value === undefined} style={Typography.headline}>
        {value === undefined ? '–' : formatAmount(value)}
      </Text>
    </View>
  );
  const head = (
    <View style={styles.head}>
      <View style={styles.figures}>
        {renderTotal('UserUsablePoints', TotalUsablePoint)}
        {renderTotal('UserTotalPoints', TotalPoint)}
      </View>
      <Touchable
        style={styles.range}
        label={`${text('FlightFlightChangeDateRange')}, ${formatNumericDate(range.start)} – ${formatNumericDate(range.end)}`}
        onPress={() => setPicking(true)}
      >
        <LormoIcons name="calendar" size={18} style={styles.blue} />
        <Text style={[Typography.headline, styles.blue]}>
          {formatNumericDate(range.start)} – {formatNumericDate(range.end)}
        </Text>
      </Touchable>
      <View style={styles.figures}>
        {renderTotal('UserNumberOfProcesses', totals?.recordCount)}
        {renderTotal('UserTotalPointInInterval', totals?.pointSum)}
        {renderTotal('UserGained', totals?.gainedPoints)}
        {renderTotal('UserUsed', totals?.usedPoints)}
      </View>
    </View>
  );
  const empty = {
    loading: <Skeleton height={84} count={5} color={Palette.card} style={styles.coming} />,
    failed: <LoadError onRetry={() => load(range)} />,
    loaded: <EmptyState icon="menu_point_details" title={text('UserUserPointHistoryRecordNotFoundNotice')} />,
  }[state];
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="UserYourPointDetails">
          <HeaderChatButton />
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
              ListFooterComponent={movements.length && state === 'failed' ? empty : null}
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

function MovementCard({ movement }: { readonly movement: PointMovement }) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { Points = 0, PointEntryDate, PointValidationDate } = movement;
  const reason = getPointReasonMessage(movement, text);
  const booking = getBookingRoute(movement);
  const date = (key: string, at?: string) =>
    !!at && `${text(key)}: ${toNonBreaking(formatDay(dayjs(at).format('YYYY-MM-DD'), langCode, { hasYear: true }))}`;
  // Spent points have no "usable from" date
  const valid = Points > 0 ? date('UserValidationDate', PointValidationDate) : undefined;
  const dates = [date('UserProcessDate', PointEntryDate), valid];
  const amount = movement.Points === undefined ? '–' : `${Points > 0 ? '+' : ''}${formatAmount(Points)}`;
  const content = (
    <>
      <View style={styles.fill}>
        {!!reason && <Text style={Typography.body}>{reason}</Text>}
        {dates.map(
          (words) =>
            !!words && (
              <Text key={words} style={styles.date}>
                {words}
              </Text>
            ),
        )}
      </View>
      <Text style={[Typography.headline, Points < 0 ? styles.lost : Points > 0 && styles.gained]}>{amount}</Text>
      {booking && <LormoIcons name="chevron_right" size={16} style={styles.date} />}
    </>
  );
  if (!booking) return <View style={styles.card}>{content}</View>;
  return (
    <Touchable style={styles.card} onPress={() => dispatch(navigate(booking.route, { basketId: booking.basketId }))}>
      {content}
    </Touchable>
  );
}

const card = { borderRadius: Radius.card, backgroundColor: Palette.card };
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  list: { flexGrow: 1, gap: 8, padding: Spacing.edge },
  coming: { gap: 8, padding: 0 },
  head: { ...card, gap: Spacing.field, padding: Spacing.edge, marginBottom: 8 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.field },
  figure: { flexGrow: 1, flexBasis: '45%', minWidth: scaleWithFont(70) },
  range: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: Palette.action,
    borderRadius: Radius.field,
  },
  blue: { color: Palette.action },
  // With large fonts, the points wrap
  card: {
    ...card,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: Spacing.field,
    padding: Spacing.edge,
  },
  fill: { flexGrow: 1, flexBasis: scaleWithFont(100), gap: 2 },
  date: { ...Typography.caption, color: Palette.muted },
  gained: { color: Palette.success },
  lost: { color: Palette.error },
});
