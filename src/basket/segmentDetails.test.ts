/*
 * Checks the baggage helpers and the seat text against small tables of allowances. The rows go
 * through the `FlightSegmentDetails` reader first, so its defaults and corrections are tested
 * along with the helpers. Texts come from a fixed English lookup, which makes the expected strings
 * exact, down to the spaces around the slash.
 */
import { PaxTypes } from '@/criteria/passengers';
import { getSeatText } from './segment';
import {
  FlightSegmentDetails,
  getBaggageAmount,
  getBaggageAmountWithPaxType,
  getBaggageText,
  getBaggageTextAsNotPieces,
  getBaggageTextWithoutTickets,
  getBaggageTextWithPaxType,
  getHandBaggageAmountWithPaxType,
  getMinBaggageAmount,
} from './segmentDetails';

const names: Record<string, string> = {
  FlightAdult: 'Adult',
  FlightChild: 'Child',
  FlightHandBaggageAllowance: 'Only hand baggage',
  FlightFilterHandBaggage: 'Hand baggage',
  FlightHourLowercase: 'hours',
  FlightMinutesLowercase: 'minutes',
  FlightLastLowercase: 'last',
  FlightSeatLowercase: 'seat',
  FlightSeatsLowercase: 'seats',
};
/**
 * Gives undefined for a key that isn't in `names`, so a helper that needs another text has to get
 * an entry there.
 */
const text = (key: string) => names[key];
/**
 * `more` is spread last in `details`, so it can add fields such as `Dimension` or override the
 * earlier ones.
 */
type Row = readonly [type: string | undefined, unit: string, amount: number, pieces?: number, more?: object];
const details = (...rows: readonly Row[]) =>
  FlightSegmentDetails({
    BaggageAllowance: rows.map(([PaxType, Unit, Amount, PieceCount = 1, more]) => ({
      PaxType,
      Unit,
      Amount,
      PieceCount,
      ...more,
    })),
  })!;

const adults = [{ PaxType: 0 }, { PaxType: 0 }];
/**
 * Two adults and a child: the expected texts still name "Adult" once, since tickets only decide
 * which types appear.
 */
const family = [...adults, { PaxType: 1 }];
// Each case lists the rows, then the text by tickets, the text without tickets (with "1x") and the
// text in total kilograms. An adult amount of 0 in the first row turns the first and third text
// into the hand baggage notice, although the child has 10 kg; the second just skips that row. A
// row without a passenger type matches no ticket, so its text by tickets is empty.
test.each([
  [
    [
      ['ADT', 'Kilograms', 20],
      ['CHD', 'Kilograms', 10],
    ],
    '1x20kg / Adult, 1x10kg / Child',
    '1x20 kg/Adult, 1x10 kg/Child',
    '20 kg/Adult, 10 kg/Child',
  ],
  [[['ADT', 'Pieces', 23, 2]], '2x23kg / Adult', '2x23 kg/Adult', '46 kg/Adult'],
  [
    [
      ['ADT', 'Kilograms', 0],
      ['CHD', 'Kilograms', 10],
    ],
    'Only hand baggage',
    '1x10 kg/Child',
    'Only hand baggage',
  ],
  [
    [
      ['ADT', 'Kilograms', 20],
      ['CHD', 'HandLuggage', 0, 0],
    ],
    'Hand baggage',
    '1x20 kg/Adult',
    '20 kg/Adult',
  ],
  [[], 'Only hand baggage', '', 'Only hand baggage'],
  [[[undefined, 'Kilograms', 20]], '', '1x20 kg', '20 kg'],
] as [Row[], string, string, string][])('baggage texts of %j', (rows, byTicket, withoutTickets, inKilograms) => {
  const segment = details(...rows);
  expect(getBaggageText(segment, family, text)).toBe(byTicket);
  expect(getBaggageTextWithoutTickets(segment, text, true)).toBe(withoutTickets);
  expect(getBaggageTextAsNotPieces(segment, text)).toBe(inKilograms);
});

test('multiplies pieces and filters amounts by passenger type', () => {
  const Dimension = { MaxHeight: 55, MaxWidth: 40, MaxLength: 23, MeasurementType: 0 };
  const segment = details(['ADT', 'Pieces', 23, 2, { Dimension }], ['CHD', 'Kilograms', 20]);
  // All types together have 2 × 23 + 20 = 66 kg; the child alone has 20.
  expect([getBaggageAmount(segment), getBaggageAmount(segment, PaxTypes.CHILD)]).toEqual([66, 20]);
  expect(getBaggageAmountWithPaxType(segment, PaxTypes.ADULT)).toEqual({ weight: 23, count: 2 });
  expect(getBaggageAmountWithPaxType(segment, PaxTypes.CHILD)).toEqual({ weight: 20, count: 1 });
  // No row is for seniors: the amount falls back to 0 kg and a count of 1, while the text helper
  // below returns -1.
  expect(getBaggageAmountWithPaxType(segment, PaxTypes.SENIOR)).toEqual({ weight: 0, count: 1 });
  expect(getBaggageTextWithPaxType(segment, PaxTypes.ADULT)).toBe('2x23 kg');
  expect(getBaggageTextWithPaxType(segment, PaxTypes.SENIOR)).toBe(-1);
  expect(getHandBaggageAmountWithPaxType(segment)).toBe('55x40x23 cm');
  // The adult's two pieces count as 46 kg, so the child's 20 is the minimum; 9999 is the result
  // without rows.
  expect([getMinBaggageAmount(segment), getMinBaggageAmount(details())]).toEqual([20, 9999]);
});

test('prefers corrected allowances', () => {
  // The adult row's amount and unit are both replaced, and the correction fields are gone from the
  // result. The child row has no corrections and keeps its values.
  const segment = details(['ADT', 'Pieces', 20, 1, { AmountNew: 15, UnitNew: 'Kilograms' }], ['CHD', 'Kilograms', 9]);
  expect(segment.BaggageAllowance).toEqual([
    { PaxType: 'ADT', Unit: 'Kilograms', Amount: 15, PieceCount: 1 },
    { PaxType: 'CHD', Unit: 'Kilograms', Amount: 9, PieceCount: 1 },
  ]);
});

// With 3 passengers and 1 seat the text still says 3, the larger number. An unknown seat count
// gives no text.
test.each([
  [2, 3, 'last 3 seats'],
  [3, 1, 'last 3 seats'],
  [4, 5, ''],
  [5, 1, ''],
  [1, undefined, ''],
])('%i passengers and %p seats: "%s"', (passengers, AvailableSeats, expected) => {
  expect(getSeatText({ AvailableSeats }, passengers, text)).toBe(expected);
});
