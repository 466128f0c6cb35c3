import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigateToFlightSearch, useParams } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { useNames } from '@/refdata/names';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { Group } from '@/ui/Group';
import { HeaderChat } from '@/ui/HeaderChat';
import { PrimaryInfo } from '@/ui/InfoBox';
import { LormoIcons } from '@/ui/LormoIcons';
import { NotLoaded } from '@/ui/NotLoaded';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { usePull } from '@/ui/usePull';
import { OfferAirlineHeader, OfferLegRow } from '../OfferFlightCard';
import { getRecentBaskets, onSubmitButtonClick, type RecentBasketCard, RecentBasketItems } from './baskets';
import { HowItWorks } from './HowItWorks';

/** Recent flights, and what can be asked for each: a refund, or a change. */
export function RecentBasketsScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const { activeOperation = 'Refund' } = useParams('RecentBaskets');
  const { results, refresh } = useSelector(({ Shared }) => Shared.recentBaskets);
  const [state, setState] = useState<'loading' | 'there' | 'missing'>('loading');
  const [isExplained, setExplained] = useState(false);
  const load = async () => {
    setState('loading');
    setState((await dispatch(getRecentBaskets())) ? 'there' : 'missing');
  };
  const pull = usePull(load);
  const begin = useEffectEvent(() => void load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: its change asks for the list anew
  useEffect(() => begin(), [refresh]);
  useReturn(load);
  const cards = RecentBasketItems(results?.UserRecentBaskets ?? [], activeOperation, inputs);
  const isRefund = activeOperation === 'Refund';
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey={isRefund ? 'UserMakeOperation' : 'UserMakeReissueOperation'}>
          <Touch label={text('OffersHowItWorks')} onPress={() => setExplained(true)} style={styles.help}>
            <LormoIcons name="question_circle" size={LormoImages.large} style={{ color: Tones.onColor }} />
          </Touch>
          <HeaderChat />
        </ScreenHeader>
        {!results && state === 'missing' && <NotLoaded retry={load} />}
        {!results && state !== 'missing' && <Skeleton height={220} count={3} color={Tones.card} />}
        {results && (
          <PullToRefresh {...pull}>
            {(control) => (
              <FlatList
                data={cards}
                keyExtractor={({ basketId, productIds }) => `${basketId} ${productIds}`}
                initialNumToRender={5}
                refreshControl={control}
                contentContainerStyle={styles.list}
                ListHeaderComponent={
                  <View style={styles.words}>
                    <Text role="heading" style={Letters.title}>
                      {text(`FlightFlight${activeOperation}OfferTitle`)}
                    </Text>
                    <Text style={styles.info}>{text(`FlightFlight${activeOperation}OfferSubtitle`)}</Text>
                  </View>
                }
                ListEmptyComponent={
                  <Empty
                    icon="plane_right"
                    title={text(`AutomatedOfferNoFlightsExistToDemand${activeOperation}OfferNotice`)}
                    buttonText={text('TripsSearch')}
                    onPress={() => dispatch(navigateToFlightSearch())}
                  />
                }
                renderItem={({ item }) => (
                  <Card card={item} submit={() => dispatch(onSubmitButtonClick(item, activeOperation))} />
                )}
              />
            )}
          </PullToRefresh>
        )}
        <HowItWorks operation={activeOperation} isVisible={isExplained} close={() => setExplained(false)} />
      </View>
    </BaseScreen>
  );
}

function Card({ card, submit }: { readonly card: RecentBasketCard; readonly submit: () => unknown }) {
  const text = useText();
  const { departure, return: back, isSinglePnr, infoBox, button } = card;
  return (
    <Group aria-label={departure.pnr} style={styles.card}>
      <OfferAirlineHeader {...departure} />
      <OfferLegRow {...departure} />
      {back && !isSinglePnr && <OfferAirlineHeader {...back} />}
      {back && <OfferLegRow {...back} />}
      {infoBox && <PrimaryInfo text={text(infoBox)} />}
      {button && <SubmitButtonBlue text={text(button)} onPress={submit} />}
    </Group>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  list: { flexGrow: 1, gap: Space.field, padding: Space.edge },
  words: { gap: 4, marginBottom: 4 },
  info: { ...Letters.text, color: Tones.quiet },
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  help: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
