/*
 * Sums up a request in one card: OfferFlightCard draws the flights, and the passengers are passed
 * as its children, so they follow the last leg within the same frame. The rows are for reading
 * only and have no checkboxes.
 */
import { StyleSheet, View } from 'react-native';
import { Palette, Spacing } from '@/ui/theme';
import type { OfferFlights } from './flights';
import { OfferFlightCard } from './OfferFlightCard';
import { OfferPassengerRow } from './OfferPassengerList';
import type { OfferPassenger } from './passengers';

interface Props {
  readonly flights: OfferFlights;
  readonly passengers: readonly OfferPassenger[];
}
/** Flights and passengers of a request. */
export const OfferSummary = ({ flights, passengers }: Props) => (
  <OfferFlightCard flights={flights}>
    <View style={styles.people}>
      {passengers.map((passenger) => (
        <OfferPassengerRow key={passenger.id} passenger={passenger} />
      ))}
    </View>
  </OfferFlightCard>
);

/**
 * The card's own gap leaves as much space above the line as `paddingTop` does below it.
 */
const styles = StyleSheet.create({
  people: { gap: Spacing.field, paddingTop: Spacing.field, borderTopWidth: 1, borderTopColor: Palette.divider },
});
