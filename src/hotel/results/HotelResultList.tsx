/*
 * Shows the hotels found so far and lets the user load, refine and open them. `useVisibleHotels`
 * derives the list from the store by filtering and sorting; the parts around it read the same
 * `progress` to choose between placeholders, empty states and retry buttons. Getting near the end
 * of the list asks for more hotels. A sorted list is held back while pages are loading, because a
 * later page could hold a hotel that belongs further up.
 */
import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type RootState, useDispatch, useSelector } from '@/core/state';
import { useDisplayMoney } from '@/refdata/currency';
import { Money } from '@/refdata/money';
import { useBottomInset } from '@/ui/BottomSafeArea';
import { EmptyState } from '@/ui/EmptyState';
import { PrimaryInfo } from '@/ui/InfoBox';
import { LoadError } from '@/ui/LoadError';
import { ResultsAnnouncement } from '@/ui/results/ResultsAnnouncement';
import { ResultsToolbar, type ResultsToolbarHandle, toolbarSpace } from '@/ui/results/ResultsToolbar';
import { SkeletonCards } from '@/ui/results/SkeletonCards';
import { useResetScrollOnFilter } from '@/ui/results/useResetScrollOnFilter';
import { Skeleton } from '@/ui/Skeleton';
import { TextButtonBordered } from '@/ui/TextButton';
import { Palette, Spacing } from '@/ui/theme';
import { setChosenHotel } from '../detail/thunks';
import { filterHotels, sortHotels } from '../search/filters';
import type { HotelItem } from '../search/hotel';
import {
  loadMoreForFilters,
  loadNewHotelData,
  resetFilters,
  search,
  selectHasMore,
  selectIsSorted,
} from '../search/thunks';
import { priceDetailText } from '../stayTexts';
import { HotelResultCard } from './HotelResultCard';

const cardHeight = 206;
/**
 * One shared array, so an empty list keeps its identity between renders.
 */
const noHotels: readonly HotelItem[] = [];
const selectBase = ({ Hotel }: RootState) => Hotel.search.base;
/**
 * True while an order is chosen but hotels may still be missing from it.
 */
const selectIsPartlySorted = (state: RootState) => selectIsSorted(state) && selectHasMore(state);

/**
 * Returns no hotels while a sorted search loads its pages, so the list shows placeholders. If
 * loading stops early, the partial list appears, with `PartlySortedNotice` above it. The hooks all
 * run before the early return.
 */
function useVisibleHotels() {
  const { results, progress } = useSelector(selectBase);
  const isIncomplete = useSelector(selectIsPartlySorted);
  const { sort, filter } = useSelector(({ Hotel }) => Hotel.search.filterAndSort);
  const toDisplayMoney = useDisplayMoney();
  // Sorted results need all pages
  if (!results || (isIncomplete && progress === 'more')) return noHotels;
  // Filter and sort compare amounts in the display currency, since `NetPrice` values of different
  // currencies can't be compared.
  const getPrice = ({ NetPrice, Currency }: HotelItem) => toDisplayMoney(Money(NetPrice, Currency)).amount;
  // Filtering first leaves fewer hotels to sort.
  return sortHotels(filterHotels(results.HotelList, filter, getPrice), sort.sortType, getPrice);
}

