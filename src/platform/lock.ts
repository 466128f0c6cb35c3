import { runIfIdle, runInQueue } from './queue';

/** Runs one task per name at a time, across all browser tabs. A failed task doesn't block the next one. */
export const withLock = <Result>(name: string, task: () => Promise<Result>): Promise<Result> => runInQueue(name, task);

/** Runs the task only if no other task of that name is running; otherwise returns undefined. */
export const tryLock = <Result>(name: string, task: () => Promise<Result>): Promise<Result | undefined> =>
  runIfIdle(name, task);
