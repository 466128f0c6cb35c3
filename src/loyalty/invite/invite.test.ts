import { createTestApi, settle, startClient } from '@/core/testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());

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
] as const)('an invitation repeated %s only fails if the first one was confirmed', async (_, answers, said) => {
  const { dispatch, closePopups } = startClient({ texts });
  const { invitePeople }: typeof import('./invite') = require('./invite');
  api.answers.sendInvitation = [...answers];
  const messages: string[] = [];
  while (messages.length < said.length) {
    await dispatch(invitePeople(['a@b.example']));
    await settle();
    messages.push(...closePopups());
  }
  expect(messages).toEqual(said);
});
