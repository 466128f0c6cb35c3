import { changeTexts } from './changeTexts';
import { texts as offers } from './texts';

export const texts = { ...offers, ...changeTexts };
