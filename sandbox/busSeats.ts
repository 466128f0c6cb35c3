import type { Trip } from './busTrips';
import { seededRandom } from './seededRandom';

/** Cell types of the seat map. */
export const cellTypes = { driver: 0, door: 1, corridor: 2, man: 3, woman: 4, free: 5, closed: 6 } as const;
type CellType = (typeof cellTypes)[keyof typeof cellTypes];
export interface Seat {
  readonly number: string;
  readonly kind: CellType;
  /** 0: any, 1: only men, 2: only women. */
  readonly allowedSex: 0 | 1 | 2;
  readonly reference: string;
  readonly fare: number;
}

const { driver, door, corridor, man, woman, free, closed } = cellTypes;
const seat = -1;
const twoPlusTwo = [seat, seat, corridor, seat, seat];
const twoPlusOne = [seat, corridor, corridor, seat, seat];
const repeatRow = (row: readonly number[], count: number) => Array.from({ length: count }, () => row);
const front = [driver, corridor, corridor, corridor, door];
/** Five cells per row, from the driver's side to the door's, front first. An empty row separates two decks. */
function createLayout({ seating, hasTwoDecks }: Trip['operator']): readonly number[] {
  const row = seating === '2+1' ? twoPlusOne : twoPlusTwo;
  const beside = [...row.slice(0, 3), corridor, door];
  if (hasTwoDecks)
    return [front, ...repeatRow(twoPlusOne, 4), repeatRow([corridor], 5).flat(), ...repeatRow(twoPlusTwo, 12)].flat();
  const back = seating === '2+1' ? twoPlusOne : repeatRow([seat], 5).flat();
  return [front, ...repeatRow(row, 6), beside, ...repeatRow(row, 5), back].flat();
}

const getAllowedSex = (neighbour: number | undefined) => (neighbour === man ? 1 : neighbour === woman ? 2 : 0);
/** `sold`: seats sold in the sandbox, by reference, with the passenger's sex. */
export function getSeats(trip: Trip, sold: ReadonlyMap<string, 'man' | 'woman'>): readonly Seat[] {
  // Without the day, so that tests find the same free seats every day
  const next = seededRandom(`layout ${trip.reference.replace(/\d{4}-\d\d-\d\d/, '')}`);
  const occupancy = 0.3 + 0.2 * next();
  let count = 0;
  const places = createLayout(trip.operator).map((place) => {
    const [random, sex] = [next(), next()];
    if (place !== seat) return { number: '', kind: place as CellType, reference: '' };
    const number = `${++count}`;
    const reference = `${trip.reference}#${number}`;
    const buyer = sold.get(reference);
    const kind = buyer
      ? cellTypes[buyer]
      : random < occupancy
        ? sex < 0.5
          ? man
          : woman
        : random > 0.985
          ? closed
          : free;
    return { number, kind, reference };
  });
  return places.map((place, at) => {
    // Seat pairs are at the left and right of a row; the middle seat has no neighbour
    const partner = [1, -1, 0, 1, -1][at % 5]!;
    const neighbour = partner ? places[at + partner] : undefined;
    const isSingle = !neighbour?.number;
    return {
      ...place,
      allowedSex: place.kind === free ? getAllowedSex(neighbour?.kind) : 0,
      // Single seats may cost more
      fare: trip.operator.seating === '2+1' && isSingle ? trip.fare + 50 : trip.fare,
    };
  });
}
