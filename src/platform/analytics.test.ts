import { analytics } from './analytics';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  [200, 1],
  [400, 1],
  [404, 1], // Not the service's URL
  [429, 2],
  [503, 2],
])('events answered with status %i are sent %i times', async (status, times) => {
  const fetchMock = jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response(null, { status }));
  fetchMock.mockResolvedValue(new Response());
  analytics.start('https://events.example', 'key', 'android');
  analytics.screen('HomeEntry');
  await jest.advanceTimersByTimeAsync(120_000);
  expect(fetchMock).toHaveBeenCalledTimes(times);
});
