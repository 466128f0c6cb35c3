import { Image, StyleSheet, View } from 'react-native';
import { type Lookup, useText } from '@/core/dictionary';
import { isSameId } from '@/core/reply';
import { useFrameWidth } from '@/platform/window';
import type { GlyphName } from '@/ui/glyphs';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Spacing, Typography } from '@/ui/theme';
import type { SeatBlock } from './api';
import {
  canSit,
  GetSeatBlockTypeWithId,
  getSeatPlan,
  maxSeats,
  SeatBlockType,
  type SeatChoice,
  type SeatPosition,
  type Sex,
  takenSeatSexes,
} from './seatSelection';

const { EmptySeat, TakenSeatMale, TakenSeatFemale, NotAvailable } = SeatBlockType;
/** Narrower than a seat, so that the seats are as large as possible. */
const aisleWidth = 22;
const frame = 8;
const getSeatSize = (aisles: readonly boolean[], frameWidth: number) => {
  const room = frameWidth - 2 * Spacing.edge - 2 * frame;
  const aisleCount = aisles.filter(Boolean).length;
  return Math.min(58, Math.floor((room - aisleCount * aisleWidth) / (aisles.length - aisleCount)));
};

/** The only sex that may take a seat, if restricted. */
const getRequiredSex = (seat: SeatBlock): Sex | undefined =>
  canSit(seat, 'male') ? (canSit(seat, 'female') ? undefined : 'male') : 'female';

/** "Seat 12, window, free" */
function getSeatLabel({ block, isWindow, isAisle, neighbour }: SeatPosition, sex: Sex | undefined, text: Lookup) {
  const sexSuffixes = { male: 'Male', female: 'Female' } as const;
  const state = sex
    ? `${text('BusIndicatorSelectedSeat') ?? ''}, ${text(`User${sexSuffixes[sex]}`) ?? ''}`
    : text(
        {
          [EmptySeat.id]: 'BusSeatFree',
          [TakenSeatMale.id]: 'BusSeatTakenMale',
          [TakenSeatFemale.id]: 'BusSeatTakenFemale',
        }[block.BlockType] ?? 'BusIndicatorNotAvailable',
      );
  const requiredSex = block.BlockType === EmptySeat.id && getRequiredSex(block);
  return [
    `${text('BusSeat') ?? ''} ${block.Number}`,
    isWindow && text('BusSeatWindow'),
    isAisle && text('BusSeatAisle'),
    state,
    neighbour && text(`BusSeatNeighbour${sexSuffixes[neighbour]}`),
    requiredSex && text(`BusSeatOnly${sexSuffixes[requiredSex]}`),
  ]
    .filter(Boolean)
    .join(', ');
}

interface SeatProps {
  readonly position: SeatPosition;
  readonly size: number;
  readonly sex?: Sex;
  /** Awaits the passenger's sex. */
  readonly isPending: boolean;
  /** No more seats can be selected. */
  readonly isFull: boolean;
  readonly onPress: (seat: SeatBlock) => unknown;
}
function Seat({ position, size, sex, isPending, isFull, onPress }: SeatProps) {
  const text = useText();
  const { block } = position;
  const isFree = block.BlockType === EmptySeat.id;
  const picture = sex ? 'bus_seat_selected' : GetSeatBlockTypeWithId(block.BlockType)?.iconName;
  const passengerIcon = sex ?? takenSeatSexes[block.BlockType];
  const requiredSex = isFree && !sex ? getRequiredSex(block) : undefined;
  const content = (
    <>
      {picture && (
        <Image source={ImageAssets[picture]} style={[styles.picture, { width: size - 4, height: size - 4 }]} />
      )}
      {block.BlockType === NotAvailable.id ? (
        <LormoIcons name="cancel" size={14} style={styles.closed} />
      ) : (
        <View style={styles.content}>
          {passengerIcon && <LormoIcons name={passengerIcon} size={sex ? 14 : 20} style={{ color: Palette.muted }} />}
          {isFree && <Text style={styles.number}>{block.Number}</Text>}
        </View>
      )}
      {requiredSex && (
        <View
          style={[
            styles.badge,
            size < 52 && styles.small,
            { backgroundColor: requiredSex === 'male' ? Palette.male : Palette.female },
          ]}
        >
          <LormoIcons name={requiredSex} size={size < 52 ? 10 : 12} style={{ color: Palette.muted }} />
        </View>
      )}
      {sex && (
        <View style={[styles.badge, styles.tick]}>
          <LormoIcons name="check" size={10} style={{ color: Palette.onColor }} />
        </View>
      )}
    </>
  );
  const box = [styles.seat, styles.frame, { width: size, height: size }, (isPending || !!sex) && styles.framed];
  const label = getSeatLabel(position, sex, text);
  const isDisabled = isFull && !sex;
  return isFree ? (
    <Touchable
      preventDoubleTap
      label={label}
      state={{ selected: !!sex }}
      disabled={isDisabled}
      onPress={() => onPress(block)}
      style={[box, isDisabled && styles.disabled]}
      testID="seat"
    >
      {content}
    </Touchable>
  ) : (
    <View accessible role="img" aria-label={label} style={box}>
      {content}
    </View>
  );
}

