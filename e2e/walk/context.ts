import type { Page } from '@playwright/test';
import { expect, type Sandbox } from '../fixtures';
import type { Choices } from './choices';

/** The context of a run: page, sandbox and the seed's choices. */
export interface WalkContext extends Choices {
  readonly page: Page;
  readonly sandbox: Sandbox;
  /** Signs in if the seed has chosen this place. */
  readonly signInAt: (place: Place) => Promise<void>;
  /** Routes and companies of earlier purchases; see `pickOther`. */
  readonly taken: string[];
  /** Matches messages about the purchase that was left before this one. */
  readonly earlier?: RegExp;
}
export const places = ['start', 'results', 'travellers', 'payment'] as const;
export type Place = (typeof places)[number];

/** Picks an option that no earlier purchase has, so that each message can only mean one purchase. */
export const pickOther = ({ pick, taken }: WalkContext, name: string, options: readonly string[]) => {
  const chosen = pick(
    name,
    options.filter((option) => !taken.includes(option)),
  );
  taken.push(chosen);
  return chosen;
};
/** All popups except the rating and messages about an earlier purchase, which are closed automatically. */
export const popup = ({ page, earlier }: Pick<WalkContext, 'page' | 'earlier'>) => {
  const popups = page.getByRole('alertdialog').filter({ hasNotText: 'beğendi' });
  return earlier ? popups.filter({ hasNotText: earlier }) : popups;
};
export const closePopup = async (page: Page, message: string) => {
  // An earlier click would count as a double tap
  await page.waitForTimeout(350);
  const read = page.getByRole('alertdialog', { name: message, exact: true });
  await read.getByRole('button').first().click();
  await expect(read).toBeHidden();
};
/** Returns the popup's text and closes it by its first button. Another may follow at once. */
export const readPopup = async (context: WalkContext) => {
  // The assertion first closes messages about an earlier purchase
  await expect(popup(context)).toBeVisible();
  const message = (await popup(context).getAttribute('aria-label')) ?? '';
  context.log.push(`reads “${message}”`);
  await closePopup(context.page, message);
  return message;
};
/** Returns the name of the first true condition. */
export const waitForFirst = async <Name extends string>(
  { page }: WalkContext,
  conditions: { readonly [name in Name]: () => Promise<boolean> },
) => {
  let found: Name | undefined;
  const look = async () => {
    // Unlike `isVisible`, assertions close the popups that are closed automatically
    await expect(page.locator('body')).toBeAttached();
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
