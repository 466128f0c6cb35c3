/*
 * Loads the cheapest flights of one campaign and lists them as cards, where a tap starts a flight
 * search for that deal. The deals state drives the view: undefined shows a skeleton, null an error
 * with a retry, and an array the cards. An effect starts a load when the campaign changes, and the
 * retry button calls the same load function. Each load takes a token from a request guard before
 * it asks the server, so that an answer overtaken by a newer load is not stored.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { getAirlineLogoUrl } from '@/basket/flights/legs';
import { daysBetween } from '@/core/day';
import { formatCount, useText } from '@/core/dictionary';
import { createRequestGuard } from '@/core/requestGuard';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { formatMoney, Money } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { formatDay } from '@/ui/formatDay';
import { formatDuration } from '@/ui/formatDuration';
import { LoadError } from '@/ui/LoadError';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Skeleton } from '@/ui/Skeleton';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import type { DealCampaign, HotDeal } from './api';
import { fetchHotDeals, getDatePart, navigateToFlighSearchScene } from './thunks';

interface Props {
  readonly campaign: DealCampaign;
  readonly onBackPress?: () => Thunk<unknown>;
}
/** The cheapest flights of a campaign. A tap searches flights on that day. */
export function HotDealScreen({ campaign, onBackPress }: Props) {
  const dispatch = useDispatch();
  /** null: loading failed. */
  const [deals, setDeals] = useState<readonly HotDeal[] | null>();
  // The function itself is passed as a lazy initialiser, so React calls it once and later renders
  // keep the same guard. A guard created per render could not tell that another load had started.
  const [startRequest] = useState(createRequestGuard);
  const load = async () => {
    const isNewest = startRequest();
    // Going back to undefined brings the skeleton back, also after a failed attempt, where the
    // error would otherwise stay until the answer.
    setDeals(undefined);
    const items = await dispatch(fetchHotDeals(campaign));
    // A missing result has to become null here, because undefined in this state means loading and
    // the skeleton would never go away.
    if (isNewest()) setDeals(items ?? null);
  };
  // The effect event sees the campaign and load function of the latest render without listing them
  // as dependencies. The void matters too: an effect may return only a cleanup function, not a
  // promise.
  const startLoading = useEffectEvent(() => void load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload for another campaign
  useEffect(() => startLoading(), [campaign]);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader title={campaign.Description} onBackPress={onBackPress} />
        <ScrollView contentContainerStyle={styles.list}>
          {deals === undefined && <Skeleton height={110} style={styles.skeleton} color={Palette.card} />}
          {deals === null && <LoadError onRetry={load} />}
          {deals?.map((deal, index) => (
            <HotDealCard key={index} deal={deal} onPress={() => dispatch(navigateToFlighSearchScene(deal))} />
          ))}
        </ScrollView>
      </View>
    </BaseScreen>
  );
}

/**
 * Cuts the clock time out of the timestamp text: "2026-12-04T07:35:00" gives "07:35". No Date
 * object is involved, so the device's time zone cannot shift the local airport time.
 */
const formatTime = (time: string) => time.slice(11, 16);
const formatTimes = (departure: string, arrival?: string) => {
  if (!arrival) return formatTime(departure);
  // Only the date parts count, not the hours flown. Leaving at 23:10 and landing at 01:20 the next
  // day is a difference of 1 and gives "23:10 - 01:20 +1". A difference of 0 adds nothing, and a
  // negative number brings its own minus sign.
  const days = daysBetween(getDatePart(departure), getDatePart(arrival));
  return `${formatTime(departure)} - ${formatTime(arrival)}${days ? ` ${days > 0 ? '+' : ''}${days}` : ''}`;
};
function HotDealCard({ deal, onPress }: { readonly deal: HotDeal; readonly onPress: () => unknown }) {
  const text = useText();
  const language = useSelector(userLanguage);
  const { OutboundDepartureDate: departure, DurationInMinutes, NumStops, AvailableSeat } = deal;
  // Names may be absent from the reply, and the fallbacks keep the word "undefined" out of the
  // template text below.
  const { AirlineCode = '', AirlineName = '' } = deal.Airline;
  // Optional values are tested in different ways on purpose. A duration of 0 hides the text, and
  // the double negation keeps a bare 0 from being rendered outside a Text. Zero stops is a real
  // value meaning a direct flight, so only undefined hides that line. Seats are mentioned below 5:
  // 4 shows the line, 5 does not.
  return (
    <Touchable style={styles.card} onPress={onPress}>
      <View style={styles.row}>
        <Image source={{ uri: getAirlineLogoUrl(AirlineCode) }} style={styles.logo} />
        <View style={styles.fill}>
          <Text style={Typography.headline}>{formatTimes(departure, deal.OutboundArrivalDate)}</Text>
          <Text numberOfLines={1} style={styles.muted}>
            {`${deal.Origin.AirportCode} - ${deal.Destination.AirportCode}   ${AirlineName}`}
          </Text>
        </View>
        <View style={styles.end}>
          {!!DurationInMinutes && (
            <SpokenText style={Typography.body}>{formatDuration(DurationInMinutes, language)}</SpokenText>
          )}
          {NumStops !== undefined && (
            <Text style={styles.muted}>
              {NumStops
                ? formatCount(text, NumStops, 'FlightWithTransferLowercase')
                : text('FlightDirectFlightLowercaseDash')}
            </Text>
          )}
        </View>
      </View>
      <View style={styles.rule} />
      <View style={styles.row}>
        <View style={styles.fill}>
          <Text style={styles.muted}>{formatDay(departure, language)}</Text>
          {AvailableSeat !== undefined && AvailableSeat < 5 && (
            <Text style={styles.seats}>
              {`${text('FlightLastLowercase')} ${formatCount(text, AvailableSeat, 'FlightSeatLowercase')}`}
            </Text>
          )}
        </View>
        <Text style={styles.price}>{formatMoney(Money(deal.AdultNetFare, deal.Currency))}</Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  list: { flexGrow: 1, gap: Spacing.field, padding: Spacing.edge },
  skeleton: { padding: 0 },
  card: { padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.field },
  logo: { width: 30, height: 30 },
  fill: { flex: 1 },
  end: { alignItems: 'flex-end' },
  muted: { ...Typography.caption, color: Palette.muted },
  rule: { height: 1, marginVertical: 10, backgroundColor: Palette.divider },
  seats: { ...Typography.caption, color: Palette.error },
  price: { ...Typography.title, color: Palette.text },
});
