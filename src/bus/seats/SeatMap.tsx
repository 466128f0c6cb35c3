import { Image, StyleSheet, View } from 'react-native';
import { type Lookup, useText } from '@/core/dictionary';
import { useFrameWidth } from '@/platform/window';
import type { GlyphName } from '@/ui/glyphs';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, Space, Tones } from '@/ui/theme';
import type { SeatBlock } from './calls';
import {
  type Choice,
  type Deck,
  decksOf,
  GetSeatBlockTypeWithId,
  mostSeats,
  type Place,
  SeatBlockType,
  type Sex,
  takes,
} from './plan';

const { EmptySeat, TakenSeatMale, TakenSeatFemale, NotAvailable } = SeatBlockType;
/** The aisle is narrower, so that the seats are as large as the phone allows. */
const aisleWidth = 22;
const frame = 8;
const widthOf = ({ aisles }: Deck, frameWidth: number) => {
  const room = frameWidth - 2 * Space.edge - 2 * frame;
  const across = aisles.filter(Boolean).length;
  return Math.min(58, Math.floor((room - across * aisleWidth) / (aisles.length - across)));
};

/** Who alone may take a seat, if not everybody may. */
const onlyFor = (seat: SeatBlock): Sex | undefined =>
  takes(seat, 'male') ? (takes(seat, 'female') ? undefined : 'male') : 'female';

/** "Seat 12, window, free" */
function nameOf({ block, isWindow, isAisle, neighbour }: Place, sex: Sex | undefined, text: Lookup) {
  const who = { male: 'Male', female: 'Female' } as const;
  const state = sex
    ? `${text('BusIndicatorSelectedSeat') ?? ''}, ${text(`User${who[sex]}`) ?? ''}`
    : text(
        {
          [EmptySeat.id]: 'BusSeatFree',
          [TakenSeatMale.id]: 'BusSeatTakenMale',
          [TakenSeatFemale.id]: 'BusSeatTakenFemale',
        }[block.BlockType] ?? 'BusIndicatorNotAvailable',
      );
  const only = block.BlockType === EmptySeat.id && onlyFor(block);
  return [
    `${text('BusSeat') ?? ''} ${block.Number}`,
    isWindow && text('BusSeatWindow'),
    isAisle && text('BusSeatAisle'),
    state,
    neighbour && text(`BusSeatNeighbour${who[neighbour]}`),
    only && text(`BusSeatOnly${who[only]}`),
  ]
    .filter(Boolean)
    .join(', ');
}

interface SeatProps {
  readonly place: Place;
  readonly size: number;
  readonly sex?: Sex;
  /** It is being asked who will sit there. */
  readonly isAsked: boolean;
  /** As many seats are chosen as may be. */
  readonly isFull: boolean;
  readonly press: (seat: SeatBlock) => unknown;
}
function Seat({ place, size, sex, isAsked, isFull, press }: SeatProps) {
  const text = useText();
  const { block } = place;
  const isFree = block.BlockType === EmptySeat.id;
  const picture = sex ? 'bus_seat_selected' : GetSeatBlockTypeWithId(block.BlockType)?.iconName;
  const sitting: GlyphName | undefined =
    sex ?? { [TakenSeatMale.id]: 'male' as const, [TakenSeatFemale.id]: 'female' as const }[block.BlockType];
  const only = isFree && !sex ? onlyFor(block) : undefined;
  const content = (
    <>
      {picture && (
        <Image source={ImageAssets[picture]} style={[styles.picture, { width: size - 4, height: size - 4 }]} />
      )}
      {block.BlockType === NotAvailable.id ? (
        <LormoIcons name="cancel" size={14} style={styles.closed} />
      ) : (
        <View style={styles.words}>
          {sitting && <LormoIcons name={sitting} size={sex ? 14 : 20} style={{ color: Tones.quiet }} />}
          {isFree && <Text style={styles.number}>{block.Number}</Text>}
        </View>
      )}
      {only && (
        <View
          style={[
            styles.badge,
            size < 52 && styles.small,
            { backgroundColor: only === 'male' ? Tones.male : Tones.female },
          ]}
        >
          <LormoIcons name={only} size={size < 52 ? 10 : 12} style={{ color: Tones.quiet }} />
        </View>
      )}
      {sex && (
        <View style={[styles.badge, styles.tick]}>
          <LormoIcons name="check" size={10} style={{ color: Tones.onColor }} />
        </View>
      )}
    </>
  );
  const box = [styles.seat, styles.frame, { width: size, height: size }, (isAsked || !!sex) && styles.framed];
  const label = nameOf(place, sex, text);
  const isBarred = isFull && !sex;
  return isFree ? (
    <Touch
      isOnce
      label={label}
      state={{ selected: !!sex }}
      disabled={isBarred}
      onPress={() => press(block)}
      style={[box, isBarred && styles.barred]}
      testID="seat"
    >
      {content}
    </Touch>
  ) : (
    <View accessible role="img" aria-label={label} style={box}>
      {content}
    </View>
  );
}

