import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { formatMoney, Money } from '@/refdata/money';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Typography } from '@/ui/theme';
import type { CheapFlight } from './api';
import { CardRow, cardSize } from './CardRow';
import { fetchDebounced } from './fetchDebounced';
import { getFlights, navigateToSearchCriteria, selectOriginCity } from './thunks';

/** Cheap flights from the form's origin; a tap fills in the form. */
export function CheapestFlightsWidget() {
  const dispatch = useDispatch();
  const text = useText();
  const [language, currency, city] = [
    useSelector(userLanguage),
    useSelector(userCurrency),
    useSelector(selectOriginCity),
  ];
  const [flights, setFlights] = useState<readonly CheapFlight[]>([]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the thunk reads them from the state
  useEffect(() => fetchDebounced(() => dispatch(getFlights()), setFlights), [dispatch, language, currency, city]);
  return (
    <CardRow
      title={text('MainPageExploreLormo')}
      subtitle={text('MainPageExploreTheWorldTitle')}
      items={flights}
      card={(flight) => <FlightCard flight={flight} onPress={() => dispatch(navigateToSearchCriteria(flight))} />}
    />
  );
}

function FlightCard({ flight, onPress }: { readonly flight: CheapFlight; readonly onPress: () => unknown }) {
  const { OriginCityCode, DestinationCityCode, ImageURL, Price, Currency } = flight;
  const { OriginCityName = OriginCityCode, DestinationCityName = DestinationCityCode } = flight;
  return (
    <Touchable style={styles.card} onPress={onPress}>
      {!!ImageURL && <Image source={{ uri: ImageURL }} style={StyleSheet.absoluteFill} />}
      <View style={styles.foot}>
        <Text style={styles.route}>{`${OriginCityName} - ${DestinationCityName}`}</Text>
        <Text style={styles.price}>{formatMoney(Money(Price, Currency))}</Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardSize,
    justifyContent: 'flex-end',
    borderRadius: Radius.card,
    overflow: 'hidden',
    backgroundColor: Palette.background,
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
  route: { ...Typography.headline, flexShrink: 1, color: Palette.onColor },
  price: {
    ...Typography.headline,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: Radius.field,
    color: Palette.onColor,
    backgroundColor: Palette.action,
  },
});
