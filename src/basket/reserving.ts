import { latest } from '@/core/latest';

/** Reserves once for each press, however often it is pressed while the server thinks. */
export function reserving() {
  const next = latest();
  let underWay: { readonly id: number | string } | undefined;
  return {
    /** Numbers what comes to the page of the reservation: an older answer is dropped. */
    next,
    isReserving: () => !!underWay,
    /** The answer to `ask`; nothing when the same is being asked already, or a newer one has overtaken it. */
    once: async <Answer>(id: number | string, ask: () => Promise<Answer>): Promise<Answer | undefined> => {
      if (underWay?.id === id) return;
      const own = { id };
      underWay = own;
      const isNewest = next();
      try {
        const answer = await ask();
        return isNewest() ? answer : undefined;
      } finally {
        if (underWay === own) underWay = undefined;
      }
    },
    /** Whoever has left may reserve the same again. */
    leave: () => {
      next();
      underWay = undefined;
    },
  };
}
