import { invalidateRequests } from '@/core/requestGuard';
import { createReservationLock } from './reservationLock';

test('runs one reservation at a time; allows a retry after an error, leaving or a sign-out', async () => {
  const { run, release, isReserving } = createReservationLock();
  const requests: ((result: string | Error) => void)[] = [];
  const press = () =>
    run(
      7,
      () =>
        new Promise<string>((resolve, reject) =>
          requests.push((result) => (result instanceof Error ? reject(result) : resolve(result))),
        ),
    );
  const first = press();
  expect(await press()).toBeUndefined();
  expect(isReserving()).toBe(true);
  requests[0]!(new Error('network'));
  await expect(first).rejects.toThrow('network');

  const second = press();
  invalidateRequests();
  requests[1]!('for the previous member');
  expect(await second).toBeUndefined();

  const third = press();
  release();
  const fourth = press();
  requests[2]!('after leaving');
  expect(await third).toBeUndefined();
  expect(await press()).toBeUndefined();
  requests[3]!('reserved');
  expect(await fourth).toBe('reserved');
  expect(isReserving()).toBe(false);
});
