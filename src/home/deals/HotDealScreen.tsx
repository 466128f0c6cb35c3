import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { daysBetween } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { Money, showMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { dayText } from '@/ui/dayText';
import { durationText } from '@/ui/durationText';
import { NotLoaded } from '@/ui/NotLoaded';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import type { DealCampaign, HotDeal } from './calls';
import { dayWritten, loadHotDeals, navigateToFlighSearchScene } from './steps';

interface Props {
  readonly campaign: DealCampaign;
  readonly onBackPress?: () => Step<unknown>;
}
/** The cheapest flights that a campaign advertises; each opens a search of its day. */
export function HotDealScreen({ campaign, onBackPress }: Props) {
  const dispatch = useDispatch();
  /** null: they didn't come. */
  const [deals, setDeals] = useState<readonly HotDeal[] | null>();
  const load = async () => {
    setDeals(undefined);
    setDeals((await dispatch(loadHotDeals(campaign))) ?? null);
  };
  useEffect(() => {
    void dispatch(loadHotDeals(campaign)).then((items) => setDeals(items ?? null));
  }, [dispatch, campaign]);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={campaign.Description} onBackPress={onBackPress} />
        <ScrollView contentContainerStyle={styles.list}>
          {deals === undefined && <Skeleton height={110} style={styles.waiting} color={Tones.card} />}
          {deals === null && <NotLoaded retry={load} />}
          {deals?.map((deal, index) => (
            <HotDealCard key={index} deal={deal} open={() => dispatch(navigateToFlighSearchScene(deal))} />
          ))}
        </ScrollView>
      </View>
    </BaseScreen>
  );
}

const hour = (time: string) => time.slice(11, 16);
function HotDealCard({ deal, open }: { readonly deal: HotDeal; readonly open: () => unknown }) {
  const text = useText();
  const language = useSelector(userLanguage);
  const { Airline, OutboundDepartureDate: out, OutboundArrivalDate: arrival, DurationInMinutes, NumStops } = deal;
  const days = daysBetween(dayWritten(out), dayWritten(arrival));
  return (
    <Touch style={styles.card} onPress={open}>
      <View style={styles.row}>
        <Image source={{ uri: `${URL_CLOUD_AIRLINE_BASE}${Airline.AirlineCode}.png` }} style={styles.logo} />
        <View style={styles.fill}>
          <Text style={Letters.name}>
            {`${hour(out)} - ${hour(arrival)}${days ? ` ${days > 0 ? '+' : ''}${days}` : ''}`}
          </Text>
          <Text numberOfLines={1} style={styles.quiet}>
            {`${deal.Origin.AirportCode} - ${deal.Destination.AirportCode}   ${Airline.AirlineName}`}
          </Text>
        </View>
        <View style={styles.end}>
          <SpokenText style={Letters.text}>{durationText(DurationInMinutes, language)}</SpokenText>
          <Text style={styles.quiet}>
            {NumStops
              ? counted(text, NumStops, 'FlightWithTransferLowercase')
              : text('FlightDirectFlightLowercaseDash')}
          </Text>
        </View>
      </View>
      <View style={styles.rule} />
      <View style={styles.row}>
        <View style={styles.fill}>
          <Text style={styles.quiet}>{dayText(out, language)}</Text>
          {deal.AvailableSeat < 5 && (
            <Text style={styles.seats}>
              {`${text('FlightLastLowercase')} ${counted(text, deal.AvailableSeat, 'FlightSeatLowercase')}`}
            </Text>
          )}
        </View>
        <Text style={styles.price}>{showMoney(Money(deal.AdultNetFare, deal.Currency))}</Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  list: { flexGrow: 1, gap: Space.field, padding: Space.edge },
  waiting: { padding: 0 },
  card: { padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field },
  logo: { width: 30, height: 30 },
  fill: { flex: 1 },
  end: { alignItems: 'flex-end' },
  quiet: { ...Letters.small, color: Tones.quiet },
  rule: { height: 1, marginVertical: 10, backgroundColor: Tones.line },
  seats: { ...Letters.small, color: Tones.error },
  price: { ...Letters.title, color: Tones.text },
});
