import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { start } from './server';

type Headers = Readonly<Record<string, string>>;

/** A sandbox of a test's own, and a way to call it. */
export function served() {
  const folder = mkdtempSync(join(tmpdir(), 'app-'));
  writeFileSync(join(folder, 'index.html'), '<title>Lormo</title>');
  let [address, close] = ['', () => {}];
  beforeAll(async () => {
    const server = await start(0, folder);
    address = `http://localhost:${server.port}`;
    close = server.close;
  });
  afterAll(() => close());

  async function call(path: string, body?: object, headers: Headers = {}) {
    const method = body ? 'POST' : 'GET';
    const url = path.startsWith('/') ? address + path : path;
    const reply = await fetch(url, { method, headers, body: body && JSON.stringify(body), redirect: 'manual' });
    const text = await reply.text();
    return {
      status: reply.status,
      headers: reply.headers,
      text,
      json: /^[[{]/.test(text) ? JSON.parse(text) : undefined,
    };
  }
  /** A session for the test key: a guest's, or a member's. Earlier headers take the basket along. */
  async function login(key: string, path = 'AnonymousLogin', body: object = {}, before: Headers = {}) {
    const device = { DeviceKey: { UniqueDeviceIdentifier: `${key}'s phone` } };
    const reply = await call(`/v1/accounts/auth/${path}`, { ...device, ...body }, { 'sandbox-key': key, ...before });
    if (reply.status !== 200) throw new Error(reply.text);
    return {
      'lormo-session-id': reply.headers.get('lormo-session-id')!,
      'lormo-session-token': reply.headers.get('lormo-session-token')!,
      'sandbox-key': key,
    };
  }
  return { folder, call, login, at: () => address };
}
export const codeOf = ({ json }: { readonly json: { readonly Type: string; readonly Name: string } }) =>
  json.Type + json.Name;
export const member = (name = 'ayse.yilmaz') => ({
  Email: `${name}@example.com`,
  Password: 'Lormo2024',
  AuthenticationType: 'Lormo',
});