interface Props {
  readonly blocks: readonly SeatBlock[];
  readonly choice: SeatChoice;
  /** The seat awaiting the passenger's sex. */
  readonly pendingSeat?: SeatBlock;
  readonly onPressSeat: (seat: SeatBlock) => unknown;
}
/** A bus from above, front at the top. Five cells per row fit on every phone. */
export function SeatMap({ blocks, choice, pendingSeat, onPressSeat }: Props) {
  const { rows, aisles } = getSeatPlan(blocks);
  const size = getSeatSize(aisles, useFrameWidth());
  return (
    <View style={styles.bus} testID="seats">
      {rows.map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map((position, at) => {
            const { block } = position;
            const picture = GetSeatBlockTypeWithId(block.BlockType)?.iconName;
            if (block.Number && picture)
              return (
                <Seat
                  key={at}
                  position={position}
                  size={size}
                  sex={choice.get(`${block.Reference}`)}
                  isPending={isSameId(pendingSeat?.Reference, block.Reference)}
                  isFull={choice.size >= maxSeats}
                  onPress={onPressSeat}
                />
              );
            return (
              <View
                key={at}
                aria-hidden
                style={[styles.seat, { width: aisles[at] ? aisleWidth : size, height: index ? size : 40 }]}
              >
                {picture && <Image source={ImageAssets[picture]} style={styles.fixture} />}
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

export function Legend() {
  const text = useText();
  const renderSample = (key: string, fill: string, border: string, icon?: GlyphName, color: string = Palette.muted) => (
    <View style={styles.sample}>
      <View style={[styles.box, { backgroundColor: fill, borderColor: border }]}>
        {icon && <LormoIcons name={icon} size={12} style={{ color }} />}
      </View>
      <Text style={Typography.caption}>{text(key)}</Text>
    </View>
  );
  const { male, female, seat, card, disabled, error } = Palette;
  return (
    <View style={styles.legend}>
      {renderSample('BusIndicatorMale', male, male, 'male')}
      {renderSample('BusIndicatorFemale', female, female, 'female')}
      {renderSample('BusIndicatorSelectedSeat', seat, seat, 'check')}
      {renderSample('BusIndicatorEmptySeat', card, disabled)}
      {renderSample('BusIndicatorNotAvailable', card, error, 'cancel', error)}
    </View>
  );
}

const styles = StyleSheet.create({
  bus: {
    alignSelf: 'center',
    padding: frame - 2,
    borderWidth: 2,
    borderColor: Palette.border,
    borderTopLeftRadius: 40,
    borderTopRightRadius: 40,
    borderBottomLeftRadius: 14,
    borderBottomRightRadius: 14,
    backgroundColor: Palette.background,
  },
  row: { flexDirection: 'row' },
  seat: { alignItems: 'center', justifyContent: 'center' },
  frame: { borderWidth: 2, borderColor: Palette.transparent, borderRadius: 8 },
  framed: { borderColor: Palette.action },
  disabled: { opacity: 0.4 },
  // The picture shows a bus driving left
  picture: { position: 'absolute', transform: [{ rotate: '90deg' }] },
  content: { flexDirection: 'row', alignItems: 'center', marginBottom: 6 },
  number: { ...Typography.body, fontWeight: '700' },
  closed: { color: Palette.error, marginBottom: 6 },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
  },
  // Next to the number
  small: { top: -2, right: -2, width: 14, height: 14 },
  tick: { backgroundColor: Palette.action },
  fixture: { width: 30, height: 30 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 8 },
  sample: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 5,
  },
});
