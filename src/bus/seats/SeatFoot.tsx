/*
 * Shows the bar below the seat plans, which has three states checked in a fixed order. A tapped
 * seat that still needs a passenger comes first, then a bus without a chosen seat, and only when
 * neither applies do the total and the button to continue appear. The bar stores no choices
 * itself: it derives them from the plans and choices it is given and reports back through
 * callbacks. While the question about the passenger is open, it also holds the focus and returns
 * it afterwards.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { counted, fill, useText } from '@/core/dictionary';
import { useMoney, useShownMoney } from '@/refdata/currency';
import { Money, showMoney, total } from '@/refdata/money';
import { FootBar } from '@/ui/FootBar';
import { lastTouched, takeFocus } from '@/ui/focus';
import { ImageAssets } from '@/ui/ImageAssets';
import { Live } from '@/ui/Live';
import { LormoIcons } from '@/ui/LormoIcons';
import { useBottomSpace } from '@/ui/PageEnd';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import type { BusTripDetails, SeatBlock } from './calls';
import { type Choice, chosenOf, mostSeats, type Sex, takes } from './plan';

/** Enlarged, the window has room for the seats or for how they are chosen: that stands below them then. */
export const useLowWindow = () => useWindowDimensions().height < 560;

/** A free seat that was tapped, on one of the buses. */
export interface Asked {
  /**
   * Index of the bus, valid for both the plans and the choices.
   */
  readonly leg: number;
  readonly seat: SeatBlock;
}
interface Props {
  /**
   * Needs at least one bus, since the passenger count is read from the first one.
   */
  readonly plans: readonly BusTripDetails[];
  /**
   * One entry for each plan, in the same order.
   */
  readonly choices: readonly Choice[];
  readonly asked?: Asked;
  readonly sit: (asked: Asked, sex: Sex) => unknown;
  readonly goOn: () => unknown;
}
/** What comes next: to choose a seat, to say for whom, or to go on with all of them. */
export function SeatFoot({ plans, choices, asked, sit, goOn }: Props) {
  const text = useText();
  const toUser = useMoney();
  const isLow = useLowWindow();
  // Keeps the usual padding where the space reserved at the bottom of the screen is smaller.
  const bottom = Math.max(Space.field, useBottomSpace());
  // The chosen seats of each bus, in the order of the plans, so an index here also finds the plan
  // and its currency.
  const legs = plans.map(({ SeatBlocks }, leg) => chosenOf(SeatBlocks, choices[leg]!));
  // Checked before the missing seats, because the tapped seat isn't chosen until sit is called
  // with a sex.
  if (asked) {
    const { Currency } = plans[asked.leg]!.Details;
    // The seat's reference is the key, so tapping another seat mounts the question anew and its
    // focus handling runs again.
    return (
      <View style={[styles.bar, !isLow && styles.high, { paddingBottom: bottom }]}>
        <ForWhom key={asked.seat.Reference} {...asked} currency={Currency} choose={(sex) => sit(asked, sex)} />
      </View>
    );
  }
  // Finds the first bus without a chosen seat. With two buses the user is thus asked for the first
  // one, then for the second, before the total appears.
  const missing = plans.find((_, leg) => !legs[leg]!.length);
  if (missing) {
    const { PickupLocation, DropOffLocation } = missing.Details;
    // The stops are named only if there are several buses to tell apart.
    const bus = plans.length > 1 ? `: ${PickupLocation?.Name} - ${DropOffLocation?.Name}` : '';
    const ask = `${text('BusPleaseChooseSeats') ?? ''}${bus}`;
    return (
      <Live says={ask} style={[styles.bar, !isLow && styles.high, { paddingBottom: bottom }]}>
        <Text style={Letters.name}>{ask}</Text>
        {!isLow && <Text style={styles.quiet}>{text('BusSeatPlanDescription')}</Text>}
      </Live>
    );
  }
  // Each price is converted from the currency of its own bus before adding, as the buses needn't
  // share one.
  const sum = total(
    legs.flatMap((chosen, leg) => chosen.map(({ seat }) => toUser(Money(seat.Price, plans[leg]!.Details.Currency)))),
  );
  // The note counts the seats of the first bus only, so a traveller with a seat on each of two
  // buses isn't counted twice.
  return (
    <FootBar
      total={sum ? showMoney(sum) : ''}
      note={counted(text, legs[0]!.length, 'FlightPassenger')}
      text={text('BusApproveAndContinue')}
      onPress={goOn}
    >
      <View style={styles.chosen}>
        <Text style={styles.quiet}>{text('BusSelectedSeats')}</Text>
        {legs.map((chosen, leg) => (
          <View key={leg} style={styles.seats}>
            {leg > 0 && <Text style={Letters.name}>+</Text>}
            {chosen.map(({ seat, sex }) => (
              <View
                key={seat.Reference}
                accessible
                role="img"
                aria-label={`${text('BusSeat') ?? ''} ${seat.Number}, ${text(sex === 'male' ? 'UserMale' : 'UserFemale') ?? ''}`}
                style={[styles.seat, { backgroundColor: sex === 'male' ? Tones.male : Tones.female }]}
              >
                <Text style={styles.number}>{seat.Number}</Text>
                <LormoIcons name={sex} size={13} style={{ color: Tones.quiet }} />
              </View>
            ))}
          </View>
        ))}
      </View>
      {legs.some(({ length }) => length >= mostSeats) && (
        <Text aria-live="polite" style={styles.quiet}>
          {text('BusSeatsAreFull')}
        </Text>
      )}
    </FootBar>
  );
}

