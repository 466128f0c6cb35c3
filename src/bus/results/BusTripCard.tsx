import { StyleSheet, View } from 'react-native';
import { CompanyLogo } from '@/basket/bus/CompanyLogo';
import { DayMark } from '@/basket/flights/Marks';
import { daysBetween } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { usePointsWorth, useShownMoney } from '@/refdata/currency';
import { Money, showMoney } from '@/refdata/money';
import { dayText } from '@/ui/dayText';
import { durationText } from '@/ui/durationText';
import { withoutMarkup } from '@/ui/htmlReader';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { isCancellable } from '../search/cancellation';
import { type BusTrip, getHourText } from '../search/trip';
import { amenitiesOf } from './amenities';

const isoOf = (time: number) => new Date(time).toISOString();
const companiesOf = ({ SubBusTrips, ...trip }: BusTrip) =>
  (SubBusTrips.length ? SubBusTrips.slice(0, 2) : [trip]).map(({ BusCompany }) => BusCompany ?? {});

/** The texts of a trip, to be drawn and to be spoken. */
function useTripTexts(trip: BusTrip) {
  const text = useText();
  const shown = useShownMoney();
  const pointsWorth = usePointsWorth();
  const langCode = useSelector(userLanguage);
  const { DepartureDateCal, ArrivalDateCal, PickupLocation, DropOffLocation, TripDuration, Vehicle } = trip;
  const searched = useSelector(({ Bus }) => Bus.search.searchCriteria?.date.departure);
  const [day, arrival] = [isoOf(DepartureDateCal).slice(0, 10), isoOf(ArrivalDateCal)];
  const worth = trip.LoyaltyPoint ? pointsWorth(trip.LoyaltyPoint) : undefined;
  const hasDuration = !!TripDuration?.MinDuration;
  return {
    companies: companiesOf(trip),
    hours: hasDuration ? `${getHourText(trip)} - ${arrival.slice(11, 16)}` : getHourText(trip),
    /** Only where it isn't the searched one, as for buses after midnight. */
    day: day === searched ? '' : dayText(day, langCode, { isShort: true }),
    daysLater: daysBetween(day, arrival.slice(0, 10)),
    duration: durationText(TripDuration?.MinDuration, langCode),
    stops: [PickupLocation?.Name ?? '', DropOffLocation?.Name ?? ''],
    seating: Vehicle.SeatingType ?? '',
    singleSeats: trip.IsZelviTrip || Vehicle.SeatingType === '2+2' ? '' : (text('BusSocialIsolation') ?? ''),
    cancellation: text(`BusOnlineCancellationOption${isCancellable(trip) ? 'Exists' : 'NotExists'}`),
    joined: trip.IsZelviTrip ? withoutMarkup(text('ZelviBusZelviTrip') ?? '') : '',
    /** What the trip earns, as money. */
    gains: ['FlightPoints', 'FlightEarnings'].flatMap((key) =>
      worth ? `${text(key) ?? ''}: ${showMoney(worth)}` : [],
    ),
    price: showMoney(shown(Money(trip.Price, trip.Currency))),
  };
}

interface Props {
  readonly trip: BusTrip;
  readonly open: () => unknown;
}
/** A trip of the list, one button as a whole: it opens the seats. */
export function BusTripCard({ trip, open }: Props) {
  const text = useText();
  const texts = useTripTexts(trip);
  const { companies, day, hours, daysLater, duration, stops, seating, singleSeats, cancellation, joined, gains } =
    texts;
  const amenities = (trip.SubBusTrips.length ? trip.SubBusTrips : [trip]).flatMap(({ Vehicle }) =>
    amenitiesOf(Vehicle),
  );
  const icons = [...new Set(amenities.flatMap(({ iconName }) => iconName ?? []))];
  const offered = [...new Set(amenities.map(({ key }) => text(key)))].filter(Boolean);
  return (
    <Touch isOnce onPress={open} testID="bus-card" style={styles.card}>
      <View style={styles.head}>
        <View style={styles.logos}>
          {companies.map(({ Name, LogoUrl }, at) => (
            <CompanyLogo
              key={at}
              name={Name}
              picture={LogoUrl}
              style={companies.length > 1 ? styles.smallLogo : styles.logo}
            />
          ))}
        </View>
        <View style={styles.times}>
          <View style={[styles.row, styles.end]}>
            {!!day && <Text style={styles.day}>{day}</Text>}
            <Text style={Letters.title}>{hours}</Text>
            <DayMark days={daysLater} />
          </View>
          <SpokenText style={[styles.small, styles.right]}>
            {[duration, seating].filter(Boolean).join(' · ')}
          </SpokenText>
        </View>
      </View>
      <View style={styles.stops}>
        <Text style={[Letters.text, styles.stop]}>{stops[0]}</Text>
        <LormoIcons name="chevron_right" size={12} style={{ color: Tones.quiet }} />
        <Text style={[Letters.text, styles.stop]}>{stops[1]}</Text>
      </View>
      {!!joined && <Text style={styles.joined}>{joined}</Text>}
      <View style={styles.tags}>
        {!!singleSeats && <Tag icon="seat-recline-extra" text={singleSeats} />}
        <Tag icon="refresh" text={cancellation} />
      </View>
      <View style={styles.foot}>
        <View style={styles.fill}>
          {offered.length > 0 && (
            <View role="img" aria-label={offered.join(', ')} style={styles.icons}>
              {icons.map((icon) => (
                <LormoIcons key={icon} name={icon} size={16} style={{ color: Tones.quiet }} />
              ))}
            </View>
          )}
          {gains.length > 0 && (
            <View style={styles.points}>
              {gains.map((gain, at) => (
                <Text key={at} style={[styles.small, at > 0 && styles.earnings]}>
                  {gain}
                </Text>
              ))}
            </View>
          )}
        </View>
        <Text style={Letters.title}>{texts.price}</Text>
        <View style={styles.arrow}>
          <LormoIcons name="chevron_right" size={13} style={{ color: Tones.onColor }} />
        </View>
      </View>
    </Touch>
  );
}

const Tag = ({ icon, text }: { readonly icon: 'seat-recline-extra' | 'refresh'; readonly text?: string }) => (
  <View style={styles.tag}>
    <LormoIcons name={icon} size={13} style={{ color: Tones.quiet }} />
    <Text style={styles.small}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: Space.edge,
    marginBottom: Space.field,
    padding: 14,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
    boxShadow: '0 1px 4px #21212126',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Enlarged letters have the times below the logo
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  times: { flexGrow: 1 },
  fill: { flex: 1 },
  end: { justifyContent: 'flex-end', gap: 3 },
  day: { ...Letters.text, marginRight: 3, fontWeight: '700', color: Tones.action },
  right: { textAlign: 'right' },
  small: { ...Letters.small, color: Tones.quiet },
  logos: { gap: 4, maxWidth: 110 },
  logo: { width: 90, height: 36 },
  smallLogo: { width: 72, height: 22 },
  stops: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stop: { flexShrink: 1 },
  joined: { ...Letters.small, fontWeight: '700', color: Tones.action },
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4 },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
  },
  icons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  points: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, marginTop: 4 },
  earnings: { fontWeight: '700', color: Tones.action },
  arrow: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Tones.action,
  },
});
