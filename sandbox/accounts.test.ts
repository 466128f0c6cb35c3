import { getErrorCode, member, startTestSandbox } from './testClient';

const { call, login } = startTestSandbox();
const user = '/v1/accounts/user';

test('verifies a phone number by SMS code, in time and for one account only', async () => {
  const session = await login('phones', 'B2CLogin', member('emma.schneider'));
  const send = (path: string, PhoneNumber: string, Code = '') =>
    call(`${user}/${path}`, { PhoneNumber, Code }, session);
  const isVerified = async () =>
    (await call(`${user}/userDetail`, {}, session)).json.User.UserDetail.IsPhoneNumberVerified;
  const lastCode = async () => (await call('/sandbox/outbox', undefined, session)).json.at(-1).code;

  expect((await send('CheckIfPhoneNumberUsingByAnotherUser', '+905449876543')).json.AlreadyInUse).toBe(true);
  expect(getErrorCode(await send('VerifyPhoneNumber', '+905449876543'))).toBe('ErrorCodeAllPhoneNumberNotValidError');
  await send('VerifyPhoneNumber', '+905551112233');
  const code = await lastCode();
  expect((await send('SubmitPhoneNumberVerificationCode', '+90-5551112233', '12')).json.IsVerified).toBe(false);
  expect((await send('SubmitPhoneNumberVerificationCode', '+90-5551112244', code)).json.IsVerified).toBe(false);
  await call('/sandbox/clock', { minutes: 4 }, session);
  expect((await send('SubmitPhoneNumberVerificationCode', '+90-5551112233', code)).json.IsVerified).toBe(false);
  expect(await isVerified()).toBe(false);
  await send('VerifyPhoneNumber', '+905551112233');
  expect((await send('SubmitPhoneNumberVerificationCode', '+90-5551112233', await lastCode())).json.IsVerified).toBe(
    true,
  );
  expect(await isVerified()).toBe(true);
});

test("saves a new password and address; a closed account can't sign in", async () => {
  const session = await login('account', 'B2CLogin', member());
  const change = (currentPassword: string, NewPassword = 'yeni', ConfirmNewPassword = NewPassword) =>
    call(`${user}/updateUserPassword`, { currentPassword, NewPassword, ConfirmNewPassword }, session);
  expect(getErrorCode(await change('wrong'))).toBe('ErrorCodeAuthCurrentPasswordIsWrong');
  expect(getErrorCode(await change('Lormo2024', 'yeni', 'eski'))).toBe('ErrorCodeAuthTwoPasswordsDoesNotMatch');
  expect((await change('Lormo2024')).status).toBe(200);
  await call(`${user}/updateUserAddress`, { UserAddress: { AddressType: 1, CompanyName: 'Deniz AŞ' } }, session);

  const again = await login('account', 'B2CLogin', { ...member(), Password: 'yeni' });
  const { User } = (await call(`${user}/userDetail`, {}, again)).json;
  expect([User.UserBillingAddress.CompanyName, User.UserHomeAddress.City]).toEqual(['Deniz AŞ', 'İstanbul']);
  await call(`${user}/deactivateUserAccount`, {}, again);
  await expect(login('account', 'B2CLogin', { ...member(), Password: 'yeni' })).rejects.toThrow('InvalidUserError');
});
