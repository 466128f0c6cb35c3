import { createSessionResponse, createTestApi, startClient } from '@/core/testBed';

let mockAccount: object | undefined;
jest.mock('@/platform/apple', () => ({ appleSignIn: async () => mockAccount }));
jest.mock('@/core/navigation', () => ({ currentRouteName: () => 'Login', navigate: () => () => true }));

const api = createTestApi();

test('Apple sign-in sends the Apple user id once, even after two taps, and stores it', async () => {
  api.answers.B2CSignUp = createSessionResponse('member', { UserId: 6 });
  const client = startClient();
  const { handleAppleLogin }: typeof import('./thunks') = require('./thunks');
  await client.dispatch(handleAppleLogin());
  expect(api.getCallsTo('B2CSignUp')).toEqual([]);

  mockAccount = { id: '000123.abc', email: '', firstName: 'Ada', lastName: '' };
  await Promise.all([client.dispatch(handleAppleLogin()), client.dispatch(handleAppleLogin())]);
  expect(api.getCallsTo('B2CSignUp')).toHaveLength(1);
  expect(JSON.parse(api.getCallsTo('B2CSignUp')[0]!.text)).toMatchObject({
    AuthenticationType: 'Apple',
    ExternalKey: '000123.abc',
    Email: '',
    FirstName: 'Ada',
    Password: '',
  });
  expect(client.user()).toMatchObject({ loginStatus: 2, authData: { userId: 6, externalKey: '000123.abc' } });
  await api.waitForRequests();
});
