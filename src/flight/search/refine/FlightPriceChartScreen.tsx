import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type Day, today } from '@/core/day';
import { formatCount, useText } from '@/core/dictionary';
import { currentRouteName, navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { createRequestGuard, discardOnClose } from '@/core/requestGuard';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userCurrency } from '@/core/user';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { countPassengers } from '@/criteria/passengers';
import { formatMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { ImageAssets } from '@/ui/ImageAssets';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { search } from '../thunks';
import { getData } from './estimatedPrices';
import { EstimatedPriceCalendar } from './PriceCalendar';
import {
  addPrices,
  type Dates,
  type Direction,
  getMoreDates,
  getRequestedDates,
  getTotal,
  moveCalendar,
  PriceChart,
} from './priceChart';

/** Closes the chart and searches for these days. */
const startSearch =
  (departure: Day, back: Day | undefined): Thunk =>
  (dispatch, getState) => {
    if (back && departure > back) return dispatch(showMessage('FlightReturnBeforeDeparture'));
    const { searchCriteria } = getState().Flight.search;
    if (!searchCriteria || currentRouteName() !== 'FlightPriceChart') return;
    const date = { departure, return: back ?? searchCriteria.date.return };
    dispatch(navigate('BACK'));
    setTimeout(() => {
      dispatch(SET_FLIGHT_SEARCH_CRITERIA({ ...searchCriteria, date }));
      void dispatch(search());
    }, 200);
  };

const startPriceRequest = createRequestGuard();
const discardPricesOnClose = discardOnClose(startPriceRequest);

/** A chart of estimated prices around the searched days. */
export function FlightPriceChartScreen() {
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  return (
    <View style={styles.screen}>
      <ScreenHeader titleKey="FlightEstimatedDailyPricesText" />
      <BaseScreen>{criteria && <Chart criteria={criteria} />}</BaseScreen>
    </View>
  );
}

function Chart({ criteria }: { readonly criteria: FlightSearchCriteria }) {
  const dispatch = useDispatch();
  const text = useText();
  const currencyCode = useSelector(userCurrency);
  const isRT = criteria.tripType.roundTrip.isSelected;
  const [chart, setChart] = useState(() => PriceChart(criteria.date));
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>('loading');

  const fetchPrices = async (requestedChart: PriceChart) => {
    const isNewest = startPriceRequest();
    setChart(requestedChart);
    setState('loading');
    let filled = requestedChart;
    let next: Dates | undefined = getRequestedDates(requestedChart);
    while (next) {
      const dates: Dates = next;
      const prices = await dispatch(getData(dates.departure, dates.return));
      if (!isNewest()) return;
      setState(prices ? 'loaded' : 'failed');
      if (!prices) return;
      setChart((current) => addPrices(current, prices, dates));
      filled = addPrices(filled, prices, dates);
      next = getMoreDates(filled, dates, isRT, today());
    }
  };
  const fetchFirstPrices = useEffectEvent(() => void fetchPrices(chart));
  useEffect(() => {
    const discard = discardPricesOnClose();
    fetchFirstPrices();
    return discard;
  }, []);

  const calendar = (direction: Direction) => (
    <EstimatedPriceCalendar
      title={text(direction === 'departure' ? 'FlightDeparture2' : 'FlightReturn')}
      icon={direction === 'departure' ? ImageAssets.departure_icon_colored : ImageAssets.arrival_icon_colored}
      calendar={chart[direction]}
      isLoading={state === 'loading'}
      height={isRT ? 0.2 : 0.3}
      onSelect={(selected) => setChart((current) => ({ ...current, [direction]: { ...current[direction], selected } }))}
      onLoad={(from, isFresh) => {
        const nextChart = moveCalendar(chart, { direction, from, isFresh }, isRT, today());
        if (nextChart) void fetchPrices(nextChart);
      }}
    />
  );
  const [departure, back] = [chart.departure.selected, isRT ? chart.return.selected : undefined];
  const isChosen = !!departure && (!isRT || !!back);
  // Estimates are for one adult
  const travellers = countPassengers(criteria.preferences.passengerAndClass.paxes);
  const adultSuffix = travellers > 1 ? `, ${formatCount(text, 1, 'FlightAdult')}` : '';
  const hasMissingPrices = !chart.departure.days.length || (isRT && !chart.return.days.length);
  // If more days fail to load, keep the loaded ones
  if (state === 'failed' && hasMissingPrices) return <LoadError onRetry={() => fetchPrices(chart)} />;
  return (
    <>
      <ScrollView style={styles.fill}>
        <Text style={styles.description}>{text('FlightPriceChartDesc')}</Text>
        {calendar('departure')}
        {isRT && calendar('return')}
      </ScrollView>
      <FooterBar
        total={isChosen ? formatMoney(getTotal(chart, isRT, currencyCode)) : '–'}
        note={`${text('FlightPriceChartTotalPrice') ?? ''}${adultSuffix}`}
        text={text('FlightPriceChartSearchButtonText')}
        onPress={() => isChosen && dispatch(startSearch(departure, back))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  fill: { flex: 1 },
  description: {
    ...Typography.body,
    paddingHorizontal: Spacing.edge,
    paddingVertical: Spacing.field,
    color: Palette.muted,
  },
});
