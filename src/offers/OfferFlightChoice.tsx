/*
 * Turns one or more flights into a single checkbox card. The header comes from the first flight
 * alone, and each flight adds its own leg row below it. The card keeps no state: a press calls
 * `onToggle`, and the tick changes when the caller passes a new `isChecked`.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont } from '@/ui/theme';
import type { OfferFlight } from './flights';
import { OfferAirlineHeader, OfferLegRow } from './OfferFlightCard';
import { ChoiceMark } from './OfferPassengerList';

/**
 * The flights of one card must differ in date or take-off hour, because the two joined are the
 * React key of a row.
 */
interface Props {
  /** One flight, or both of a booking. */
  readonly flights: readonly OfferFlight[];
  readonly isChecked: boolean;
  readonly isDisabled?: boolean;
  readonly onToggle: () => unknown;
}
/** A selectable card; its flights are chosen together. */
export const OfferFlightChoice = ({ flights, isChecked, isDisabled = false, onToggle }: Props) => (
  <Touchable
    role="checkbox"
    label={flights.map(getSpokenLabel).join('. ')}
    state={{ checked: isChecked }}
    disabled={isDisabled}
    onPress={onToggle}
    style={[styles.card, isChecked && styles.chosen, isDisabled && styles.disabled]}
  >
    <View style={styles.head}>
      <View style={styles.fill}>{flights[0] && <OfferAirlineHeader {...flights[0]} />}</View>
      <ChoiceMark isChecked={isChecked} />
    </View>
    {flights.map((flight) => (
      <OfferLegRow key={flight.date + flight.takeOffHour} {...flight} />
    ))}
  </Touchable>
);
/**
 * Leaves out airline, booking code and landing hour to keep the label short. It may stand below
 * the component that uses it, since it is called only on rendering, after the module has loaded.
 */
const getSpokenLabel = ({ tripType, date, takeOffHour, takeOffAirport, landOnAirport }: OfferFlight) =>
  `${tripType} ${date} ${takeOffHour}, ${takeOffAirport} – ${landOnAirport}`;

/**
 * The border is 2 wide in both states and blends in with the card until it is chosen, so a tick
 * changes the colour without moving the content.
 */
const styles = StyleSheet.create({
  card: {
    gap: Spacing.field,
    padding: Spacing.edge,
    borderWidth: 2,
    borderColor: Palette.card,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
  chosen: { borderColor: Palette.action },
  disabled: { opacity: 0.5 },
  // With large fonts, the checkbox wraps
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Spacing.field },
  fill: { flexGrow: 1, flexBasis: scaleWithFont(130), maxWidth: '100%' },
});
