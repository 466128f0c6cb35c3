/*
 * Records the calls that the sandbox receives and lets tests disturb later ones with prepared
 * replies and outages. The state lives in the variables of this module, so a restart clears it.
 * `record` makes the entry that `takeOverride` matches, and the routes below read or change the
 * same lists. A key limits an effect to one test or session; without a key it reaches everybody.
 */
import { type Call, page, publicRoute, type RouteHandlers, throwApiError } from './api';
import type { CallOverride, ReceivedCall } from './controlCalls';
import { renderControlPage } from './controlPage';
import { clearStores } from './keyedStore';
import { getSentMessages } from './outbox';
import { endSessions, getTravellers } from './sessions';

const maxRecords = 5000;
let receivedCalls: ReceivedCall[] = [];
let callCounts = new Map<string, number>();
let overrides: CallOverride[] = [];
let outages: { key?: string; until: number }[] = [];

/**
 * A key may be a test's key or a session id; undefined and "" match every call.
 */
const matchesKey = (key: string | undefined, call: { key: string; session: string }) =>
  !key || key === call.key || key === call.session;

/** Masks card data, so that it is never stored. */
const redactCards = (body: unknown) =>
  JSON.parse(
    JSON.stringify(body, (name, value) => {
      if (/^(ccv|cvv)$/i.test(name)) return value && '***';
      // Keeps the first six and last four digits: "1234567890123456" becomes "123456******3456".
      return /^cardnumber$/i.test(name) ? `${value}`.replace(/^(\d{6})\d+(\d{4})$/, '$1******$2') : value;
    }),
  );

export function record(method: string, call: Call<never>): ReceivedCall {
  const session = String(call.headers['lormo-session-id'] ?? '');
  // The key must stay in front, followed by a space: a reset finds the counters to drop by that
  // prefix.
  const same = `${call.key} ${session} ${method} ${call.path} ${call.query} ${JSON.stringify(call.body)}`;
  const repeat = callCounts.get(same) ?? 0;
  callCounts.set(same, repeat + 1);
  const { key, path, headers } = call;
  const entry = {
    at: new Date().toISOString(),
    key,
    method,
    path,
    query: String(call.query),
    headers,
    body: redactCards(call.body),
    session,
    repeat,
  };
  receivedCalls.push(entry);
  // Drops the oldest fifth at once: the 5001st call leaves 4001 entries.
  if (receivedCalls.length > maxRecords) receivedCalls = receivedCalls.slice(maxRecords / 5);
  // This is the stored object itself, so a `status` set on it later shows in the list of calls.
  return entry;
}
export const hasOutage = (key: string, session: string) =>
  outages.some((one) => one.until > Date.now() && matchesKey(one.key, { key, session }));

export function takeOverride(call: ReceivedCall): CallOverride | undefined {
  const found = overrides.find(
    ({ path, key }) =>
      matchesKey(key, call) &&
      (!path || (path.endsWith('*') ? call.path.startsWith(path.slice(0, -1)) : path === call.path)),
  );
  if (found) {
    // Counts down in place: with `times` 2, the first call leaves 1 and the second removes the
    // override. The oldest match is used up first.
    found.times = (found.times ?? 1) - 1;
    if (found.times < 1) overrides = overrides.filter((one) => one !== found);
  }
  return found;
}

interface ControlRequest extends CallOverride {
  readonly seconds?: number;
  readonly email?: string;
  readonly change?: Record<string, unknown>;
}
/** The key in the request, or else the test's own; "" affects everybody. */
const getTargetKey = (call: Call<ControlRequest>) => call.body.key ?? (call.key || undefined);
/** The key whose records a request reads. */
export const getQueriedKey = (call: Call<unknown>) => call.query.get('key') ?? call.key;
const findReceivedCalls = (call: Call<unknown>) => {
  const key = getQueriedKey(call);
  const path = call.query.get('path');
  return receivedCalls.filter((one) => matchesKey(key, one) && (!path || one.path === path));
};

const controlApi: RouteHandlers = {
  'GET /sandbox': publicRoute(() => ({ status: 302, headers: { location: '/sandbox/' } })),
  'GET /sandbox/': publicRoute((call) =>
    page(
      'Lormo sandbox',
      renderControlPage(findReceivedCalls(call).slice(-50).reverse(), overrides, getSentMessages(getQueriedKey(call))),
    ),
  ),
  'GET /sandbox/calls': publicRoute((call) => ({ body: findReceivedCalls(call) })),
  'GET /sandbox/events': publicRoute((call) => ({
    body: findReceivedCalls(call)
      .filter(({ path }) => path === '/api/analytics')
      .flatMap(({ body }) => (body as { events?: unknown[] }).events ?? []),
  })),
  'POST /sandbox/next': publicRoute((call: Call<ControlRequest>) => {
    const { status = 400 } = call.body;
    // The default of 400 only serves this check; an override without a status is stored without
    // one.
    if (!(Number.isInteger(status) && status >= 200 && status < 600))
      throwApiError('Sandbox', 'NoSuchStatus', `${status}`);
    overrides.push({ ...call.body, key: getTargetKey(call) });
    return {};
  }),
  'POST /sandbox/down': publicRoute((call: Call<ControlRequest>) => {
    // Expired outages are removed only here and by a reset; `hasOutage` merely ignores them.
    outages = outages.filter((one) => one.until > Date.now());
    outages.push({ key: getTargetKey(call), until: Date.now() + 1000 * (call.body.seconds ?? 5) });
    return {};
  }),
  'POST /sandbox/end': publicRoute((call: Call<ControlRequest>) => ({
    body: { ended: endSessions(getTargetKey(call)) },
  })),
  'POST /sandbox/traveller': publicRoute((call: Call<ControlRequest>) => {
    const found = getTravellers(getTargetKey(call) ?? '').find((one) => one.email === call.body.email);
    if (!found) throwApiError('Sandbox', 'NoSuchTraveller', call.body.email);
    // `Object.assign` is shallow, so `UserDetail` is merged separately; otherwise a change of one
    // detail would replace all the others.
    const { UserDetail, ...rest } = call.body.change ?? {};
    Object.assign(found, rest);
    Object.assign(found.UserDetail, UserDetail);
    return { body: found };
  }),
  'POST /sandbox/reset': publicRoute((call: Call<ControlRequest>) => {
    const key = getTargetKey(call);
    receivedCalls = receivedCalls.filter((one) => !matchesKey(key, one));
    // Without a key nothing is kept. With one, overrides for everybody stay, since their key
    // differs.
    overrides = overrides.filter((one) => key && one.key !== key);
    outages = outages.filter((one) => key && one.key !== key);
    callCounts = new Map([...callCounts].filter(([same]) => key && !same.startsWith(`${key} `)));
    endSessions(key);
    clearStores(key);
    return {};
  }),
  'POST /api/analytics': publicRoute(() => ({ body: { code: 200 } })),
  'POST /api/1/envelope/': publicRoute(() => ({})),
};
export default controlApi;
