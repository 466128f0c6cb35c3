import { useState } from 'react';
import { createObservable, useObservable } from '@/core/observable';
import type { Id } from '@/core/reply';
import { getBookedId, type Purchase } from './purchase';

/** When each basket was paid, since the app started. */
export const recentlyPaid = createObservable<{ readonly [basketId: string]: number }>({});
export const markPaid = (basketId: Id) => recentlyPaid.update((all) => ({ ...all, [basketId]: Date.now() }));

/** Whether the purchase was paid since the component was mounted. */
export function useIsPaid(purchase: Purchase) {
  const [mountedAt] = useState(Date.now);
  return useObservable(recentlyPaid, (all) => (all[getBookedId(purchase)] ?? 0) >= mountedAt);
}
