import type { NotificationResponse } from 'expo-notifications';
import { listenToPush } from './push';

const message = (title: string) => ({ request: { content: { title, body: null, data: { url: '/Home/FAQ' } } } });
const response = (title: string) => ({ notification: message(title) }) as unknown as NotificationResponse;
let mockLast: NotificationResponse | null = null;
const mockArrives = new Set<(given: unknown) => void>();
const mockOpens = new Set<(given: unknown) => void>();
const mockListener = (all: typeof mockArrives) => (hear: (given: unknown) => void) => {
  all.add(hear);
  return { remove: () => all.delete(hear) };
};
jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: (hear: never) => mockListener(mockArrives)(hear),
  addNotificationResponseReceivedListener: (hear: never) => mockListener(mockOpens)(hear),
  getLastNotificationResponse: () => mockLast,
  clearLastNotificationResponse: () => {
    mockLast = null;
  },
}));

test('handles each message once, even after registering repeatedly', () => {
  const told: string[] = [];
  const register = () =>
    listenToPush({
      onForeground: ({ title, body }) => told.push(`in front: ${title}${body}`),
      onBackground: ({ title, data }) => told.push(`behind: ${title} ${data.url}`),
    });
  mockLast = response('launch');
  register();
  register();
  for (const hear of mockArrives) hear(message('news'));
  mockLast = response('tapped');
  for (const hear of mockOpens) hear(mockLast);
  register();
  expect(told).toEqual(['behind: launch /Home/FAQ', 'in front: news', 'behind: tapped /Home/FAQ']);
});

test('reads the data of iOS messages outside of their content', () => {
  const told: unknown[] = [];
  const data = { url: '/Home/FAQ', params: '?topic=baggage' };
  listenToPush({ onForeground: (message) => told.push(message.data), onBackground: () => {} });
  const content = { title: 'news', body: null, data: null };
  for (const hear of mockArrives) hear({ request: { content, trigger: { type: 'push', payload: data } } });
  expect(told).toEqual([data]);
});
