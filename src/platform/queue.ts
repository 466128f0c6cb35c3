/** Creates a queue that runs async tasks one at a time. */
export const createQueue = () => {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const next = last.then(task);
    last = next.catch(() => undefined);
    return next;
  };
};

/** A task may wait for a slow server for minutes, and a suspended one forever. */
const maxWait = 15_000;
const waitFor = (task: Promise<unknown>) =>
  new Promise<void>((done) => {
    const timer = setTimeout(done, maxWait);
    void task.then(() => {
      clearTimeout(timer);
      done();
    });
  });

/** The latest task of each queue. These promises never reject. */
const lastTasks = new Map<string, Promise<unknown>>();
/** One queue per name. Waits for the previous task for 15 seconds at most. */
export const runInQueue = <Result>(name: string, task: () => Promise<Result>): Promise<Result> => {
  const previous = lastTasks.get(name);
  const result = (previous ? waitFor(previous) : Promise.resolve()).then(task);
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
