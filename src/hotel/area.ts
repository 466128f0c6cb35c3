import type { Area } from '@/core/area';

export const area = { rest: () => import('./rest') } satisfies Area;
