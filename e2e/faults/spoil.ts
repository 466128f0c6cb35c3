import type { Route } from '@playwright/test';

type Holder = { [name: string]: unknown };
interface Field {
  /** Its names from the top, without places in lists: "Products.Legs.Segments". */
  readonly path: string;
  readonly holder: Holder;
  readonly name: string;
}
/** The first field of each kind; how many things a list holds makes no difference. */
export function fieldsOf(body: unknown, isWanted: (value: unknown) => boolean): readonly Field[] {
  const found = new Map<string, Field>();
  const look = (holder: Holder, above: string) => {
    for (const [name, value] of Object.entries(holder)) {
      const path = Array.isArray(holder) ? above : `${above}.${name}`;
      if (isWanted(value) && !found.has(path)) found.set(path, { path, holder, name });
      if (typeof value === 'object' && value) look(value as Holder, path);
    }
  };
  if (typeof body === 'object' && body) look(body as Holder, '');
  return [...found.values()];
}
/** What a value of another type could be. */
const another = (value: unknown) => (typeof value === 'string' ? { a: 1 } : 'x');

/** What of a reply can be spoiled, one at a time. */
const kinds = {
  null: { isWanted: Array.isArray, instead: () => null },
  type: { isWanted: (value: unknown) => value !== null, instead: another },
};
export const countFields = (body: unknown) => ({
  null: fieldsOf(body, kinds.null.isWanted).length,
  type: fieldsOf(body, kinds.type.isWanted).length,
});
/** Sends the real reply with one field spoiled, and tells its path. */
export const spoil = (kind: keyof typeof kinds) => async (route: Route, _isFirst: boolean, which: number) => {
  const response = await route.fetch();
  const body: unknown = await response.json().catch(() => undefined);
  const { isWanted, instead } = kinds[kind];
  const fields = fieldsOf(body, isWanted);
  const field = fields[which % fields.length];
  if (!field) return void (await route.fulfill({ response }));
  field.holder[field.name] = instead(field.holder[field.name]);
  await route.fulfill({ response, json: body });
  return `${kind} in place of ${field.path}, of ${fields.length}`;
};
