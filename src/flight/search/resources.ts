import { refineTexts } from './refineTexts';
import { search } from './slice';
import { texts as results } from './texts';

export const texts = { ...results, ...refineTexts };
export const reducers = { Flight: { search } };
