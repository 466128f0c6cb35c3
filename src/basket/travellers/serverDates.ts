import type { Day } from '@/core/day';

// Date formats of the API.

/** Flights and buses: "1990-05-17T00:00:00.000Z" */
export const toUtcMidnight = (day: Day) => `${day}T00:00:00.000Z`;
/** Hotels: "17/05/1990" */
export const toSlashDate = (day: Day) => day.split('-').reverse().join('/');
