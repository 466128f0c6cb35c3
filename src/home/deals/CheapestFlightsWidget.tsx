import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { Money, showMoney } from '@/refdata/money';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Tones } from '@/ui/theme';
import { CardRow, cardSize } from './CardRow';
import type { CheapFlight } from './calls';
import { getFlights, navigateToSearchCriteria, originCity } from './steps';
import { whenRested } from './whenRested';

/** Cheap flights from the city of the search form; each fills the form. */
export function CheapestFlightsWidget() {
  const dispatch = useDispatch();
  const text = useText();
  const [language, currency, city] = [useSelector(userLanguage), useSelector(userCurrency), useSelector(originCity)];
  const [flights, setFlights] = useState<readonly CheapFlight[]>([]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the step reads them from the state
  useEffect(() => whenRested(() => dispatch(getFlights()), setFlights), [dispatch, language, currency, city]);
  return (
    <CardRow
      title={text('MainPageExploreLormo')}
      subtitle={text('MainPageExploreTheWorldTitle')}
      items={flights}
      card={(flight) => <FlightCard flight={flight} open={() => dispatch(navigateToSearchCriteria(flight))} />}
    />
  );
}

function FlightCard({ flight, open }: { readonly flight: CheapFlight; readonly open: () => unknown }) {
  const { OriginCityName, DestinationCityName, ImageURL, Price, Currency } = flight;
  return (
    <Touch style={styles.card} onPress={open}>
      {!!ImageURL && <Image source={{ uri: ImageURL }} style={StyleSheet.absoluteFill} />}
      <View style={styles.foot}>
        <Text style={styles.route}>{`${OriginCityName} - ${DestinationCityName}`}</Text>
        <Text style={styles.price}>{showMoney(Money(Price, Currency))}</Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardSize,
    justifyContent: 'flex-end',
    borderRadius: Corners.card,
    overflow: 'hidden',
    backgroundColor: Tones.ground,
  },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    padding: 12,
    backgroundColor: '#000000b0',
  },
  route: { ...Letters.name, flexShrink: 1, color: Tones.onColor },
  price: {
    ...Letters.name,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: Corners.field,
    color: Tones.onColor,
    backgroundColor: Tones.action,
  },
});
