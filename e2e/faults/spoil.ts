import type { Route } from '@playwright/test';

type Holder = { [name: string]: unknown };
interface Field {
  /** Its names from the top, without places in lists: "Products.Legs.Segments". */
  readonly path: string;
  readonly holder: Holder;
  readonly name: string;
}
/** The first field of each kind; how many things a list holds makes no difference. */
function fieldsOf(body: unknown, isWanted: (value: unknown) => boolean): readonly Field[] {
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
/** Whoever reads it on a screen has met a field that was spoiled. */
export const mark = 'spoilt';
/** What a value of another type could be; an id may be a text. */
const another = (value: unknown, name: string) =>
  typeof value === 'string' || /Id$/.test(name) ? { [mark]: 1 } : mark;

/** What of a reply can be spoiled, one at a time. */
const kinds = {
  null: { isWanted: Array.isArray, instead: () => null },
  type: { isWanted: (value: unknown) => value !== null, instead: another },
};
export type Kind = keyof typeof kinds;
export const pathsOf = (body: unknown, kind: Kind) => fieldsOf(body, kinds[kind].isWanted).map(({ path }) => path);
export const countFields = (body: unknown) => ({
  null: pathsOf(body, 'null').length,
  type: pathsOf(body, 'type').length,
});
/** Whether there is such a field; it is spoiled. */
export function spoilField(body: unknown, kind: Kind, path: string) {
  const { isWanted, instead } = kinds[kind];
  const field = fieldsOf(body, isWanted).find((one) => one.path === path);
  if (field) field.holder[field.name] = instead(field.holder[field.name], field.name);
  return !!field;
}
/** Sends the real reply with one field spoiled, and tells its path. */
export const spoil = (kind: Kind) => async (route: Route, _isFirst: boolean, which: number) => {
  const response = await route.fetch();
  const body: unknown = await response.json().catch(() => undefined);
  const paths = pathsOf(body, kind);
  const path = paths[which % paths.length];
  if (path === undefined) return void (await route.fulfill({ response }));
  spoilField(body, kind, path);
  await route.fulfill({ response, json: body });
  return `${kind} in place of ${path}, of ${paths.length}`;
};
