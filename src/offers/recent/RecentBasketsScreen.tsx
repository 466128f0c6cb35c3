import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigateToFlightSearch, useParams } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { useNames } from '@/refdata/names';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { Group } from '@/ui/Group';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { PrimaryInfo } from '@/ui/InfoBox';
import { LoadError } from '@/ui/LoadError';
import { LormoIcons } from '@/ui/LormoIcons';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { OfferAirlineHeader, OfferLegRow } from '../OfferFlightCard';
import { getRecentBaskets, onSubmitButtonClick, type RecentBasketCard, RecentBasketItems } from './baskets';
import { HowItWorks } from './HowItWorks';

/** Recent flights, to request a refund or a change. */
export function RecentBasketsScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const { activeOperation = 'Refund' } = useParams('RecentBaskets');
  const { results, refresh } = useSelector(({ Shared }) => Shared.recentBaskets);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [isExplained, setExplained] = useState(false);
  const load = async () => {
    setState('loading');
    setState((await dispatch(getRecentBaskets())) ? 'loaded' : 'failed');
  };
  const pull = usePullToRefresh(load);
  const startLoading = useEffectEvent(() => void load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload when refresh is toggled
  useEffect(() => startLoading(), [refresh]);
  useOnReturn(load);
  const cards = RecentBasketItems(results?.UserRecentBaskets ?? [], activeOperation, inputs);
  const isRefund = activeOperation === 'Refund';
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey={isRefund ? 'UserMakeOperation' : 'UserMakeReissueOperation'}>
          <Touchable label={text('OffersHowItWorks')} onPress={() => setExplained(true)} style={styles.help}>
            <LormoIcons name="question_circle" size={LormoImages.large} style={{ color: Palette.onColor }} />
          </Touchable>
          <HeaderChatButton />
        </ScreenHeader>
        {!results && state === 'failed' && <LoadError onRetry={load} />}
        {!results && state !== 'failed' && <Skeleton height={220} count={3} color={Palette.card} />}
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
                    <Text role="heading" style={Typography.title}>
                      {text(`FlightFlight${activeOperation}OfferTitle`)}
                    </Text>
                    <Text style={styles.info}>{text(`FlightFlight${activeOperation}OfferSubtitle`)}</Text>
                  </View>
                }
                ListEmptyComponent={
                  <EmptyState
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
        <HowItWorks operation={activeOperation} isVisible={isExplained} onClose={() => setExplained(false)} />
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
  screen: { flex: 1, backgroundColor: Palette.background },
  list: { flexGrow: 1, gap: Spacing.field, padding: Spacing.edge },
  words: { gap: 4, marginBottom: 4 },
  info: { ...Typography.body, color: Palette.muted },
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  help: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
