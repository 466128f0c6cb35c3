import { refusal, session, settle, soon, startClient, testApi, until } from './testBed';

const api = testApi();
afterEach(() => api.settled());
beforeEach(() => {
  api.answers.AnonymousLogin = session('anonymous');
  api.answers.B2CLogin = session('member', { UserId: 5, DeviceId: 7, LanguageCode: 'en-US', CurrencyCode: 'eur' });
  api.answers.B2CSignUp = session('member', { UserId: 6 });
});

const secret = 'Very-Secret1';
const { Lormo, Google } = { Lormo: { id: 0, value: 'Lormo' }, Google: { id: 2, value: 'Google' } };
const signIn = (client: ReturnType<typeof startClient>) =>
  client.dispatch(
    client.userActions.b2cLogin({ email: 'a@b.example', password: secret, authData: { authType: Lormo } }),
  );
const member = { UserId: 5, User: { Email: 'a@b.example', UserDetail: { FirstName: 'Ayşe' } } };

test('signing in fills the record; the password goes to the key chain and nowhere else', async () => {
  const client = startClient({ secrets: { UNIQUE_DEVICE_ID: 'the-device' } });
  expect((await signIn(client)).failure).toBeUndefined();
  const [login] = api.named('B2CLogin');
  expect(login!.text).toBe(
    '{"AppVersion":9.2,"AffiliateId":{"value":0},"ClientChannel":6,"DeviceKey":{"DeviceType":1,"New":"",' +
      '"UniqueDeviceIdentifier":"the-device","DeviceTokens":[{"type":3,"value":""}]},"AuthenticationType":"Lormo",' +
      `"Email":"a@b.example","ExternalKey":"","Password":"${secret}"}`,
  );
  expect(client.user()).toMatchObject({ loginStatus: 2, languageCode: 'en', currencyCode: 'EUR', password: secret });
  expect(client.user().authData).toMatchObject({ userId: 5, deviceID: 7, basketId: 0, authType: Lormo });
  expect(client.header()).toMatchObject({ sessionId: 'member', sessionToken: 'member-token' });
  await soon();
  expect(client.keyChain.get('USER_PASSWORD')).toBe(secret);
  expect(client.kept('USER')).toMatchObject({ email: 'a@b.example', authData: { userId: 5 } });
  expect(JSON.stringify([...client.storage])).not.toMatch(/Secret|a@b|Ayşe|member/);
  for (const { name, text } of api.calls) expect([name, text.includes(secret)]).toEqual([name, name === 'B2CLogin']);
});

test.each([
  ['no answer that says anything', { body: '<html>' }],
  ['an empty one', { body: '' }],
  ['one without a session', { body: { UserId: 5 } }],
])('%s to a sign-in or sign-up is a failure, shown, and changes nothing', async (_, answer) => {
  const client = startClient({ texts: { ErrorCodeAllUnknownErrortr: 'Bir hata oldu' } });
  api.answers.B2CLogin = answer;
  api.answers.B2CSignUp = answer;
  await client.dispatch(client.validateAndLogin());
  const before = client.user();
  expect((await signIn(client)).failure).toBe('silence');
  const response = await client.dispatch(
    client.userActions.b2cSignup({ email: 'a@b.example', password: secret }, true),
  );
  expect(response.failure).toBeDefined();
  expect(client.user()).toEqual(before);
  await settle();
  expect(client.popups()).toEqual(['Bir hata oldu']); // the second was to be silent
  expect(client.keyChain.get('USER_PASSWORD')).toBeUndefined();
});

const known = refusal('ErrorCodeAuth', 'EmailAlreadyExistsError');
const wrong = refusal('ErrorCodeAuth', 'EmailPasswordIncorrectError');
test.each([
  ['opens with its password: the first try had made it', session('member', { UserId: 6 }), 6, []],
  ['is somebody else’s', wrong, 0, ['known']],
])('signing up for an account that is there already: it %s', async (_, answer, userId, said) => {
  const client = startClient({ texts: { ErrorCodeAuthEmailAlreadyExistsErrortr: 'known' } });
  await client.dispatch(client.validateAndLogin());
  Object.assign(api.answers, { B2CSignUp: known, B2CLogin: answer });
  await client.dispatch(client.userActions.b2cSignup({ email: 'a@b.example', password: secret }));
  await settle();
  expect([client.user().authData.userId, client.popups()]).toEqual([userId, said]);
});

