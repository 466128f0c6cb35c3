import { Image, StyleSheet, View } from 'react-native';
import { TicketStatus } from '@/basket/statuses';
import { useText } from '@/core/dictionary';
import { wordWidth } from '@/platform/window';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import type { OfferPassenger } from './passengers';

interface RowProps {
  readonly passenger: OfferPassenger;
  readonly isRefunded?: boolean;
}
export const OfferPassengerRow = ({ passenger, isRefunded }: RowProps) => (
  <View style={styles.passenger}>
    {wordWidth >= 300 && <Image source={ImageAssets[passenger.avatar]} style={styles.avatar} />}
    <View style={styles.fill}>
      <Text style={[Letters.name, isRefunded && styles.quiet]}>{`${passenger.firstName} ${passenger.lastName}`}</Text>
      <Text style={styles.info}>{passenger.ticketInfo}</Text>
    </View>
  </View>
);

interface BoxProps {
  readonly isChecked: boolean;
}
/** The mark of a row that is tapped as a whole, with its word below. */
export function ChoiceMark({ isChecked }: BoxProps) {
  const text = useText();
  return (
    <View style={styles.mark}>
      <LormoIcons
        name={isChecked ? 'checkbox' : 'checkbox_empty'}
        size={26}
        style={{ color: isChecked ? Tones.action : Tones.quiet }}
      />
      <Text style={[styles.info, isChecked && styles.chosen]}>
        {text(isChecked ? 'AutomatedOfferItemSelected' : 'AutomatedOfferItemUnselected')}
      </Text>
    </View>
  );
}

interface ListProps {
  readonly passengers: readonly OfferPassenger[];
  /** Their places in the list. */
  readonly chosen: readonly number[];
  readonly onPassengerClick: (index: number) => unknown;
}
/** Those of whom some are chosen; whose ticket was given back before can't be. */
export function OfferPassengerList({ passengers, chosen, onPassengerClick }: ListProps) {
  const text = useText();
  return (
    <View style={styles.card}>
      {passengers.map((passenger) => {
        const { index, firstName, lastName, ticketInfo, status } = passenger;
        const line = index > 0 && styles.line;
        if (status === TicketStatus.Refunded.value)
          return (
            <View key={index} style={[styles.row, line]}>
              <OfferPassengerRow passenger={passenger} isRefunded />
              <Text style={styles.info}>{text('ShoppingStatusRefunded')}</Text>
            </View>
          );
        const isChecked = chosen.includes(index);
        return (
          <Touch
            key={index}
            role="checkbox"
            label={`${firstName} ${lastName}, ${ticketInfo}`}
            state={{ checked: isChecked }}
            onPress={() => onPassengerClick(index)}
            style={[styles.row, line]}
          >
            <OfferPassengerRow passenger={passenger} />
            <ChoiceMark isChecked={isChecked} />
          </Touch>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: Corners.card, overflow: 'hidden', backgroundColor: Tones.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field, padding: Space.edge },
  line: { borderTopWidth: 1, borderTopColor: Tones.line },
  passenger: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Space.field },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  fill: { flex: 1 },
  quiet: { color: Tones.quiet },
  info: { ...Letters.small, color: Tones.quiet },
  mark: { alignItems: 'center', gap: 2, minWidth: 56 },
  chosen: { color: Tones.action },
});