interface Props {
  readonly blocks: readonly SeatBlock[];
  readonly choice: Choice;
  /** The seat about which it is being asked. */
  readonly asked?: string;
  readonly press: (seat: SeatBlock) => unknown;
}
/** A bus from above, its front at the top: five places across fit every phone. */
export function SeatMap({ blocks, choice, asked, press }: Props) {
  const text = useText();
  const decks = decksOf(blocks);
  const width = useFrameWidth();
  return (
    <View style={styles.decks} testID="seats">
      {decks.map((deck, place) => {
        const size = widthOf(deck, width);
        return (
          <View key={place} style={styles.deck}>
            {decks.length > 1 && (
              <Text role="heading" aria-level={2} style={Letters.name}>
                {text(deck.isUpper ? 'BusUpperDeck' : 'BusLowerDeck')}
              </Text>
            )}
            <View style={styles.bus}>
              {deck.rows.map((row, index) => (
                <View key={index} style={styles.row}>
                  {row.map((one, at) => {
                    const { block } = one;
                    const width = deck.aisles[at] ? aisleWidth : size;
                    const picture = GetSeatBlockTypeWithId(block.BlockType)?.iconName;
                    if (block.Number && picture)
                      return (
                        <Seat
                          key={at}
                          place={one}
                          size={size}
                          sex={choice.get(block.Reference)}
                          isAsked={asked === block.Reference}
                          isFull={choice.size >= mostSeats}
                          press={press}
                        />
                      );
                    return (
                      <View key={at} aria-hidden style={[styles.seat, { width, height: index ? size : 40 }]}>
                        {picture && <Image source={ImageAssets[picture]} style={styles.thing} />}
                      </View>
                    );
                  })}
                </View>
              ))}
            </View>
          </View>
        );
      })}
    </View>
  );
}

/** What the seats' looks mean. */
export function Legend() {
  const text = useText();
  const sample = (key: string, fill: string, border: string, icon?: GlyphName, color: string = Tones.quiet) => (
    <View style={styles.sample}>
      <View style={[styles.box, { backgroundColor: fill, borderColor: border }]}>
        {icon && <LormoIcons name={icon} size={12} style={{ color }} />}
      </View>
      <Text style={Letters.small}>{text(key)}</Text>
    </View>
  );
  const { male, female, seat, card, off, error } = Tones;
  return (
    <View style={styles.legend}>
      {sample('BusIndicatorMale', male, male, 'male')}
      {sample('BusIndicatorFemale', female, female, 'female')}
      {sample('BusIndicatorSelectedSeat', seat, seat, 'check')}
      {sample('BusIndicatorEmptySeat', card, off)}
      {sample('BusIndicatorNotAvailable', card, error, 'cancel', error)}
    </View>
  );
}

const styles = StyleSheet.create({
  decks: { gap: Space.edge },
  deck: { alignItems: 'center', gap: 8 },
  bus: {
    padding: frame - 2,
    borderWidth: 2,
    borderColor: Tones.border,
    borderTopLeftRadius: 40,
    borderTopRightRadius: 40,
    borderBottomLeftRadius: 14,
    borderBottomRightRadius: 14,
    backgroundColor: Tones.ground,
  },
  row: { flexDirection: 'row' },
  seat: { alignItems: 'center', justifyContent: 'center' },
  frame: { borderWidth: 2, borderColor: Tones.transparent, borderRadius: 8 },
  framed: { borderColor: Tones.action },
  barred: { opacity: 0.4 },
  // Drawn for a bus that drives to the left
  picture: { position: 'absolute', transform: [{ rotate: '90deg' }] },
  words: { flexDirection: 'row', alignItems: 'center', marginBottom: 6 },
  number: { ...Letters.text, fontWeight: '700' },
  closed: { color: Tones.error, marginBottom: 6 },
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
  // Beside the number
  small: { top: -2, right: -2, width: 14, height: 14 },
  tick: { backgroundColor: Tones.action },
  thing: { width: 30, height: 30 },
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
