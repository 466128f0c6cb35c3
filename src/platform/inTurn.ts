/** A queue of its own: steps run in the order of the calls, also when callers don't wait. */
export const inTurn = () => {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(step: () => Promise<Result>): Promise<Result> => {
    const next = last.then(step);
    last = next.catch(() => undefined);
    return next;
  };
};

const queues = new Map<string, ReturnType<typeof inTurn>>();
/** A queue for each name. */
export const inTurnOf = <Result>(name: string, step: () => Promise<Result>): Promise<Result> => {
  const queue = queues.get(name) ?? inTurn();
  queues.set(name, queue);
  return queue(step);
};
