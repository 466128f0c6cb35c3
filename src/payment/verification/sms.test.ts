import { refusal, session, settle, startClient, testApi } from '@/core/testBed';

const api = testApi();
afterEach(() => api.settled());
const start = () => {
  const { dispatch, popups } = startClient({ texts: { ErrorCodeAllUnknownErrortr: 'unknown', ErrorCodeAllXtr: 'x' } });
  const { verifyOtpToken }: typeof import('./steps') = require('./steps');
  const { finalizeSaveCard, prepareSaveCard, savingFor }: typeof import('../saveCard') = require('../saveCard');
  const card = (phoneNumber: string) => ({ cardName: 'Card', phoneNumber });
  return {
    popups,
    prepare: (phone: string) => dispatch(prepareSaveCard(card(phone), true, savingFor())),
    submit: {
      SubmitPhoneNumberVerificationCode: () => dispatch(verifyOtpToken('5321234567', 'a1b2')),
      saveCreditCardFromSession: () => dispatch(finalizeSaveCard(card('05321234567'), '1234', savingFor())),
    },
  };
};
const noAnswer = { body: '<html>' };

test.each([
  ['SubmitPhoneNumberVerificationCode', { body: { IsVerified: false } }, false, []],
  ['SubmitPhoneNumberVerificationCode', refusal('ErrorCodeAll', 'X'), undefined, ['x']],
  ['SubmitPhoneNumberVerificationCode', noAnswer, undefined, ['unknown']],
  ['saveCreditCardFromSession', refusal('ErrorCodeAll', 'X'), false, ['x']],
  // A first try had worked, and its answer got lost
  ['saveCreditCardFromSession', refusal('ErrorCodeStoredCardPayment', 'CardAlreadySaved'), true, []],
  ['saveCreditCardFromSession', noAnswer, undefined, ['unknown']],
] as const)(
  '%s, answered by %j: only a code that was looked at is called wrong',
  async (name, answer, isRight, said) => {
    const { submit, popups } = start();
    api.answers[name] = answer;
    expect(await submit[name]()).toBe(isRight);
    await settle();
    expect(popups()).toEqual(said);
  },
);

test.each([
  ['0 532 123 45 67', '05321234567'],
  ['532 123 45 67', '05321234567'],
  ['0 532 123 45 6', undefined],
])('the phone %s gets its code as %s', async (typed, sent) => {
  const { prepare } = start();
  expect(await prepare(typed)).toEqual(sent ? true : expect.objectContaining({ field: 'phoneNumber' }));
  const [call] = api.named('preparationForSaveCreditCard');
  expect(call && JSON.parse(call.text).PhoneNumber).toBe(sent);
});

test.each([
  ['5321234567', true],
  ['5329999999', false],
])('a code that a first try has used up verified the account’s own number: %s %p', async (digits, isRight) => {
  const { dispatch, userActions, popups } = startClient({ texts: { SuccessCodePhoneNumberVerifiedtr: 'verified' } });
  api.answers.B2CLogin = session('member', { UserId: 5 });
  const phone = { PhonePrefix: '+90', MobilePhoneNumber: '5321234567', IsPhoneNumberVerified: true };
  api.answers.userDetail = { body: { User: { Id: 5, UserDetail: phone } } };
  await dispatch(userActions.b2cLogin({ email: 'a@b.example', password: 'Secret1' }));
  api.answers.SubmitPhoneNumberVerificationCode = { body: { IsVerified: false } };
  const { verifyOtpToken }: typeof import('./steps') = require('./steps');
  expect(await dispatch(verifyOtpToken(digits, 'a1b2'))).toBe(isRight);
  await settle();
  expect(popups()).toEqual(isRight ? ['verified'] : []);
});
