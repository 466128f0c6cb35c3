/*
 * Corrupts a JSON reply at one field path, to imitate the irregular data in the table of kinds.
 * Each kind pairs a test for suitable values with a replacement. A recursive walk over the parsed
 * body collects the matching fields, their paths are reduced to distinct ones, and the chosen path
 * is overwritten in place. The route handler at the end joins these steps: it fetches the real
 * reply, picks a path by index, corrupts the body and answers with it. The same search also counts
 * the candidates in undisturbed replies.
 */
import type { Route } from '@playwright/test';

/**
 * Also stands for lists during the walk, where the names are the indexes as text: "0", "1".
 */
type JsonObject = { [name: string]: unknown };
interface Field {
  /** The path without list indexes: "Products.Legs.Segments". */
  readonly path: string;
  /**
   * The live object or list within the body, so an assignment to parent[name] changes the reply
   * itself.
   */
  readonly parent: JsonObject;
  /**
   * For a list item this is its index, whereas the path ends in the name of the list.
   */
  readonly name: string;
}
/** Appears on screens that show a corrupted field. */
export const corruptedMark = 'spoilt';

const isText = (value: unknown): value is string => typeof value === 'string';
const isNumber = (value: unknown): value is number => typeof value === 'number';
/**
 * Leaves out null, which a replacement by null would not change.
 */
const isLeaf = (value: unknown) => value !== null && typeof value !== 'object';
const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);
/** A value of another type; ids may also be strings. */
const createWrongType = (value: unknown, name: string) =>
  isText(value) || /Id$/.test(name) ? { [corruptedMark]: 1 } : corruptedMark;
/**
 * The lookahead keeps counts such as TotalNights from passing as money. The match is
 * case-sensitive, and most words may stand anywhere in the name.
 */
const sums =
  /Amount|Fare|Price|Tax|Total(?!Night|Record|Inst|Number)|Charge|Discount|^Sum|Fee|Point|Payment$|Rate$|Sum$/;
/**
 * Zero is no match, because negating it or setting it to 0 would corrupt nothing.
 */
const isSum = (value: unknown, name: string): value is number => isNumber(value) && value > 0 && sums.test(name);
/**
 * The end is open, so fractions of a second and zones may follow.
 */
const time = /^(\d{4}-\d\d-\d\d)T(\d\d:\d\d:\d\d)/;
const isTime = (value: unknown): value is string => isText(value) && time.test(value);
const isLocal = (value: unknown): value is string => isTime(value) && !/[Z+]/.test(value);
/** Displayed unchanged. */
const names =
  /Name$|^Class$|^(Booking|Reservation|Package|Language)Code$|City$|Text$|Title|Holder|Program|^(Origin|Destination|Value|Key)$/;
const addresses = /Url|Image|Photos|Token|Status$/;
/** Ids connect records, and the app returns them as received. The sandbox varies their type (sandbox/replyForms.ts). */
const ids = /^id$|Ids?$|Reference$|^Number$/;

interface Corruption {
  /**
   * `name` is the last part of the path, so an item of a list "Ids" is tested as "Ids", not as
   * "0".
   */
  readonly matches: (value: unknown, name: string) => boolean;
  // biome-ignore lint/suspicious/noExplicitAny: fields differ in type
  readonly replace: (value: any, name: string) => unknown;
  /** The meaning is the same. */
  readonly keepsMeaning?: boolean;
  /** Only corrupts the second item of long lists. */
  readonly affectsOneItem?: boolean;
}
/** Irregularities that real servers send. */
const corruptions = {
  'a number as text': {
    matches: (value: unknown, name: string) => isNumber(value) && !ids.test(name),
    replace: String,
    keepsMeaning: true,
  },
  'a text as number': {
    // Without a leading zero and with nine digits at most, the number prints as the same text
    // again; "007" is therefore left alone.
    matches: (value: unknown, name: string) => isText(value) && /^[1-9]\d{0,8}$/.test(value) && !ids.test(name),
    replace: Number,
    keepsMeaning: true,
  },
  'ten decimals': { matches: isSum, replace: (value: number) => value + 3e-10, keepsMeaning: true },
  'a time with its zone': {
    matches: isLocal,
    replace: (value: string) => `${value}.0000000+03:00`,
    keepsMeaning: true,
  },
  'a time with a blank': { matches: isLocal, replace: (value: string) => value.replace('T', ' '), keepsMeaning: true },
  'a day before its month': {
    matches: isLocal,
    // 2024-05-01T10:30:00 becomes 01.05.2024 10:30:00; anything after the seconds is dropped.
    replace: (value: string) => value.replace(/^(\d+)-(\d+)-(\d+)T([\d:]+).*/, '$3.$2.$1 $4'),
  },
  'no time at all': { matches: isTime, replace: () => '0001-01-01T00:00:00' },
  'a sum below 0': {
    // Excludes point totals, and names such as DiscountReason that only pass as sums because of a
    // word within them.
    matches: (value: unknown, name: string) => isSum(value, name) && !/^Points|^Total\w*Points?$|Reason$/.test(name),
    replace: (value: number) => -value,
  },
  'a sum of 0': { matches: isSum, replace: () => 0 },
  'an unknown number': {
    // A price of 0 is not a sum by the test above, so it qualifies here and becomes 77.
    matches: (value: unknown, name: string) => isNumber(value) && !isSum(value, name) && !ids.test(name),
    replace: () => 77,
  },
  'an unknown code': {
    matches: (value: unknown, name: string) => isText(value) && /^[A-Za-z]{2,24}$/.test(value) && !names.test(name),
    // Short codes keep their length: "TR" becomes "ZZ" and "TRY" becomes "ZZZ", while "Open"
    // becomes "Brandnew".
    replace: (value: string) => (value.length < 4 ? 'ZZZ'.slice(0, value.length) : 'Brandnew'),
  },
  'a flag turned': { matches: (value: unknown) => typeof value === 'boolean', replace: (value: boolean) => !value },
  'an empty text': { matches: (value: unknown) => isText(value) && !!value, replace: () => '' },
  'a long text': {
    matches: (value: unknown, name: string) => isText(value) && / |^\p{Lu}\p{Ll}/u.test(value) && !addresses.test(name),
    // Combines markup, an entity and 780 further characters, so unescaped output and overflowing
    // layouts both show.
    replace: (value: string) => `<b>${value}</b>&nbsp;${'uzun bir söz '.repeat(60)}`,
  },
  null: { matches: isLeaf, replace: () => null },
  missing: { matches: isLeaf, replace: () => undefined },
  'no record': { matches: isRecord, replace: () => null },
  'no list': { matches: Array.isArray, replace: () => null },
  'an empty list': { matches: (value: unknown) => Array.isArray(value) && value.length > 0, replace: () => [] },
  'a list with the record': { matches: isRecord, replace: (value: unknown) => [value] },
  'another type': { matches: (value: unknown) => value !== null, replace: createWrongType },
  'one without it': { matches: isLeaf, replace: () => null, affectsOneItem: true },
  'one of another type': {
    matches: (value: unknown) => value !== null,
    replace: createWrongType,
    affectsOneItem: true,
  },
} satisfies { readonly [kind: string]: Corruption };
export type CorruptionKind = keyof typeof corruptions;
export const corruptionKinds = Object.keys(corruptions) as readonly CorruptionKind[];
/**
 * The wider return type lets callers read the optional flags of any kind.
 */
