import { decodeHtmlEntities } from './htmlEntities';
import { type FieldKind, fieldKinds, getFieldKind, getRecordName, requiredFields, textLists } from './replyFields';

const invalid = Symbol();
const isRecord = (value: unknown) => typeof value === 'object' && !!value && !Array.isArray(value);
const timePattern = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d(?::\d\d)?)(\.\d{1,3})?\d*(Z|[+-]\d\d:?\d\d)?)?$/;
/** All other times are local, so their time zone is ignored. */
const zonedFields = /^(Deadline|EntryDate|LastModifiedDate|Point\w+Date|ReservationExpireDate)$/;
/** Normalizes a date or time to ISO format. */
function parseTime(text: string, name: string) {
  // The server's empty date
  if (!text || text.startsWith('0001-')) return;
  // Fast path for the usual format
  if (text.length === 19 && text[10] === 'T') return text;
  if (/^\d\d:\d\d/.test(text)) return text;
  const match = timePattern.exec(text.replace(/^(\d\d)\.(\d\d)\.(\d{4})/, '$3-$2-$1'));
  if (!match) return invalid;
  const [, day, clock, fraction = '', zone = ''] = match;
  if (!clock) return day;
  return `${day}T${clock}${zonedFields.test(name) ? fraction + zone : ''}`;
}
function parseNumber(value: unknown) {
  if (value === '') return;
  const number = typeof value === 'string' ? Number(value) : value;
  if (typeof number !== 'number' || Number.isNaN(number)) return invalid;
  // Removes rounding errors: 15.000000000000002
  const rounded = Math.round(number * 1e6) / 1e6;
  return Number.isInteger(number) || Math.abs(rounded - number) > 1e-8 ? number : rounded;
}
function parseAmount(value: unknown, name: string) {
  const sum = parseNumber(value);
  // Amounts are never negative; rooms and payments never cost 0
  if (typeof sum !== 'number' || sum > 0) return sum;
  return sum < 0 || /^(NetPrice|TotalChargeAmount)$/.test(name) ? undefined : sum;
}
const parseList = (value: unknown) => (Array.isArray(value) ? value : invalid);
/** Displayed names may contain HTML: "Mavi &amp; Co". */
const displayedFields = /(Name|City|District)$/;
const stripMarkup = (markup: string) =>
  decodeHtmlEntities(markup.replace(/<\/?[a-z][^>]*>/gi, ' '))
    .replace(/\s+/g, ' ')
    .trim();
function parseText(value: unknown, name: string) {
  if (typeof value !== 'string' && typeof value !== 'number') return invalid;
  const text = `${value}`;
  return /[<&]/.test(text) && displayedFields.test(name) ? stripMarkup(text) : text;
}

/** Parsers by kind: undefined if empty, `invalid` if malformed. */
const parsers: { readonly [Name in FieldKind]: (value: unknown, name: string) => unknown } = {
  list: parseList,
  some: parseList,
  extra: parseList,
  set: parseList,
  record: (value) => (isRecord(value) ? value : invalid),
  number: parseNumber,
  sum: parseAmount,
  text: parseText,
  time: (value, name) => (typeof value === 'string' ? parseTime(value, name) : invalid),
  flag: (value) => (typeof value === 'number' ? value !== 0 : typeof value === 'boolean' ? value : invalid),
  // Only canonical numbers: "007" stays a string
  id: (value, name) =>
    `${Number(value)}` === value || typeof value === 'number' ? parseNumber(value) : parseText(value, name),
};
function parseValue(kind: FieldKind | undefined, name: string, value: unknown) {
  // `null` counts as absent
  if (value === null || value === undefined) return;
  const parsed = kind ? parsers[kind](value, name) : value;
  if (parsed === invalid) throw new TypeError(`${name} is no ${kind}`);
  return parsed;
}
const noFields: readonly never[] = [];
const isEmpty = (value: unknown) => value === undefined || (value as { readonly length?: number }).length === 0;

/**
 * Parses the body of a reply by its field names. Throws if a value has the wrong type. Lists of independent entries
 * skip invalid ones, unless all are invalid; `onSkip` gets the reason.
 */
export function parseReply<Body>(body: Body, onSkip: (reason: unknown) => void = () => undefined): Body {
  const parseFields = (value: unknown, recordName: string): unknown => {
    if (typeof value !== 'object' || !value) return value;
    const members = value as { [name: string]: unknown };
    for (const name in members) {
      if (Array.isArray(value)) members[name] = parseEntry(members[name], recordName);
      else {
        const kind = getFieldKind(recordName, name);
        const member = parseValue(kind, name, members[name]);
        const isStrict = kind !== 'some' && kind !== 'extra' && kind !== 'set';
        members[name] =
          isStrict || !member
            ? parseFields(member, getRecordName(recordName, name))
            : parseEntries(member as unknown[], name, kind);
      }
    }
    if (!Array.isArray(value))
      for (const alternatives of requiredFields[recordName] ?? noFields)
        if (alternatives.every((name) => isEmpty(members[name])))
          throw new TypeError(`${recordName} without ${alternatives}`);
    return value;
  };
  const parseEntry = (entry: unknown, list: string) => {
    // One list of buses per direction
    if (list === 'Legs' && Array.isArray(entry)) return parseEntries(entry, list);
    const isExpectedType = isRecord(entry) ? !textLists.has(list) : entry !== null && textLists.has(list);
    if (!isExpectedType && fieldKinds.has(list)) throw new TypeError(`${list} has something else in it`);
    return parseFields(entry, list);
  };
  const parseEntries = (entries: readonly unknown[], list: string, kind: FieldKind = 'some') => {
    let failure: unknown;
    const readable = entries.filter((entry) => {
      try {
        parseEntry(entry, list);
        return true;
      } catch (reason) {
        failure = reason;
        onSkip(reason);
        return false;
      }
    });
    if (failure && kind === 'set') return [];
    if (failure && kind === 'some' && !readable.length) throw failure;
    return readable;
  };
  return (Array.isArray(body) ? parseEntries(body, '') : parseFields(body, '')) as Body;
}
