import type { Lookup } from '@/core/dictionary';
import { getPaxTypeWithShortName, getSortedPaxTypes, type PaxType } from '@/criteria/passengers';
import { type Dimension, sizeText } from './handBaggage';

/** What one type of passenger may take along; `PaxType` is its short name. */
export interface BaggageAllowance {
  readonly PaxType: string;
  readonly Unit: 'Pieces' | 'Kilograms' | 'HandLuggage';
  /** Kilograms: of each piece, or in all. */
  readonly Amount: number;
  readonly PieceCount: number;
  readonly Dimension?: Dimension | null;
}
export interface FlightSegmentDetails {
  readonly CabinClass?: number | string;
  /** "2:05" */
  readonly Duration?: string;
  readonly EquipmentType?: string;
  readonly FareBasis?: string;
  readonly FareType?: string;
  readonly IsMealServed?: boolean;
  readonly Aircraft?: {
    readonly Name?: string;
    readonly MinSeatWidth?: number;
    readonly MaxSeatWidth?: number;
    readonly BodyType?: string;
  };
  readonly BaggageAllowance: readonly BaggageAllowance[];
  /** The cabin's name as the airline writes it. */
  readonly Class?: string;
}

/** Corrected values stand beside the first ones. */
interface AllowanceReply extends BaggageAllowance {
  readonly AmountNew?: number | null;
  readonly UnitNew?: BaggageAllowance['Unit'] | null;
}
export interface DetailsReply extends Omit<FlightSegmentDetails, 'BaggageAllowance'> {
  readonly BaggageAllowance?: readonly AllowanceReply[] | null;
}
const isFinal = ({ AmountNew, UnitNew }: AllowanceReply) => (AmountNew ?? UnitNew ?? null) === null;
/** Details that need no correction are taken as they came: a search brings thousands. */
export const FlightSegmentDetails = (details: DetailsReply): FlightSegmentDetails =>
  details.BaggageAllowance?.every(isFinal)
    ? (details as FlightSegmentDetails)
    : {
        ...details,
        BaggageAllowance: (details.BaggageAllowance ?? []).map(({ AmountNew, UnitNew, ...row }) => ({
          ...row,
          Unit: UnitNew ?? row.Unit,
          Amount: AmountNew ?? row.Amount,
        })),
      };

const rowsOf = ({ BaggageAllowance }: FlightSegmentDetails, type?: PaxType) =>
  type ? BaggageAllowance.filter(({ PaxType }) => PaxType === type.shortName) : BaggageAllowance;
const weigh = ({ Unit, PieceCount, Amount }: BaggageAllowance) =>
  Unit === 'Pieces' ? PieceCount * Amount : Unit === 'Kilograms' ? Amount : 0;
const nameOf = (type: PaxType | undefined, text: Lookup) => (type && text(type.base)) ?? '';
const listed = (parts: readonly string[]) => parts.join(', ');

/** "1x20kg / Adult, 1x10kg / Child", for the passenger types that have tickets. */
export function getBaggageText(
  details: FlightSegmentDetails,
  tickets: readonly { readonly PaxType?: number }[],
  text: Lookup,
) {
  if (!details.BaggageAllowance[0]?.Amount) return text('FlightHandBaggageAllowance') ?? '';
  const types = getSortedPaxTypes().filter(({ id }) => tickets.some(({ PaxType }) => PaxType === id));
  let parts: readonly string[] = [];
  for (const type of types) {
    let pieces = '';
    for (const { Unit, PieceCount, Amount } of rowsOf(details, type)) {
      if (Unit === 'HandLuggage') parts = [text('FlightFilterHandBaggage') ?? ''];
      pieces = Unit === 'HandLuggage' || !Amount ? '' : `${Unit === 'Pieces' ? PieceCount : 1}x${Amount}`;
    }
    if (pieces) parts = [...parts, `${pieces}kg / ${nameOf(type, text)}`];
  }
  return listed(parts);
}

