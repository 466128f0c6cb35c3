/*
 * Groups the same texts with the Flight reducers alone.
 */
import { allocate, passengers } from './slice';

export { texts } from './texts';
export const reducers = { Flight: { allocate, passengers } };
