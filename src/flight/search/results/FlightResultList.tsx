import { useEffect, useRef, useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { FlightDetailPopup } from '@/basket/flightDetail/FlightDetailPopup';
import { ZelviFlightPopup } from '@/basket/flightDetail/ZelviFlightPopup';
import type { FlightOffer } from '@/basket/searchResults';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';
import { filterAndSortFlights } from '../filters/filterAndSort';
import { offerReset } from '../filters/steps';
import { type MenuHandle, ResultsMenu } from '../refine/ResultsMenu';
import { openPriceChart, setChosenFlight } from '../steps';
import { FlightResultCard } from './Card';
import { placeSponsors, sourceList } from './order';
import { SponsoredResultCard } from './SponsoredCard';

const nothing: readonly FlightOffer[] = [];

/** The offers as the sort order and the filters give them. */
function useOffers() {
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const { sort, filter } = useSelector(({ Flight }) => Flight.search.filterAndSort);
  const localizedAirlines = useSelector(({ StaticData }) => StaticData.localizedAirlines.values);
  const langCode = useSelector(userLanguage);
  if (!results) return { results, offers: nothing, isEmptied: false, isReturn: false };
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
  const isReturn = results.isRoundTrip && !!chosenDeparture;
  return { results, offers, isEmptied: source.length > 0 && !offers.length, isReturn };
}

export function FlightResultList() {
  const dispatch = useDispatch();
  const text = useText();
  const { results, offers, isEmptied, isReturn } = useOffers();
  const priceMessage = useSelector(({ Flight }) => Flight.search.base.priceMessages[0]?.message);
  const filterModel = useSelector(({ Flight }) => Flight.search.filterAndSort.filter);
  const [shown, show] = useState<{ readonly offer?: FlightOffer; readonly isOpen: boolean }>({ isOpen: false });
  const [explainsZelvi, explainZelvi] = useState(false);
  const list = useRef<FlatList<FlightOffer>>(null);
  const menu = useRef<MenuHandle>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every change of the filters that leaves nothing asks anew
  useEffect(() => (isEmptied ? dispatch(offerReset()) : undefined), [isEmptied, filterModel, dispatch]);

  const choose = (offer: FlightOffer) => {
    dispatch(setChosenFlight(offer.order));
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  const legType = results?.isRoundTrip
    ? text(isReturn ? 'FlightReturnSearchResult' : 'FlightDepartureSearchResult')
    : undefined;
  return (
    <View style={styles.fill}>
      {isEmptied && <Text style={styles.none}>{text('ErrorCodeFlightSearchFilterNoResult')}</Text>}
      <FlatList
        ref={list}
        data={offers}
        keyExtractor={(_, index) => `${index}`}
        initialNumToRender={5}
        maxToRenderPerBatch={6}
        windowSize={7}
        onScroll={() => menu.current?.scrollHandle()}
        scrollEventThrottle={100}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          offers.length ? (
            <Touch onPress={() => dispatch(openPriceChart())} style={styles.chart}>
              <LormoIcons name="bar_chart" size={LormoImages.small} />
              <Text style={styles.chartText}>{text('FlightPriceChartSeeCheapest')}</Text>
            </Touch>
          ) : null
        }
        ListEmptyComponent={
          isEmptied ? null : (
            <Image
              source={ImageAssets.list_loader}
              resizeMode="contain"
              accessibilityRole="progressbar"
              style={styles.loader}
            />
          )
        }
        renderItem={({ item, index }) =>
          item.allocateUrl ? (
            <SponsoredResultCard offer={item} />
          ) : (
            <FlightResultCard
              offer={item}
              legType={legType}
              priceMessage={index ? undefined : priceMessage}
              choose={() => choose(item)}
              openDetails={() => show({ offer: item, isOpen: true })}
              openZelviFlight={() => explainZelvi(true)}
            />
          )
        }
      />
      <ResultsMenu ref={menu} />
      <FlightDetailPopup
        offer={shown.offer}
        isReturn={isReturn}
        isVisible={shown.isOpen}
        closePopup={() => show({ ...shown, isOpen: false })}
      />
      <ZelviFlightPopup isVisible={explainsZelvi} closePopup={() => explainZelvi(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  none: { padding: 20, textAlign: 'center', fontSize: LormoFonts.small_1, color: Colors.black_3 },
  content: { flexGrow: 1, paddingTop: 12, paddingBottom: 84 },
  chart: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    marginHorizontal: 12,
    marginBottom: 12,
    borderRadius: 22,
    backgroundColor: Colors.blue_13,
  },
  chartText: { fontSize: LormoFonts.small, fontWeight: '600', color: Colors.blue_7 },
  loader: { width: '100%', height: 'auto', aspectRatio: 375 / 560 },
});
