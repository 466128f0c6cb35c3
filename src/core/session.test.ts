import { refusal, session, settle, soon, startClient, testApi, until } from './testBed';
import type { UserModel } from './user';

const api = testApi();
afterEach(() => api.settled());
beforeEach(() => {
  let count = 0;
  api.answers.AnonymousLogin = () => session(`anonymous-${++count}`, { DeviceId: 7 });
});

const ask = (client: ReturnType<typeof startClient>, email = 'a@b.example') =>
  client.dispatch(client.userActions.getIsMailingAllowed(email, false));
const questions = () => api.named('isMailingAllowed').map(({ headers }) => headers['lormo-session-id']);
const header = (minutes: number, sessionId = 'old', sessionToken = 'token') => ({
  sessionId,
  sessionToken,
  lastUpdateTime: new Date(Date.now() - minutes * 60_000).toISOString(),
});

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
  expect(client.kept('SESSION')).toMatchObject({ sessionId: 'anonymous-1', userId: 0 });
  expect(JSON.stringify([...client.storage])).not.toContain('anonymous-1');
});

test.each([
  ['a recent session is renewed', header(59), 'old'],
  ['one idle for an hour is replaced', header(60), 'anonymous-1'],
  ['one without a real id too', header(1, '0'), 'anonymous-1'],
  ['or without a token', header(1, 'old', ''), 'anonymous-1'],
])('%s', async (_, given, used) => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(given));
  await ask(client);
  expect(questions()).toEqual([used]);
  expect(Date.now() - Date.parse(client.header().lastUpdateTime!)).toBeLessThan(5000);
});

test.each<[string, object | string, number, boolean]>([
  ['with its time', { ...header(40), userId: 5 }, 5, true],
  ['unless it was for another user', { ...header(40), userId: 5 }, 0, false],
  ['or is damaged', '{"sessionId', 5, false],
])('a restart keeps the stored session %s', async (_, session, userId, isKept) => {
  const SESSION = typeof session === 'string' ? session : JSON.stringify(session);
  const client = startClient({ secrets: { SESSION } });
  client.dispatch(client.userActions.setAuthData({ userId }, false));
  await client.dispatch(client.loadSession()).catch(() => undefined);
  expect(client.header()).toEqual(isKept ? session : {});
});

test.each([
  ['ErrorCodeAll', 'SecurityHeaderEmptyError', 'anonymous-1'],
  ['ErrorCodeAll', 'SecurityHeaderSesssionTokenEmptyError', 'anonymous-1'],
  ['ErrorCodeAll', 'AuthenticationError', 'anonymous-1'],
  ['ErrorCodeAll', 'UnknownError', 'old'],
])('after %s%s the next call goes with the session "%s"', async (type, name, next) => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(header(1)));
  api.answers.isMailingAllowed = [refusal(type, name), {}];
  const { getUserMailingOption }: typeof import('./userCalls') = require('./userCalls');
  const call = () => client.dispatch(client.API_CALL(getUserMailingOption, {}));
  expect((await call()).failure).toMatchObject({ type, name });
  expect(api.named('AnonymousLogin')).toHaveLength(0);
  await call();
  expect(questions()).toEqual(['old', next]);
});

test('a question that meets a lost session is asked again in the next one, once', async () => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(header(1)));
  const { getUserMailingOption }: typeof import('./userCalls') = require('./userCalls');
  api.answers.isMailingAllowed = [refusal('ErrorCodeAll', 'AuthenticationError'), {}];
  expect((await client.dispatch(client.ask(getUserMailingOption, {}))).failure).toBeUndefined();
  expect(questions()).toEqual(['old', 'anonymous-1']);
  api.answers.isMailingAllowed = refusal('ErrorCodeAll', 'AuthenticationError');
  expect((await client.dispatch(client.ask(getUserMailingOption, {}))).failure).toBeDefined();
  expect(questions()).toHaveLength(4);
});

test('the late refusal of an old session leaves the new one alone', async () => {
  const client = startClient();
  client.dispatch(client.setSecurityHeader(header(1)));
  let refuse = () => {};
  api.answers.isMailingAllowed = () =>
    new Promise((done) => {
      refuse = () => done(refusal('ErrorCodeAll', 'AuthenticationError'));
    });
  const late = ask(client);
  while (!questions().length) await soon(2);
  client.dispatch(client.setSecurityHeader({ sessionId: 'new', sessionToken: 'token' }));
  refuse();
  await late;
  expect(client.header().sessionId).toBe('new');
});

test('a login without an answer holds up no call; it is told by the one that needs it, and by that alone', async () => {
  const client = startClient({ texts: { ErrorCodeAllUnknownErrortr: 'Bir hata oldu' } });
  api.answers.AnonymousLogin = { body: '<html>' };
  await Promise.all([ask(client), ask(client)]);
  expect(questions()).toEqual(['', '']);
  await settle();
  expect(client.popups()).toEqual([]);

  api.answers.updateMailingPreference = refusal('ErrorCodeAll', 'SecurityHeaderEmptyError');
  const { failure } = await client.dispatch(client.userActions.updateUserMailingAllowed(true));
  expect(failure).toBe('silence');
  await settle();
  expect(client.popups()).toEqual(['Bir hata oldu']);
});

