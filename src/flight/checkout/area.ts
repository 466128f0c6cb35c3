/*
 * Registers the checkout screen under Payment and imports its module lazily.
 */
import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const checkout = lazyComponents(() => import('./CheckoutScreen'));

export const area = { screens: { Payment: { Checkout: checkout('CheckoutScreen') } } } satisfies Area;
