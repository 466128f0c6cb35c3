import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CompanyLogo } from '@/basket/bus/CompanyLogo';
import { interpolate, useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { formatDay } from '@/ui/formatDay';
import { formatDuration } from '@/ui/formatDuration';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { Route } from '../Route';
import { isCancellable } from '../search/cancellation';
import { type BusTrip, getHourText, getTransferMinutes } from '../search/trip';

interface Props {
  readonly trip: BusTrip;
  /** Set for the whole trip, which also has stops and a cancellation policy. */
  readonly price?: string;
}
/** Route and times of a trip or of one of its buses. */
export function TripBlock({ trip, price }: Props) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const [isOpen, setOpen] = useState(false);
  const { BusCompany, PickupLocation, DropOffLocation, TripDuration, Stopovers } = trip;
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
        {!!price && <Text style={Typography.headline}>{price}</Text>}
      </View>
      <Route from={PickupLocation?.Name} to={DropOffLocation?.Name} textStyle={Typography.headline} />
      <View style={styles.row}>
        <View style={styles.times}>
          <LormoIcons name="clock" size={LormoImages.small} style={{ color: Palette.muted }} />
          <SpokenText style={styles.when}>
            {[`${day}, ${getHourText(trip)}`, duration].filter(Boolean).join(' · ')}
          </SpokenText>
        </View>
        {!!price && Stopovers.length > 0 && (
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
      {!!price && <SpokenText style={styles.small}>{cancellation ?? ''}</SpokenText>}
    </View>
  );
}

/** Transfer time between two buses. */
export function Transfer({ from, to }: { readonly from: BusTrip; readonly to: BusTrip }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  return (
    <View style={styles.transfer}>
      <Text style={Typography.headline}>{text('ZelviBusTransferLabel')}</Text>
      <SpokenText style={Typography.body}>{formatDuration(getTransferMinutes(from, to), langCode)}</SpokenText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Spacing.field,
  },
  // Two companies have no common logo
  companies: { flexShrink: 1, minHeight: 34 },
  logo: { width: scaleWithFont(85), height: scaleWithFont(34) },
  times: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  when: { ...Typography.body, flexShrink: 1 },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
  // Enlarges the touch target beyond the line, unless large fonts fill it
  button: { flexShrink: 1, marginVertical: Math.min(0, scaleWithFont(12) - 20) },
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
