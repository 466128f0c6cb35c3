import { startClient } from './testBed';

const start = () => {
  const client = startClient({ texts: { ErrorCodeAllInternetConnectionErrortr: 'Bağlantı yok' } });
  const { withBusyOverlay }: typeof import('./busyOverlay') = require('./busyOverlay');
  const requests: typeof import('./requests') = require('./requests');
  const lost = jest.spyOn(requests, 'isNetworkLost').mockReturnValue(false);
  const isCovered = () => client.getState().Activity.showIndicator;
  const ends: (() => void)[] = [];
  const press = (submit?: string) =>
    client.dispatch(withBusyOverlay(() => new Promise<string>((done) => ends.push(() => done('sent'))), submit));
  return { client, lost, isCovered, ends, press };
};
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows the overlay until the last action ends', async () => {
  const { isCovered, ends, press } = start();
  const both = [press(), press()];
  ends[0]!();
  await both[0];
  expect(isCovered()).toBe(true);
  ends[1]!();
  expect(await both[1]).toBe('sent');
  expect(isCovered()).toBe(false);
});

test('offline, hides the overlay after 10 seconds; another tap shows it again without resending', async () => {
  const { client, lost, isCovered, ends, press } = start();
  const first = press('pay');
  jest.advanceTimersByTime(20_000);
  expect(isCovered()).toBe(true); // slow but online
  lost.mockReturnValue(true);
  jest.advanceTimersByTime(1200);
  expect(isCovered()).toBe(false);
  expect(client.closePopups()).toEqual(['Bağlantı yok']);

  expect(await press('pay')).toBeUndefined();
  expect([isCovered(), ends.length]).toEqual([true, 1]);
  jest.advanceTimersByTime(9000);
  expect(isCovered()).toBe(true);
  jest.advanceTimersByTime(2000);
  expect(isCovered()).toBe(false);

  void press('pay');
  ends[0]!();
  expect(await first).toBe('sent');
  expect(isCovered()).toBe(false);
  void press('pay');
  expect([isCovered(), ends.length]).toEqual([true, 2]);
});

test("doesn't report a lost network right after returning from the background", () => {
  const { client, lost, isCovered, press } = start();
  void press();
  jest.advanceTimersByTime(2000);
  jest.setSystemTime(Date.now() + 60_000);
  lost.mockReturnValue(true);
  jest.advanceTimersByTime(3000);
  expect([isCovered(), client.closePopups()]).toEqual([true, []]);
});
