import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { hideIndicator, showIndicator } from '@/core/activity';
import { type Day, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { latest } from '@/core/latest';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userCurrency } from '@/core/user';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { fixed } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { ImageAssets } from '@/ui/ImageAssets';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { SubmitButtonOrange } from '@/ui/TextButton';
import { Colors, LormoFonts, ViewCurrency } from '@/ui/theme';
import { search } from '../steps';
import { getData } from './estimatedPrices';
import { EstimatedPriceCalendar } from './PriceCalendar';
import { move, PriceChart, selectedPrice, type Way, withPrices } from './priceChart';

/** Back to the results, with a new search for these days. */
const startSearch =
  (departure: Day, back: Day | undefined): Step =>
  (dispatch, getState) => {
    if (back && departure > back) return dispatch(showMessage('FlightReturnBeforeDeparture'));
    const { searchCriteria } = getState().Flight.search;
    if (!searchCriteria) return;
    const date = { departure, return: back ?? searchCriteria.date.return };
    dispatch(navigate('BACK'));
    setTimeout(() => {
      dispatch(SET_FLIGHT_SEARCH_CRITERIA({ ...searchCriteria, date }));
      void dispatch(search());
    }, 200);
  };

const nextFill = latest();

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
  const [chart, hold] = useState(() => PriceChart(criteria.date));
  const [scale] = useState(() => new Animated.Value(1));

  const fill = async (asked: PriceChart) => {
    const isNewest = nextFill();
    hold(asked);
    dispatch(showIndicator());
    const prices = await dispatch(getData(asked.departure.from, asked.return.from));
    if (!isNewest()) return;
    if (prices) hold((held) => withPrices(held, prices));
    setTimeout(() => void (isNewest() && dispatch(hideIndicator())), 500);
  };
  const fillFirst = useEffectEvent(() => void fill(chart));
  useEffect(() => {
    fillFirst();
    return () => {
      nextFill();
      dispatch(hideIndicator());
    };
  }, [dispatch]);

  const select = (way: Way, selected: Day) => {
    hold((held) => ({ ...held, [way]: { ...held[way], selected } }));
    const grow = (toValue: number) => Animated.timing(scale, { toValue, duration: 125, useNativeDriver: false });
    Animated.sequence([grow(1.05), grow(1)]).start();
  };
  const calendar = (way: Way) => (
    <EstimatedPriceCalendar
      title={text(way === 'departure' ? 'FlightDeparture2' : 'FlightReturnSearchResult')}
      icon={way === 'departure' ? ImageAssets.departure_icon_colored : ImageAssets.arrival_icon_colored}
      calendar={chart[way]}
      height={isRT ? 0.2 : 0.3}
      select={(date) => select(way, date)}
      load={(from, isFresh) => {
        const moved = move(chart, { way, from, isFresh }, isRT, today());
        if (moved) void fill(moved);
      }}
    />
  );
  const [departure, back] = [chart.departure.selected, isRT ? chart.return.selected : undefined];
  const total = selectedPrice(chart.departure) + (isRT ? selectedPrice(chart.return) : 0);
  return (
    <>
      <ScrollView style={styles.fill}>
        <Text style={styles.description}>{text('FlightPriceChartDesc')}</Text>
        {calendar('departure')}
        {isRT && calendar('return')}
      </ScrollView>
      <View style={styles.foot}>
        <View style={styles.total}>
          <Text style={styles.totalTitle}>{`${text('FlightPriceChartTotalPrice') ?? ''}:`}</Text>
          <Text style={styles.amount}>{`${fixed(total)}${ViewCurrency(currencyCode)}`}</Text>
        </View>
        <Animated.View style={{ transform: [{ scale }] }}>
          <SubmitButtonOrange
            text={text('FlightPriceChartSearchButtonText')}
            wrapperStyle={styles.submit}
            onPress={() => {
              if (departure && (back || !isRT)) dispatch(startSearch(departure, back));
            }}
          />
        </Animated.View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  fill: { flex: 1 },
  description: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: LormoFonts.small,
    lineHeight: 19,
    color: Colors.black_4,
  },
  foot: { gap: 6, paddingHorizontal: 16, paddingVertical: 10, borderTopWidth: 1, borderTopColor: Colors.grey_3 },
  total: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  totalTitle: { fontSize: LormoFonts.small_1, color: Colors.black_3 },
  amount: { fontSize: LormoFonts.large, fontWeight: '700', color: Colors.black_1 },
  submit: { minHeight: 48 },
});
