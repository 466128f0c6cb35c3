import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DayMark, Logos } from '@/basket/flights/Marks';
import { getBaggageTextWithoutTickets, leastBaggage } from '@/basket/segmentDetails';
import type { Day } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useShownMoney } from '@/refdata/currency';
import { Money, showMoney } from '@/refdata/money';
import { dayText } from '@/ui/dayText';
import { LormoIcons } from '@/ui/LormoIcons';
import { OldPrice } from '@/ui/OldPrice';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { type FlightOffer, getDayDiff, getHourText, getStopText } from '../searchResults';
import { OfferDetails } from './OfferDetails';

/** The departure that was chosen, over the ways back. */
export function ChosenFlight({ offer, day }: { readonly offer: FlightOffer; readonly day: Day }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const shown = useShownMoney();
  const [isOpen, setOpen] = useState(false);
  const { leg, price, discount, currency } = offer;
  const least = leastBaggage(leg.Segments.flatMap(({ Details }) => Details ?? []));
  const baggage = least && (getBaggageTextWithoutTickets(least, text) || text('FlightHandBaggageAllowance'));
  return (
    <>
      <Touch onPress={() => setOpen(true)} style={styles.card}>
        <View style={styles.fill}>
          <Text style={styles.small}>
            <Text style={styles.bold}>{text('FlightDepartureSearchResult')}: </Text>
            {dayText(day, langCode, { isShort: true })}
          </Text>
          <View style={styles.row}>
            <Logos codes={[...new Set(leg.Segments.map(({ MarketingAirline }) => MarketingAirline))]} />
            <Text numberOfLines={1} style={Letters.name}>
              {getHourText(leg)}
            </Text>
            <DayMark days={getDayDiff(leg)} />
          </View>
          <Text style={styles.small}>{[getStopText(leg, text), baggage].filter(Boolean).join(' · ')}</Text>
        </View>
        <View style={styles.prices}>
          {discount > 0 && <OldPrice>{showMoney(shown(Money(price + discount, currency)))}</OldPrice>}
          <View style={styles.row}>
            <Text style={Letters.name}>{showMoney(shown(Money(price, currency)))}</Text>
            <LormoIcons name="info_circle" size={LormoImages.small} />
          </View>
        </View>
      </Touch>
      <OfferDetails offer={offer} isVisible={isOpen} closePopup={() => setOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: Space.edge,
    marginBottom: Space.field,
    padding: 12,
    borderRadius: Corners.card,
    backgroundColor: Tones.pale,
  },
  fill: { flexGrow: 1, flexBasis: forWords(150) },
  small: { ...Letters.small, color: Tones.quiet },
  bold: { fontWeight: '700' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginVertical: 2 },
  prices: { alignItems: 'flex-end' },
});
