import type { PushHandlers } from '@/platform/push';
import { createTestApi, startClient } from './testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());

test('shows foreground messages, unless they have no text', () => {
  const client = startClient();
  let handlers: PushHandlers | undefined;
  const listenToPush = (given: PushHandlers) => {
    handlers = given;
  };
  jest.doMock('@/platform/push', () => ({
    listenToPush,
    requestPushPermission: async () => {},
    getPushToken: async () => '',
  }));
  const { register }: typeof import('./push') = require('./push');
  client.dispatch(register());
  const data = { url: '/Home/FAQ' };
  handlers!.onForeground({ title: '', body: '', data });
  handlers!.onForeground({ title: 'news', body: 'for you', data });
  expect(client.closePopups()).toEqual(['for you']);
});
