import { basketDetail, trips } from './slice';

export { texts } from './texts';
export const reducers = { Shared: { trips, basketDetail } };
