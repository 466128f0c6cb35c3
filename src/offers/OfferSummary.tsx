import { StyleSheet, View } from 'react-native';
import { Space, Tones } from '@/ui/theme';
import type { OfferFlights } from './flights';
import { OfferFlightCard } from './OfferFlightCard';
import { OfferPassengerRow } from './OfferPassengerList';
import type { OfferPassenger } from './passengers';

interface Props {
  readonly flights: OfferFlights;
  readonly passengers: readonly OfferPassenger[];
}
/** What will be asked for, and for whom. */
export const OfferSummary = ({ flights, passengers }: Props) => (
  <OfferFlightCard flights={flights}>
    <View style={styles.people}>
      {passengers.map((passenger) => (
        <OfferPassengerRow key={passenger.id} passenger={passenger} />
      ))}
    </View>
  </OfferFlightCard>
);

const styles = StyleSheet.create({
  people: { gap: Space.field, paddingTop: Space.field, borderTopWidth: 1, borderTopColor: Tones.line },
});
