import { setOfferOperations } from '@/core/links';
import { changeTexts } from './changeTexts';
import { operations } from './openOperations';
import { Shared } from './slice';
import { texts as offers } from './texts';

setOfferOperations(operations);

export const texts = { ...offers, ...changeTexts };
export const reducers = { Shared };
