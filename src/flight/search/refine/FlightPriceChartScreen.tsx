import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type Day, today } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { latest, whileOpen } from '@/core/latest';
import { currentRouteName, navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userCurrency } from '@/core/user';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { Money, showMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { ImageAssets } from '@/ui/ImageAssets';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { search } from '../steps';
import { getData } from './estimatedPrices';
import { EstimatedPriceCalendar } from './PriceCalendar';
import { type Dates, datesOf, furtherDates, move, PriceChart, selectedPrice, type Way, withPrices } from './priceChart';

/** Back to the results, with a new search for these days. */
const startSearch =
  (departure: Day, back: Day | undefined): Step =>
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

const nextFill = latest();
const openChart = whileOpen(nextFill);

/** Estimated prices around the searched days, to search on cheaper ones. */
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
  const [state, setState] = useState<'waiting' | 'silence' | 'here'>('waiting');

  const fill = async (asked: PriceChart) => {
    const isNewest = nextFill();
    setChart(asked);
    setState('waiting');
    let filled = asked;
    let next: Dates | undefined = datesOf(asked);
    while (next) {
      const dates: Dates = next;
      const prices = await dispatch(getData(dates.departure, dates.return));
      if (!isNewest()) return;
      setState(prices ? 'here' : 'silence');
      if (!prices) return;
      setChart((held) => withPrices(held, prices, dates));
      filled = withPrices(filled, prices, dates);
      next = furtherDates(filled, dates, isRT, today());
    }
  };
  const fillFirst = useEffectEvent(() => void fill(chart));
  useEffect(() => {
    const end = openChart();
    fillFirst();
    return end;
  }, []);

  const calendar = (way: Way) => (
    <EstimatedPriceCalendar
      title={text(way === 'departure' ? 'FlightDeparture2' : 'FlightReturn')}
      icon={way === 'departure' ? ImageAssets.departure_icon_colored : ImageAssets.arrival_icon_colored}
      calendar={chart[way]}
      isWaiting={state === 'waiting'}
      height={isRT ? 0.2 : 0.3}
      select={(selected) => setChart((held) => ({ ...held, [way]: { ...held[way], selected } }))}
      load={(from, isFresh) => {
        const moved = move(chart, { way, from, isFresh }, isRT, today());
        if (moved) void fill(moved);
      }}
    />
  );
  const [departure, back] = [chart.departure.selected, isRT ? chart.return.selected : undefined];
  const isChosen = !!departure && (!isRT || !!back);
  const total = selectedPrice(chart.departure) + (isRT ? selectedPrice(chart.return) : 0);
  // Estimates are for one adult
  const travellers = Object.values(criteria.preferences.passengerAndClass.paxes).reduce((sum, count) => sum + count, 0);
  const forWhom = travellers > 1 ? `, ${counted(text, 1, 'FlightAdult')}` : '';
  const isLacking = !chart.departure.days.length || (isRT && !chart.return.days.length);
  // Further days that don't come leave those that are there
  if (state === 'silence' && isLacking) return <NotLoaded retry={() => fill(chart)} />;
  return (
    <>
      <ScrollView style={styles.fill}>
        <Text style={styles.description}>{text('FlightPriceChartDesc')}</Text>
        {calendar('departure')}
        {isRT && calendar('return')}
      </ScrollView>
      <FootBar
        total={isChosen ? showMoney(Money(total, currencyCode)) : '–'}
        note={`${text('FlightPriceChartTotalPrice') ?? ''}${forWhom}`}
        text={text('FlightPriceChartSearchButtonText')}
        onPress={() => isChosen && dispatch(startSearch(departure, back))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  fill: { flex: 1 },
  description: { ...Letters.text, paddingHorizontal: Space.edge, paddingVertical: Space.field, color: Tones.quiet },
});
