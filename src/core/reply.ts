import { decodeHtmlEntities } from './htmlEntities';

// Readers turn the JSON of API responses into typed data. A value that can't be read counts as absent, like null.

export interface Reader<Value> {
  (value: unknown): Value;
  readonly isRequired?: true;
}
/** The type that a reader returns: `type Trip = ValueOf<typeof Trip>`. */
export type ValueOf<Type extends Reader<unknown>> = Exclude<ReturnType<Type>, undefined>;

/** Names the last field that couldn't be read. Contains no values, since they may be personal data. */
let problem: string | undefined;
/** Runs a reader. `problem` is undefined if it could read everything. */
export function readBody<Value>(read: () => Value): { readonly value: Value; readonly problem?: string } {
  problem = undefined;
  return { value: read(), problem };
}

/** An id, reference or key. Requests must return it exactly as received, so it is never converted. */
export type Id = string | number;
export const id: Reader<Id | undefined> = (value) =>
  typeof value === 'number' || (typeof value === 'string' && value) ? value : undefined;
/** Compares ids as strings, since the API sends the same id as a number or as a string. */
export const isSameId = (one: Id | null | undefined, other: Id | null | undefined) =>
  `${one ?? ''}` === `${other ?? ''}`;
export const includesId = (ids: readonly Id[], one: Id | null | undefined) => ids.some((each) => isSameId(each, one));

export const string: Reader<string | undefined> = (value) =>
  typeof value === 'string' ? value : typeof value === 'number' ? `${value}` : undefined;
/** A displayed name. It may contain HTML: "Mavi &amp; Co". */
export const plainText: Reader<string | undefined> = (value) => {
  const text = string(value);
  if (!text || !/[<&]/.test(text)) return text;
  // Other tags separate words
  const withoutStyles = text.replace(/<\/?(b|i|u|em|strong|small|span|font|a)\b[^>]*>/gi, '');
  return decodeHtmlEntities(withoutStyles.replace(/<\/?[a-z][^>]*>/gi, ' '))
    .replace(/\s+/g, ' ')
    .trim();
};
/** The code of a currency or a country, "TRY" or "TR". Some replies write it in lower case. */
export const isoCode: Reader<string | undefined> = (value) => string(value)?.toUpperCase();
export const number: Reader<number | undefined> = (value) => {
  const parsed = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof parsed !== 'number' || !Number.isFinite(parsed)) return;
  if (Number.isInteger(parsed)) return parsed;
  // Removes rounding errors: 15.000000000000002
  const rounded = Math.round(parsed * 1e6) / 1e6;
  return Math.abs(rounded - parsed) > 1e-8 ? parsed : rounded;
};
/** A price or balance. Unlike refunds and corrections, it is never negative. */
export const amount: Reader<number | undefined> = (value) => {
  const parsed = number(value);
  return parsed === undefined || parsed < 0 ? undefined : parsed;
};
export const boolean: Reader<boolean | undefined> = (value) => {
  if (typeof value === 'boolean') return value;
  if (typeof value === 'number') return value !== 0;
  const text = typeof value === 'string' ? value.toLowerCase() : '';
  return text === 'true' || text === '1' ? true : text === 'false' || text === '0' ? false : undefined;
};

const timePattern = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d(?::\d\d)?)(\.\d{1,3})?\d*(Z|[+-]\d\d:?\d\d)?)?$/;
function parseTime(value: unknown, hasZone: boolean) {
  // The API's empty date
  if (typeof value !== 'string' || !value || value.startsWith('0001-')) return;
  // Fast path for the usual format
  if (value.length === 19 && value[10] === 'T') return value;
  if (/^\d\d:\d\d/.test(value)) return value;
  const match = timePattern.exec(value.replace(/^(\d\d)\.(\d\d)\.(\d{4})/, '$3-$2-$1'));
  if (!match) return;
  const [, day, clock, fraction = '', zone = ''] = match;
  if (!clock) return day;
  return `${day}T${clock}${hasZone ? fraction + zone : ''}`;
}
/** A date or time at an airport, station or hotel, in ISO format. Its time zone is ignored. */
export const localTime: Reader<string | undefined> = (value) => parseTime(value, false);
/** A moment like a deadline or the time of a payment, in ISO format with the time zone that the API sends, if any. */
export const timestamp: Reader<string | undefined> = (value) => parseTime(value, true);

