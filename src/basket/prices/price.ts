import type { Money } from '@/refdata/money';

/** An insurance that the traveller takes or leaves in the price's rows. */
export type PriceOption = 'refundInsurance' | 'travelInsurance';
export interface PriceRow {
  readonly label: string;
  readonly value: string;
  readonly tick?: { readonly option: PriceOption; readonly isSelected: boolean };
}
/** A price, whatever it is for: flights, buses and hotels each make their own. */
export interface PriceInfo {
  readonly rows: readonly PriceRow[];
  /** Folded out on demand. */
  readonly details: readonly PriceRow[];
  /** What the booking earns, "+12.50 (12.50 TL)"; empty for none. */
  readonly points: string;
  /** Unknown while a rate is missing. */
  readonly total?: Money;
}
