import type { Page } from '@playwright/test';
import { expect, type Sandbox } from '../fixtures';
import type { Choices } from './choices';

/** The context of a run: page, sandbox and the seed's choices. */
export interface WalkContext extends Choices {
  readonly page: Page;
  readonly sandbox: Sandbox;
  /** Signs in if the seed has chosen this place. */
  readonly signInAt: (place: Place) => Promise<void>;
}
export const places = ['start', 'results', 'travellers', 'payment'] as const;
export type Place = (typeof places)[number];

/** All popups except the rating, which is closed automatically. */
export const popup = (page: Page) => page.getByRole('alertdialog').filter({ hasNotText: 'beğendi' });
/** Returns the popup's text and closes it by its first button. Another may follow at once. */
export const readPopup = async ({ page, log }: Pick<WalkContext, 'page' | 'log'>) => {
  const message = (await popup(page).getAttribute('aria-label')) ?? '';
  log.push(`reads “${message}”`);
  // An earlier click would count as a double tap
  await page.waitForTimeout(350);
  const read = page.getByRole('alertdialog', { name: message, exact: true });
  await read.getByRole('button').first().click();
  await expect(read).toBeHidden();
  return message;
};
/** Returns the name of the first true condition. */
export const waitForFirst = async <Name extends string>(
  conditions: { readonly [name in Name]: () => Promise<boolean> },
) => {
  let found: Name | undefined;
  const look = async () => {
    for (const name in conditions) if (!found && (await conditions[name]())) found = name;
    return found;
  };
  await expect.poll(look, { message: Object.keys(conditions).join(' or '), timeout: 60_000 }).toBeDefined();
  return found!;
};
/** Whether the page offers this control; waits briefly for data from the server. */
export const isOffered = (page: Page, role: 'button' | 'checkbox' | 'radio', name: string | RegExp) =>
  page
    .getByRole(role, { name })
    .last()
    .waitFor({ timeout: 500 })
    .then(
      () => true,
      () => false,
    );

/** The label of the pay button depends on the product. */
export const payButton = /^(Ödemeyi yap|Öde|Koltuğu ayır)$/;

const labels: Readonly<Record<string, string>> = { TL: 'TRY' };
export interface ShownPrice {
  readonly amount: number;
  readonly currency: string;
}
/** "1234.50 TL" */
export const parsePrice = (text: string): ShownPrice => {
  const [amount = '', label = ''] = text.trim().split(/\s/);
  return { amount: Number(amount), currency: labels[label] ?? label };
};
/** Waits while the total is being calculated. */
export const readShownPrice = async (page: Page) => {
  const sums = page.locator('[aria-live=polite]', { hasText: /^[\d.]+\s(TL|EUR|USD|SAR)$/ });
  const foot = sums.filter({ visible: true }).last();
  await expect(foot).toBeVisible();
  return parsePrice((await foot.textContent()) ?? '');
};
