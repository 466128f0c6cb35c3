/*
 * Draws one flight offer as a card: an optional banner, a block for each direction, a footer with
 * earnings and prices, and a details button. The banner and the details button are siblings of the
 * main touchable, so pressing them doesn't select the offer. Passenger counts are read from the
 * search criteria in the state, not passed in, and decide both the seat notice and whether a total
 * price appears. The button and the footer share their measurements, so these have to change
 * together.
 */
import { StyleSheet, View } from 'react-native';
import { AirlineLogos, DayOffset } from '@/basket/flights/FlightBadges';
import { getAirlineCodes, getSeatText } from '@/basket/segment';
import { formatCount, useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { countPassengers, PaxTypes } from '@/criteria/passengers';
import { scaledWidth, useScaledWidth } from '@/platform/window';
import { useDisplayMoney, useMoneyConverter } from '@/refdata/currency';
import { formatMoney, Money, total } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { formatDuration } from '@/ui/formatDuration';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { type FlightOffer, getBaggageText, getDayDiff, getHourText, getStopText, type Leg } from '../searchResults';

/**
 * Shows the airports of a leg as a path with chevrons between the codes. The index serves as key
 * because the same code could occur twice in a path.
 */
export const Stops = ({ leg, color = Palette.muted }: { readonly leg: Leg; readonly color?: string }) => {
  // Takes the origin of each segment and then the last destination, so n segments give n + 1
  // codes: A to B and B to C become A, B, C. A leg without segments gives a single empty code.
  const stops = [...leg.Segments.map(({ Origin }) => Origin), leg.Segments.at(-1)?.Destination ?? ''];
  // Two segments still fit in full. Three segments have four codes, A, B, C, D, which are cut to
  // A, B, C and '..', so the row never holds more than four items.
  const shown = stops.length > 3 ? [...stops.slice(0, 3), '..'] : stops;
  return (
    <View style={styles.stops}>
      {shown.map((code, index) => (
        <View key={index} style={styles.stops}>
          {index > 0 && <LormoIcons name="chevron_right" size={9} style={{ color }} />}
          <Text style={[styles.small, { color }]}>{code}</Text>
        </View>
      ))}
    </View>
  );
};

interface LegProps {
  readonly leg: Leg;
  /**
   * Printed before the airline names; when it is missing or empty, the prefix and its colon are
   * left out.
   */
  readonly legType?: string;
  /**
   * Shown at the end of the last row, in the error colour, and only if it isn't empty.
   */
  readonly seatText?: string;
}
/**
 * Lays out one direction in three rows that can wrap. The `!!` before the optional texts turns an
 * empty string into false, so that no bare string ends up as a child of a View.
 */
function FlightItem({ leg, legType, seatText }: LegProps) {
  const text = useText();
  const names = useNames();
  const langCode = useSelector(userLanguage);
  return (
    <View style={styles.item}>
      <View style={[styles.row, styles.facts]}>
        <Text style={[styles.small, styles.airlines]}>
          {!!legType && <Text style={styles.bold}>{legType}: </Text>}
          {getAirlineCodes(leg.Segments).map(names.airline).join(', ')}
        </Text>
        <SpokenText style={styles.duration}>{formatDuration(leg.DurationInMin, langCode)}</SpokenText>
      </View>
      <View style={[styles.row, styles.facts]}>
        <AirlineLogos codes={getAirlineCodes(leg.Segments)} />
        <Text style={Typography.headline}>{getHourText(leg)}</Text>
        <DayOffset days={getDayDiff(leg)} />
        <Text style={[styles.small, styles.end]}>{getStopText(leg, text)}</Text>
      </View>
      <View style={[styles.row, styles.facts]}>
        <Stops leg={leg} />
        <View style={styles.baggage}>
          <LormoIcons name="suitcase" size={12} style={{ color: Palette.muted }} />
          <Text style={[styles.small, styles.shrink]}>{getBaggageText(leg, text)}</Text>
        </View>
        {!!seatText && <Text style={styles.seats}>{seatText}</Text>}
      </View>
    </View>
  );
}

/** Passengers with and without infants, who have no seat. */
const usePassengerCounts = () => {
  // Undefined as long as there are no search criteria, which is why the infant count below needs
  // its own fallback.
  const paxes = useSelector(({ Flight }) => Flight.search.searchCriteria?.preferences.passengerAndClass.paxes);
  const all = countPassengers(paxes);
  // Two adults and an infant give 3 for `all` and 2 for `seated`. With no infant entry the two
  // counts are equal.
  return { all, seated: all - (paxes?.[PaxTypes.INFANT.id] ?? 0) };
};

/** Discount and points, and their sum if there are both. */
function useEarnings(offer: FlightOffer) {
  const convertMoney = useMoneyConverter();
  // Rounds after the conversion, so that whole amounts appear in the target currency. If the
  // converter returns nothing, that is passed on and the earning is dropped at the end.
  const convertToWholeAmount = (amount: number, currency: string) => {
    const money = convertMoney(Money(amount, currency));
    return money && { ...money, amount: Math.round(money.amount) };
  };
  // The discount is in the currency of the offer, unlike the points, so both are converted
  // separately before they can be added.
  const discount = convertToWholeAmount(offer.discount, offer.currency);
  // Points are shown as 1 lira each, for all members
  const points = convertToWholeAmount(offer.points, 'TRY');
  // Adds the rounded amounts, so the sum matches the parts on screen: 12.4 and 7.4 show as 12, 7
  // and 19, although 19.8 would round to 20. If either part is missing or zero there is no sum, as
  // it would just repeat the other.
  const sum = discount?.amount && points?.amount ? total([discount, points]) : undefined;
  // The property names are also the dictionary keys of the labels, and their order is the order on
  // screen. Renaming one changes the text that is looked up.
  const earnings = { FlightDiscount: discount, FlightPoints: points, FlightEarnings: sum };
  // Leaves out missing amounts and those rounded to zero, such as 0.4. With positive amounts the
  // list therefore has zero, one or three entries.
  return Object.entries(earnings).flatMap(([key, money]) => (money?.amount ? { key, money } : []));
}

/**
 * Puts the price for one adult at the end of the footer, with the total for the group below it if
 * needed. The earnings go either beside the prices or on a row above them, never in both places.
 */
function FlightFooter({ offer }: Pick<Props, 'offer'>) {
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  const { all, seated } = usePassengerCounts();
  // Small screens and large fonts leave no room for the arrow
  const isWide = useScaledWidth() > 340;
  const earnings = useEarnings(offer);
  // Infants don't count towards this threshold, but the label of the total counts them: two adults
  // and an infant read as 3 passengers.
  const hasTotal = seated > 1;
  // A single earning stays beside the price only if there is no total and the screen is wide
  // enough. At a scaled width of 360 a lone discount for one adult stays there; at 340 it moves
  // up, since the width has to exceed 340. Without earnings no extra row is made.
  const hasEarningsRow = earnings.length > 0 && (earnings.length > 1 || hasTotal || !isWide);
  const earningsTexts = earnings.map(({ key, money }) => (
    <Text key={key} style={[styles.small, key === 'FlightEarnings' && styles.sum]}>
      {text(key)}: {formatMoney(money)}
    </Text>
  ));
  return (
    <View style={styles.foot}>
      {hasEarningsRow && <View style={styles.allEarnings}>{earningsTexts}</View>}
      <View style={styles.footer}>
        {!hasEarningsRow && <View style={styles.earnings}>{earningsTexts}</View>}
        <View style={styles.row}>
          <View style={styles.prices}>
            <Text style={Typography.title}>
              {formatMoney(toDisplayMoney(Money(offer.singleAdultPrice, offer.currency)))}
            </Text>
            {hasTotal && (
              <Text style={styles.small}>
                ({formatCount(text, all, 'FlightPassenger')}){' '}
                {formatMoney(toDisplayMoney(Money(offer.price, offer.currency)))}
              </Text>
            )}
          </View>
          {isWide && (
            <View style={styles.arrow}>
              <LormoIcons name="chevron_right" size={13} style={{ color: Palette.onColor }} />
            </View>
          )}
        </View>
      </View>
    </View>
  );
}

interface Props {
  /**
   * Its `leg` is always drawn; `bundledReturnLeg` adds a second block when present.
   */
  readonly offer: FlightOffer;
  /** Label of the direction, in round trips. */
  readonly legType?: string;
  /**
   * Runs on a press on the flight blocks or the footer, with double taps suppressed, as selecting
   * moves the search on.
   */
  readonly onSelect: () => unknown;
  /**
   * Runs on a press on the details button and leaves the selection alone.
   */
  readonly onOpenDetails: () => unknown;
  /**
   * Runs from the banner, which appears if either direction is marked with IsZelviLeg.
   */
  readonly openZelviFlight: () => unknown;
}
/** A search result. Combined offers show both directions. */
export function FlightResultCard({ offer, legType, onSelect, onOpenDetails, openZelviFlight }: Props) {
  const text = useText();
  const names = useNames();
  const { seated } = usePassengerCounts();
  const { leg, bundledReturnLeg } = offer;
  // Undefined for a leg without segments, and then no seat text is requested. The notice comes
  // from the first segment of the first leg only; the block of a bundled return gets none.
  const [first] = leg.Segments;
  return (
    <View style={styles.card}>
      {(leg.IsZelviLeg || bundledReturnLeg?.IsZelviLeg) && (
        <Touchable onPress={openZelviFlight} style={styles.zelvi}>
          <Text style={styles.zelviText}>{text('FlightZelviFlight')}</Text>
          <LormoIcons name="question_circle" size={LormoImages.small} />
        </Touchable>
      )}
      <Touchable preventDoubleTap onPress={onSelect} testID="flight-card">
        <FlightItem leg={leg} legType={legType} seatText={first && getSeatText(first, seated, text)} />
        {bundledReturnLeg && <FlightItem leg={bundledReturnLeg} legType={text('FlightReturnSearchResult')} />}
        <FlightFooter offer={offer} />
      </Touchable>
      <Touchable
        label={`${text('FlightDetails') ?? ''}: ${getAirlineCodes(leg.Segments).map(names.airline).join(', ')}, ${getHourText(leg)}`}
        onPress={onOpenDetails}
        style={styles.details}
      >
        <Text style={styles.detailText}>{text('FlightDetails')}</Text>
      </Touchable>
    </View>
  );
}

/** The details button covers the start of the footer. */
const detailsWidth = 28 + scaleWithFont(54);
/**
 * Serves as the minimum height of the footer and the exact height of the button. As the button is
 * pinned to the bottom of the card, it lines up with a footer of that height.
 */
const footerHeight = 44;
/** With the largest fonts, the details button has a row of its own. */
const hasDetailsRow = scaledWidth < 220;
/**
 * The footer already has a margin of 14, so its left padding is the button's width minus 14. If
 * the font scaling leaves 54 as it is, the button is 82 wide and the padding 68, and the content
 * starts right where the button ends. When the button has its own row, both the absolute position
 * and this padding are dropped.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: Spacing.edge,
    marginBottom: Spacing.field,
    borderRadius: Radius.card,
    overflow: 'hidden',
    backgroundColor: Palette.card,
    boxShadow: '0 1px 4px #21212126',
  },
  zelvi: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 14,
    backgroundColor: Palette.highlight,
  },
  zelviText: { ...Typography.caption, fontWeight: '600', color: Palette.action },
  item: { gap: 2, paddingHorizontal: 14, paddingTop: 10, paddingBottom: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Items wrap as a whole
  facts: { flexWrap: 'wrap', rowGap: 2 },
  baggage: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Browsers break a long word only if its text may get narrower than the word
  shrink: { flexShrink: 1, minWidth: 0 },
  airlines: { flexGrow: 1, flexBasis: scaleWithFont(60), maxWidth: '100%' },
  duration: { ...Typography.body, marginLeft: 'auto', fontWeight: '700' },
  end: { flexGrow: 1, textAlign: 'right' },
  bold: { fontWeight: '700' },
  stops: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  small: { ...Typography.caption, color: Palette.muted },
  seats: { ...Typography.caption, marginLeft: 'auto', color: Palette.error },
  foot: { marginHorizontal: 14, marginTop: 4, borderTopWidth: 1, borderTopColor: Palette.divider },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'flex-end',
    columnGap: 8,
    minHeight: footerHeight,
    paddingVertical: 3,
    paddingLeft: hasDetailsRow ? 0 : detailsWidth - 14,
  },
  earnings: { flexGrow: 1, flexBasis: scaleWithFont(56), maxWidth: '100%' },
  allEarnings: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, paddingTop: 6 },
  sum: { fontWeight: '700', color: Palette.action },
  prices: { flexShrink: 1, alignItems: 'flex-end' },
  arrow: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Palette.action,
  },
  details: {
    ...(!hasDetailsRow && { position: 'absolute', left: 0, bottom: 0 }),
    justifyContent: 'center',
    width: detailsWidth,
    height: footerHeight,
    paddingLeft: 14,
  },
  detailText: { ...Typography.body, color: Palette.action },
});
