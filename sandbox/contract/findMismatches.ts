/*
 * Compares a parsed reply with its description, level by level, and returns one text per mismatch;
 * an empty list means that none was found. Fields that the description doesn't name are ignored.
 * Lists add no index to the path, so several entries can yield the same text.
 */
import type { Field, Fields, ValueType } from './fields';

const isId = (value: unknown) => typeof value === 'number' || typeof value === 'string';
const checks: { readonly [type in ValueType]: (value: unknown) => boolean } = {
  string: (value) => typeof value === 'string',
  number: (value) => typeof value === 'number',
  boolean: (value) => typeof value === 'boolean',
  id: isId,
  code: isId,
  fee: (value) => typeof value === 'number',
  flag: (value) => typeof value === 'boolean' || value === 1 || value === 0,
  // Date and time are both optional: "2026-12-24", "10:05" and the two joined by "T" pass.
  localTime: (value) => /^(\d{4}-\d\d-\d\d)?T?(\d\d:\d\d.*)?$/.test(`${value}`),
  timestamp: (value) => !Number.isNaN(Date.parse(`${value}`)),
  seatNumbers: (value) => isId(value) || Array.isArray(value),
  unknown: () => true,
};

/** Lists the missing and wrong values of a reply: "Products.Tickets.Id is no id". */
export function findMismatches(value: unknown, field: Field, path = 'reply'): readonly string[] {
  if (typeof field === 'string') return checks[field](value) ? [] : [`${path} is no ${field}`];
  if (Array.isArray(field))
    return Array.isArray(value)
      ? value.flatMap((entry) => findMismatches(entry, field[0], path))
      : [`${path} is no list`];
  if (typeof value !== 'object' || value === null) return [`${path} is no record`];
  return Object.entries(field as Fields).flatMap(([label, member]) => {
    const name = label.replace('?', '');
    const found = (value as Readonly<Record<string, unknown>>)[name];
    const isMissing = found === undefined || found === null;
    // Both marks for optional fields meet here: `sometimes('id')` yields `['id', true]`, and
    // "Age?" yields `true` because removing "?" changed the label.
    const [type, isOptional] =
      typeof member === 'object' && 'sometimes' in member ? [member.sometimes!, true] : [member, name !== label];
    if (isMissing) return isOptional || type === 'fee' ? [] : [`${path}.${name} is missing`];
    return findMismatches(found, type, `${path}.${name}`);
  });
}