test('a Google account keeps its id in place of the token that was sent', async () => {
  const client = startClient();
  const patch = { email: 'g@b.example', birthDate: undefined, authData: { authType: Google, externalKey: 'token' } };
  await client.dispatch(client.userActions.b2cSignup(patch, false, { googleId: 'id' }));
  const body = JSON.parse(api.named('B2CSignUp')[0]!.text);
  expect(body).toMatchObject({
    AuthenticationType: 'Google',
    ExternalKey: 'token',
    Gender: 'R',
    AgreementAgreed: true,
  });
  expect(client.user().authData).toMatchObject({ externalKey: 'id', authType: Google, userId: 6 });
});

test("a member's details that arrive after the sign-out are dropped", async () => {
  const client = startClient();
  let answerDetails = () => {};
  api.answers.userDetail = () =>
    new Promise((done) => {
      answerDetails = () => done({ body: member });
    });
  await signIn(client);
  await until(() => api.named('userDetail').length);
  await client.dispatch(client.userActions.logout());
  expect([...client.storage.keys(), ...client.keyChain.keys()]).not.toContain('USER_PASSWORD');
  answerDetails();
  await soon();
  expect(client.user()).toMatchObject({ email: '', firstName: '', loginStatus: 0 });
  expect([client.storage.has('USER'), client.kept('USER'), client.kept('SESSION')]).toEqual([false, null, null]);
  expect(api.named('isMailingAllowed')).toHaveLength(0);
});

test('a sign-out outdates what was asked for before, but for what is the same for all', async () => {
  const client = startClient();
  const { latest }: typeof import('./latest') = require('./latest');
  const [isOwn, isForAll] = [latest()(), latest({ isForAll: true })()];
  await signIn(client);
  expect([isOwn(), isForAll()]).toEqual([true, true]);
  await client.dispatch(client.userActions.logout());
  expect([isOwn(), isForAll()]).toEqual([false, true]);
});

test('an anonymous login that is overtaken by a sign-in changes nothing any more', async () => {
  const client = startClient();
  let answerLogin = () => {};
  api.answers.AnonymousLogin = () =>
    new Promise((done) => {
      answerLogin = () => done(session('anonymous'));
    });
  const validation = client.dispatch(client.validateAndLogin());
  await until(() => api.named('AnonymousLogin').length);
  await signIn(client);
  answerLogin();
  await validation;
  expect(client.user()).toMatchObject({ loginStatus: 2, email: 'a@b.example' });
  expect(client.header().sessionId).toBe('member');
});

test("a sign-out during a member's silent login leads to an anonymous session", async () => {
  const client = startClient({ stored: { USER: { email: 'a@b.example', loginStatus: 2, authData: { userId: 5 } } } });
  await client.dispatch(client.userActions.load());
  let answerLogin = () => {};
  api.answers.B2CLogin = () =>
    new Promise((done) => {
      answerLogin = () => done(session('member', { UserId: 5 }));
    });
  const validation = client.dispatch(client.validateAndLogin());
  await until(() => api.named('B2CLogin').length);
  await client.dispatch(client.userActions.logout());
  answerLogin();
  await validation;
  expect(client.user()).toMatchObject({ loginStatus: 1, email: '' });
  expect(client.header().sessionId).toBe('anonymous');
});

test.each([
  [{ PhonePrefix: '+90', MobilePhoneNumber: '5321112233' }, '+90-5321112233'],
  [{ PhonePrefix: '', MobilePhoneNumber: '+905321112233' }, '+90-5321112233'],
  [{}, '+1-2'],
])('the details %j give the phone number %s', async (detail, phoneNumber) => {
  const client = startClient();
  api.answers.userDetail = [
    { body: { User: { UserDetail: { CitizenNo: '1', PhonePrefix: '+1', MobilePhoneNumber: '2' } } } },
    { body: { User: { Email: 'new@b.example', UserDetail: detail, UserHomeAddress: null, UserPointTotal: null } } },
  ];
  await signIn(client);
  await until(() => client.user().phoneNumber);
  await client.dispatch(client.userActions.fillUserDetails({ IsUserAddressRequired: true }));
  expect(client.user()).toMatchObject({ phoneNumber, email: 'new@b.example', firstName: '', citizenNo: '1' });
  const { setting, userId } = JSON.parse(api.named('userDetail')[1]!.text);
  expect([userId, setting.IsUserAddressRequired, setting.IsUserDetailRequired]).toEqual([5, true, false]);
});

