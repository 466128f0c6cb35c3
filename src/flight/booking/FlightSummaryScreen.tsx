import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FlightSection } from '@/basket/flights/FlightSection';
import { useBackButton } from '@/core/back';
import { counted, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useMoney } from '@/refdata/currency';
import { type Money, round, showMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { allocate, goBack, openAllocation } from './allocate';
import type { AllocateResult } from './calls';
import { fareOf } from './purchase';
import { Waiting } from './Waiting';

/** The chosen flights with their price, before anybody is typed. No route leads here: the results open the forms. */
export function FlightSummaryScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const [basket, setBasket] = useState<AllocateResult>();
  const back = () => goBack('FlightSummary');
  useBackButton(() => dispatch(back()));
  useEffect(() => {
    const end = openAllocation();
    void dispatch(allocate()).then((result) => result && setBasket(result));
    return end;
  }, [dispatch]);
  const { origin, destination } = criteria?.originDestination ?? {};
  const count = Object.values(criteria?.preferences.passengerAndClass.paxes ?? {}).reduce((all, one) => all + one, 0);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={`${origin?.code ?? ''} - ${destination?.code ?? ''}`} onBackPress={back} />
        {basket ? (
          <>
            <ScrollView contentContainerStyle={styles.page}>
              <FlightSection page="form" purchase={basket} />
            </ScrollView>
            <Bar basket={basket} note={counted(text, count, 'FlightPassenger')} />
          </>
        ) : (
          <Waiting says="FlightAllocating" />
        )}
      </View>
    </BaseScreen>
  );
}

/** What the flights cost and earn, and the way on. */
function Bar({ basket, note }: { readonly basket: AllocateResult; readonly note: string }) {
  const dispatch = useDispatch();
  const text = useText();
  const convert = useMoney();
  const sum = (part: 'LoyaltyPoints' | 'Discount') =>
    basket.products.reduce((all, { PriceSummary }) => all + (PriceSummary[part] ?? 0), 0);
  const fare = fareOf(basket);
  const shown = (money: Money) => {
    const converted = convert(money);
    return converted && showMoney(converted);
  };
  const discount = sum('Discount');
  return (
    <FootBar
      total={shown(fare)}
      note={note}
      text={text('UserCCPointContinue')}
      onPress={() => dispatch(navigate('FlightPassengers'))}
    >
      <View style={styles.extras}>
        <Text style={Letters.text}>{`${text('FlightPoints') ?? ''} +${round(sum('LoyaltyPoints'))}`}</Text>
        {discount > 0 && (
          <Text style={Letters.text}>
            {`${text('FlightDiscount') ?? ''} ${shown({ ...fare, amount: discount }) ?? ''}`}
          </Text>
        )}
      </View>
    </FootBar>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { padding: Space.edge },
  extras: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
});
