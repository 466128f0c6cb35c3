import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FlightSection } from '@/basket/flights/FlightSection';
import { getFare } from '@/basket/prices/fare';
import { useBackButton } from '@/core/backButton';
import { formatCount, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { countPassengers } from '@/criteria/passengers';
import { useDisplayMoney } from '@/refdata/currency';
import { formatAmount, formatMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { allocate, discardAllocationOnClose, goBack } from './allocate';
import type { AllocateResult } from './api';
import { PageSkeleton } from './PageSkeleton';

/** The selected flights and their price. Only shown in the gallery: the results open the passenger form. */
export function FlightSummaryScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const [basket, setBasket] = useState<AllocateResult>();
  const back = () => goBack('FlightSummary');
  useBackButton(() => dispatch(back()));
  useEffect(() => {
    const discard = discardAllocationOnClose();
    void dispatch(allocate('FlightSummary')).then((result) => result && setBasket(result));
    return discard;
  }, [dispatch]);
  const { origin, destination } = criteria?.originDestination ?? {};
  const count = countPassengers(criteria?.preferences.passengerAndClass.paxes);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={`${origin?.code ?? ''} - ${destination?.code ?? ''}`} onBackPress={back} />
        {basket ? (
          <>
            <ScrollView contentContainerStyle={styles.page}>
              <FlightSection page="form" purchase={basket} />
            </ScrollView>
            <SummaryBar basket={basket} note={formatCount(text, count, 'FlightPassenger')} />
          </>
        ) : (
          <PageSkeleton messageKey="FlightAllocating" />
        )}
      </View>
    </BaseScreen>
  );
}

function SummaryBar({ basket, note }: { readonly basket: AllocateResult; readonly note: string }) {
  const dispatch = useDispatch();
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  const sum = (part: 'LoyaltyPoints' | 'Discount') =>
    basket.products.reduce((all, { PriceSummary }) => all + (PriceSummary[part] ?? 0), 0);
  const fare = getFare(basket.products);
  const discount = sum('Discount');
  return (
    <FooterBar
      total={formatMoney(toDisplayMoney(fare))}
      note={note}
      text={text('UserCCPointContinue')}
      onPress={() => dispatch(navigate('FlightPassengers'))}
    >
      <View style={styles.extras}>
        <Text style={Typography.body}>{`${text('FlightPoints') ?? ''} +${formatAmount(sum('LoyaltyPoints'))}`}</Text>
        {discount > 0 && (
          <Text style={Typography.body}>
            {`${text('FlightDiscount') ?? ''} ${formatMoney(toDisplayMoney({ ...fare, amount: discount }))}`}
          </Text>
        )}
      </View>
    </FooterBar>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  page: { padding: Spacing.edge },
  extras: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
});
