import { session, startClient, testApi } from '@/core/testBed';

let mockAccount: object | undefined;
jest.mock('@/platform/apple', () => ({ appleSignIn: async () => mockAccount }));
jest.mock('@/core/navigation', () => ({ currentRouteName: () => 'Login', navigate: () => () => true }));

const api = testApi();

test('Apple’s account signs up by its own id, and its later sign-ins keep it', async () => {
  api.answers.B2CSignUp = session('member', { UserId: 6 });
  const client = startClient();
  const { handleAppleLogin }: typeof import('./steps') = require('./steps');
  await client.dispatch(handleAppleLogin());
  expect(api.named('B2CSignUp')).toEqual([]);

  mockAccount = { id: '000123.abc', email: '', firstName: 'Ada', lastName: '' };
  await client.dispatch(handleAppleLogin());
  expect(JSON.parse(api.named('B2CSignUp')[0]!.text)).toMatchObject({
    AuthenticationType: 'Apple',
    ExternalKey: '000123.abc',
    Email: '',
    FirstName: 'Ada',
    Password: '',
  });
  expect(client.user()).toMatchObject({ loginStatus: 2, authData: { userId: 6, externalKey: '000123.abc' } });
  await api.settled();
});
