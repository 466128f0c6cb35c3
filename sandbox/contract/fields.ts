/**
 * The type of a value in a reply:
 * - `id`: a number or a string. Clients compare ids as text and send them back exactly as received.
 * - `code`: a number or a text.
 * - `fee`: a number; 0 or missing if nothing is charged.
 * - `flag`: `true` or 1.
 * - `localTime`: the time at a place, "2026-12-24T10:05:00". Its time zone, if any, has no meaning.
 * - `timestamp`: a moment, usually with its time zone.
 * - `seatNumbers`: a list, or a text with commas.
 * - `unknown`: any JSON. Clients only pass it on.
 */
export type ValueType =
  | 'string'
  | 'number'
  | 'boolean'
  | 'id'
  | 'code'
  | 'fee'
  | 'flag'
  | 'localTime'
  | 'timestamp'
  | 'seatNumbers'
  | 'unknown';

/** A value, a record, or a list of either. */
export type Field = ValueType | Fields | readonly [Field];
/** Fields whose name ends in "?" may be missing or `null`. */
export interface Fields {
  readonly [name: string]: Field;
}
/** The fields that clients can rely on, by the path of the call. */
export type Replies = Readonly<Record<string, Field>>;

/** For fields that only some servers send. */
export const sometimes = (field: Field): Fields => ({ sometimes: field });
