/*
 * Reads the details of a flight and turns its baggage allowances into texts, weights and sizes.
 * The reader merges corrections into each allowance row, so the helpers below see only the final
 * amount and unit. Most of them pick the rows of one passenger type, or all rows, and then format
 * or add them up. Hand luggage rows have no weight here; they are left out of most texts or
 * replace them. The helpers keep no state and don't change the details.
 */
import type { Lookup } from '@/core/dictionary';
import { amount, boolean, list, number, record, string, transform, type ValueOf, withDefault } from '@/core/reply';
import { getPaxTypeWithShortName, getSortedPaxTypes, type PaxType } from '@/criteria/passengers';
import { Dimension, formatBaggageSize } from './handBaggage';

/** Baggage allowance of a passenger type. */
const BaggageAllowance = transform(
  record({
    /** Short name of a passenger type. */
    PaxType: withDefault(string, ''),
    /** "Pieces", "Kilograms" or "HandLuggage" */
    Unit: string,
    /** Kilograms per piece or in total. */
    Amount: withDefault(amount, 0),
    PieceCount: withDefault(number, 1),
    Dimension,
    /** Corrections of `Amount` and `Unit`. */
    AmountNew: amount,
    UnitNew: string,
  }),
  ({ AmountNew, UnitNew, ...allowance }) => ({
    ...allowance,
    Amount: AmountNew ?? allowance.Amount,
    Unit: UnitNew ?? allowance.Unit,
  }),
);
/**
 * The type after the merge, without `AmountNew` and `UnitNew`. A corrected amount of 0 counts as a
 * correction, because `??` skips only null and undefined.
 */
type BaggageAllowance = ValueOf<typeof BaggageAllowance>;
/**
 * A missing allowance list becomes an empty one, so the helpers can filter and index it without a
 * check.
 */
export const FlightSegmentDetails = record({
  /** "2:05" */
  Duration: string,
  IsMealServed: boolean,
  BaggageAllowance: withDefault(list(BaggageAllowance), []),
  /** The airline's name for the cabin. */
  Class: string,
});
export type FlightSegmentDetails = ValueOf<typeof FlightSegmentDetails>;

/** The cabin class in the user's language, or else as received. */
export const getCabinClass = ({ Class = '' }: FlightSegmentDetails, text: Lookup) =>
  Class === 'Economy' ? (text('FlightEconomy') ?? Class) : Class;

/**
 * Matches by short name, such as "ADT". Without a type, rows of unknown passenger types are
 * included too.
 */
const getAllowances = ({ BaggageAllowance }: FlightSegmentDetails, type?: PaxType) =>
  type ? BaggageAllowance.filter(({ PaxType }) => PaxType === type.shortName) : BaggageAllowance;
/**
 * Two pieces of 23 kg weigh 46. For "Kilograms" the amount is already the total, so `PieceCount`
 * is ignored; other units, or none, weigh 0.
 */
const getWeight = ({ Unit, PieceCount, Amount }: BaggageAllowance) =>
  Unit === 'Pieces' ? PieceCount * Amount : Unit === 'Kilograms' ? Amount : 0;
/**
 * An unknown type or a missing text gives an empty name, which `formatForType` drops together with
 * the slash.
 */
const getTypeName = (type: PaxType | undefined, text: Lookup) => (type && text(type.base)) ?? '';
/** "20 kg/Adult"; "20 kg" for an unknown passenger type. */
const formatForType = (amount: string, { PaxType }: BaggageAllowance, text: Lookup) =>
  [amount, getTypeName(getPaxTypeWithShortName(PaxType), text)].filter(Boolean).join('/');
const joinParts = (parts: readonly string[]) => parts.join(', ');

/** "1x20kg / Adult, 1x10kg / Child", for the passenger types that have tickets. */
export function getBaggageText(
  details: FlightSegmentDetails,
  tickets: readonly { readonly PaxType?: number }[],
  text: Lookup,
) {
  // The first row decides for the whole text: without an amount there, later rows aren't looked
  // at.
  if (!details.BaggageAllowance[0]?.Amount) return text('FlightHandBaggageAllowance') ?? '';
  // Goes through the types, not the tickets, so two adults give one part and the order is that of
  // the sorted types.
  const types = getSortedPaxTypes().filter(({ id }) => tickets.some(({ PaxType }) => PaxType === id));
  let parts: readonly string[] = [];
  for (const type of types) {
    let pieces = '';
    // Each row overwrites `pieces`, so the last row of a type sets its part. A hand luggage row
    // also replaces the parts of earlier types: 20 kg for adults followed by hand luggage for
    // children leaves only the hand baggage text.
    for (const { Unit, PieceCount, Amount } of getAllowances(details, type)) {
      if (Unit === 'HandLuggage') parts = [text('FlightFilterHandBaggage') ?? ''];
      pieces = Unit === 'HandLuggage' || !Amount ? '' : `${Unit === 'Pieces' ? PieceCount : 1}x${Amount}`;
    }
    if (pieces) parts = [...parts, `${pieces}kg / ${getTypeName(type, text)}`];
  }
  return joinParts(parts);
}

