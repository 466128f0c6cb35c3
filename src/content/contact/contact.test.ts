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
