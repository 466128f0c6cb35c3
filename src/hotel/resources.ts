/*
 * Gathers the hotel reducers under `Hotel`, the key that selectors read.
 */
import { search } from './search/slice';
import { allocate, guests, payment } from './slice';

export { texts } from './texts';
export const reducers = { Hotel: { search, allocate, guests, payment } };