/** "1x20 kg/Adult, 1x20 kg/Child"; `withCount` adds "1x" to total weights. */
export function getBaggageTextWithoutTickets(details: FlightSegmentDetails, text: Lookup, withCount = false) {
  const rows = getAllowances(details).filter(({ Unit }) => Unit !== 'HandLuggage');
  // Rows before the first one with weight are dropped: 0 kg for adults and 10 for children gives
  // "10 kg/Child". An empty result means that no row has weight.
  const first = rows.findIndex(({ Amount }) => Amount > 0);
  if (first < 0) return '';
  return joinParts(
    rows.slice(first).map((row) => {
      const count = row.Unit === 'Pieces' ? `${row.PieceCount}x` : withCount ? '1x' : '';
      return formatForType(`${count}${row.Amount} kg`, row, text);
    }),
  );
}

/** "46 kg/Adult" */
export function getBaggageTextAsNotPieces(details: FlightSegmentDetails, text: Lookup) {
  const [first] = details.BaggageAllowance;
  // Also covers an empty list and a piece count of 0. As in `getBaggageText`, only the first row
  // is checked.
  if (!first?.Amount || !first.PieceCount) return text('FlightHandBaggageAllowance') ?? '';
  return joinParts(
    getAllowances(details)
      .filter(({ Unit, Amount }) => Unit !== 'HandLuggage' && Amount > 0)
      .map((row) => formatForType(`${getWeight(row)} kg`, row, text)),
  );
}

/** Kilograms of a passenger type, or of all. */
export const getBaggageAmount = (details: FlightSegmentDetails, type?: PaxType) =>
  getAllowances(details, type).reduce((sum, row) => sum + getWeight(row), 0);
/** The flight with the smallest allowance, which applies to the whole trip. */
export const findSmallestAllowance = (flights: readonly FlightSegmentDetails[], type?: PaxType) =>
  flights.reduce<FlightSegmentDetails | undefined>(
    (smallest, each) =>
      smallest && getBaggageAmount(smallest, type) <= getBaggageAmount(each, type) ? smallest : each,
    undefined,
  );

export function getMinBaggageAmount({ BaggageAllowance }: FlightSegmentDetails) {
  // Stays 9999 if there are no rows, so callers can't take the result for a real weight then. A
  // hand luggage row weighs 0 and makes the minimum 0.
  let smallest = 9999;
  for (const row of BaggageAllowance) smallest = Math.min(smallest, getWeight(row));
  return smallest;
}

/** "2x23 kg"; -1 for a passenger type without an allowance. */
export function getBaggageTextWithPaxType(details: FlightSegmentDetails, type: PaxType) {
  const rows = getAllowances(details, type);
  // A number, unlike the text returned otherwise, tells "no allowance" apart from "0 kg", the
  // result for a type that has only hand luggage rows.
  if (!rows.length) return -1;
  const last = rows.findLast(({ Unit }) => Unit !== 'HandLuggage');
  return `${last?.Unit === 'Pieces' ? `${last.PieceCount}x` : ''}${last?.Amount ?? 0} kg`;
}

/** Shown as "2x23 kg". */
export function getBaggageAmountWithPaxType(details: FlightSegmentDetails, type: PaxType) {
  const sum = (unit: string, part: 'Amount' | 'PieceCount') =>
    getAllowances(details, type).reduce((all, row) => (row.Unit === unit ? all + row[part] : all), 0);
  // The weight is per piece, not multiplied: two pieces of 23 kg give 23 and 2. Rows in kilograms
  // count only if the pieces add up to 0, and the count is then 1 unless piece rows set it.
  return { weight: sum('Pieces', 'Amount') || sum('Kilograms', 'Amount'), count: sum('Pieces', 'PieceCount') || 1 };
}

/** "55x40x23 cm" */
export const getHandBaggageAmountWithPaxType = (details: FlightSegmentDetails, type?: PaxType) =>
  formatBaggageSize(getAllowances(details, type).findLast(({ Dimension }) => Dimension)?.Dimension);

/** Parses "2:05". */
export function parseMinutes(duration: string | undefined) {
  // A missing or empty duration counts as "0" and gives 0 minutes; "2:05" gives 60 × 2 + 5 = 125.
  const [hours = 0, minutes = 0] = (duration || '0').split(':');
  return 60 * Number(hours) + Number(minutes);
}
export const getDurationInMin = ({ Duration }: FlightSegmentDetails) => parseMinutes(Duration);
