import type { Route } from '@playwright/test';

type Holder = { [name: string]: unknown };
interface Field {
  /** Its names from the top, without places in lists: "Products.Legs.Segments". */
  readonly path: string;
  readonly holder: Holder;
  readonly name: string;
}
/** Whoever reads it on a screen has met a field that was spoiled. */
export const mark = 'spoilt';

const isText = (value: unknown): value is string => typeof value === 'string';
const isNumber = (value: unknown): value is number => typeof value === 'number';
const isLeaf = (value: unknown) => value !== null && typeof value !== 'object';
const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);
/** What a value of another type could be; an id may be a text. */
const another = (value: unknown, name: string) => (isText(value) || /Id$/.test(name) ? { [mark]: 1 } : mark);
const sums =
  /Amount|Fare|Price|Tax|Total(?!Night|Record|Inst|Number)|Charge|Discount|^Sum|Fee|Point|Payment$|Rate$|Sum$/;
const isSum = (value: unknown, name: string): value is number => isNumber(value) && value > 0 && sums.test(name);
const time = /^(\d{4}-\d\d-\d\d)T(\d\d:\d\d:\d\d)/;
const isTime = (value: unknown): value is string => isText(value) && time.test(value);
const isLocal = (value: unknown): value is string => isTime(value) && !/[Z+]/.test(value);
/** What is shown as it comes. */
const names =
  /Name$|^Class$|^(Booking|Reservation|Package|Language)Code$|City$|Text$|Title|Holder|Program|^(Origin|Destination|Value|Key)$/;
const addresses = /Url|Image|Photos|Token|Status$/;

interface Way {
  readonly isWanted: (value: unknown, name: string) => boolean;
  // biome-ignore lint/suspicious/noExplicitAny: what is wanted
  readonly instead: (value: any, name: string) => unknown;
  /** It still says the same. */
  readonly isSame?: boolean;
  /** Of a long list only the second record has it. */
  readonly isAlone?: boolean;
}
/** What real servers send once in a while. */
const ways = {
  'a number as text': { isWanted: isNumber, instead: String, isSame: true },
  'a text as number': {
    isWanted: (value: unknown) => isText(value) && /^[1-9]\d{0,8}$/.test(value),
    instead: Number,
    isSame: true,
  },
  'ten decimals': { isWanted: isSum, instead: (value: number) => value + 3e-10, isSame: true },
  'a time with its zone': { isWanted: isLocal, instead: (value: string) => `${value}.0000000+03:00`, isSame: true },
  'a time with a blank': { isWanted: isLocal, instead: (value: string) => value.replace('T', ' '), isSame: true },
  'a day before its month': {
    isWanted: isLocal,
    instead: (value: string) => value.replace(/^(\d+)-(\d+)-(\d+)T([\d:]+).*/, '$3.$2.$1 $4'),
  },
  'no time at all': { isWanted: isTime, instead: () => '0001-01-01T00:00:00' },
  'a sum below 0': {
    isWanted: (value: unknown, name: string) => isSum(value, name) && !/^Points|^Total\w*Points?$/.test(name),
    instead: (value: number) => -value,
  },
  'a sum of 0': { isWanted: isSum, instead: () => 0 },
  'an unknown number': {
    isWanted: (value: unknown, name: string) => isNumber(value) && !isSum(value, name),
    instead: () => 77,
  },
  'an unknown code': {
    isWanted: (value: unknown, name: string) => isText(value) && /^[A-Za-z]{2,24}$/.test(value) && !names.test(name),
    instead: (value: string) => (value.length < 4 ? 'ZZZ'.slice(0, value.length) : 'Brandnew'),
  },
  'a flag turned': { isWanted: (value: unknown) => typeof value === 'boolean', instead: (value: boolean) => !value },
  'an empty text': { isWanted: (value: unknown) => isText(value) && !!value, instead: () => '' },
  'a long text': {
    isWanted: (value: unknown, name: string) =>
      isText(value) && / |^\p{Lu}\p{Ll}/u.test(value) && !addresses.test(name),
    instead: (value: string) => `<b>${value}</b>&nbsp;${'uzun bir söz '.repeat(60)}`,
  },
  null: { isWanted: isLeaf, instead: () => null },
  missing: { isWanted: isLeaf, instead: () => undefined },
  'no record': { isWanted: isRecord, instead: () => null },
  'no list': { isWanted: Array.isArray, instead: () => null },
  'an empty list': { isWanted: (value: unknown) => Array.isArray(value) && value.length > 0, instead: () => [] },
  'a list with the record': { isWanted: isRecord, instead: (value: unknown) => [value] },
  'another type': { isWanted: (value: unknown) => value !== null, instead: another },
  'one without it': { isWanted: isLeaf, instead: () => null, isAlone: true },
  'one of another type': { isWanted: (value: unknown) => value !== null, instead: another, isAlone: true },
} satisfies { readonly [kind: string]: Way };
export type Kind = keyof typeof ways;
export const kinds = Object.keys(ways) as readonly Kind[];
export const wayOf = (kind: Kind): Way => ways[kind];

const long = 3;
/** Every field of a kind; how many things a list holds makes no difference to its path. */
function fieldsOf(body: unknown, kind: Kind): readonly Field[] {
  const { isWanted, isAlone } = wayOf(kind);
  const found: Field[] = [];
  const look = (holder: Holder, above: string, isSecond: boolean) => {
    const isList = Array.isArray(holder);
    for (const [name, value] of Object.entries(holder)) {
      const path = isList ? above : `${above}.${name}`;
      const isIn = isSecond || (isList && holder.length >= long && name === '1');
      const last = path.slice(path.lastIndexOf('.') + 1);
      if ((!isAlone || isIn) && isWanted(value, last)) found.push({ path, holder, name });
      if (typeof value === 'object' && value) look(value as Holder, path, isIn);
    }
  };
  if (typeof body === 'object' && body) look(body as Holder, '', false);
  return found;
}
/** What of a reply can be spoiled in this way. */
export const pathsOf = (body: unknown, kind: Kind) => [...new Set(fieldsOf(body, kind).map(({ path }) => path))];
/** Whether there are such fields; they are spoiled. */
export function spoilFields(body: unknown, kind: Kind, paths: readonly string[]) {
  const fields = fieldsOf(body, kind).filter(({ path }) => paths.includes(path));
  for (const { holder, name } of fields) holder[name] = wayOf(kind).instead(holder[name], name);
  return fields.length > 0;
}
/** For each way in which journeys spoil a reply, how many fields it has. */
export const countFields = (body: unknown) => ({
  null: pathsOf(body, 'no list').length,
  type: pathsOf(body, 'another type').length,
});
/** Sends the real reply with one field spoiled, and tells its path. */
export const spoil = (kind: Kind) => async (route: Route, _isFirst: boolean, which: number) => {
  const response = await route.fetch();
  const body: unknown = await response.json().catch(() => undefined);
  const paths = pathsOf(body, kind);
  const path = paths[which % paths.length];
  if (path === undefined) return void (await route.fulfill({ response }));
  spoilFields(body, kind, [path]);
  await route.fulfill({ response, json: body });
  return `${kind} in place of ${path}, of ${paths.length}`;
};
