import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { NotesModal } from '@/ui/NotesModal';
import { SpokenText } from '@/ui/SpokenText';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { CopyableCode } from '../CopyableCode';
import { CompanyLogo } from './CompanyLogo';
import { type BusPage, type BusPurchase, type BusStop, type BusTrip, TripInfoModel } from './trip';

const Clock = ({ hour }: { readonly hour: string }) => (
  <View style={styles.clock}>
    <LormoIcons name="clock" size={LormoImages.small} style={{ color: Palette.muted }} />
    <Text style={Typography.headline}>{hour}</Text>
  </View>
);

const Stop = ({ titleKey, stop, city }: BusStop & { readonly titleKey: string }) => (
  <View accessible style={styles.half}>
    <Text style={styles.small}>{useText()(titleKey)}</Text>
    <Text style={Typography.headline}>{stop}</Text>
    <Text style={Typography.body}>{city}</Text>
  </View>
);

function Seat({ number, isMale }: BusTrip['seats'][number]) {
  const text = useText();
  const label = `${text('BusSeat') ?? ''} ${number} (${text(isMale ? 'UserMale' : 'UserFemale') ?? ''})`;
  return (
    <View accessible role="img" aria-label={label} style={styles.seat}>
      <Image source={isMale ? ImageAssets.bus_seat_male : ImageAssets.bus_seat_female} style={styles.seatPicture} />
      <Text style={styles.seatNumber}>{number}</Text>
      <LormoIcons name={isMale ? 'male' : 'female'} size={LormoImages.small} style={{ color: Palette.muted }} />
    </View>
  );
}

function Bus(trip: BusTrip) {
  const text = useText();
  const { company, logoUrl, code, status, hour, duration, date, departure, destination, seats } = trip;
  return (
    <View style={styles.bus}>
      {!!code && (
        <View style={[styles.row, styles.code]}>
          <View style={styles.fact}>
            <Text style={styles.tag}>{text('FlightFlightDetailsPnrNumber')}:</Text>
            <CopyableCode code={code} />
          </View>
          <Text style={Typography.body}>
            <Text style={styles.tag}>{text('FlightStatus')}:</Text> {status}
          </Text>
        </View>
      )}
      <View style={styles.row}>
        <CompanyLogo accessible name={company} picture={logoUrl} style={styles.logo} />
        <View>
          <Clock hour={hour} />
          {!!duration && <SpokenText style={styles.duration}>{duration.trim()}</SpokenText>}
        </View>
      </View>
      <View style={styles.stops}>
        <Stop titleKey="BusDeparture" {...departure} />
        <Stop titleKey="FlightArrival" {...destination} />
      </View>
      <View style={styles.stops}>
        <View accessible style={styles.half}>
          <Text style={styles.small}>{text('BusDate')}</Text>
          <Text style={Typography.body}>{date}</Text>
          <Clock hour={hour} />
        </View>
        <View style={styles.half}>
          <Text style={styles.small}>{text('BusSeat')}</Text>
          <View style={styles.seats}>
            {seats.map((seat, index) => (
              <Seat key={index} {...seat} />
            ))}
          </View>
        </View>
      </View>
    </View>
  );
}

interface Props {
  readonly page: BusPage;
  readonly purchase: BusPurchase;
}
/** The bus trip of a purchase, or two with a guaranteed connection. */
export function BusTripSection({ page, purchase }: Props) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { trips, wait, notes } = TripInfoModel(purchase, page, { text, langCode });
  const [popup, setPopup] = useState<'notes' | 'change'>();
  // A paid booking may be incomplete
  if (!trips.length) return null;
  const hasConnection = trips.length > 1;
  const rules = {
    isHtml: true,
    tag: text('ZelviBusDetailsPopupHeader'),
    value: text('ZelviBusDetailsPopupParagraph') ?? '',
  };
  return (
    <>
      <SummarySection
        title={text(hasConnection ? 'BusZelviBusInformation' : 'BusBusInformation')}
        icon="bus"
        buttonTag={text('FlightImportantNotes')}
        onPressButton={notes.length ? () => setPopup('notes') : undefined}
      >
        {trips.map((trip, index) => (
          <View key={trip.productId} style={styles.bus}>
            <Bus {...trip} />
            {hasConnection && !index && (
              <Touchable onPress={() => setPopup('change')} style={styles.change}>
                <View style={styles.row}>
                  <Text style={styles.tag}>{text('ZelviBusTransferLabel')}:</Text>
                  <Text style={Typography.body}>{wait}</Text>
                </View>
                <View style={styles.clock}>
                  <Text style={styles.link}>{text('ZelviFlightsZelviStopText')}</Text>
                  <LormoIcons name="question_circle" size={LormoImages.small} />
                </View>
              </Touchable>
            )}
          </View>
        ))}
      </SummarySection>
      <NotesModal
        isVisible={!!popup}
        notes={popup === 'change' ? [rules] : notes}
        closeModal={() => setPopup(undefined)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  small: { ...Typography.caption, color: Palette.muted },
  tag: { ...Typography.body, fontWeight: '700' },
  bus: { gap: Spacing.field },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Spacing.field,
  },
  fact: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  // Compensates for the button's tall touch target
  code: { marginVertical: -6 },
  clock: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  logo: { width: scaleWithFont(100), height: scaleWithFont(48) },
  duration: { ...Typography.caption, color: Palette.muted, textAlign: 'right' },
  stops: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.field },
  // With large fonts, the halves wrap
  half: { flexGrow: 1, flexBasis: scaleWithFont(110), gap: 2 },
  seats: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  seat: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  seatPicture: { width: 34, height: 34 },
  seatNumber: { ...Typography.body, position: 'absolute', left: 0, width: 29, textAlign: 'center', fontWeight: '700' },
  change: { gap: 6, padding: Spacing.field, borderRadius: Radius.field, backgroundColor: Palette.highlight },
  link: { ...Typography.body, flexShrink: 1, color: Palette.action, textDecorationLine: 'underline' },
});
