import { type Area, type Call, open, page, refuse } from './api';
import type { Received, Switch } from './doorCalls';
import { doorPage } from './doorPage';
import { forget } from './kept';
import { sentTo } from './outbox';
import { endSessions, travellersOf } from './sessions';

const most = 5000;
let received: Received[] = [];
let seen = new Map<string, number>();
let switches: Switch[] = [];
let downs: { key?: string; until: number }[] = [];

const isFor = (key: string | undefined, call: { key: string; session: string }) =>
  !key || key === call.key || key === call.session;

/** Cards are received, but never kept: the list shows which one it was. */
const withoutCards = (body: unknown) =>
  JSON.parse(
    JSON.stringify(body, (name, value) => {
      if (/^(ccv|cvv)$/i.test(name)) return value && '***';
      return /^cardnumber$/i.test(name) ? `${value}`.replace(/^(\d{6})\d+(\d{4})$/, '$1******$2') : value;
    }),
  );

export function record(method: string, call: Call<never>): Received {
  const session = String(call.headers['lormo-session-id'] ?? '');
  const same = `${call.key} ${session} ${method} ${call.path} ${call.query} ${JSON.stringify(call.body)}`;
  const repeat = seen.get(same) ?? 0;
  seen.set(same, repeat + 1);
  const { key, path, headers } = call;
  const entry = {
    at: new Date().toISOString(),
    key,
    method,
    path,
    query: String(call.query),
    headers,
    body: withoutCards(call.body),
    session,
    repeat,
  };
  received.push(entry);
  if (received.length > most) received = received.slice(most / 5);
  return entry;
}
export const isDown = (key: string, session: string) =>
  downs.some((one) => one.until > Date.now() && isFor(one.key, { key, session }));

export function takeSwitch(call: Received): Switch | undefined {
  const found = switches.find(
    ({ path, key }) =>
      isFor(key, call) &&
      (!path || (path.endsWith('*') ? call.path.startsWith(path.slice(0, -1)) : path === call.path)),
  );
  if (found) {
    found.times = (found.times ?? 1) - 1;
    if (found.times < 1) switches = switches.filter((one) => one !== found);
  }
  return found;
}

interface Order extends Switch {
  readonly seconds?: number;
  readonly email?: string;
  readonly change?: Record<string, unknown>;
}
/** A test's own key, unless the order names another; "" reaches everybody. */
const keyOf = (call: Call<Order>) => call.body.key ?? (call.key || undefined);
const asked = (call: Call<unknown>) => {
  const key = call.query.get('key') ?? call.key;
  const path = call.query.get('path');
  return received.filter((one) => isFor(key, one) && (!path || one.path === path));
};

const door: Area = {
  'GET /sandbox': open(() => ({ status: 302, headers: { location: '/sandbox/' } })),
  'GET /sandbox/': open((call) =>
    page(
      'Lormo sandbox',
      doorPage(asked(call).slice(-50).reverse(), switches, sentTo(call.query.get('key') ?? call.key)),
    ),
  ),
  'GET /sandbox/calls': open((call) => ({ body: asked(call) })),
  'GET /sandbox/events': open((call) => ({
    body: asked(call)
      .filter(({ path }) => path === '/api/analytics')
      .flatMap(({ body }) => (body as { events?: unknown[] }).events ?? []),
  })),
  'POST /sandbox/next': open((call: Call<Order>) => {
    const { status = 400 } = call.body;
    if (!(Number.isInteger(status) && status >= 200 && status < 600)) refuse('Sandbox', 'NoSuchStatus', `${status}`);
    switches.push({ ...call.body, key: keyOf(call) });
    return {};
  }),
  'POST /sandbox/down': open((call: Call<Order>) => {
    downs = downs.filter((one) => one.until > Date.now());
    downs.push({ key: keyOf(call), until: Date.now() + 1000 * (call.body.seconds ?? 5) });
    return {};
  }),
  'POST /sandbox/end': open((call: Call<Order>) => ({ body: { ended: endSessions(keyOf(call)) } })),
  'POST /sandbox/traveller': open((call: Call<Order>) => {
    const found = travellersOf(keyOf(call) ?? '').find((one) => one.email === call.body.email);
    if (!found) refuse('Sandbox', 'NoSuchTraveller', call.body.email);
    const { UserDetail, ...rest } = call.body.change ?? {};
    Object.assign(found, rest);
    Object.assign(found.UserDetail, UserDetail);
    return { body: found };
  }),
  'POST /sandbox/reset': open((call: Call<Order>) => {
    const key = keyOf(call);
    received = received.filter((one) => !isFor(key, one));
    switches = switches.filter((one) => key && one.key !== key);
    downs = downs.filter((one) => key && one.key !== key);
    seen = new Map([...seen].filter(([same]) => key && !same.startsWith(`${key} `)));
    endSessions(key);
    forget(key);
    return {};
  }),
  'POST /api/analytics': open(() => ({ body: { code: 200 } })),
  'POST /api/1/envelope/': open(() => ({})),
};
export default door;
