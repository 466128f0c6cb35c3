import { ViewCurrency } from '@/ui/theme';

export interface Money {
  readonly amount: number;
  readonly currency: string;
}

/** Halves go up. */
export const round = (amount: number, places = 2) => Math.round(amount * 10 ** places) / 10 ** places;
/** "12.50" */
export const fixed = (amount: number) => round(amount).toFixed(2);
/** "12.5 TL" */
export const money = (amount: number, currency: string) => `${round(amount)} ${ViewCurrency(currency)}`;