export const getCorruption = (kind: CorruptionKind): Corruption => corruptions[kind];

/**
 * From three items on, the second has a neighbour on either side.
 */
const minLongListLength = 3;
/** Finds all fields of a kind. The items of a list share a path. */
function findFields(body: unknown, kind: CorruptionKind): readonly Field[] {
  const { matches, affectsOneItem } = getCorruption(kind);
  const found: Field[] = [];
  const visit = (parent: JsonObject, above: string, isSecond: boolean) => {
    const isList = Array.isArray(parent);
    for (const [name, value] of Object.entries(parent)) {
      // Paths start with a dot, as in ".Products.Legs", and mayBeNegative relies on it. Records
      // directly in a top-level list have the path "".
      const path = isList ? above : `${above}.${name}`;
      // Passed down, so everything nested in the second item counts as well.
      const isIn = isSecond || (isList && parent.length >= minLongListLength && name === '1');
      const last = path.slice(path.lastIndexOf('.') + 1);
      if ((!affectsOneItem || isIn) && matches(value, last)) found.push({ path, parent, name });
      if (typeof value === 'object' && value) visit(value as JsonObject, path, isIn);
    }
  };
  if (typeof body === 'object' && body) visit(body as JsonObject, '', false);
  return found;
}
/** Refunds may be negative, and the prices of tickets, since discounts are split evenly across them. */
const mayBeNegative = /\.(Tickets\.PriceSummary|CreditCardPayments|LoyaltyPointPayments)\./;
/**
 * Three legs with a price each yield one path, not three. corruptFields does not repeat the filter
 * for negative sums, so its paths should come from here.
 */
export const findPaths = (body: unknown, kind: CorruptionKind) =>
  [...new Set(findFields(body, kind).map(({ path }) => path))].filter(
    (path) => kind !== 'a sum below 0' || !mayBeNegative.test(path),
  );
/** Corrupts these fields; false if there are none. */
export function corruptFields(body: unknown, kind: CorruptionKind, paths: readonly string[]) {
  const fields = findFields(body, kind).filter(({ path }) => paths.includes(path));
  // Changes the field in every item that shares the path. The search is complete before the first
  // write. An undefined value disappears from an object when the body is serialized, but turns
  // into null in a list.
  for (const { parent, name } of fields) parent[name] = getCorruption(kind).replace(parent[name], name);
  return fields.length > 0;
}
/** Number of corruptible fields for each fault type. */
export const countFields = (body: unknown) => ({
  null: findPaths(body, 'no list').length,
  type: findPaths(body, 'another type').length,
});
/** Corrupts one field of the real reply and returns its path. */
export const corruptReply = (kind: CorruptionKind) => async (route: Route, _isFirst: boolean, which: number) => {
  // The request does reach the server, so a change takes effect there although its reply is
  // corrupted.
  const response = await route.fetch();
  const body: unknown = await response.json().catch(() => undefined);
  const paths = findPaths(body, kind);
  // The index wraps around: 5 with three paths picks the third. Without paths the remainder is NaN
  // and the result undefined.
  const path = paths[which % paths.length];
  // Compares with undefined because "" is a valid path. A reply with nothing to corrupt, or
  // without readable JSON, passes unchanged.
  if (path === undefined) return void (await route.fulfill({ response }));
  corruptFields(body, kind, [path]);
  await route.fulfill({ response, json: body });
  return `${kind} in place of ${path}, of ${paths.length}`;
};
