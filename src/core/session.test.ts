import { refusal, session, soon, startApi, startClient } from './testBed';
import type { UserModel } from './user';

let api: Awaited<ReturnType<typeof startApi>>;
beforeAll(async () => {
  api = await startApi();
});
afterAll(() => api.close());
afterEach(() => api.settled());
beforeEach(() => {
  api.calls.length = 0;
  for (const name in api.answers) delete api.answers[name];
  let count = 0;
  api.answers.AnonymousLogin = () => session(`anonymous-${++count}`, { DeviceId: 7 });
});

const ask = (client: ReturnType<typeof startClient>, email = 'a@b.example') =>
  client.dispatch(client.userActions.getIsMailingAllowed(email, false));
const questions = () => api.named('isMailingAllowed').map(({ headers }) => headers['lormo-session-id']);
const header = (minutes: number, sessionId = 'old', sessionToken = 'token') =>
  [sessionId, sessionToken, new Date(Date.now() - minutes * 60_000).toISOString()] as const;

test('many calls that start together cause one login, and all carry its session', async () => {
  const client = startClient();
  const finished: number[] = [];
  const calls = Array.from({ length: 10 }, async (_, index) => {
    await client.dispatch(client.validateAndLogin());
    finished.push(index);
    await ask(client);
  });
  await Promise.all(calls);
  expect(api.named('AnonymousLogin')).toHaveLength(1);
  expect(questions()).toEqual(Array(10).fill('anonymous-1'));
  expect(finished.filter(Boolean)).toEqual([9, 8, 7, 6, 5, 4, 3, 2, 1]);
  expect(client.storage.get('SECURITY_HEADER')).toMatchObject({ sessionId: 'anonymous-1' });
});

test.each([
  ['a recent session is renewed', header(59), 'old'],
  ['one idle for an hour is replaced', header(60), 'anonymous-1'],
  ['one without a real id too', header(1, '0'), 'anonymous-1'],
  ['or without a token', header(1, 'old', ''), 'anonymous-1'],
])('%s', async (_, given, used) => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(...given));
  await ask(client);
  expect(questions()).toEqual([used]);
  expect(Date.now() - Date.parse(client.header().lastUpdateTime!)).toBeLessThan(5000);
});

test('a restart keeps the stored session with its time; a damaged one counts as none', async () => {
  const [sessionId, sessionToken, lastUpdateTime] = header(40);
  const stored = { SECURITY_HEADER: { sessionId, sessionToken, lastUpdateTime } };
  const client = startClient({ stored });
  await client.dispatch(client.loadSession());
  expect(client.header()).toEqual(stored.SECURITY_HEADER);
  const damaged = startClient({ stored: { SECURITY_HEADER: [7] } });
  await damaged.dispatch(damaged.loadSession());
  expect(damaged.header()).toEqual({});
});

test.each([
  ['ErrorCodeAll', 'SecurityHeaderEmptyError', 'anonymous-1'],
  ['ErrorCodeAll', 'SecurityHeaderSesssionTokenEmptyError', 'anonymous-1'],
  ['ErrorCodeAll', 'AuthenticationError', 'anonymous-1'],
  ['ErrorCodeAll', 'UnknownError', 'old'],
])('after %s%s the next call goes with the session "%s"', async (type, name, next) => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(...header(1)));
  api.answers.isMailingAllowed = [refusal(type, name), {}];
  const { getUserMailingOption }: typeof import('./userCalls') = require('./userCalls');
  const call = () => client.dispatch(client.API_CALL(getUserMailingOption, {}));
  expect((await call()).failure).toMatchObject({ type, name });
  expect(api.named('AnonymousLogin')).toHaveLength(0);
  await call();
  expect(questions()).toEqual(['old', next]);
});

test('the late refusal of an old session leaves the new one alone', async () => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(...header(1)));
  let refuse = () => {};
  api.answers.isMailingAllowed = () =>
    new Promise((done) => {
      refuse = () => done(refusal('ErrorCodeAll', 'AuthenticationError'));
    });
  const late = ask(client);
  while (!questions().length) await soon(2);
  client.dispatch(client.setSecurityHeader('new', 'token'));
  refuse();
  await late;
  expect(client.header().sessionId).toBe('new');
});

test('without a reply to the login the session stays empty, the failure is shown, and the calls go on', async () => {
  const client = startClient({ texts: { ErrorCodeAllUnknownErrortr: 'Bir hata oldu' } });
  api.answers.AnonymousLogin = { body: '<html>' };
  await ask(client);
  expect(api.named('AnonymousLogin')).toHaveLength(1);
  expect(questions()).toEqual(['']);
  expect(client.user().loginStatus).toBe(0);
  await soon(150);
  expect(client.popups()).toEqual(['Bir hata oldu']);
});

test('a wrong stored password is tried twice and told once, then the traveller goes on without an account', async () => {
  const USER: Partial<UserModel> = { email: 'a@b.example', loginStatus: 2, languageCode: 'de' };
  const client = startClient({
    stored: { USER },
    secrets: { USER_PASSWORD: 'Old-Secret1' },
    texts: { ErrorCodeAuthEmailPasswordIncorrectErrorde: 'Falsches Passwort' },
  });
  api.answers.B2CLogin = refusal('ErrorCodeAuth', 'EmailPasswordIncorrectError');
  await client.dispatch(client.userActions.load());
  await ask(client);
  expect(api.named('B2CLogin').map(({ text }) => JSON.parse(text).Password)).toEqual(['Old-Secret1', 'Old-Secret1']);
  expect(questions()).toEqual(['anonymous-1']);
  await soon(150);
  expect(client.popups()).toEqual(['Falsches Passwort']);
  expect(client.user()).toMatchObject({ email: '', password: '', languageCode: 'tr', loginStatus: 1 });
  expect(client.storage.get('USER')).toMatchObject({ email: '', loginStatus: 1 });
  expect(client.keyChain.get('USER_PASSWORD')).toBeUndefined();
});
