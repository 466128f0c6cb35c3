import type { ImageName } from '@/ui/ImageAssets';
import type { SeatBlock, SelectedSeat } from './calls';

const blockType = (id: number, iconName?: ImageName) => ({ id, iconName });
export const SeatBlockType = {
  Driver: blockType(0, 'bus_wheel'),
  Door: blockType(1, 'bus_door'),
  Corridor: blockType(2),
  TakenSeatMale: blockType(3, 'bus_seat_male'),
  TakenSeatFemale: blockType(4, 'bus_seat_female'),
  EmptySeat: blockType(5, 'bus_seat_empty'),
  NotAvailable: blockType(6, 'bus_seat_not_available'),
};
const { Driver, Corridor, TakenSeatMale, TakenSeatFemale, EmptySeat, NotAvailable } = SeatBlockType;
/** None for a kind that nobody knows: its place stays empty. */
export const GetSeatBlockTypeWithId = (id: number) => Object.values(SeatBlockType).find((type) => type.id === id);

export type Sex = 'male' | 'female';
/** The seats that were chosen on a bus, by their reference, and for whom. */
export type Choice = ReadonlyMap<string, Sex>;
/** For each bus. */
export const mostSeats = 4;

/** Chooses a seat, or frees it again. One too many changes nothing. */
export const choose = (choice: Choice, seat: string, sex?: Sex): Choice => {
  const next = new Map(choice);
  if (sex) next.set(seat, sex);
  else next.delete(seat);
  return next.size > mostSeats ? choice : next;
};
/** Who may sit there: a stranger may only have somebody of the same sex beside. */
export const takes = ({ GenderAvailable }: SeatBlock, sex: Sex) => GenderAvailable !== (sex === 'male' ? 2 : 1);

/** What is left of a choice when the plan has changed. */
export const stillFree = (blocks: readonly SeatBlock[], choice: Choice): Choice =>
  new Map(
    chosenOf(blocks, choice)
      .filter(({ seat, sex }) => seat.BlockType === EmptySeat.id && takes(seat, sex))
      .map(({ seat, sex }) => [seat.Reference, sex]),
  );

/** The chosen seats in the order of the plan. */
export const chosenOf = (blocks: readonly SeatBlock[], choice: Choice) =>
  blocks.flatMap((seat) => {
    const sex = choice.get(seat.Reference);
    return sex ? { seat, sex } : [];
  });
export const selectedSeats = (blocks: readonly SeatBlock[], choice: Choice): readonly SelectedSeat[] =>
  chosenOf(blocks, choice).map(({ seat, sex }) => ({
    SeatNumber: seat.Number,
    Reference: seat.Reference,
    PassengerGender: sex === 'male' ? 0 : 1,
  }));
/** The same people change buses: as many seats in both, for as many women. */
export const areSamePeople = (legs: readonly Choice[]) => {
  const count = (choice: Choice) => [choice.size, [...choice.values()].filter((sex) => sex === 'female').length].join();
  return legs.every((choice) => count(choice) === count(legs[0]!));
};

const width = 5;
export interface Place {
  readonly block: SeatBlock;
  /** By the window, by the aisle; a seat of one's own is both. */
  readonly isWindow: boolean;
  readonly isAisle: boolean;
  /** Who sits on the seat next to it, if it is taken. */
  readonly neighbour?: Sex;
}
export interface Deck {
  /** The driver sits on the lower one. */
  readonly isUpper: boolean;
  readonly rows: readonly (readonly Place[])[];
  /** Which of the five places across are an aisle from front to back. */
  readonly aisles: readonly boolean[];
}

const kindOf = (block?: SeatBlock) => block?.BlockType ?? Corridor.id;
const isSeat = (block?: SeatBlock) =>
  [TakenSeatMale.id, TakenSeatFemale.id, EmptySeat.id, NotAvailable.id].some((id) => id === kindOf(block));
const sexes: { readonly [kind: number]: Sex } = { [TakenSeatMale.id]: 'male', [TakenSeatFemale.id]: 'female' };

const placesOf = (row: readonly SeatBlock[]): readonly Place[] =>
  row.map((block, at) => {
    const beside = [at - 1, at + 1].filter((place) => place >= 0 && place < width).map((place) => row[place]);
    return {
      block,
      isWindow: at === 0 || at === width - 1,
      isAisle: beside.some((other) => !isSeat(other)),
      neighbour: beside.map((other) => sexes[kindOf(other)]).find(Boolean),
    };
  });

/** Rows of five from front to back; a row without anything parts two decks. */
export function decksOf(blocks: readonly SeatBlock[]): readonly Deck[] {
  const decks: SeatBlock[][][] = [[]];
  for (let at = 0; at < blocks.length; at += width) {
    const row = blocks.slice(at, at + width);
    if (row.some((block) => kindOf(block) !== Corridor.id)) decks.at(-1)!.push(row);
    else if (decks.at(-1)!.length) decks.push([]);
  }
  const hasDriver = (rows: readonly (readonly SeatBlock[])[]) =>
    rows.flat().some((block) => kindOf(block) === Driver.id);
  const filled = decks.filter((rows) => rows.length);
  return filled.map((rows) => ({
    isUpper: filled.length > 1 && !hasDriver(rows),
    rows: rows.map(placesOf),
    aisles: Array.from({ length: width }, (_, at) => rows.every((row) => !isSeat(row[at]))),
  }));
}
