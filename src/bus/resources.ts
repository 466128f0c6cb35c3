import { booking } from './booking/slice';
import { search } from './search/slice';

export { texts } from './texts';
export const reducers = { Bus: { search, booking } };
