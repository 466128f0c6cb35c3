import { randomId } from './randomId';
import { onUnhandledError, type UnhandledError } from './unhandledErrors';

// The service's SDK would make the bundle a third larger, so events are sent by HTTP.
export const startCrashReports = (dsn: string) => {
  const [, scheme, key, host, path, project] = /^(https?:\/\/)(\w+)@([^/]+)\/(.*?)(\d+)$/.exec(dsn) ?? [];
  if (!project) return;
  const url = `${scheme}${host}/${path}api/${project}/envelope/?sentry_key=${key}&sentry_version=7`;
  const report = (failure: UnhandledError) => {
    const { name = '', message = `${failure}`, stack = '' } = failure ?? {};
    const event_id = randomId();
    const exception = { values: [{ type: name, value: message }] };
    const event = { event_id, platform: 'javascript', level: 'error', exception, extra: { stack } };
    const body = [{ event_id }, { type: 'event' }, event].map((line) => JSON.stringify(line)).join('\n');
    fetch(url, { method: 'POST', keepalive: true, body }).catch(() => undefined);
  };
  onUnhandledError({ onError: report, onRejection: report });
};
