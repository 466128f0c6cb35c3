import type { Trip } from './busTrips';
import { chance } from './chance';

/** What stands at a place of the plan. */
export const blocks = { driver: 0, door: 1, nothing: 2, man: 3, woman: 4, free: 5, closed: 6 } as const;
type Kind = (typeof blocks)[keyof typeof blocks];
export interface Seat {
  readonly number: string;
  readonly kind: Kind;
  /** Who may take it: 0 anybody, 1 only a man, 2 only a woman. */
  readonly takes: 0 | 1 | 2;
  readonly reference: string;
  readonly fare: number;
}

const { driver, door, nothing, man, woman, free, closed } = blocks;
const seat = -1;
const wide = [seat, seat, nothing, seat, seat];
const roomy = [seat, nothing, nothing, seat, seat];
const rowsOf = (row: readonly number[], count: number) => Array.from({ length: count }, () => row);
const front = [driver, nothing, nothing, nothing, door];
/** Five places a row, from the driver's side to the door's, the front first. A row of nothing parts two decks. */
function layout({ seating, hasTwoDecks }: Trip['operator']): readonly number[] {
  const row = seating === '2+1' ? roomy : wide;
  const beside = [...row.slice(0, 3), nothing, door];
  if (hasTwoDecks) return [front, ...rowsOf(roomy, 4), rowsOf([nothing], 5).flat(), ...rowsOf(wide, 12)].flat();
  const back = seating === '2+1' ? roomy : rowsOf([seat], 5).flat();
  return [front, ...rowsOf(row, 6), beside, ...rowsOf(row, 5), back].flat();
}

const shyOf = (neighbour: number | undefined) => (neighbour === man ? 1 : neighbour === woman ? 2 : 0);
/** `sold`: seats that have gone since, by their reference, with who sits there. */
export function seatsOf(trip: Trip, sold: ReadonlyMap<string, 'man' | 'woman'>): readonly Seat[] {
  const next = chance(`seats ${trip.reference}`);
  const full = 0.3 + 0.45 * next();
  let count = 0;
  const places = layout(trip.operator).map((place) => {
    const [luck, sex] = [next(), next()];
    if (place !== seat) return { number: '', kind: place as Kind, reference: '' };
    const number = `${++count}`;
    const reference = `${trip.reference}#${number}`;
    const buyer = sold.get(reference);
    const kind = buyer ? blocks[buyer] : luck < full ? (sex < 0.5 ? man : woman) : luck > 0.985 ? closed : free;
    return { number, kind, reference };
  });
  return places.map((place, at) => {
    // Two seats side by side, at the left or the right of a row; in the middle nobody sits beside
    const partner = [1, -1, 0, 1, -1][at % 5]!;
    const beside = partner ? places[at + partner] : undefined;
    const isAlone = !beside?.number;
    return {
      ...place,
      takes: place.kind === free ? shyOf(beside?.kind) : 0,
      // Some ask more for a seat of one's own
      fare: trip.operator.seating === '2+1' && isAlone ? trip.fare + 50 : trip.fare,
    };
  });
}
