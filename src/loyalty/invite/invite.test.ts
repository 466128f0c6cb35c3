import { settle, startClient, testApi } from '@/core/testBed';

const api = testApi();
afterEach(() => api.settled());

const texts = {
  SuccessCodeInvitationEmailsSenttr: 'invited',
  ErrorCodeEnterAtLeastOneValidEmailtr: 'nobody',
  ErrorCodeMayHaveSentInvitationToThisEmailBeforetr: 'before?',
  ErrorCodeAllUnknownErrortr: 'unknown',
};
const nobody = { body: { InsertedEmails: [] } };
test.each([
  ['by the client', ['cut', nobody], ['invited a@b.example']],
  ['by the traveller', [{ body: '<h1>Bad gateway</h1>' }, nobody], ['unknown', 'invited a@b.example']],
  [
    'after an answer',
    [{ body: { InsertedEmails: ['a@b.example'] } }, nobody],
    ['invited a@b.example', 'nobody (before?)'],
  ],
] as const)('an invitation sent again %s: a lost answer doesn’t turn it into a refusal', async (_, answers, said) => {
  const { dispatch, popups } = startClient({ texts });
  const { invitePeople }: typeof import('./invite') = require('./invite');
  api.answers.sendInvitation = [...answers];
  const messages: string[] = [];
  while (messages.length < said.length) {
    await dispatch(invitePeople(['a@b.example']));
    await settle();
    messages.push(...popups());
  }
  expect(messages).toEqual(said);
});
