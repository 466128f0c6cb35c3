import { useEffect } from 'react';
import type { Thunk } from './state';

// Nothing may close a screen or reset the state during a payment.

let lockCount = 0;
let waiters: (() => void)[] = [];

/** Returns a release function. */
export const acquirePaymentLock = () => {
  lockCount += 1;
  let isOn = true;
  return () => {
    if (!isOn) return;
    isOn = false;
    lockCount -= 1;
    if (lockCount) return;
    const callbacks = waiters;
    waiters = [];
    for (const resolve of callbacks) resolve();
  };
};
export const isPaying = () => lockCount > 0;
export const waitForPaymentEnd = async () => {
  while (lockCount) await new Promise<void>((resolve) => waiters.push(resolve));
};

let unfinishedCount = 0;
/** Marks a page with an unfinished payment, so that links ask before closing it. */
export function useUnfinishedPayment(isOn = true) {
  useEffect(() => {
    if (!isOn) return;
    unfinishedCount += 1;
    return () => {
      unfinishedCount -= 1;
    };
  }, [isOn]);
}
export const hasUnfinishedPayment = () => unfinishedCount > 0;

export const withPaymentLock =
  <Result>(thunk: Thunk<Promise<Result>>): Thunk<Promise<Result>> =>
  async (dispatch) => {
    const release = acquirePaymentLock();
    try {
      return await dispatch(thunk);
    } finally {
      release();
    }
  };
