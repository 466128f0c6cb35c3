import type { Area } from '@/core/area';
import { later } from '@/core/later';

const checkout = later(() => import('./CheckoutScreen'));

export const area = { screens: { Payment: { Checkout: checkout('CheckoutScreen') } } } satisfies Area;
