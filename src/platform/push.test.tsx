import type { NotificationResponse } from 'expo-notifications';
import { listenToPush } from './push';

const message = (title: string) => ({ request: { content: { title, body: null, data: { url: '/Home/FAQ' } } } });
const response = (title: string) => ({ notification: message(title) }) as unknown as NotificationResponse;
let mockLast: NotificationResponse | null = null;
const mockReceivedListeners = new Set<(given: unknown) => void>();
const mockOpenedListeners = new Set<(given: unknown) => void>();
const mockSubscription = (all: typeof mockReceivedListeners) => (listener: (given: unknown) => void) => {
  all.add(listener);
  return { remove: () => all.delete(listener) };
};
jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: (listener: never) => mockSubscription(mockReceivedListeners)(listener),
  addNotificationResponseReceivedListener: (listener: never) => mockSubscription(mockOpenedListeners)(listener),
  getLastNotificationResponse: () => mockLast,
  clearLastNotificationResponse: () => {
    mockLast = null;
  },
}));

test('handles each message once, even after registering repeatedly', () => {
  const handled: string[] = [];
  const register = () =>
    listenToPush({
      onForeground: ({ title, body }) => handled.push(`foreground: ${title}${body}`),
      onBackground: ({ title, data }) => handled.push(`background: ${title} ${data.url}`),
    });
  mockLast = response('launch');
  register();
  register();
  for (const listener of mockReceivedListeners) listener(message('news'));
  mockLast = response('tapped');
  for (const listener of mockOpenedListeners) listener(mockLast);
  register();
  expect(handled).toEqual(['background: launch /Home/FAQ', 'foreground: news', 'background: tapped /Home/FAQ']);
});

test('reads the data of iOS messages outside of their content', () => {
  const handled: unknown[] = [];
  const data = { url: '/Home/FAQ', params: '?topic=baggage' };
  listenToPush({ onForeground: (message) => handled.push(message.data), onBackground: () => {} });
  const content = { title: 'news', body: null, data: null };
  for (const listener of mockReceivedListeners)
    listener({ request: { content, trigger: { type: 'push', payload: data } } });
  expect(handled).toEqual([data]);
});
