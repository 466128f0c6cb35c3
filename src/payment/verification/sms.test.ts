import { createErrorResponse, createSessionResponse, createTestApi, settle, startClient } from '@/core/testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());
const start = () => {
  const { dispatch, closePopups: popups } = startClient({
    texts: {
      ErrorCodeAllUnknownErrortr: 'unknown',
      ErrorCodeAllXtr: 'x',
      ErrorCodeStoredCardPaymentOTPErrortr: 'wrong',
    },
  });
  const { verifyOtpToken }: typeof import('./thunks') = require('./thunks');
  const {
    finalizeSaveCard,
    prepareSaveCard,
    createSaveCardCalls,
  }: typeof import('../saveCard') = require('../saveCard');
  const card = (phoneNumber: string) => ({ cardName: 'Card', phoneNumber });
  return {
    popups,
    prepare: (phone: string) => dispatch(prepareSaveCard(card(phone), true, createSaveCardCalls())),
    submit: {
      SubmitPhoneNumberVerificationCode: () => dispatch(verifyOtpToken('5321234567', 'a1b2')),
      saveCreditCardFromSession: () => dispatch(finalizeSaveCard(card('05321234567'), '1234', createSaveCardCalls())),
    },
  };
};
const noAnswer = { body: '<html>' };

test.each([
  ['SubmitPhoneNumberVerificationCode', { body: { IsVerified: false } }, false, []],
  ['SubmitPhoneNumberVerificationCode', createErrorResponse('ErrorCodeAll', 'X'), undefined, ['x']],
  ['SubmitPhoneNumberVerificationCode', noAnswer, undefined, ['unknown']],
  ['saveCreditCardFromSession', createErrorResponse('ErrorCodeStoredCardPayment', 'OTPError'), false, ['wrong']],
  ['saveCreditCardFromSession', createErrorResponse('ErrorCodeAll', 'X'), undefined, ['x']],
  // An earlier request had already saved it
  ['saveCreditCardFromSession', createErrorResponse('ErrorCodeStoredCardPayment', 'CardAlreadySaved'), true, []],
  ['saveCreditCardFromSession', noAnswer, undefined, ['unknown']],
] as const)('%s with response %j only rejects codes that were checked', async (name, answer, isRight, messages) => {
  const { submit, popups } = start();
  api.answers[name] = answer;
  expect(await submit[name]()).toBe(isRight);
  await settle();
  expect(popups()).toEqual(messages);
});

test.each([
  ['0 532 123 45 67', '05321234567'],
  ['532 123 45 67', '05321234567'],
  ['0 532 123 45 6', undefined],
])('normalizes the phone number %s to %s', async (typed, sent) => {
  const { prepare } = start();
  expect(await prepare(typed)).toEqual(sent ? true : expect.objectContaining({ field: 'phoneNumber' }));
  const [call] = api.getCallsTo('preparationForSaveCreditCard');
  expect(call && JSON.parse(call.text).PhoneNumber).toBe(sent);
});

test.each([
  ['5321234567', true],
  ['5329999999', false],
])("a used code counts if it verified the account's number: %s %p", async (digits, isRight) => {
  const {
    dispatch,
    userActions,
    closePopups: popups,
  } = startClient({ texts: { SuccessCodePhoneNumberVerifiedtr: 'verified' } });
  api.answers.B2CLogin = createSessionResponse('member', { UserId: 5 });
  const phone = { PhonePrefix: '+90', MobilePhoneNumber: '5321234567', IsPhoneNumberVerified: true };
  api.answers.userDetail = { body: { User: { Id: 5, UserDetail: phone } } };
  await dispatch(userActions.b2cLogin({ email: 'a@b.example', password: 'Secret1' }));
  api.answers.SubmitPhoneNumberVerificationCode = { body: { IsVerified: false } };
  const { verifyOtpToken }: typeof import('./thunks') = require('./thunks');
  expect(await dispatch(verifyOtpToken(digits, 'a1b2'))).toBe(isRight);
  const [call] = api.getCallsTo('SubmitPhoneNumberVerificationCode');
  expect(JSON.parse(call!.text)).toMatchObject({ UserId: 5, PhoneNumber: `+90-${digits}`, Code: 'A1B2' });
  await settle();
  expect(popups()).toEqual(isRight ? ['verified'] : []);
});
