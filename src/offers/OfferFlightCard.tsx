/*
 * Draws the flights of an offer as a card: an airline header, then a row per leg with take-off
 * above landing. OfferFlightCard spreads each flight into OfferAirlineHeader and OfferLegRow,
 * which are exported too, so that other cards can build on them. `hasRoom` is worked out once,
 * when the module loads, and decides for both whether logo and dashes are drawn.
 */
import type { ReactNode } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DayOffset } from '@/basket/flights/FlightBadges';
import { useText } from '@/core/dictionary';
import { scaledWidth } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import type { FlightTexts, OfferFlights } from './flights';

/**
 * Just the fields a row reads, so a whole flight can be spread into OfferLegRow without being
 * converted first.
 */
type Leg = Pick<
  FlightTexts,
  'tripType' | 'date' | 'takeOffHour' | 'takeOffAirport' | 'landOnHour' | 'landOnLater' | 'landOnAirport'
>;
/** False at large font sizes, which leave no space for a logo or dashes. */
const hasRoom = scaledWidth >= 300;
interface RowProps extends Leg {
  /** Marks the new flight of a pair. */
  readonly highlightAirports?: boolean;
  /**
   * Left out, the row is fully opaque. 0 gives the same result, so this can dim a row but not hide
   * it.
   */
  readonly opacity?: number;
}
export function OfferLegRow({ highlightAirports, opacity, ...leg }: RowProps) {
  // Shared by both stops. The take-off call leaves `later` out, so DayOffset gets 0 there; only
  // the landing passes a day count. The dashes are decoration and hidden from screen readers.
  const line = (hour: string, airport: string, later = 0) => (
    <View style={[styles.line, highlightAirports && styles.new]}>
      <Text style={styles.hour}>{hour}</Text>
      <DayOffset days={later} />
      {hasRoom && (
        <Text aria-hidden numberOfLines={1} style={styles.dash}>
          ---
        </Text>
      )}
      <Text style={styles.airport}>{airport}</Text>
    </View>
  );
  return (
    <View style={[styles.leg, { opacity: opacity || 1 }]}>
      <Text style={Typography.body}>
        <Text style={styles.bold}>{leg.tripType}</Text> {leg.date}
      </Text>
      <View style={styles.stop}>
        <View style={styles.track}>
          <LormoIcons name="departures" size={16} />
          <View style={styles.rail} />
        </View>
        {line(leg.takeOffHour, leg.takeOffAirport)}
      </View>
      <View style={styles.stop}>
        <View style={styles.track}>
          <LormoIcons name="arrival_circle" size={16} />
        </View>
        {line(leg.landOnHour, leg.landOnAirport, leg.landOnLater)}
      </View>
    </View>
  );
}

interface HeaderProps extends Pick<FlightTexts, 'logoUrl' | 'airline' | 'pnr'> {
  /** Passenger name. */
  readonly name?: string;
}
/**
 * The `!!` turns an empty code or name into false, because React Native allows no bare string in a
 * View outside a Text.
 */
export function OfferAirlineHeader({ logoUrl, airline, pnr, name }: HeaderProps) {
  const text = useText();
  return (
    <View style={styles.header}>
      {hasRoom && <Image source={{ uri: logoUrl }} resizeMode="contain" style={styles.logo} />}
      <View style={styles.fill}>
        {!!pnr && <Text style={styles.code}>{`${text('UserYourPnr') ?? ''}: ${pnr}`}</Text>}
        <Text style={styles.quiet}>{airline}</Text>
      </View>
      {!!name && <Text style={styles.name}>{name}</Text>}
    </View>
  );
}

interface CardProps {
  readonly flights: OfferFlights;
  readonly style?: StyleProp<ViewStyle>;
  /**
   * Drawn inside the card, below the last leg. OfferSummary puts its passengers here.
   */
  readonly children?: ReactNode;
}
/** One or two flights, with a header per booking code. */
export const OfferFlightCard = ({ flights, style, children }: CardProps) => {
  // `return` is a reserved word and can't name a variable, hence `back`. Without a return flight
  // the card ends after the first leg. With one, the border is drawn in any case, but a second
  // header only if `isSinglePnr` is false: two flights on one code give header, leg, border, leg.
  const { departure, return: back, isSinglePnr } = flights;
  return (
    <View style={[styles.card, style]}>
      <OfferAirlineHeader {...departure} />
      <OfferLegRow {...departure} />
      {back && <View style={styles.border} />}
      {back && !isSinglePnr && <OfferAirlineHeader {...back} />}
      {back && <OfferLegRow {...back} />}
      {children}
    </View>
  );
};

/**
 * The rail runs 6 past its row. The gap of 4 and the next track's padding of 4 make 8, so 2 stay
 * free above the landing icon, as much as `marginTop` leaves below the take-off icon. `new` moves
 * its background 8 to the left and pads by the same 8, which keeps the text aligned with a plain
 * line. The negative margin of `border` cancels the card's padding, so the divider runs from edge
 * to edge.
 */
const styles = StyleSheet.create({
  leg: { gap: 4 },
  stop: { flexDirection: 'row', gap: 8 },
  track: { alignItems: 'center', paddingTop: 4 },
  // Reaches the icon of the next row
  rail: { flexGrow: 1, width: 1, marginTop: 2, marginBottom: -6, backgroundColor: Palette.border },
  // With large fonts, the airport wraps
  line: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4, minHeight: 24 },
  new: { marginLeft: -8, paddingHorizontal: 8, borderRadius: Radius.card, backgroundColor: Palette.successPale },
  hour: Typography.headline,
  dash: { ...Typography.body, flexShrink: 0, color: Palette.muted },
  airport: { ...Typography.body, flexGrow: 1, flexBasis: scaleWithFont(120), maxWidth: '100%' },
  bold: { fontWeight: '700' },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  logo: { width: 32, height: 32 },
  // With large fonts, the name wraps
  fill: { flexGrow: 1, flexBasis: scaleWithFont(92), maxWidth: '100%' },
  code: { ...Typography.body, fontWeight: '700' },
  quiet: { ...Typography.caption, color: Palette.muted },
  name: { ...Typography.body, flexShrink: 0, maxWidth: '40%', textAlign: 'right' },
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  border: { height: 1, marginHorizontal: -Spacing.edge, backgroundColor: Palette.divider },
});
