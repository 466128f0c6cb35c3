import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { daysBetween } from '@/core/day';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type RootState, useDispatch, useSelector } from '@/core/state';
import { useShownMoney } from '@/refdata/currency';
import { Money } from '@/refdata/money';
import { Empty } from '@/ui/Empty';
import { PrimaryInfo } from '@/ui/InfoBox';
import { NotLoaded } from '@/ui/NotLoaded';
import { useBottomSpace } from '@/ui/PageEnd';
import { Found } from '@/ui/results/Found';
import { type BarHandle, barSpace, ResultsBar } from '@/ui/results/ResultsBar';
import { useTopAfterRefining } from '@/ui/results/useTopAfterRefining';
import { WaitingCards } from '@/ui/results/WaitingCards';
import { Skeleton } from '@/ui/Skeleton';
import { TextButtonBordered } from '@/ui/TextButton';
import { Space, Tones } from '@/ui/theme';
import { setChosenHotel } from '../detail/steps';
import { filterHotels, sortHotels } from '../search/filters';
import type { HotelItem } from '../search/hotel';
import { hasMore, isOrdered, loadNewHotelData, lookOn, resetFilters, search } from '../search/steps';
import { priceDetailText } from '../stayTexts';
import { HotelResultCard } from './HotelResultCard';

const cardHeight = 206;
const nothing: readonly HotelItem[] = [];
const base = ({ Hotel }: RootState) => Hotel.search.base;
const isPartlyOrdered = (state: RootState) => isOrdered(state) && hasMore(state);

/** The hotels as the filters and the order give them. */
function useHotels() {
  const { results, progress } = useSelector(base);
  const isIncomplete = useSelector(isPartlyOrdered);
  const { sort, filter } = useSelector(({ Hotel }) => Hotel.search.filterAndSort);
  const shown = useShownMoney();
  // The first of an order isn't known before all have come
  if (!results || (isIncomplete && progress === 'more')) return nothing;
  const priceOf = ({ NetPrice, Currency }: HotelItem) => shown(Money(NetPrice, Currency)).amount;
  return sortHotels(filterHotels(results.HotelList, filter, priceOf), sort.sortType, priceOf);
}

export function HotelResultList() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, progress } = useSelector(base);
  const guests = useSelector(({ Hotel }) => Hotel.search.searchCriteria?.preferences.guests) ?? [];
  const hotels = useHotels();
  const hasOthers = useSelector(hasMore) && hotels.length > 0;
  const isWaiting = !results && progress === 'waiting';
  const bar = useRef<BarHandle>(null);
  const list = useRef<FlatList<HotelItem>>(null);
  const refined = useSelector(({ Hotel }) => Hotel.search.filterAndSort);
  useTopAfterRefining(list, { ids: hotels.map(({ HotelId }) => HotelId), refined });
  const paddingBottom = barSpace + useBottomSpace();
  const detail = results ? priceDetailText(daysBetween(results.CheckIn, results.CheckOut), guests, text) : '';
  const items = [
    { icon: 'tune', label: text('HotelSearchOrFilter'), onPress: () => dispatch(navigate('HotelSortOrFilter')) },
  ] as const;
  return (
    <View style={styles.fill}>
      <FlatList
        ref={list}
        testID="hotel-list"
        data={hotels}
        keyExtractor={({ HotelId }) => `${HotelId}`}
        scrollEnabled={!isWaiting}
        initialNumToRender={5}
        maxToRenderPerBatch={6}
        windowSize={7}
        onScroll={() => bar.current?.scrollHandle()}
        scrollEventThrottle={100}
        onEndReachedThreshold={2}
        // Without cards the end is always reached
        onEndReached={() => hotels.length > 0 && dispatch(loadNewHotelData())}
        contentContainerStyle={[styles.content, { paddingBottom }]}
        ListEmptyComponent={
          isWaiting || progress === 'more' ? (
            <WaitingCards height={cardHeight} says={text('HotelStillSearching')} />
          ) : (
            <Nothing />
          )
        }
        ListHeaderComponent={hotels.length ? <PartlyOrdered /> : null}
        ListFooterComponent={hotels.length ? <More /> : null}
        renderItem={({ item }) => (
          <HotelResultCard
            hotel={item}
            imageRoot={results?.MobileImageRoot ?? ''}
            priceDetailText={detail}
            choose={() => dispatch(setChosenHotel(item))}
          />
        )}
      />
      <Found
        says="HotelFound"
        count={hasOthers ? `${hotels.length}+` : hotels.length}
        by={hotels.length > 0 || progress === 'done' ? refined : undefined}
      />
      <ResultsBar ref={bar} items={results ? items : []} />
    </View>
  );
}

/** Why there are no hotels to choose from, and the way on. */
function Nothing() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, progress } = useSelector(base);
  if (progress === 'silence') return <NotLoaded retry={() => dispatch(results ? lookOn() : search())} />;
  return results ? (
    <Empty
      icon="filter"
      title={text('ErrorCodeFlightSearchFilterNoResult')}
      buttonText={text('FlightResetAllFilters')}
      onPress={() => dispatch(resetFilters())}
    />
  ) : (
    <Empty
      icon="hotel"
      title={text('ErrorCodeHotelSearchNoHotelFound')}
      buttonText={text('FlightChangeSearch')}
      onPress={() => dispatch(navigate('BACK'))}
    />
  );
}

/** Some hotels didn't come: what stands first may not be the cheapest. */
function PartlyOrdered() {
  const dispatch = useDispatch();
  const text = useText();
  const isShown = useSelector(isPartlyOrdered);
  if (!isShown) return null;
  return (
    <View style={styles.partly}>
      <PrimaryInfo text={text('HotelOrderIsPartial')} />
      <TextButtonBordered text={text('PaymentTryAgain')} onPress={() => dispatch(loadNewHotelData())} />
    </View>
  );
}

/** The further hotels: on their way, or asked for again. */
function More() {
  const dispatch = useDispatch();
  const text = useText();
  const { progress } = useSelector(base);
  if (progress === 'more') return <Skeleton height={cardHeight} count={1} color={Tones.card} style={styles.more} />;
  if (progress !== 'silence') return null;
  return (
    <TextButtonBordered
      text={text('HotelLoadMore')}
      wrapperStyle={styles.again}
      onPress={() => dispatch(loadNewHotelData())}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingTop: Space.field },
  partly: { gap: Space.field, marginHorizontal: Space.edge, marginBottom: Space.field },
  more: { paddingVertical: 0 },
  again: { marginHorizontal: Space.edge },
});
