import { startCrashReports } from './crash';

test('browsers report errors and rejections, but no notices without an error', () => {
  const listeners: { readonly [type: string]: (event: object) => void } = {};
  Object.assign(globalThis, {
    addEventListener: (type: string, listener: never) => Object.assign(listeners, { [type]: listener }),
  });
  const service = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  startCrashReports('https://key@crashes.example/1');
  listeners.error?.({ message: 'ResizeObserver loop completed', error: null });
  listeners.error?.({ error: new TypeError('thrown') });
  listeners.unhandledrejection?.({ reason: new Error('rejected') });
  const reports = service.mock.calls.map(([, options]) => JSON.parse(`${options?.body}`.split('\n')[2]!));
  expect(reports.map(({ exception }) => exception.values)).toEqual([
    [{ type: 'TypeError', value: 'thrown' }],
    [{ type: 'Error', value: 'rejected' }],
  ]);
});
