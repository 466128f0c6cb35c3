// One JSON call to the event service's plain HTTP interface: no native part, the same on phones and in the browser.
import { randomId } from './randomId';
import { get, set } from './storage';

interface Event {
  readonly event_type: string;
  readonly event_properties?: object;
  readonly user_properties?: object;
  readonly user_id?: string;
  readonly time: number;
}
let service: { readonly url: string; readonly key: string; readonly platform: string } | undefined;
let userId: string | undefined;
let waiting: readonly Event[] = [];
let isTimed = false;

/** Tells installations apart, also across sign-outs. */
const findInstallation = async () => {
  const known = await get('ANALYTICS_ID').catch(() => undefined);
  if (typeof known === 'string') return known;
  const id = randomId();
  set('ANALYTICS_ID', id).catch(() => undefined);
  return id;
};
let installation: Promise<string> | undefined;

const flushIn = (ms: number) => {
  if (!isTimed) setTimeout(flush, ms);
  isTimed = true;
};
async function flush() {
  isTimed = false;
  if (!service) return;
  const { url, key, platform } = service;
  const events = waiting;
  waiting = [];
  installation ??= findInstallation();
  const common = { platform, device_id: await installation };
  const body = JSON.stringify({ api_key: key, events: events.map((event) => ({ ...event, ...common })) });
  const headers = { 'Content-Type': 'application/json' };
  const isDone = await fetch(url, { method: 'POST', headers, body }).then(
    // What is refused now is refused the next time too, unless it was too much at once
    ({ ok, status }) => ok || (status >= 400 && status < 500 && status !== 429),
    () => false,
  );
  if (isDone) return;
  waiting = [...events, ...waiting].slice(-500);
  flushIn(30_000);
}
const put = (event: Omit<Event, 'time' | 'user_id'>) => {
  waiting = [...waiting, { ...event, user_id: userId, time: Date.now() }];
  flushIn(1000);
};

export const analytics = {
  start: (url: string, key: string, platform: string) => {
    if (/^https?:/.test(url)) service = { url, key, platform };
  },
  setUser: (id: string | undefined) => {
    userId = id;
  },
  setProperty: (name: string, value: string) =>
    put({ event_type: '$identify', user_properties: { $set: { [name]: value } } }),
  event: (name: string, properties: object) => put({ event_type: name, event_properties: properties }),
  screen: (name: string) =>
    put({ event_type: 'screen_view', event_properties: { screen_name: name, screen_class: name } }),
};
