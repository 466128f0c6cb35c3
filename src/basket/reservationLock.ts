import { type Id, isSameId } from '@/core/reply';
import { createRequestGuard } from '@/core/requestGuard';

/** Prevents duplicate reservations on repeated taps. */
export function createReservationLock() {
  const next = createRequestGuard();
  let current: { readonly id: Id } | undefined;
  return {
    /** Starts a request and drops the replies to older ones. */
    next,
    isReserving: () => !!current,
    /** Runs `send`; undefined if the same request is already running or a newer one has started. */
    run: async <Result>(id: Id, send: () => Promise<Result>): Promise<Result | undefined> => {
      if (current && isSameId(current.id, id)) return;
      const request = { id };
      current = request;
      const isNewest = next();
      try {
        const reply = await send();
        return isNewest() ? reply : undefined;
      } finally {
        if (current === request) current = undefined;
      }
    },
    /** Allows the same reservation again. */
    release: () => {
      next();
      current = undefined;
    },
  };
}
