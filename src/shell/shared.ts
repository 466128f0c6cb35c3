import { texts as basket } from '@/basket/texts';
import { errorTexts } from '@/core/errorTexts';
import { texts as refdata } from '@/refdata/texts';

/** Texts of the layers below the areas. */
export const texts = { ...errorTexts, ...refdata, ...basket };
