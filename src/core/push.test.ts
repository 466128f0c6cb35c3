import type { PushHandlers } from '@/platform/push';
import { startClient, testApi } from './testBed';

const api = testApi();
afterEach(() => api.settled());

test('a message in front is asked about, unless it has no words', () => {
  const client = startClient();
  let handlers: PushHandlers | undefined;
  const listenToPush = (given: PushHandlers) => {
    handlers = given;
  };
  jest.doMock('@/platform/push', () => ({ listenToPush, askForPush: async () => {}, pushToken: async () => '' }));
  const { register }: typeof import('./push') = require('./push');
  client.dispatch(register());
  const data = { url: '/Home/FAQ' };
  handlers!.inFront({ title: '', body: '', data });
  handlers!.inFront({ title: 'news', body: 'for you', data });
  expect(client.popups()).toEqual(['for you']);
});
