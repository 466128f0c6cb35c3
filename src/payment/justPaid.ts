import { live } from '@/core/live';

/** When each basket was paid, of those that were while the app has been open. */
export const justPaid = live<{ readonly [basketId: string]: number }>({});
export const notePaid = (basketId: number | string) => justPaid.change((all) => ({ ...all, [basketId]: Date.now() }));
