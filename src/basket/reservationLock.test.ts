import { invalidateRequests } from '@/core/requestGuard';
import { createReservationLock } from './reservationLock';

test('runs one reservation at a time; allows a retry after an error, leaving or a sign-out', async () => {
  const { run, release, isReserving } = createReservationLock();
  const asked: ((answer: string | Error) => void)[] = [];
  const press = () =>
    run(7, () => new Promise<string>((done, fail) => asked.push((a) => (a instanceof Error ? fail(a) : done(a)))));
  const first = press();
  expect(await press()).toBeUndefined();
  expect(isReserving()).toBe(true);
  asked[0]!(new Error('no memory'));
  await expect(first).rejects.toThrow('no memory');

  const second = press();
  invalidateRequests();
  asked[1]!('for whoever was signed in');
  expect(await second).toBeUndefined();

  const third = press();
  release();
  const fourth = press();
  asked[2]!('left');
  expect(await third).toBeUndefined();
  expect(await press()).toBeUndefined();
  asked[3]!('reserved');
  expect(await fourth).toBe('reserved');
  expect(isReserving()).toBe(false);
});
