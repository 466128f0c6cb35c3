/*
 * Shows the offers for the current step of the search in a virtualized list, with the chosen
 * departure and the price chart link in its header. The offers are derived from the state on each
 * render: first the selectable ones, then filtering and sorting, then the placing of sponsored
 * ones. Choosing an offer dispatches its `order`, and once the state holds a departure, the same
 * list serves for the returns. The popups stay mounted beside the list and are opened through
 * local state.
 */
import { useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ZelviFlightPopup } from '@/basket/flights/ZelviFlightPopup';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useBottomInset } from '@/ui/BottomSafeArea';
import { focusView } from '@/ui/focus';
import { ResultsAnnouncement } from '@/ui/results/ResultsAnnouncement';
import { type ResultsToolbarHandle, toolbarSpace } from '@/ui/results/ResultsToolbar';
import { useResetScrollOnFilter } from '@/ui/results/useResetScrollOnFilter';
import { Palette, Spacing } from '@/ui/theme';
import { filterAndSortFlights } from '../filters/filterAndSort';
import { ResultsMenu } from '../refine/ResultsMenu';
import type { FlightOffer } from '../searchResults';
import { setChosenFlight } from '../thunks';
import { ChosenFlight } from './ChosenFlight';
import { FlightResultCard } from './FlightResultCard';
import { NoFlights } from './NoFlights';
import { OfferDetails } from './OfferDetails';
import { getSelectableOffers, positionSponsoredOffers } from './offerList';
import { PriceChartLink } from './PriceChartLink';
import { ResultsSkeleton } from './ResultsSkeleton';
import { SponsoredResultCard } from './SponsoredCard';

/**
 * One shared array, so the list gets the same reference on each render while there are no results.
 */
const noOffers: readonly FlightOffer[] = [];

/** The filtered and sorted offers. */
function useVisibleOffers() {
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const { sort, filter } = useSelector(({ Flight }) => Flight.search.filterAndSort);
  const localizedAirlines = useSelector(({ StaticData }) => StaticData.localizedAirlines.values);
  const langCode = useSelector(userLanguage);
  // Comes after all the selectors, because hooks have to run in the same order on each render.
  // Missing results don't count as filtered out, so `isFiltered` is false here.
  if (!results) return { results, offers: noOffers, isFiltered: false, departure: null };
  const chosenDeparture = chosenFlights.departure;
  const source = getSelectableOffers(results, chosenDeparture);
  const inputs = {
    searchResults: results,
    chosenDeparture,
    sortModel: sort,
    filterModel: filter,
    localizedAirlines,
    langCode,
  };
  // Sponsored offers are placed last; sorting after this step would move them again.
  const offers = positionSponsoredOffers(filterAndSortFlights(source, inputs));
  // Stays null in one-way searches whatever the state holds, so neither the departure card nor the
  // return labels can appear there.
  const departure = results.isRoundTrip ? chosenDeparture : null;
  // The filters are blamed only if there was something to filter: 12 selectable offers and none
  // left gives true. With none selectable it is false, and the empty state gives another reason.
  return { results, offers, isFiltered: source.length > 0 && !offers.length, departure };
}

export function FlightResultList() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, offers, isFiltered, departure } = useVisibleOffers();
  // True only while the reason is 'waiting'. For any other reason without results, the list shows
  // the empty or error state instead of the skeleton.
  const isLoading = useSelector(
    ({ Flight }) => !Flight.search.base.results && Flight.search.base.emptyReason === 'waiting',
  );
  const day = useSelector(({ Flight }) => Flight.search.searchCriteria?.date.departure);
  // Closing changes only `isOpen` and keeps the offer, so the popup doesn't lose its content at
  // the moment it is dismissed.
  const [details, setDetails] = useState<{ readonly offer?: FlightOffer; readonly isOpen: boolean }>({ isOpen: false });
  const [isZelviInfoOpen, setZelviInfoOpen] = useState(false);
  const list = useRef<FlatList<FlightOffer>>(null);
  const top = useRef<View>(null);
  const menu = useRef<ResultsToolbarHandle>(null);
  const refined = useSelector(({ Flight }) => Flight.search.filterAndSort);
  // `order` identifies an offer, both here and when it is chosen. The list rows are keyed by
  // position instead.
  useResetScrollOnFilter(list, { ids: offers.map(({ order }) => order), refined });
  // Leaves room below the last card, so that the toolbar and the bottom inset don't cover it.
  const paddingBottom = toolbarSpace + useBottomInset();

  // `results` and `departure` come from the render that made this function, so after the dispatch
  // they still describe the step before the choice. Focus therefore moves to the header only when
  // a departure was picked in an unbundled round trip, where the returns come next. The scroll to
  // the top is needed because the list itself stays in place.
  const choose = (offer: FlightOffer) => {
    dispatch(setChosenFlight(offer.order));
    list.current?.scrollToOffset({ offset: 0, animated: false });
    if (results?.isRoundTrip && !results.isBundle && !departure) focusView(top.current);
  };
  // Undefined in one-way searches, where the cards then print no direction.
  const legType = results?.isRoundTrip
    ? text(departure ? 'FlightReturnSearchResult' : 'FlightDepartureSearchResult')
    : undefined;
  // `allocateUrl` marks the sponsored offers: it selects their card and keeps them out of the
  // announced count, so 10 offers with 2 sponsored are announced as 8.
  return (
    <View style={styles.fill}>
      <FlatList
        ref={list}
        data={offers}
        keyExtractor={(_, index) => `${index}`}
        initialNumToRender={5}
        maxToRenderPerBatch={6}
        windowSize={7}
        onScroll={() => menu.current?.scrollHandle()}
        scrollEventThrottle={100}
        contentContainerStyle={[styles.content, { paddingBottom }]}
        ListHeaderComponent={
          <View ref={top} tabIndex={-1} style={styles.top}>
            {departure && day && <ChosenFlight offer={departure} day={day} />}
            {(isLoading || offers.length > 0) && <PriceChartLink isBrief={!!departure} />}
          </View>
        }
        ListEmptyComponent={isLoading ? <ResultsSkeleton /> : <NoFlights isFiltered={isFiltered} />}
        renderItem={({ item }) =>
          item.allocateUrl ? (
            <SponsoredResultCard offer={item} />
          ) : (
            <FlightResultCard
              offer={item}
              legType={legType}
              onSelect={() => choose(item)}
              onOpenDetails={() => setDetails({ offer: item, isOpen: true })}
              openZelviFlight={() => setZelviInfoOpen(true)}
            />
          )
        }
      />
      <ResultsAnnouncement
        textKey="FlightFound"
        count={offers.filter(({ allocateUrl }) => !allocateUrl).length}
        searchKey={results ? refined : undefined}
      />
      <ResultsMenu ref={menu} />
      <OfferDetails
        offer={details.offer}
        isReturn={!!departure}
        isVisible={details.isOpen}
        closePopup={() => setDetails({ ...details, isOpen: false })}
      />
      <ZelviFlightPopup isVisible={isZelviInfoOpen} closePopup={() => setZelviInfoOpen(false)} />
    </View>
  );
}

/**
 * `flexGrow` lets the content fill the screen even when the list is empty. The header can take
 * focus from code, so its outline has zero width to keep a focus ring from showing.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingTop: Spacing.field },
  top: { backgroundColor: Palette.transparent, outlineStyle: 'solid', outlineWidth: 0 },
});