test('a login that is refused once and then works is not spoken of', async () => {
  const client = startClient();
  api.answers.AnonymousLogin = [refusal('ErrorCodeAll', 'UnknownError'), session('second')];
  await ask(client);
  expect(questions()).toEqual(['second']);
  await settle();
  expect(client.popups()).toEqual([]);
});

test('no call holds up later ones for long: after half a minute without an answer to the login it fails', async () => {
  const client = startClient();
  const began = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(began);
  api.answers.AnonymousLogin = () => {
    clock.mockReturnValue(began + 31_000);
    return { body: '<html>' };
  };
  const { getUserMailingOption }: typeof import('./userCalls') = require('./userCalls');
  expect(await client.dispatch(client.API_CALL(getUserMailingOption, {}))).toEqual({ failure: 'silence' });
  expect(questions()).toEqual([]);
  clock.mockRestore();
  api.answers.AnonymousLogin = session('later');
  await ask(client);
  expect(questions()).toEqual(['later']);
});

test('whoever signs in while the silent login has no answer yet goes on at once', async () => {
  const client = startClient();
  let answer = () => {};
  api.answers.AnonymousLogin = () =>
    new Promise((done) => {
      answer = () => done(session('late'));
    });
  const early = [ask(client), ask(client)];
  while (!api.named('AnonymousLogin').length) await soon(2);
  client.dispatch(client.setSecurityHeader(header(0, 'member')));
  await early[1];
  await ask(client);
  expect(questions()).toEqual(['member', 'member']);
  answer();
  await early[0];
});

/** A member whose password was changed elsewhere, after an idle hour. */
const outdated = async () => {
  const USER: Partial<UserModel> = { email: 'a@b.example', loginStatus: 2, languageCode: 'de' };
  const client = startClient({
    stored: { USER },
    secrets: { USER_PASSWORD: 'Old-Secret1' },
    texts: { ErrorCodeAuthEmailPasswordIncorrectErrorde: 'Falsches Passwort' },
  });
  api.answers.B2CLogin = refusal('ErrorCodeAuth', 'EmailPasswordIncorrectError');
  await client.dispatch(client.userActions.load());
  const navigation: typeof import('./navigation') = require('./navigation');
  const emailAtClosing: string[] = [];
  const isReady = () => true;
  const getState = () => ({ routes: [{ name: 'Home', key: 'Home' }] });
  const resetRoot = () => emailAtClosing.push(client.user().email);
  navigation.setTopLevelNavigator({ isReady, getState, getRootState: getState, resetRoot } as never);
  return { client, emailAtClosing };
};

test('a wrong stored password is told once; the screens close, then the traveller goes on without an account', async () => {
  const { client, emailAtClosing } = await outdated();
  await ask(client);
  expect(api.named('B2CLogin').map(({ text }) => JSON.parse(text).Password)).toEqual(['Old-Secret1']);
  expect(questions()).toEqual(['anonymous-1']);
  expect(emailAtClosing).toEqual(['a@b.example']);
  await settle();
  expect(client.popups()).toEqual(['Falsches Passwort']);
  expect(client.user()).toMatchObject({ email: '', password: '', languageCode: 'tr', loginStatus: 1 });
  expect([...client.keyChain.keys()]).toEqual(['UNIQUE_DEVICE_ID', 'SESSION']);
  expect(client.tabs.told).toBe(1);
});

test('who pays is signed out after the outcome, and the payment has a session until then', async () => {
  const { client, emailAtClosing } = await outdated();
  const { whilePaying }: typeof import('./paying') = require('./paying');
  let end = () => {};
  const payment = client.dispatch(
    whilePaying(async () => {
      await ask(client);
      await new Promise<void>((done) => {
        end = done;
      });
    }),
  );
  await until(() => questions().length);
  await soon(700);
  expect(questions()).toEqual(['anonymous-1']);
  expect(emailAtClosing).toEqual([]);
  expect(client.user().email).toBe('a@b.example');
  end();
  await payment;
  await until(() => !client.user().email);
  expect(emailAtClosing).toEqual(['a@b.example']);
  expect(client.user().email).toBe('');
});

test('a sign-out in another tab signs out here too, without telling it on', async () => {
  const { client, emailAtClosing } = await outdated();
  client.tabs.signedOut();
  await until(() => !client.user().email);
  await settle();
  expect(emailAtClosing).toEqual(['a@b.example']);
  expect(client.user()).toMatchObject({ email: '', loginStatus: 0 });
  expect(client.tabs.told).toBe(0);
  expect(client.popups()).toEqual([]);
});
