import { createErrorResponse, createTestApi, settle, startClient } from '@/core/testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());

const texts = {
  SuccessCodeInvitationEmailsSenttr: 'invited',
  ErrorCodeEnterAtLeastOneValidEmailtr: 'nobody',
  ErrorCodeMayHaveSentInvitationToThisEmailBeforetr: 'before?',
  ErrorCodeAllUnknownErrortr: 'unknown',
};
const noneSent = { body: { InsertedEmails: [] } };
test.each([
  ['automatically after a lost response', ['cut', noneSent], ['invited a@b.example']],
  [
    'automatically in a new session',
    [createErrorResponse('ErrorCodeAll', 'AuthenticationError'), { body: { InsertedEmails: ['a@b.example'] } }],
    ['invited a@b.example'],
  ],
  [
    'by the user after an unreadable response',
    [{ body: '<h1>Bad gateway</h1>' }, noneSent],
    ['unknown', 'invited a@b.example', 'nobody (before?)'],
  ],
  [
    'by the user after an unreadable confirmation',
    [{ body: { InsertedEmails: 'a@b.example' } }, noneSent],
    ['unknown', 'invited a@b.example'],
  ],
  ['if nobody was invited', [{ body: { InsertedEmails: null } }], ['nobody (before?)']],
  [
    'after a confirmation',
    [{ body: { InsertedEmails: ['a@b.example'] } }, noneSent],
    ['invited a@b.example', 'nobody (before?)'],
  ],
] as const)('sending an invitation again %s', async (_, answers, expected) => {
  const { dispatch, closePopups } = startClient({ texts });
  const { invitePeople }: typeof import('./invite') = require('./invite');
  api.answers.sendInvitation = [...answers];
  const messages: string[] = [];
  while (messages.length < expected.length) {
    await dispatch(invitePeople(['a@b.example']));
    await settle();
    messages.push(...closePopups());
  }
  expect(messages).toEqual(expected);
});

test("ignores another member's lost response", async () => {
  const { dispatch, closePopups, userActions } = startClient({ texts });
  const { invitePeople }: typeof import('./invite') = require('./invite');
  api.answers.sendInvitation = [{ body: '<h1>Bad gateway</h1>' }, noneSent];
  for (const userId of [1, 2]) {
    dispatch(userActions.setAuthData({ userId }));
    await dispatch(invitePeople(['a@b.example']));
  }
  await settle();
  expect(closePopups()).toEqual(['unknown', 'nobody (before?)']);
});
