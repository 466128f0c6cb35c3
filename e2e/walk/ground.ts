import type { Page } from '@playwright/test';
import { expect, type Sandbox } from '../journey';
import type { Choices } from './choices';

/** What a walk goes on: a traveller's page, the world around it, and what the seed chooses. */
export interface Ground extends Choices {
  readonly page: Page;
  readonly sandbox: Sandbox;
  /** Signs in, if the seed wants it to happen here. */
  readonly signInAt: (place: Place) => Promise<void>;
}
export const places = ['start', 'results', 'travellers', 'payment'] as const;
export type Place = (typeof places)[number];

/** All but the question for a rating: the journeys close that one by themselves. */
export const popup = (page: Page) => page.getByRole('alertdialog').filter({ hasNotText: 'beğendiniz' });
/** Reads what the popup says, and closes it by its first button. Another one may follow at once. */
export const hear = async ({ page, made }: Pick<Ground, 'page' | 'made'>) => {
  const says = (await popup(page).getAttribute('aria-label')) ?? '';
  made.push(`reads “${says}”`);
  // Sooner it would be the second tap of a double tap
  await page.waitForTimeout(350);
  const read = page.getByRole('alertdialog', { name: says, exact: true });
  await read.getByRole('button').first().click();
  await expect(read).toBeHidden();
  return says;
};
export const press = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .last()
    .click();
/** Waits until one of these is so, and tells which. */
export const whichever = async <Name extends string>(ways: { readonly [name in Name]: () => Promise<boolean> }) => {
  let found: Name | undefined;
  const look = async () => {
    for (const name in ways) if (!found && (await ways[name]())) found = name;
    return found;
  };
  await expect.poll(look, { message: Object.keys(ways).join(' or '), timeout: 60_000 }).toBeDefined();
  return found!;
};
/** Whether the page offers it; what the server has to tell first may take a moment. */
export const isThere = (page: Page, role: 'button' | 'checkbox' | 'radio', name: string | RegExp) =>
  page
    .getByRole(role, { name })
    .last()
    .waitFor({ timeout: 500 })
    .then(
      () => true,
      () => false,
    );

/** What the button that pays is called, by what is bought. */
export const payButton = /^(Ödemeyi yap|Öde|Koltuğu ayır)$/;

const labels: Readonly<Record<string, string>> = { TL: 'TRY' };
export interface Sum {
  readonly amount: number;
  readonly currency: string;
}
/** "1234.50 TL" */
export const readSum = (text: string): Sum => {
  const [amount = '', label = ''] = text.trim().split(/\s/);
  return { amount: Number(amount), currency: labels[label] ?? label };
};
/** What the foot of the page asks for; a sum that is being reckoned is waited for. */
export const shownSum = async (page: Page) => {
  const sums = page.locator('[aria-live=polite]', { hasText: /^[\d.]+\s(TL|EUR|USD|SAR)$/ });
  const foot = sums.filter({ visible: true }).last();
  await expect(foot).toBeVisible();
  return readSum((await foot.textContent()) ?? '');
};
