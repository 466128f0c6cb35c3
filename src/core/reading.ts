const isOf = {
  text: (value: unknown) => typeof value === 'string',
  number: (value: unknown) => Number.isFinite(value),
  id: (value: unknown) => typeof value === 'string' || typeof value === 'number',
  list: Array.isArray,
};

/** Fails on a record in which one of these is something else: a reply with it can't be read. Each may be absent. */
export function checked<Fields extends object>(
  record: Fields,
  types: { readonly [Name in keyof Fields]?: keyof typeof isOf },
): Fields {
  for (const name in types) {
    const [value, type] = [record[name], types[name]];
    if (type && (value ?? undefined) !== undefined && !isOf[type](value)) throw new TypeError(`${name} is no ${type}`);
  }
  return record;
}
