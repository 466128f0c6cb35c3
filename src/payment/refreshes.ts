import type { Thunk } from '@/core/state';
import { withOverlayWhileOpen } from './trackClosing';

const pendingRefreshes = new Set<Promise<unknown>>();
/** Tracks a request that affects the total. */
export const trackRefresh =
  <Result>(step: Thunk<Promise<Result>>): Thunk<Promise<Result>> =>
  async (dispatch) => {
    const request = dispatch(step);
    pendingRefreshes.add(request);
    try {
      return await request;
    } finally {
      pendingRefreshes.delete(request);
    }
  };
/** Waits for the tracked requests. */
export const waitForRefreshes = () =>
  withOverlayWhileOpen(async () => {
    while (pendingRefreshes.size) await Promise.allSettled(pendingRefreshes);
  });
