import { retryUntilDone } from './referenceList';
import type { Dispatch, Thunk } from './state';

afterEach(() => jest.useRealTimers());

test('retries a failed action after 10, 20 and 40 seconds, then every minute until it succeeds', async () => {
  jest.useFakeTimers({ now: 0 });
  const dispatch = ((thunk: Thunk<unknown>) => thunk(dispatch, () => ({}) as never, undefined)) as Dispatch;
  const attempts: number[] = [];
  const failFiveTimes = () => async () => {
    attempts.push(Date.now() / 1000);
    if (attempts.length < 6) throw new Error('The server is down');
  };
  await dispatch(retryUntilDone(failFiveTimes));
  await jest.advanceTimersByTimeAsync(600_000);
  expect(attempts).toEqual([0, 10, 30, 70, 130, 190]);
});
