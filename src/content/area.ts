import { later } from '@/core/later';

const menu = later(() => import('./menu/ContentComponent'));
/** What the side menu holds. */
export const ContentComponent = menu('ContentComponent');
