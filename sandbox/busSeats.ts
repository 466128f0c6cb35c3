import type { Trip } from './busTrips';
import { seededRandom } from './seededRandom';

/** Cell types of the seat map. */
export const cellTypes = { driver: 0, door: 1, nothing: 2, man: 3, woman: 4, free: 5, closed: 6 } as const;
type CellType = (typeof cellTypes)[keyof typeof cellTypes];
export interface Seat {
  readonly number: string;
  readonly kind: CellType;
  /** Who may book it: 0 anybody, 1 only men, 2 only women. */
  readonly takes: 0 | 1 | 2;
  readonly reference: string;
  readonly fare: number;
}

const { driver, door, nothing, man, woman, free, closed } = cellTypes;
const seat = -1;
const wide = [seat, seat, nothing, seat, seat];
const roomy = [seat, nothing, nothing, seat, seat];
const repeatRow = (row: readonly number[], count: number) => Array.from({ length: count }, () => row);
const front = [driver, nothing, nothing, nothing, door];
/** Five cells per row, from the driver's side to the door's, front first. An empty row separates two decks. */
function layout({ seating, hasTwoDecks }: Trip['operator']): readonly number[] {
  const row = seating === '2+1' ? roomy : wide;
  const beside = [...row.slice(0, 3), nothing, door];
  if (hasTwoDecks)
    return [front, ...repeatRow(roomy, 4), repeatRow([nothing], 5).flat(), ...repeatRow(wide, 12)].flat();
  const back = seating === '2+1' ? roomy : repeatRow([seat], 5).flat();
  return [front, ...repeatRow(row, 6), beside, ...repeatRow(row, 5), back].flat();
}

const getAllowedSex = (neighbour: number | undefined) => (neighbour === man ? 1 : neighbour === woman ? 2 : 0);
/** `sold`: seats sold in the sandbox, by reference, with the passenger's sex. */
export function getSeats(trip: Trip, sold: ReadonlyMap<string, 'man' | 'woman'>): readonly Seat[] {
  const next = seededRandom(`seats ${trip.reference}`);
  const full = 0.3 + 0.45 * next();
  let count = 0;
  const places = layout(trip.operator).map((place) => {
    const [luck, sex] = [next(), next()];
    if (place !== seat) return { number: '', kind: place as CellType, reference: '' };
    const number = `${++count}`;
    const reference = `${trip.reference}#${number}`;
    const buyer = sold.get(reference);
    const kind = buyer ? cellTypes[buyer] : luck < full ? (sex < 0.5 ? man : woman) : luck > 0.985 ? closed : free;
    return { number, kind, reference };
  });
  return places.map((place, at) => {
    // Seat pairs are at the left and right of a row; the middle seat has no neighbour
    const partner = [1, -1, 0, 1, -1][at % 5]!;
    const beside = partner ? places[at + partner] : undefined;
    const isAlone = !beside?.number;
    return {
      ...place,
      takes: place.kind === free ? getAllowedSex(beside?.kind) : 0,
      // Single seats may cost more
      fare: trip.operator.seating === '2+1' && isAlone ? trip.fare + 50 : trip.fare,
    };
  });
}
