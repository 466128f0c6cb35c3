/*
 * Renders a tappable summary of one offer, with its date, airlines, hours, stops, baggage and
 * price. A press anywhere on the card opens the details popup, whose visibility is the only state
 * kept here. Each amount is converted to the display currency before it is formatted. The popup
 * gets the whole offer, so it can show more than the leg summarised on the card.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AirlineLogos, DayOffset } from '@/basket/flights/FlightBadges';
import { getAirlineCodes } from '@/basket/segment';
import { findSmallestAllowance, getBaggageTextWithoutTickets } from '@/basket/segmentDetails';
import type { Day } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney, Money } from '@/refdata/money';
import { formatDay } from '@/ui/formatDay';
import { LormoIcons } from '@/ui/LormoIcons';
import { OldPrice } from '@/ui/OldPrice';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import { type FlightOffer, getDayDiff, getHourText, getStopText } from '../searchResults';
import { OfferDetails } from './OfferDetails';

/** The selected departure, above the returns. */
export function ChosenFlight({ offer, day }: { readonly offer: FlightOffer; readonly day: Day }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const toDisplayMoney = useDisplayMoney();
  const [isOpen, setOpen] = useState(false);
  // The old price is rebuilt by adding the discount back: a price of 900 with a discount of 100
  // passes 1000 to OldPrice. The check on `discount > 0` gives a boolean, so a discount of 0
  // renders nothing instead of a stray number.
  const { leg, price, discount, currency } = offer;
  // Gathers the Details of all segments into one list, so the smallest allowance is sought over
  // the whole leg. Segments without Details add nothing.
  const minBaggage = findSmallestAllowance(leg.Segments.flatMap(({ Details }) => Details ?? []));
  // Without an allowance this stays falsy, and the filter before the join drops it together with
  // its separator. An allowance that yields no text falls back to the hand baggage label.
  const baggage = minBaggage && (getBaggageTextWithoutTickets(minBaggage, text) || text('FlightHandBaggageAllowance'));
  return (
    <>
      <Touchable onPress={() => setOpen(true)} style={styles.card}>
        <View style={styles.fill}>
          <Text style={styles.small}>
            <Text style={styles.bold}>{text('FlightDepartureSearchResult')}: </Text>
            {toNonBreaking(formatDay(day, langCode, { hasShortMonth: true }))}
          </Text>
          <View style={styles.row}>
            <AirlineLogos codes={getAirlineCodes(leg.Segments)} />
            <Text numberOfLines={1} style={Typography.headline}>
              {getHourText(leg)}
            </Text>
            <DayOffset days={getDayDiff(leg)} />
          </View>
          <Text style={styles.small}>{[getStopText(leg, text), baggage].filter(Boolean).join(' · ')}</Text>
        </View>
        <View style={styles.prices}>
          {discount > 0 && <OldPrice>{formatMoney(toDisplayMoney(Money(price + discount, currency)))}</OldPrice>}
          <View style={styles.row}>
            <Text style={Typography.headline}>{formatMoney(toDisplayMoney(Money(price, currency)))}</Text>
            <LormoIcons name="info_circle" size={LormoImages.small} />
          </View>
        </View>
      </Touchable>
      <OfferDetails offer={offer} isVisible={isOpen} closePopup={() => setOpen(false)} />
    </>
  );
}

/**
 * The text column starts from a width that scales with the font, so the prices wrap below it when
 * both no longer fit on one line.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: Spacing.edge,
    marginBottom: Spacing.field,
    padding: 12,
    borderRadius: Radius.card,
    backgroundColor: Palette.highlight,
  },
  fill: { flexGrow: 1, flexBasis: scaleWithFont(150), maxWidth: '100%' },
  small: { ...Typography.caption, color: Palette.muted },
  bold: { fontWeight: '700' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginVertical: 2 },
  prices: { alignItems: 'flex-end' },
});