interface ForWhomProps {
  readonly seat: SeatBlock;
  /**
   * The currency of the bus that the seat belongs to; the price is converted for display.
   */
  readonly currency: string;
  readonly choose: (sex: Sex) => unknown;
}
/** A man or a woman; beside a stranger only one of them may sit. */
function ForWhom({ seat, currency, choose }: ForWhomProps) {
  const text = useText();
  const shown = useShownMoney();
  const first = useRef<View>(null);
  // State keeps the value of the first render, so later touches inside the question don't replace
  // the element that gets the focus back.
  const [before] = useState(lastTouched);
  // Moves the focus to the first available option on mounting and gives it back on unmounting. The
  // kept value never changes, so re-rendering doesn't move the focus.
  useEffect(() => {
    takeFocus(first.current);
    return () => takeFocus(before);
  }, [before]);
  // The order matters: the first option gets the focus unless it is barred.
  const options = [
    { sex: 'male', key: 'UserMale', picture: ImageAssets.profile_male },
    { sex: 'female', key: 'UserFemale', picture: ImageAssets.profile_female },
  ] as const;
  // Holds at most one option, and stays undefined if the seat takes both; then no hint is shown
  // and nothing is disabled.
  const barred = options.find(({ sex }) => !takes(seat, sex));
  return (
    <>
      <View style={styles.question}>
        <Text style={[Letters.name, styles.fill]}>{fill(text('BusSeatForWhom'), seat.Number)}</Text>
        <Text style={Letters.name}>{showMoney(shown(Money(seat.Price, currency)))}</Text>
      </View>
      {barred && (
        <Text style={styles.quiet}>{text(barred.sex === 'male' ? 'BusSeatIsForWomen' : 'BusSeatIsForMen')}</Text>
      )}
      <View style={styles.options}>
        {options.map(({ sex, key, picture }) => {
          const isBarred = barred?.sex === sex;
          // Marks the option that gets the focus. With nobody barred or women barred it is the
          // male one; with men barred it is the female one, so the focus never lands on a disabled
          // button.
          const isFirst = !isBarred && (sex === 'male' || !!barred);
          return (
            <Touch
              key={sex}
              ref={isFirst ? first : undefined}
              label={text(key)}
              disabled={isBarred}
              onPress={() => choose(sex)}
              style={[styles.option, isBarred && styles.barred]}
            >
              <Image source={picture} style={styles.face} />
              <Text style={Letters.name}>{text(key)}</Text>
            </Touch>
          );
        })}
      </View>
    </>
  );
}

/**
 * The bar has no bottom padding here, since it depends on the device and is added on rendering.
 * The minimum height is a separate style because low windows leave it out.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: {
    gap: 8,
    paddingTop: Space.field,
    paddingHorizontal: Space.edge,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
    backgroundColor: Tones.card,
  },
  high: { minHeight: 118 },
  quiet: { ...Letters.text, color: Tones.quiet },
  question: { flexDirection: 'row', gap: Space.field },
  options: { flexDirection: 'row', gap: Space.field },
  option: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 52,
    borderWidth: 1,
    borderColor: Tones.action,
    borderRadius: Corners.field,
  },
  barred: { opacity: 0.35 },
  face: { width: 32, height: 32 },
  chosen: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  seats: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  seat: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 28,
    paddingHorizontal: 7,
    borderRadius: Corners.field,
  },
  number: { ...Letters.text, fontWeight: '700' },
});
