import { isoNow } from './clock';
import { keyedStore } from './keyedStore';

/** A movement of money or points: positive to the agency, negative back to the traveller. */
export interface LedgerEntry {
  readonly at: string;
  readonly why: 'charge' | 'refund' | 'spend' | 'return' | 'earn' | 'convert';
  readonly amount: number;
  readonly currency: string;
  /** Points moved: positive if spent, negative if gained. */
  readonly points?: number;
  readonly booking?: number;
  readonly member?: number;
  /** From before the test. */
  isEarlier?: boolean;
}
const ledger = keyedStore('ledger', () => [] as LedgerEntry[]);
export const getLedgerEntries = (key: string): readonly LedgerEntry[] => ledger(key);
export const markEntriesAsEarlier = (key: string) => {
  for (const entry of ledger(key)) entry.isEarlier = true;
};
/** The ledger is append-only. */
export const addLedgerEntry = (key: string, entry: Omit<LedgerEntry, 'at'>) =>
  ledger(key).push({ at: isoNow(key), ...entry });
