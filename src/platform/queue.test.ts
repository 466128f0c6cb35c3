import { runIfIdle, runInQueue } from './queue';

test('runs tasks in turn, but waits for a slow one for 15 seconds at most', async () => {
  jest.useFakeTimers();
  const started: string[] = [];
  const run = (name: string, duration: number) =>
    runInQueue('basket', async () => {
      started.push(name);
      await new Promise((done) => setTimeout(done, duration));
    });
  const tasks = [run('quick', 1000), run('slow', 60_000), run('waiting', 1000)];
  await jest.advanceTimersByTimeAsync(2000);
  expect([started, await runIfIdle('basket', async () => 'other')]).toEqual([['quick', 'slow'], undefined]);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(started).toEqual(['quick', 'slow', 'waiting']);
  await jest.advanceTimersByTimeAsync(60_000);
  await Promise.all(tasks);
  expect(await runIfIdle('basket', async () => 'other')).toBe('other');
});

test('a failed task rejects and starts the next one', async () => {
  const failed = runInQueue('basket', () => Promise.reject(new Error('Failed')));
  const next = runInQueue('basket', async () => 'next');
  await expect(failed).rejects.toThrow('Failed');
  expect(await next).toBe('next');
});
