/*
 * Draws passengers either as plain rows or as a list of checkboxes. OfferPassengerList decides for
 * each one: a refunded ticket becomes a static row, any other a Touchable with a ChoiceMark. The
 * selection belongs to the caller, who gets the index of a pressed passenger and answers with a
 * new `chosen`. OfferPassengerRow and ChoiceMark are exported because other cards use them as
 * well.
 */
import { Image, StyleSheet, View } from 'react-native';
import { TicketStatus } from '@/basket/statuses';
import { useText } from '@/core/dictionary';
import { scaledWidth } from '@/platform/window';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import type { OfferPassenger } from './passengers';

interface RowProps {
  readonly passenger: OfferPassenger;
  /**
   * Only mutes the name. The word that explains it is added by the list, next to the row.
   */
  readonly isRefunded?: boolean;
}
/**
 * The avatar is dropped below a scaled width of 300, which leaves its space to the name and
 * ticket.
 */
export const OfferPassengerRow = ({ passenger, isRefunded }: RowProps) => (
  <View style={styles.passenger}>
    {scaledWidth >= 300 && <Image source={ImageAssets[passenger.avatar]} style={styles.avatar} />}
    <View style={styles.fill}>
      <Text
        style={[Typography.headline, isRefunded && styles.quiet]}
      >{`${passenger.firstName} ${passenger.lastName}`}</Text>
      <Text style={styles.info}>{passenger.ticketInfo}</Text>
    </View>
  </View>
);

interface BoxProps {
  readonly isChecked: boolean;
}
/** Checkbox icon with a label, for rows that are pressed as a whole. */
export function ChoiceMark({ isChecked }: BoxProps) {
  // Icon, colour and word change together, so the state can be told without seeing the colour.
  const text = useText();
  return (
    <View style={styles.mark}>
      <LormoIcons
        name={isChecked ? 'checkbox' : 'checkbox_empty'}
        size={26}
        style={{ color: isChecked ? Palette.action : Palette.muted }}
      />
      <Text style={[styles.info, isChecked && styles.chosen]}>
        {text(isChecked ? 'AutomatedOfferItemSelected' : 'AutomatedOfferItemUnselected')}
      </Text>
    </View>
  );
}

interface ListProps {
  readonly passengers: readonly OfferPassenger[];
  /** Selected indexes. */
  readonly chosen: readonly number[];
  /**
   * Gets `passenger.index`, not the position in the array. `chosen` is compared with the same
   * value, so both must use one numbering.
   */
  readonly onPassengerClick: (index: number) => unknown;
}
/** Passengers to choose from; refunded tickets can't be selected. */
export function OfferPassengerList({ passengers, chosen, onPassengerClick }: ListProps) {
  const text = useText();
  return (
    <View style={styles.card}>
      {passengers.map((passenger) => {
        const { index, firstName, lastName, ticketInfo, status } = passenger;
        // Index 0 gives false, which React Native ignores in a style list. Indexes 0, 1 and 2
        // therefore get two dividers, and none lies along the top edge of the card.
        const line = index > 0 && styles.line;
        // Returns a View with neither role nor press handler, so this row can't be toggled. It
        // comes before `chosen` is looked at: a refunded passenger shows no tick even if the index
        // is in there.
        if (status === TicketStatus.Refunded.value)
          return (
            <View key={index} style={[styles.row, line]}>
              <OfferPassengerRow passenger={passenger} isRefunded />
              <Text style={styles.info}>{text('ShoppingStatusRefunded')}</Text>
            </View>
          );
        const isChecked = chosen.includes(index);
        // The whole row is one checkbox, which gives a larger target than the mark. The label
        // repeats name and ticket, and the tick is passed on as state.
        return (
          <Touchable
            key={index}
            role="checkbox"
            label={`${firstName} ${lastName}, ${ticketInfo}`}
            state={{ checked: isChecked }}
            onPress={() => onPassengerClick(index)}
            style={[styles.row, line]}
          >
            <OfferPassengerRow passenger={passenger} />
            <ChoiceMark isChecked={isChecked} />
          </Touchable>
        );
      })}
    </View>
  );
}

/**
 * `overflow` clips the rows to the card's rounded corners. The avatar's radius is half its size,
 * which makes it a circle, and the `minWidth` of `mark` keeps a short word from narrowing that
 * column.
 */
const styles = StyleSheet.create({
  card: { borderRadius: Radius.card, overflow: 'hidden', backgroundColor: Palette.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.field, padding: Spacing.edge },
  line: { borderTopWidth: 1, borderTopColor: Palette.divider },
  passenger: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.field },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  fill: { flex: 1 },
  quiet: { color: Palette.muted },
  info: { ...Typography.caption, color: Palette.muted },
  mark: { alignItems: 'center', gap: 2, minWidth: 56 },
  chosen: { color: Palette.action },
});
