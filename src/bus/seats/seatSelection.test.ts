import type { SeatBlock } from './api';
import {
  areSamePassengers,
  getPriceRange,
  getSeatPlan,
  keepFreeSeats,
  type SeatChoice,
  selectedSeats,
  setSeat,
} from './seatSelection';

const [driver, door, aisle, man, woman, free, closed] = [0, 1, 2, 3, 4, 5, 6] as const;
let last = 0;
const row = (...kinds: readonly number[]) =>
  kinds.map((BlockType): SeatBlock => {
    const number = BlockType > aisle ? ++last : '';
    return { BlockType, Number: number, Reference: `s${number}`, Price: 100 };
  });
const blocks = [
  ...row(driver, aisle, aisle, aisle, door),
  ...row(free, aisle, aisle, man, free),
  ...row(closed, aisle, aisle, free, free),
  ...row(aisle, aisle, aisle, aisle, aisle),
  ...row(free, free, aisle, woman, free),
  ...row(free, 99),
];

test("builds rows of five, with each seat's position and neighbour", () => {
  const { rows, aisles } = getSeatPlan(blocks);
  expect(rows.map(({ length }) => length)).toEqual([5, 5, 5, 5, 5, 2]);
  expect(aisles).toEqual([false, false, true, false, false]);
  const spoken = rows
    .slice(1)
    .flat()
    .flatMap(({ block, isWindow, isAisle, neighbour }) =>
      block.Number ? [block.Number, isWindow && 'window', isAisle && 'aisle', neighbour].filter(Boolean).join(' ') : [],
    );
  expect(spoken).toEqual([
    '1 window aisle',
    '2 aisle',
    '3 window male',
    '4 window aisle',
    '5 aisle',
    '6 window',
    '7 window',
    '8 aisle',
    '9 aisle',
    '10 window female',
    '11 window aisle',
    expect.any(String),
  ]);
});

const seats = (...chosen: readonly (readonly [string, 'male' | 'female'])[]): SeatChoice =>
  chosen.reduce<SeatChoice>((choice, [Reference, sex]) => setSeat(choice, { Reference }, sex), new Map());

test('sends at most four seats, in the order of the seat map', () => {
  const four = seats(['s6', 'male'], ['s5', 'female'], ['s3', 'male'], ['s1', 'female']);
  expect(setSeat(four, { Reference: 's7' }, 'male')).toBe(four);
  expect(selectedSeats(blocks, setSeat(four, { Reference: 's3' }))).toEqual([
    { SeatNumber: 1, Reference: 's1', PassengerGender: 1 },
    { SeatNumber: 5, Reference: 's5', PassengerGender: 1 },
    { SeatNumber: 6, Reference: 's6', PassengerGender: 0 },
  ]);
});

test("drops seats that were taken or no longer suit the passenger's sex", () => {
  const choice = seats(['s1', 'female'], ['s5', 'female'], ['s6', 'female']);
  const now = blocks.map((block) => {
    if (block.Reference === 's5') return { ...block, BlockType: man };
    return block.Reference === 's6' ? { ...block, GenderAvailable: 1 } : block;
  });
  expect([...keepFreeSeats(now, choice).keys()]).toEqual(['s1']);
});

test('adds the prices of both buses, with the cheapest and the most expensive free seats', () => {
  const bus = (...prices: readonly number[]) => ({
    SeatBlocks: [{ BlockType: man, Reference: '', Price: 1 }, ...prices.map((Price) => ({ ...blocks[5]!, Price }))],
  });
  expect(getPriceRange([bus(580, 630, 580)])).toEqual([580, 630]);
  expect(getPriceRange([bus(580, 630), bus(400)])).toEqual([980, 1030]);
  expect([getPriceRange([bus(580), bus()]), getPriceRange([])]).toEqual([undefined, undefined]);
});

test('both buses need the same passengers', () => {
  const pair = seats(['s1', 'male'], ['s3', 'female']);
  expect(areSamePassengers([pair, seats(['s5', 'female'], ['s6', 'male'])])).toBe(true);
  expect(areSamePassengers([pair, seats(['s5', 'female'], ['s6', 'female'])])).toBe(false);
  expect(areSamePassengers([pair, seats(['s5', 'female'])])).toBe(false);
});
