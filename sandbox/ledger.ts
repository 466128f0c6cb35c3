import { moment } from './clock';
import { kept } from './kept';

/** Money or points that moved: above 0 from the traveller to the agency, below 0 back. */
export interface Entry {
  readonly at: string;
  readonly why: 'charge' | 'refund' | 'spend' | 'return' | 'earn' | 'convert';
  readonly amount: number;
  readonly currency: string;
  /** Points that went with it: above 0 for points spent, below 0 for points gained. */
  readonly points?: number;
  readonly booking?: number;
  readonly member?: number;
  /** Members had done it before the test began. */
  isEarlier?: boolean;
}
const ledger = kept('ledger', () => [] as Entry[]);
export const entriesOf = (key: string): readonly Entry[] => ledger(key);
export const closeEarlier = (key: string) => {
  for (const entry of ledger(key)) entry.isEarlier = true;
};
/** Entries are only ever added. */
export const enter = (key: string, entry: Omit<Entry, 'at'>) => ledger(key).push({ at: moment(key), ...entry });
