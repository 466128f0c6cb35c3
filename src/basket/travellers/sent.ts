import type { Day } from '@/core/day';

// How the server reads days.

/** Of flights and buses: "1990-05-17T00:00:00.000Z" */
export const midnight = (day: Day) => `${day}T00:00:00.000Z`;
/** Of hotels: "17/05/1990" */
export const slashed = (day: Day) => day.split('-').reverse().join('/');