/** "1x20 kg/Adult, 1x20 kg/Child"; `withCount` puts "1x" before weights that are told in all. */
export function getBaggageTextWithoutTickets(details: FlightSegmentDetails, text: Lookup, withCount = false) {
  const rows = rowsOf(details).filter(({ Unit }) => Unit !== 'HandLuggage');
  const first = rows.findIndex(({ Amount }) => Amount > 0);
  if (first < 0) return '';
  return listed(
    rows.slice(first).map(({ PaxType, Unit, PieceCount, Amount }) => {
      const count = Unit === 'Pieces' ? `${PieceCount}x` : withCount ? '1x' : '';
      return `${count}${Amount} kg/${nameOf(getPaxTypeWithShortName(PaxType), text)}`;
    }),
  );
}

/** "46 kg/Adult" */
export function getBaggageTextAsNotPieces(details: FlightSegmentDetails, text: Lookup) {
  const [first] = details.BaggageAllowance;
  if (!first?.Amount || !first.PieceCount) return text('FlightHandBaggageAllowance') ?? '';
  return listed(
    rowsOf(details)
      .filter(({ Unit, Amount }) => Unit !== 'HandLuggage' && Amount > 0)
      .map((row) => `${weigh(row)} kg/${nameOf(getPaxTypeWithShortName(row.PaxType), text)}`),
  );
}

/** Kilograms of a passenger type, or of all. */
export const getBaggageAmount = (details: FlightSegmentDetails, type?: PaxType) =>
  rowsOf(details, type).reduce((sum, row) => sum + weigh(row), 0);
/** On a whole journey the strictest of its flights decides; the first one, when they are equal. */
export const leastBaggage = (flights: readonly FlightSegmentDetails[], type?: PaxType) =>
  flights.reduce<FlightSegmentDetails | undefined>(
    (least, each) => (least && getBaggageAmount(least, type) <= getBaggageAmount(each, type) ? least : each),
    undefined,
  );
export const getBaggagePieceCount = (details: FlightSegmentDetails, type?: PaxType) =>
  rowsOf(details, type).at(-1)?.PieceCount ?? 1;

export function getMinBaggageAmount({ BaggageAllowance }: FlightSegmentDetails) {
  let least = 9999;
  for (const row of BaggageAllowance) least = Math.min(least, weigh(row));
  return least;
}

/** "2x23 kg"; -1 for a passenger type without an allowance. */
export function getBaggageTextWithPaxType(details: FlightSegmentDetails, type: PaxType) {
  const rows = rowsOf(details, type);
  if (!rows.length) return -1;
  const last = rows.findLast(({ Unit }) => Unit !== 'HandLuggage');
  return `${last?.Unit === 'Pieces' ? `${last.PieceCount}x` : ''}${last?.Amount ?? 0} kg`;
}

/** To be shown as `count` + "x" + `weight` + " kg". */
export function getBaggageAmountWithPaxType(details: FlightSegmentDetails, type: PaxType) {
  const sum = (unit: BaggageAllowance['Unit'], part: 'Amount' | 'PieceCount') =>
    rowsOf(details, type).reduce((all, row) => (row.Unit === unit ? all + row[part] : all), 0);
  return { weight: sum('Pieces', 'Amount') || sum('Kilograms', 'Amount'), count: sum('Pieces', 'PieceCount') || 1 };
}

/** "55x40x23 cm" */
export const getHandBaggageAmountWithPaxType = (details: FlightSegmentDetails, type?: PaxType) =>
  sizeText(rowsOf(details, type).findLast(({ Dimension }) => Dimension)?.Dimension);

/** Of a time like "2:05". */
export function minutesIn(duration: string | undefined) {
  const [hours = 0, minutes = 0] = (duration || '0').split(':');
  return 60 * Number(hours) + Number(minutes);
}
export const getDurationInMin = ({ Duration }: FlightSegmentDetails) => minutesIn(Duration);
