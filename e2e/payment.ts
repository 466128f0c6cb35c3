import type { Page } from '@playwright/test';
import { sumInCurrency } from '../sandbox/money';
import { expect, type Sandbox } from './fixtures';
import { labels } from './labels';

/** A card that the bank accepts. */
export const validCard = { number: '5400610000000001', code: '739' };
export const fillCard = async (page: Page, number = validCard.number) => {
  await page.getByLabel(labels.cardNumber).fill(number);
  await page.getByLabel('Kart üzerindeki ad soyad').fill('Deniz Kaya');
  await page.getByLabel('Son kullanma tarihi').fill('1240');
  await page.getByLabel('Güvenlik kodu (CVV)').fill(validCard.code);
};
export const payNow = (page: Page) => page.getByRole('button', { name: labels.pay });
/** The total in the footer. */
export const amountToPay = (page: Page) => page.locator('[aria-live=polite]', { hasText: /^[\d.]+\s(TL|EUR)$/ }).last();
export const readAmountToPay = async (page: Page) => Number.parseFloat((await amountToPay(page).textContent()) ?? '');
export const expectPaymentSuccess = (page: Page) =>
  expect(page.getByRole('heading', { name: 'Tebrikler' })).toBeVisible();

interface LedgerEntry {
  readonly why: string;
  readonly amount: number;
  readonly currency: string;
}
/** The sum of all charges to cards, or of all spent points. Fails on wrong payments. */
export const getChargedAmount = async (sandbox: Sandbox, type: 'charge' | 'spend' = 'charge') => {
  const { entries, faults } = await sandbox.ledger();
  expect(faults).toEqual([]);
  const charges = (entries as readonly LedgerEntry[]).filter(({ why }) => why === type);
  return sumInCurrency(charges[0]?.currency ?? 'TRY', charges).amount;
};
