import { createTestApi, startClient } from '@/core/testBed';

jest.mock('@/core/navigation', () => ({ closeScreen: () => () => undefined, resetRoute: () => () => undefined }));

const api = createTestApi();

test('sends a message with its subject and booking code', async () => {
  const { dispatch } = startClient();
  const { submitForm }: typeof import('./contact') = require('./contact');
  const message = {
    email: ' ayse@example.com ',
    phone: '5321234567',
    pnr: ' AB12CD ',
    subjectId: 2,
    message: ' Hello ',
  };
  await dispatch(submitForm(message, { subjectList: ['Choose a subject', 'Refunds', 'Other'] }));
  expect(JSON.parse(api.getCallsTo('SendMessageToInfo')[0]!.text)).toEqual({
    AppVersion: expect.any(Number),
    email: 'ayse@example.com',
    phone: '5321234567',
    subject: 'Other',
    subjectId: 2,
    message: 'PNR: AB12CD\n\nHello',
  });
});

test('loads the English page if there is none in German, and keeps the ids of subjects without a text', async () => {
  const { getContact }: typeof import('./contact') = require('./contact');
  const subject = (Key: string, Value: string) => ({ Key, ContentGroupValues: [{ Value }] });
  const subjects = [subject('SubjectContent-1', ''), subject('SubjectContent-2', 'Refunds')];
  const page = { ContentParts: [{ ContentGroupKeys: [] }, { ContentGroupKeys: subjects }] };
  api.answers.content = [{ body: { ContentParts: [] } }, { body: page }];
  expect((await getContact('de')).data?.subjectList).toEqual(['', '', 'Refunds']);
  expect(api.getCallsTo('content').map(({ text }) => JSON.parse(text).languageCode)).toEqual(['de', 'en']);
});
