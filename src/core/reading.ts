import { decode } from './entities';
import { insideOf, type Kind, kindIn, kinds, needed, ofTexts } from './replyNames';

const wrong = Symbol();
const isRecord = (value: unknown) => typeof value === 'object' && !!value && !Array.isArray(value);
const time = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d(?::\d\d)?)(\.\d{1,3})?\d*(Z|[+-]\d\d:?\d\d)?)?$/;
/** The others are a place's own times: a zone that is told with them changes nothing. */
const moments = /^(Deadline|EntryDate|LastModifiedDate|Point\w+Date|ReservationExpireDate)$/;
/** In the one form that all of the app reads. */
function timeOf(text: string, name: string) {
  // The first year stands for no time at all
  if (!text || text.startsWith('0001-')) return;
  // As most are: results tell thousands
  if (text.length === 19 && text[10] === 'T') return text;
  if (/^\d\d:\d\d/.test(text)) return text;
  const found = time.exec(text.replace(/^(\d\d)\.(\d\d)\.(\d{4})/, '$3-$2-$1'));
  if (!found) return wrong;
  const [, day, clock, fraction = '', zone = ''] = found;
  if (!clock) return day;
  return `${day}T${clock}${moments.test(name) ? fraction + zone : ''}`;
}
function numberOf(value: unknown) {
  if (value === '') return;
  const number = typeof value === 'string' ? Number(value) : value;
  if (typeof number !== 'number' || Number.isNaN(number)) return wrong;
  // What was added up elsewhere ends in crumbs: 15.000000000000002
  const rounded = Math.round(number * 1e6) / 1e6;
  return Number.isInteger(number) || Math.abs(rounded - number) > 1e-8 ? number : rounded;
}
function sumOf(value: unknown, name: string) {
  const sum = numberOf(value);
  // Nobody pays less than nothing, and no room or payment is for nothing
  if (typeof sum !== 'number' || sum > 0) return sum;
  return sum < 0 || /^(NetPrice|TotalChargeAmount)$/.test(name) ? undefined : sum;
}
const listOf = (value: unknown) => (Array.isArray(value) ? value : wrong);
/** What is shown as it stands may come from a web page: "Mavi &amp; Co". */
const shown = /(Name|City|District)$/;
const plain = (markup: string) =>
  decode(markup.replace(/<\/?[a-z][^>]*>/gi, ' '))
    .replace(/\s+/g, ' ')
    .trim();
function textOf(value: unknown, name: string) {
  if (typeof value !== 'string' && typeof value !== 'number') return wrong;
  const text = `${value}`;
  return /[<&]/.test(text) && shown.test(name) ? plain(text) : text;
}

/** What a value says as one of its kind: nothing, or something `wrong`. */
const readers: { readonly [Name in Kind]: (value: unknown, name: string) => unknown } = {
  list: listOf,
  some: listOf,
  extra: listOf,
  set: listOf,
  record: (value) => (isRecord(value) ? value : wrong),
  number: numberOf,
  sum: sumOf,
  text: textOf,
  time: (value, name) => (typeof value === 'string' ? timeOf(value, name) : wrong),
  flag: (value) => (typeof value === 'number' ? value !== 0 : typeof value === 'boolean' ? value : wrong),
  // Only what is written as a number would be is one: "007" is another
  id: (value, name) =>
    `${Number(value)}` === value || typeof value === 'number' ? numberOf(value) : textOf(value, name),
};
function promised(kind: Kind | undefined, name: string, value: unknown) {
  // "None" may come as `null`: it is as good as absent
  if (value === null || value === undefined) return;
  const said = kind ? readers[kind](value, name) : value;
  if (said === wrong) throw new TypeError(`${name} is no ${kind}`);
  return said;
}
const nothing: readonly never[] = [];
const isNone = (value: unknown) => value === undefined || (value as { readonly length?: number }).length === 0;

/**
 * The body of a reply, as its names promise it. It fails on what is something else: nothing true can be said of that.
 * Only where several stand side by side is one left out, unless none can be read; `leaveOut` hears why.
 */
export function asPromised<Body>(body: Body, leaveOut: (why: unknown) => void = () => undefined): Body {
  const read = (value: unknown, holder: string): unknown => {
    if (typeof value !== 'object' || !value) return value;
    const members = value as { [name: string]: unknown };
    for (const name in members) {
      if (Array.isArray(value)) members[name] = part(members[name], holder);
      else {
        const kind = kindIn(holder, name);
        const member = promised(kind, name, members[name]);
        const isWhole = kind !== 'some' && kind !== 'extra' && kind !== 'set';
        members[name] =
          isWhole || !member ? read(member, insideOf(holder, name)) : several(member as unknown[], name, kind);
      }
    }
    if (!Array.isArray(value))
      for (const either of needed[holder] ?? nothing)
        if (either.every((name) => isNone(members[name]))) throw new TypeError(`${holder} without ${either}`);
    return value;
  };
  const part = (entry: unknown, list: string) => {
    // Buses come in a list for each way
    if (list === 'Legs' && Array.isArray(entry)) return several(entry, list);
    const isFit = isRecord(entry) ? !ofTexts.has(list) : entry !== null && ofTexts.has(list);
    if (!isFit && kinds.has(list)) throw new TypeError(`${list} has something else in it`);
    return read(entry, list);
  };
  const several = (entries: readonly unknown[], list: string, kind: Kind = 'some') => {
    let failure: unknown;
    const readable = entries.filter((entry) => {
      try {
        part(entry, list);
        return true;
      } catch (why) {
        failure = why;
        leaveOut(why);
        return false;
      }
    });
    if (failure && kind === 'set') return [];
    if (failure && kind === 'some' && !readable.length) throw failure;
    return readable;
  };
  return (Array.isArray(body) ? several(body, '') : read(body, '')) as Body;
}
