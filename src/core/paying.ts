import { useEffect } from 'react';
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

let unpaid = 0;
/** A page on which a payment is prepared or made: a link asks before it closes that. */
export function useUnpaid(isOn = true) {
  useEffect(() => {
    if (!isOn) return;
    unpaid += 1;
    return () => {
      unpaid -= 1;
    };
  }, [isOn]);
}
export const isUnpaid = () => unpaid > 0;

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
