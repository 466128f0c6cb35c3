import type { Area } from '@/core/area';
import { later } from '@/core/later';

const menu = later(() => import('./menu/ContentComponent'));
/** What the side menu holds. */
export const ContentComponent = menu('ContentComponent');

export const area = { rest: () => import('./rest') } satisfies Area;
