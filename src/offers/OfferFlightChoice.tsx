import { StyleSheet, View } from 'react-native';
import { Touch } from '@/ui/Touch';
import { Corners, Space, Tones } from '@/ui/theme';
import type { OfferFlight } from './flights';
import { OfferAirlineHeader, OfferLegRow } from './OfferFlightCard';
import { ChoiceMark } from './OfferPassengerList';

interface Props {
  /** One way, or both under one code. */
  readonly flights: readonly OfferFlight[];
  readonly isChecked: boolean;
  readonly toggle: () => unknown;
}
/** Flights that are chosen together, by a tap on their card. */
export const OfferFlightChoice = ({ flights, isChecked, toggle }: Props) => (
  <Touch
    role="checkbox"
    label={flights.map(spoken).join('. ')}
    state={{ checked: isChecked }}
    onPress={toggle}
    style={[styles.card, isChecked && styles.chosen]}
  >
    <View style={styles.head}>
      <View style={styles.fill}>{flights[0] && <OfferAirlineHeader {...flights[0]} />}</View>
      <ChoiceMark isChecked={isChecked} />
    </View>
    {flights.map((flight) => (
      <OfferLegRow key={flight.date + flight.takeOffHour} {...flight} />
    ))}
  </Touch>
);
const spoken = ({ tripType, date, takeOffHour, takeOffAirport, landOnAirport }: OfferFlight) =>
  `${tripType} ${date} ${takeOffHour}, ${takeOffAirport} – ${landOnAirport}`;

const styles = StyleSheet.create({
  card: {
    gap: Space.field,
    padding: Space.edge,
    borderWidth: 2,
    borderColor: Tones.card,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
  chosen: { borderColor: Tones.action },
  head: { flexDirection: 'row', alignItems: 'center', gap: Space.field },
  fill: { flex: 1 },
});
