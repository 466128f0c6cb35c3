import { createTestApi, settle, startClient } from '@/core/testBed';

jest.mock('@/core/navigation', () => ({
  navigate: () => () => true,
  closeScreen: () => () => undefined,
  currentRouteName: () => 'HomeAddress',
  resetRoute: () => () => undefined,
}));

const api = createTestApi();
afterEach(() => api.waitForRequests());
const getBody = (name: string) => {
  const { AppVersion: _, ...body } = JSON.parse(api.getCallsTo(name)[0]!.text);
  return body;
};
const start = () => {
  const client = startClient();
  client.dispatch(client.userActions.setLoginStatus(2));
  client.dispatch(client.userActions.setAuthData({ userId: 5 }));
  client.dispatch(client.userActions.setEmail('ayse@example.com'));
  return client;
};

test('saves the profile', async () => {
  const { dispatch } = start();
  const { submitForm }: typeof import('./details') = require('./details');
  const form = {
    firstName: 'Ayşe',
    lastName: 'Yılmaz',
    citizenNo: '10000000146',
    nationality: 'DE',
    phone: { zipCode: '+49', phone: '1511234567' },
    gender: 1,
    birthDate: '1990-05-17',
  };
  expect(await dispatch(submitForm(form))).toBe(true);
  expect(getBody('updateUserDetails')).toEqual({
    FirstName: 'Ayşe',
    LastName: 'Yılmaz',
    Email: 'ayse@example.com',
    CitizenNo: '10000000146',
    GenderType: 'F',
    MobilePhoneNumber: '+49-1511234567',
    BirthDate: '1990-05-17T00:00:00.000Z',
    UserId: 5,
    Nationality: 'DE',
  });
});

const address = {
  Id: 3,
  CompanyName: 'Öz A.Ş.',
  Address: 'Kordon 1',
  City: '035',
  Country: 'TR',
  PostCode: '35210',
  PhonePrefix: '+90',
  PhoneNumber: '5321234567',
  TaxOffice: 'Konak',
  TaxNo: '9620417389',
};
test.each([
  ['home', 'saveHomeAddress', 0],
  ['billing', 'saveBillingAddress', 1],
] as const)('saves the %s address', async (name, save, AddressType) => {
  const { dispatch, user } = start();
  const addresses: typeof import('./address') = require('./address');
  await dispatch<Promise<unknown>>(addresses[save](address as never));
  expect(getBody('updateUserAddress')).toEqual({ UserId: 5, UserAddress: { ...address, AddressType } });
  expect(user()[`${name}Address`]).toEqual({ ...address, AddressType });
});

test('closes an account only with its password', () => {
  const { dispatch, userActions } = start();
  dispatch(userActions.setPassword('secret'));
  const { deactivateAccount }: typeof import('./deactivate') = require('./deactivate');
  expect(dispatch(deactivateAccount('Secret'))).toMatchObject({ field: 'password' });
  expect(dispatch(deactivateAccount('secret'))).toBeUndefined();
});

test('changes the password if both entries match', async () => {
  const { dispatch, userActions } = start();
  dispatch(userActions.setPassword('old secret'));
  const { changePassword }: typeof import('./password') = require('./password');
  const form = { password: 'old secret', newPassword: 'new secret', newPasswordRe: 'new secret' };
  const mistyped = { ...form, newPasswordRe: 'new sacred' };
  expect(await dispatch(changePassword(mistyped))).toMatchObject({ field: 'newPasswordRe' });
  expect(api.getCallsTo('updateUserPassword')).toEqual([]);
  expect(await dispatch(changePassword(form))).toBe(true);
  expect(getBody('updateUserPassword')).toEqual({
    currentPassword: 'old secret',
    NewPassword: 'new secret',
    ConfirmNewPassword: 'new secret',
    userId: 5,
  });
});

test.each([
  ['the home address', 'updateUserAddress', () => require('./address').saveHomeAddress(address)],
  [
    'the profile',
    'updateUserDetails',
    () => require('./details').submitForm({ phone: { zipCode: '+90', phone: '5321234567' }, birthDate: '' }),
  ],
  [
    'the password',
    'updateUserPassword',
    () => require('./password').changePassword({ password: '', newPassword: 'secret', newPasswordRe: 'secret' }),
  ],
])('does not store %s of a member who signs out in the meantime', async (_, call, save) => {
  const { dispatch, user, userActions, keyChain, closePopups } = start();
  const guest = { current: user() };
  api.answers[call] = async () => {
    await dispatch(userActions.logout());
    guest.current = user();
    return {};
  };
  await dispatch<Promise<unknown>>(save());
  await settle();
  expect(user()).toEqual(guest.current);
  expect([...keyChain.keys()]).not.toContain('USER_PASSWORD');
  expect(closePopups()).toEqual([]);
});
