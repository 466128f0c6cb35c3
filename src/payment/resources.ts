import { areCardsMissing, plans, savedCards } from './slice';

export { texts } from './texts';
export const reducers = { Payment: { plans, savedCards, areCardsMissing } };
