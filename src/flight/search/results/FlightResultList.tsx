import { useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ZelviFlightPopup } from '@/basket/flights/ZelviFlightPopup';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { takeFocus } from '@/ui/focus';
import { useBottomSpace } from '@/ui/PageEnd';
import { Found } from '@/ui/results/Found';
import { type BarHandle, barSpace } from '@/ui/results/ResultsBar';
import { useTopAfterRefining } from '@/ui/results/useTopAfterRefining';
import { Space, Tones } from '@/ui/theme';
import { filterAndSortFlights } from '../filters/filterAndSort';
import { ResultsMenu } from '../refine/ResultsMenu';
import type { FlightOffer } from '../searchResults';
import { setChosenFlight } from '../steps';
import { FlightResultCard } from './Card';
import { ChosenFlight } from './ChosenFlight';
import { Nothing } from './Nothing';
import { OfferDetails } from './OfferDetails';
import { placeSponsors, sourceList } from './order';
import { PriceChartLink } from './PriceChartLink';
import { SponsoredResultCard } from './SponsoredCard';
import { Waiting } from './Waiting';

const nothing: readonly FlightOffer[] = [];

/** The offers as the sort order and the filters give them. */
function useOffers() {
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const { sort, filter } = useSelector(({ Flight }) => Flight.search.filterAndSort);
  const localizedAirlines = useSelector(({ StaticData }) => StaticData.localizedAirlines.values);
  const langCode = useSelector(userLanguage);
  if (!results) return { results, offers: nothing, isFiltered: false, departure: null };
  const chosenDeparture = chosenFlights.departure;
  const source = sourceList(results, chosenDeparture);
  const inputs = {
    searchResults: results,
    chosenDeparture,
    sortModel: sort,
    filterModel: filter,
    localizedAirlines,
    langCode,
  };
  const offers = placeSponsors(filterAndSortFlights(source, inputs));
  const departure = results.isRoundTrip ? chosenDeparture : null;
  return { results, offers, isFiltered: source.length > 0 && !offers.length, departure };
}

export function FlightResultList() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, offers, isFiltered, departure } = useOffers();
  const isWaiting = useSelector(({ Flight }) => !Flight.search.base.results && Flight.search.base.lack === 'waiting');
  const day = useSelector(({ Flight }) => Flight.search.searchCriteria?.date.departure);
  const [shown, setShown] = useState<{ readonly offer?: FlightOffer; readonly isOpen: boolean }>({ isOpen: false });
  const [explainsZelvi, setExplainsZelvi] = useState(false);
  const list = useRef<FlatList<FlightOffer>>(null);
  const top = useRef<View>(null);
  const menu = useRef<BarHandle>(null);
  const refined = useSelector(({ Flight }) => Flight.search.filterAndSort);
  useTopAfterRefining(list, { ids: offers.map(({ order }) => order), refined });
  const paddingBottom = barSpace + useBottomSpace();

  const choose = (offer: FlightOffer) => {
    dispatch(setChosenFlight(offer.order));
    list.current?.scrollToOffset({ offset: 0, animated: false });
    if (results?.isRoundTrip && !results.isBundle && !departure) takeFocus(top.current);
  };
  const legType = results?.isRoundTrip
    ? text(departure ? 'FlightReturnSearchResult' : 'FlightDepartureSearchResult')
    : undefined;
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
            {(isWaiting || offers.length > 0) && <PriceChartLink isBrief={!!departure} />}
          </View>
        }
        ListEmptyComponent={isWaiting ? <Waiting /> : <Nothing isFiltered={isFiltered} />}
        renderItem={({ item }) =>
          item.allocateUrl ? (
            <SponsoredResultCard offer={item} />
          ) : (
            <FlightResultCard
              offer={item}
              legType={legType}
              choose={() => choose(item)}
              openDetails={() => setShown({ offer: item, isOpen: true })}
              openZelviFlight={() => setExplainsZelvi(true)}
            />
          )
        }
      />
      <Found
        says="FlightFound"
        count={offers.filter(({ allocateUrl }) => !allocateUrl).length}
        by={results ? refined : undefined}
      />
      <ResultsMenu ref={menu} />
      <OfferDetails
        offer={shown.offer}
        isReturn={!!departure}
        isVisible={shown.isOpen}
        closePopup={() => setShown({ ...shown, isOpen: false })}
      />
      <ZelviFlightPopup isVisible={explainsZelvi} closePopup={() => setExplainsZelvi(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingTop: Space.field },
  top: { backgroundColor: Tones.transparent, outlineStyle: 'solid', outlineWidth: 0 },
});
