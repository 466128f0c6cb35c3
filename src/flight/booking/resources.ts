/*
 * Groups the texts and the reducers by state area, Payment included.
 */
import { allocate, passengers, reservation } from './slice';

export { texts } from './texts';
export const reducers = { Flight: { allocate, passengers }, Payment: { reservation } };
