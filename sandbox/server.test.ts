import { start } from './server';

let address = '';
let close = () => {};
beforeAll(async () => {
  const server = await start(0, 'sandbox');
  address = `http://localhost:${server.port}`;
  close = server.close;
});
afterAll(() => close());

type Headers = Record<string, string>;
async function call(path: string, body?: object, headers: Headers = {}) {
  const reply = await fetch(address + path, {
    method: body ? 'POST' : 'GET',
    headers,
    body: body && JSON.stringify(body),
  });
  const text = await reply.text();
  return {
    status: reply.status,
    headers: reply.headers,
    text,
    json: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : undefined,
  };
}
const sessionOf = ({ headers }: { headers: globalThis.Headers }, key = ''): Headers => ({
  'lormo-session-id': headers.get('lormo-session-id') ?? '',
  'lormo-session-token': headers.get('lormo-session-token') ?? '',
  'sandbox-key': key,
});
const code = ({ json }: { json: { Type: string; Name: string } }) => json.Type + json.Name;
const detail = '/v1/accounts/user/userDetail';
const member = { Email: 'Ayse.Yilmaz@example.com', Password: 'Lormo2024', AuthenticationType: 'Lormo' };

test('a call needs a whole, living session', async () => {
  const session = sessionOf(await call('/v1/accounts/auth/B2CLogin', member, { 'sandbox-key': 'ends' }), 'ends');
  expect((await call(detail, {}, session)).json.User.UserDetail.FirstName).toBe('Ayşe');
  expect(code(await call(detail, {}))).toBe('ErrorCodeAllSecurityHeaderEmptyError');
  expect(code(await call(detail, {}, { ...session, 'lormo-session-token': '' }))).toBe(
    'ErrorCodeAllSecurityHeaderSesssionTokenEmptyError',
  );
  await call('/sandbox/end', {}, { 'sandbox-key': 'ends' });
  expect(code(await call(detail, {}, session))).toBe('ErrorCodeAllAuthenticationError');
});
