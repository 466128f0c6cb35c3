/** Creates a queue that runs async tasks one at a time. */
export const createQueue = () => {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const next = last.then(task);
    last = next.catch(() => undefined);
    return next;
  };
};

const lastTasks = new Map<string, Promise<unknown>>();
/** One queue per name. */
export const runInQueue = <Result>(name: string, task: () => Promise<Result>): Promise<Result> => {
  const result = (lastTasks.get(name) ?? Promise.resolve()).then(task);
  const end = () => {
    if (lastTasks.get(name) === settled) lastTasks.delete(name);
  };
  const settled = result.then(end, end);
  lastTasks.set(name, settled);
  return result;
};
/** Returns undefined if a task of that name is running or waiting. */
export const runIfIdle = async <Result>(name: string, task: () => Promise<Result>): Promise<Result | undefined> =>
  lastTasks.has(name) ? undefined : runInQueue(name, task);