test('what an earlier version kept of the member in the open moves into the key chain', async () => {
  const USER = { email: 'a@b.example', firstName: 'Ayşe', citizenNo: '1', loginStatus: 2, languageCode: 'de' };
  const client = startClient({ stored: { USER: { ...USER, password: secret }, SECURITY_HEADER: { sessionId: 'S' } } });
  await client.dispatch(client.userActions.load());
  expect(client.user()).toMatchObject({ email: 'a@b.example', password: secret, languageCode: 'de', loginStatus: 2 });
  expect(client.keyChain.get('USER_PASSWORD')).toBe(secret);
  expect(client.kept('USER')).toMatchObject({ email: 'a@b.example', firstName: 'Ayşe' });
  expect([...client.storage.keys()]).toEqual(['USER']);
  expect(client.storage.get('USER')).toMatchObject({ loginStatus: 2, languageCode: 'de', authData: { deviceType: 1 } });
  expect(JSON.stringify(client.storage.get('USER'))).not.toMatch(/a@b|Ayşe|citizen|Secret/);
});

test('a restart knows the member again; without the key chain the traveller signs in anew', async () => {
  const first = startClient();
  await signIn(first);
  await soon();
  const stored = Object.fromEntries(first.storage) as Record<string, object>;
  const secrets = Object.fromEntries(first.keyChain) as Record<string, object>;
  const again = startClient({ stored, secrets });
  await again.dispatch(again.userActions.load());
  expect(again.user()).toMatchObject({ email: 'a@b.example', loginStatus: 2, currencyCode: 'EUR', password: secret });
  expect(again.header().sessionId).toBe('member');
  const without = startClient({ stored });
  await without.dispatch(without.userActions.load());
  expect(without.user()).toMatchObject({ email: '', loginStatus: 1, currencyCode: 'EUR' });
});

test('what is reported while the client starts waits for the stored user and session', async () => {
  const header = { sessionId: 'stored', sessionToken: 'T', lastUpdateTime: new Date().toISOString(), userId: 5 };
  const client = startClient({
    stored: { USER: { loginStatus: 2 } },
    secrets: {
      USER: JSON.stringify({ email: 'a@b.example', authData: { userId: 5 } }),
      SESSION: JSON.stringify(header),
    } as never,
  });
  const loaded = client.dispatch(client.userActions.load());
  const { logException }: typeof import('./errors') = require('./errors');
  await client.dispatch(logException({ message: 'no update' }));
  await loaded;
  const [report] = api.named('InsertLogs');
  expect([report!.headers['lormo-session-id'], JSON.parse(report!.text).UserId]).toEqual(['stored', 5]);
  expect(api.calls).toHaveLength(1);
  expect(client.kept('SESSION')).toMatchObject({ sessionId: 'stored' });
});

test('a member stays one beside a tab without an account, which shares the storage', async () => {
  const first = startClient();
  await signIn(first);
  await soon();
  const stored = Object.fromEntries(first.storage) as Record<string, object>;
  const secrets = Object.fromEntries(first.keyChain) as Record<string, object>;
  const guest = startClient({ stored, secrets });
  await guest.dispatch(guest.validateAndLogin());
  await soon();
  const again = startClient({
    stored: Object.fromEntries(guest.storage) as Record<string, object>,
    secrets: Object.fromEntries(guest.keyChain) as Record<string, object>,
  });
  await again.dispatch(again.userActions.load());
  expect(again.user()).toMatchObject({ email: 'a@b.example', loginStatus: 2, password: secret });
  expect(again.header()).toEqual({});
});

test('of a damaged record the sound fields are restored, and signing in works', async () => {
  const USER = {
    authData: { authType: null, uniqueID: 'device' },
    email: 'a@b.example',
    genderType: null,
    languageCode: 5,
    lastName: 'Kaya',
  };
  const client = startClient({ stored: { USER: { ...USER, loginStatus: 2, currencyCode: 'usd' } } });
  await client.dispatch(client.userActions.load());
  expect(client.user()).toMatchObject({ languageCode: 'tr', lastName: 'Kaya', currencyCode: 'USD' });
  expect(client.user().authData).toMatchObject({ uniqueID: 'device', deviceType: 1 });
  await client.dispatch(client.validateAndLogin());
  expect(client.header().sessionId).toBe('member');
});

test('someone whom an earlier version had signed in is taken over', async () => {
  const client = startClient({ secrets: { USER_PASSWORD: 'left behind' } });
  const old: typeof import('@/platform/oldUser') = require('@/platform/oldUser');
  jest.spyOn(old, 'getOldUser').mockResolvedValue({ Email: 'old@b.example', Password: secret, UserID: 5 });
  await client.dispatch(client.userActions.load());
  await until(() => client.header().sessionId);
  expect(JSON.parse(api.named('B2CLogin')[0]!.text)).toMatchObject({ Email: 'old@b.example', Password: secret });
  expect(client.getState().Home.extras.isOldUser).toBe(true);
  await soon();
  expect(client.keyChain.get('USER_PASSWORD')).toBe(secret);
});

