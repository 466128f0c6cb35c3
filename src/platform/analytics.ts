// Uses the event service's HTTP API, which needs no native module and also works in browsers.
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
let queue: readonly Event[] = [];
let isFlushScheduled = false;

/** The id stays the same after signing out. */
const loadInstallationId = async () => {
  const storedId = await get('ANALYTICS_ID').catch(() => undefined);
  if (typeof storedId === 'string') return storedId;
  const id = randomId();
  set('ANALYTICS_ID', id).catch(() => undefined);
  return id;
};
let installationId: Promise<string> | undefined;

/** Drops the oldest events: without a network or a service, they would pile up. */
const setQueue = (events: readonly Event[]) => {
  queue = events.slice(-500);
};
const scheduleFlush = (ms: number) => {
  if (!isFlushScheduled) setTimeout(flush, ms);
  isFlushScheduled = true;
};
async function flush() {
  isFlushScheduled = false;
  if (!service) return;
  const { url, key, platform } = service;
  const events = queue;
  queue = [];
  installationId ??= loadInstallationId();
  const common = { platform, device_id: await installationId };
  const body = JSON.stringify({ api_key: key, events: events.map((event) => ({ ...event, ...common })) });
  const headers = { 'Content-Type': 'application/json' };
  const isSent = await fetch(url, { method: 'POST', headers, body }).then(
    // Client errors are permanent, except for 429 (too many requests)
    ({ ok, status }) => ok || (status >= 400 && status < 500 && status !== 429),
    () => false,
  );
  if (isSent) return;
  setQueue([...events, ...queue]);
  scheduleFlush(30_000);
}
const enqueue = (event: Omit<Event, 'time' | 'user_id'>) => {
  setQueue([...queue, { ...event, user_id: userId, time: Date.now() }]);
  scheduleFlush(1000);
};

export const analytics = {
  start: (url: string, key: string, platform: string) => {
    if (/^https?:/.test(url)) service = { url, key, platform };
  },
  setUser: (id: string | undefined) => {
    userId = id;
  },
  setProperty: (name: string, value: string) =>
    enqueue({ event_type: '$identify', user_properties: { $set: { [name]: value } } }),
  event: (name: string, properties: object) => enqueue({ event_type: name, event_properties: properties }),
  screen: (name: string) =>
    enqueue({ event_type: 'screen_view', event_properties: { screen_name: name, screen_class: name } }),
};
