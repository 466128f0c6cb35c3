/** Creates a queue that runs async tasks one at a time. */
export const createQueue = () => {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const next = last.then(task);
    last = next.catch(() => undefined);
    return next;
  };
};

const queues = new Map<string, ReturnType<typeof createQueue>>();
/** One queue per name. */
export const runInQueue = <Result>(name: string, task: () => Promise<Result>): Promise<Result> => {
  const queue = queues.get(name) ?? createQueue();
  queues.set(name, queue);
  return queue(task);
};
