import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CompanyLogo } from '@/basket/bus/CompanyLogo';
import { interpolate, useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney, Money } from '@/refdata/money';
import { formatDay } from '@/ui/formatDay';
import { formatDuration } from '@/ui/formatDuration';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { isCancellable } from '../search/cancellation';
import { type BusTrip, getHourText } from '../search/trip';

/** Route and times of a trip. */
export function TripBlock({
  trip,
  hasPriceAndStops = false,
}: {
  readonly trip: BusTrip;
  readonly hasPriceAndStops?: boolean;
}) {
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  const langCode = useSelector(userLanguage);
  const [isOpen, setOpen] = useState(false);
  const { BusCompany, PickupLocation, DropOffLocation, TripDuration, Stopovers, Price, Currency } = trip;
  const day = formatDay(trip.DepartureTime, langCode, { hasShortMonth: true });
  const duration = formatDuration(TripDuration?.MinDuration, langCode);
  const cancellationLimit = formatDuration(trip.CancellationPolicy?.MinutesBeforeTrip, langCode);
  const cancellation = !isCancellable(trip)
    ? text('BusOnlineCancellationOptionNotExists')
    : cancellationLimit
      ? interpolate(text('BusCancellableUntil'), cancellationLimit)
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
        {hasPriceAndStops && (
          <Text style={Typography.headline}>{formatMoney(toDisplayMoney(Money(Price, Currency)))}</Text>
        )}
      </View>
      <View style={styles.stops}>
        <Text style={[Typography.headline, styles.shrink]}>{PickupLocation?.Name}</Text>
        <LormoIcons name="chevron_right" size={12} style={{ color: Palette.muted }} />
        <Text style={[Typography.headline, styles.shrink]}>{DropOffLocation?.Name}</Text>
      </View>
      <View style={styles.row}>
        <View style={styles.stops}>
          <LormoIcons name="clock" size={LormoImages.small} style={{ color: Palette.muted }} />
          <SpokenText style={Typography.body}>
            {[`${day}, ${getHourText(trip)}`, duration].filter(Boolean).join(' · ')}
          </SpokenText>
        </View>
        {hasPriceAndStops && Stopovers.length > 0 && (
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
          <Text key={at} style={Typography.body}>
            <Text style={styles.time}>{Time.slice(11, 16)}</Text> {Name}
          </Text>
        ))}
      {hasPriceAndStops && <SpokenText style={styles.small}>{cancellation ?? ''}</SpokenText>}
    </View>
  );
}

/** Transfer time between two buses, assuming the latest arrival of the first. */
export function Transfer({ from, to }: { readonly from: BusTrip; readonly to: BusTrip }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const arrival = from.DepartureDateCal + (from.TripDuration?.MaxDuration ?? 0) * 60_000;
  const transferTime = Math.max(0, Math.floor((to.DepartureDateCal - arrival) / 60_000));
  return (
    <View style={styles.transfer}>
      <Text style={Typography.headline}>{text('ZelviBusTransferLabel')}</Text>
      <SpokenText style={Typography.body}>{formatDuration(transferTime, langCode)}</SpokenText>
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
    columnGap: Spacing.field,
  },
  // Two companies have no common logo
  companies: { flexShrink: 1, minHeight: 34 },
  logo: { width: 85, height: 34 },
  stops: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
  // Enlarges the touch target
  button: { flexShrink: 1, marginVertical: -8 },
  time: { fontWeight: '700' },
  small: { ...Typography.caption, color: Palette.muted },
  transfer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: Spacing.field,
    padding: Spacing.field,
    borderRadius: Radius.card,
    backgroundColor: Palette.highlight,
  },
});