export function HotelResultList() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, progress } = useSelector(selectBase);
  const criteria = useSelector(({ Hotel }) => Hotel.search.searchCriteria);
  const hotels = useVisibleHotels();
  // The selector must stay on the left: behind `hotels.length > 0 &&`, the hook would be skipped
  // for an empty list.
  const hasMorePages = useSelector(selectHasMore) && hotels.length > 0;
  // Covers a search that has no results yet; while further pages load, `progress` is 'more'
  // instead.
  const isLoading = !results && progress === 'waiting';
  // Scroll events go straight to the toolbar's handle, which spares the list a render for each of
  // them.
  const toolbar = useRef<ResultsToolbarHandle>(null);
  const list = useRef<FlatList<HotelItem>>(null);
  const refined = useSelector(({ Hotel }) => Hotel.search.filterAndSort);
  useResetScrollOnFilter(list, { ids: hotels.map(({ HotelId }) => HotelId), refined });
  // Leaves room for the toolbar and the bottom inset, so the last card can scroll clear of them.
  const paddingBottom = toolbarSpace + useBottomInset();
  const detail = criteria ? priceDetailText(criteria, text) : '';
  const items = [
    { icon: 'tune', label: text('HotelSearchOrFilter'), onPress: () => dispatch(navigate('HotelSortOrFilter')) },
  ] as const;
  // With more pages to come, 20 hotels are counted as `20+`. The search key stays undefined while
  // the list is empty and `progress` isn't 'done', as a count of 0 says nothing until then. The
  // end threshold of 2 asks for more hotels two list heights ahead.
  return (
    <View style={styles.fill}>
      <FlatList
        ref={list}
        testID="hotel-list"
        data={hotels}
        keyExtractor={({ HotelId }) => `${HotelId}`}
        scrollEnabled={!isLoading}
        initialNumToRender={5}
        maxToRenderPerBatch={6}
        windowSize={7}
        onScroll={() => toolbar.current?.scrollHandle()}
        scrollEventThrottle={100}
        onEndReachedThreshold={2}
        // Empty lists are always at their end
        onEndReached={() => hotels.length > 0 && dispatch(loadNewHotelData())}
        contentContainerStyle={[styles.content, { paddingBottom }]}
        ListEmptyComponent={
          isLoading || progress === 'more' ? (
            <SkeletonCards height={cardHeight} message={text('HotelStillSearching')} />
          ) : (
            <NoHotels />
          )
        }
        ListHeaderComponent={hotels.length ? <PartlySortedNotice /> : null}
        ListFooterComponent={hotels.length ? <LoadMoreFooter /> : null}
        renderItem={({ item }) => (
          <HotelResultCard
            hotel={item}
            imageRoot={results?.MobileImageRoot ?? ''}
            priceDetailText={detail}
            onSelect={() => dispatch(setChosenHotel(item))}
          />
        )}
      />
      <ResultsAnnouncement
        textKey="HotelFound"
        count={hasMorePages ? `${hotels.length}+` : hotels.length}
        searchKey={hotels.length > 0 || progress === 'done' ? refined : undefined}
      />
      <ResultsToolbar ref={toolbar} items={results ? items : []} />
    </View>
  );
}

/** Explains why there are no hotels and offers a next step. */
function NoHotels() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, progress } = useSelector(selectBase);
  // A failed request is checked first, since an empty list then proves nothing about the filters.
  // With results, the retry loads more pages; without, the search starts over.
  if (progress === 'noResponse')
    return <LoadError onRetry={() => dispatch(results ? loadMoreForFilters() : search())} />;
  // Hotels hidden by filters can be brought back with a reset; without results, the user has to
  // change the search itself.
  return results ? (
    <EmptyState
      icon="filter"
      title={text('ErrorCodeFlightSearchFilterNoResult')}
      buttonText={text('FlightResetAllFilters')}
      onPress={() => dispatch(resetFilters())}
    />
  ) : (
    <EmptyState
      icon="hotel"
      title={text('ErrorCodeHotelSearchNoHotelFound')}
      buttonText={text('FlightChangeSearch')}
      onPress={() => dispatch(navigate('BACK'))}
    />
  );
}

/** Some pages failed to load: the first hotel may not be the cheapest. */
function PartlySortedNotice() {
  const dispatch = useDispatch();
  const text = useText();
  // While pages load, the sorted list is empty and this notice isn't mounted, so it appears once
  // loading has stopped.
  const isShown = useSelector(selectIsPartlySorted);
  if (!isShown) return null;
  return (
    <View style={styles.partly}>
      <PrimaryInfo text={text('HotelOrderIsPartial')} />
      <TextButtonBordered text={text('PaymentTryAgain')} onPress={() => dispatch(loadNewHotelData())} />
    </View>
  );
}

/** Loading indicator or retry button for more hotels. */
function LoadMoreFooter() {
  const dispatch = useDispatch();
  const text = useText();
  const { progress } = useSelector(selectBase);
  // More hotels are on their way: one placeholder card follows the last hotel.
  if (progress === 'more') return <Skeleton height={cardHeight} count={1} color={Palette.card} style={styles.more} />;
  // Other states need no footer, as the list loads more by itself when its end comes near. After a
  // failed request, the button below offers another try.
  if (progress !== 'noResponse') return null;
  return (
    <TextButtonBordered
      text={text('HotelLoadMore')}
      wrapperStyle={styles.again}
      onPress={() => dispatch(loadNewHotelData())}
    />
  );
}

/**
 * `flexGrow` stretches short content to the full height, so an empty state has the whole list area
 * to itself.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingTop: Spacing.field },
  partly: { gap: Spacing.field, marginHorizontal: Spacing.edge, marginBottom: Spacing.field },
  more: { paddingVertical: 0 },
  again: { marginHorizontal: Spacing.edge },
});