test('a silent sign-in leaves the language and currency that the traveller has chosen meanwhile', async () => {
  const client = startClient();
  await signIn(client);
  expect(client.user()).toMatchObject({ languageCode: 'en', currencyCode: 'EUR' });
  client.dispatch(client.userActions.setLanguage('de'));
  client.dispatch(client.userActions.setCurrency('SAR'));
  client.dispatch(client.setSecurityHeader({}));
  await client.dispatch(client.validateAndLogin());
  expect(api.named('B2CLogin')).toHaveLength(2);
  expect(client.user()).toMatchObject({ languageCode: 'de', currencyCode: 'SAR' });
});

test('details that did not come are asked for again when they are needed, and only then', async () => {
  const client = startClient();
  api.answers.userDetail = [{ body: '<html>' }, { body: member }];
  await signIn(client);
  // The first answer may still be on its way
  while (api.named('userDetail').length < 2) {
    await client.dispatch(client.userActions.needDetails());
    await soon(2);
  }
  expect(client.popups()).toEqual([]);
  for (const _ of [1, 2]) await client.dispatch(client.userActions.needDetails());
  expect(api.named('userDetail')).toHaveLength(2);
  expect(client.user().firstName).toBe('Ayşe');
});

test('details asked for after an idle hour come with a new session', async () => {
  const client = startClient();
  await signIn(client);
  await until(() => api.named('userDetail').length);
  const lastUpdateTime = new Date(Date.now() - 3_600_000).toISOString();
  client.dispatch(client.setSecurityHeader({ sessionId: 'idle', sessionToken: 'token', lastUpdateTime }));
  api.answers.userDetail = ({ headers }) =>
    headers['lormo-session-id'] === 'idle' ? refusal('ErrorCodeAll', 'AuthenticationError') : { body: member };
  expect((await client.dispatch(client.userActions.fillUserDetails()))?.failure).toBeUndefined();
  await settle();
  expect([client.user().firstName, client.popups()]).toEqual(['Ayşe', []]);
});

test('the consent to mails is set once the server has taken it', async () => {
  const client = startClient();
  await signIn(client);
  api.answers.updateMailingPreference = [refusal('ErrorCodeAll', 'UnknownError'), { body: '<html>' }, {}];
  for (const agreed of [false, false, true]) {
    await client.dispatch(client.userActions.updateUserMailingAllowed(true));
    expect(client.user().mailingAgreed).toBe(agreed);
  }
});

const hour = 60 * 60 * 1000;
test.each([
  [1, 3 * 24 + 23, false, 0],
  [1, 4 * 24, false, 1],
  [2, 9999, false, 0],
  [3, 9999, false, 0],
  [2, 1, true, 1],
  [0, 0, false, 1],
])('after the answer %i, %i hours ago, forced %s: %i prompts for a rating', async (actionType, hours, force, count) => {
  const client = startClient({ texts: { PopupsAppRatingMessagetr: 'Beğendiniz mi?' } });
  client.dispatch(
    client.userActions.setAppRate({ actionType, actionDate: new Date(Date.now() - hours * hour).toISOString() }),
  );
  client.dispatch(client.userActions.rateUs(force));
  await settle();
  expect(client.popups()).toEqual(Array(count).fill('Beğendiniz mi?'));
});

test('a stored language without texts is read as English', async () => {
  const client = startClient({ stored: { USER: { languageCode: 'fr', authData: {} } } });
  await client.dispatch(client.userActions.load());
  expect(client.user().languageCode).toBe('en');
});

test.each([
  ['en-US', 'en', 'January'],
  ['ar-SA', 'en', 'January'],
  ['AR', 'en', 'January'],
  ['ru-RU', 'en', 'January'],
  ['DE', 'de', 'Januar'],
  ['tr', 'tr', 'Ocak'],
])('the language %s becomes %s, and dates say %s', (code, language, month) => {
  const client = startClient();
  const dayjs: typeof import('dayjs') = require('dayjs');
  client.dispatch(client.userActions.setLanguage(code));
  expect(client.user().languageCode).toBe(language);
  expect(dayjs('2026-01-05').format('MMMM')).toBe(month);
});
