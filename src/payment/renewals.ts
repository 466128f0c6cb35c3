import { busily } from '@/core/busy';
import type { Step } from '@/core/state';

const underWay = new Set<Promise<unknown>>();
/** Asks anew for something that a form's sum follows from: plans, a discount. */
export const renewal =
  <Result>(step: Step<Promise<Result>>): Step<Promise<Result>> =>
  async (dispatch) => {
    const asked = dispatch(step);
    underWay.add(asked);
    try {
      return await asked;
    } finally {
      underWay.delete(asked);
    }
  };
/** Waits until the sum can be reckoned again. */
export const renewals = () =>
  busily(async () => {
    while (underWay.size) await Promise.allSettled(underWay);
  });