/** Any value, as received. */
export const unknown: Reader<unknown> = (value) => value ?? undefined;

/** A list without the entries that can't be read. */
export const list =
  <Value>(readEntry: Reader<Value>): Reader<readonly Exclude<Value, undefined>[] | undefined> =>
  (value) => {
    if (!Array.isArray(value)) return;
    const entries: Exclude<Value, undefined>[] = [];
    for (const member of value) {
      const entry = readEntry(member);
      if (entry !== undefined) entries.push(entry as Exclude<Value, undefined>);
    }
    return entries;
  };

/**
 * A list that is absent if one of its entries can't be read, because the others would be misleading: the flights of a
 * leg, or packages of which the first one is included.
 */
export function completeList<Value>(readEntry: Reader<Value>) {
  const readList = list(readEntry);
  return (value: unknown) => {
    const entries = readList(value);
    return entries?.length === (value as readonly unknown[] | undefined)?.length ? entries : undefined;
  };
}

/** Converts what `read` returns. If `convert` returns undefined, the value counts as absent. */
export const transform =
  <Value, Result>(read: Reader<Value>, convert: (value: Exclude<Value, undefined>) => Result) =>
  (value: unknown): Result | undefined => {
    const given = read(value);
    return given === undefined ? undefined : convert(given as Exclude<Value, undefined>);
  };
/** The price of something that is never free. */
export const positiveAmount = transform(amount, (value) => value || undefined);
export const withDefault =
  <Value>(read: Reader<Value>, fallback: Exclude<Value, undefined>) =>
  (value: unknown): Exclude<Value, undefined> =>
    (read(value) ?? fallback) as Exclude<Value, undefined>;

/**
 * A field without which its record can't be read. Only for what must not be missing: a room without a price, a flight
 * without a day.
 */
export const required = <Value>(read: Reader<Value>) =>
  Object.assign((value: unknown) => read(value), { isRequired: true }) as Reader<Exclude<Value, undefined>>;

interface Fields {
  readonly [name: string]: Reader<unknown>;
}
type OptionalName<Type extends Fields> = {
  [Name in keyof Type]: undefined extends ReturnType<Type[Name]> ? Name : never;
}[keyof Type];
type RecordOf<Type extends Fields> = {
  readonly [Name in Exclude<keyof Type, OptionalName<Type>>]: ReturnType<Type[Name]>;
} & { readonly [Name in OptionalName<Type>]?: ReturnType<Type[Name]> };
type Flat<Type> = { [Name in keyof Type]: Type[Name] };

const isEmpty = (value: unknown) =>
  value === null || value === undefined || value === '' || (typeof value === 'string' && value.startsWith('0001-'));

/** An object with these fields. All others are ignored. */
export function record<Type extends Fields>(fields: Type): Reader<Flat<RecordOf<Type>> | undefined> {
  const readers = Object.entries(fields).map(([name, read]) => ({ name, read, isRequired: read.isRequired }));
  return (value) => {
    if (typeof value !== 'object' || !value || Array.isArray(value)) return;
    const source = value as { readonly [name: string]: unknown };
    const result: { [name: string]: unknown } = {};
    for (const { name, read, isRequired } of readers) {
      const given = source[name];
      const member = read(given);
      if (member !== undefined) result[name] = member;
      else if (isRequired) {
        problem = `${name} is missing`;
        return;
      } else if (!isEmpty(given)) problem = `${name} can't be read`;
    }
    return result as Flat<RecordOf<Type>>;
  };
}
