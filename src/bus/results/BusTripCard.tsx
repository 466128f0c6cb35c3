import { StyleSheet, View } from 'react-native';
import { CompanyLogo } from '@/basket/bus/CompanyLogo';
import { DayOffset } from '@/basket/flights/FlightBadges';
import { daysBetween } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useDisplayMoney, usePointsWorth } from '@/refdata/currency';
import { formatMoney, Money } from '@/refdata/money';
import { formatDay } from '@/ui/formatDay';
import { formatDuration } from '@/ui/formatDuration';
import { stripMarkup } from '@/ui/htmlParser';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { Route } from '../Route';
import { isCancellable } from '../search/cancellation';
import { type BusTrip, getBuses, getHourText } from '../search/trip';
import { getAmenities } from './amenities';

const toIsoString = (time: number) => new Date(time).toISOString();

/** The texts of a trip, visible and for screen readers. */
function useTripTexts(trip: BusTrip) {
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  const pointsWorth = usePointsWorth();
  const langCode = useSelector(userLanguage);
  const { DepartureDateCal, ArrivalDateCal, TripDuration, Vehicle } = trip;
  const searched = useSelector(({ Bus }) => Bus.search.searchCriteria?.date.departure);
  const [day, arrival] = [toIsoString(DepartureDateCal).slice(0, 10), toIsoString(ArrivalDateCal)];
  const pointsValue = trip.LoyaltyPoint ? pointsWorth(trip.LoyaltyPoint) : undefined;
  const hasDuration = !!TripDuration?.MinDuration;
  return {
    hours: hasDuration ? `${getHourText(trip)} - ${arrival.slice(11, 16)}` : getHourText(trip),
    /** The departure day; empty if it is the searched day. */
    day: day === searched ? '' : formatDay(day, langCode, { hasShortMonth: true }),
    daysLater: daysBetween(day, arrival.slice(0, 10)),
    duration: formatDuration(TripDuration?.MinDuration, langCode),
    seating: Vehicle.SeatingType ?? '',
    singleSeats: trip.IsZelviTrip || Vehicle.SeatingType === '2+2' ? '' : (text('BusSocialIsolation') ?? ''),
    cancellation: text(`BusOnlineCancellationOption${isCancellable(trip) ? 'Exists' : 'NotExists'}`),
    connectionLabel: trip.IsZelviTrip ? stripMarkup(text('ZelviBusZelviTrip') ?? '') : '',
    /** The value of the earned points. */
    points: pointsValue && `${text('FlightPoints') ?? ''}: ${formatMoney(pointsValue)}`,
    price: formatMoney(toDisplayMoney(Money(trip.Price, trip.Currency))),
  };
}

interface Props {
  readonly trip: BusTrip;
  readonly onPress: () => unknown;
}
/** A result card; pressing it opens the seat map. */
export function BusTripCard({ trip, onPress }: Props) {
  const text = useText();
  const { day, hours, daysLater, duration, seating, singleSeats, cancellation, connectionLabel, points, price } =
    useTripTexts(trip);
  const buses = getBuses(trip);
  const amenities = buses.flatMap(({ Vehicle }) => getAmenities(Vehicle));
  const icons = [...new Set(amenities.flatMap(({ iconName }) => iconName ?? []))];
  const offeredAmenities = [...new Set(amenities.map(({ key }) => text(key)))].filter(Boolean);
  return (
    <Touchable preventDoubleTap onPress={onPress} testID="bus-card" style={styles.card}>
      <View style={styles.head}>
        <View style={styles.logos}>
          {buses.map(({ BusCompany }, at) => (
            <CompanyLogo
              key={at}
              name={BusCompany?.Name}
              picture={BusCompany?.LogoUrl}
              style={buses.length > 1 ? styles.smallLogo : styles.logo}
            />
          ))}
        </View>
        <View style={styles.times}>
          <View style={[styles.row, styles.end]}>
            {!!day && <Text style={styles.day}>{day}</Text>}
            <Text style={Typography.title}>{hours}</Text>
            <DayOffset days={daysLater} />
          </View>
          <SpokenText style={[styles.small, styles.right]}>
            {[duration, seating].filter(Boolean).join(' · ')}
          </SpokenText>
        </View>
      </View>
      <Route from={trip.PickupLocation?.Name} to={trip.DropOffLocation?.Name} textStyle={Typography.body} />
      {!!connectionLabel && <Text style={styles.connectionLabel}>{connectionLabel}</Text>}
      <View style={styles.tags}>
        {!!singleSeats && <Tag icon="seat-recline-extra" text={singleSeats} />}
        <Tag icon="refresh" text={cancellation} />
      </View>
      <View style={styles.foot}>
        <View style={styles.fill}>
          {offeredAmenities.length > 0 && (
            <View role="img" aria-label={offeredAmenities.join(', ')} style={styles.icons}>
              {icons.map((icon) => (
                <LormoIcons key={icon} name={icon} size={16} style={{ color: Palette.muted }} />
              ))}
            </View>
          )}
          {!!points && <Text style={[styles.small, styles.points]}>{points}</Text>}
        </View>
        <Text style={Typography.title}>{price}</Text>
        <View style={styles.arrow}>
          <LormoIcons name="chevron_right" size={13} style={{ color: Palette.onColor }} />
        </View>
      </View>
    </Touchable>
  );
}

const Tag = ({ icon, text }: { readonly icon: 'seat-recline-extra' | 'refresh'; readonly text?: string }) => (
  <View style={styles.tag}>
    <LormoIcons name={icon} size={13} style={{ color: Palette.muted }} />
    <Text style={styles.small}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: Spacing.edge,
    marginBottom: Spacing.field,
    padding: 14,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
    boxShadow: '0 1px 4px #21212126',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // With large fonts, the times wrap below the logo
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  times: { flexGrow: 1, maxWidth: '100%' },
  fill: { flex: 1 },
  end: { flexWrap: 'wrap', justifyContent: 'flex-end', gap: 3 },
  day: { ...Typography.body, marginRight: 3, fontWeight: '700', color: Palette.action },
  right: { textAlign: 'right' },
  small: { ...Typography.caption, color: Palette.muted },
  logos: { gap: 4 },
  logo: { width: scaleWithFont(90), height: scaleWithFont(36) },
  smallLogo: { width: scaleWithFont(72), height: scaleWithFont(22) },
  connectionLabel: { ...Typography.caption, fontWeight: '700', color: Palette.action },
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4 },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: Palette.divider,
  },
  icons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  points: { marginTop: 4 },
  arrow: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Palette.action,
  },
});
