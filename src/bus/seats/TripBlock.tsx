import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CompanyLogo } from '@/basket/bus/CompanyLogo';
import { fill, useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useShownMoney } from '@/refdata/currency';
import { Money, showMoney } from '@/refdata/money';
import { dayText } from '@/ui/dayText';
import { durationText } from '@/ui/durationText';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Corners, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { isCancellable } from '../search/cancellation';
import { type BusTrip, getHourText } from '../search/trip';

/** Where a trip goes, and when; the whole one also tells its price and its stops on the way. */
export function TripBlock({ trip, isWhole = false }: { readonly trip: BusTrip; readonly isWhole?: boolean }) {
  const text = useText();
  const shown = useShownMoney();
  const langCode = useSelector(userLanguage);
  const [isOpen, setOpen] = useState(false);
  const { BusCompany, PickupLocation, DropOffLocation, TripDuration, Stopovers, Price, Currency } = trip;
  const day = dayText(trip.DepartureTime, langCode, { isShort: true });
  const duration = durationText(TripDuration?.MinDuration, langCode);
  const limit = durationText(trip.CancellationPolicy?.MinutesBeforeTrip, langCode);
  const cancellation = !isCancellable(trip)
    ? text('BusOnlineCancellationOptionNotExists')
    : limit
      ? fill(text('BusCancellableUntil'), limit)
      : text('BusOnlineCancellationOptionExists');
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <CompanyLogo
          accessible
          name={BusCompany?.Name}
          picture={BusCompany?.LogoUrl}
          style={BusCompany?.LogoUrl ? styles.logo : styles.companies}
        />
        {isWhole && <Text style={Letters.name}>{showMoney(shown(Money(Price, Currency)))}</Text>}
      </View>
      <View style={styles.stops}>
        <Text style={[Letters.name, styles.shrink]}>{PickupLocation?.Name}</Text>
        <LormoIcons name="chevron_right" size={12} style={{ color: Tones.quiet }} />
        <Text style={[Letters.name, styles.shrink]}>{DropOffLocation?.Name}</Text>
      </View>
      <View style={styles.row}>
        <View style={styles.stops}>
          <LormoIcons name="clock" size={LormoImages.small} style={{ color: Tones.quiet }} />
          <SpokenText style={Letters.text}>
            {[`${day}, ${getHourText(trip)}`, duration].filter(Boolean).join(' · ')}
          </SpokenText>
        </View>
        {isWhole && Stopovers.length > 0 && (
          <TextButton
            text={text(isOpen ? 'BusHideOverPoints' : 'BusShowOverPoints')}
            textStyle={styles.link}
            wrapperStyle={styles.button}
            onPress={() => setOpen(!isOpen)}
          />
        )}
      </View>
      {isOpen &&
        Stopovers.map(({ Name, Time }, at) => (
          <Text key={at} style={Letters.text}>
            <Text style={styles.time}>{Time.slice(11, 16)}</Text> {Name}
          </Text>
        ))}
      {isWhole && <SpokenText style={styles.small}>{cancellation ?? ''}</SpokenText>}
    </View>
  );
}

/** How long one waits between two buses, if the first is as late as it may be. */
export function Transfer({ from, to }: { readonly from: BusTrip; readonly to: BusTrip }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const arrival = from.DepartureDateCal + (from.TripDuration?.MaxDuration ?? 0) * 60_000;
  const gap = Math.max(0, Math.floor((to.DepartureDateCal - arrival) / 60_000));
  return (
    <View style={styles.transfer}>
      <Text style={Letters.name}>{text('ZelviBusTransferLabel')}</Text>
      <SpokenText style={Letters.text}>{durationText(gap, langCode)}</SpokenText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  shrink: { flexShrink: 1 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Space.field,
  },
  // Two have no picture in common
  companies: { flexShrink: 1, minHeight: 34 },
  logo: { width: 85, height: 34 },
  stops: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
  // Taller for fingers than for eyes
  button: { flexShrink: 1, marginVertical: -8 },
  time: { fontWeight: '700' },
  small: { ...Letters.small, color: Tones.quiet },
  transfer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: Space.field,
    padding: Space.field,
    borderRadius: Corners.card,
    backgroundColor: Tones.pale,
  },
});
