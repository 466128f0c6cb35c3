import type { Step } from './state';

// What would close a screen or empty the state waits while somebody pays.

let holds = 0;
let waiting: (() => void)[] = [];

/** Until the result is called. */
export const hold = () => {
  holds += 1;
  let isOn = true;
  return () => {
    if (!isOn) return;
    isOn = false;
    holds -= 1;
    if (holds) return;
    const released = waiting;
    waiting = [];
    for (const go of released) go();
  };
};
export const isPaying = () => holds > 0;
/** Goes on when nobody pays. */
export const notPaying = async () => {
  while (holds) await new Promise<void>((go) => waiting.push(go));
};

export const whilePaying =
  <Result>(step: Step<Promise<Result>>): Step<Promise<Result>> =>
  async (dispatch) => {
    const end = hold();
    try {
      return await dispatch(step);
    } finally {
      end();
    }
  };
