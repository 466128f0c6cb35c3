import { createObservable } from '@/core/observable';

/** When each basket was paid, since the app started. */
export const recentlyPaid = createObservable<{ readonly [basketId: string]: number }>({});
export const markPaid = (basketId: number | string) =>
  recentlyPaid.update((all) => ({ ...all, [basketId]: Date.now() }));
