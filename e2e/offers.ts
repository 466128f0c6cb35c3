import type { Page } from '@playwright/test';
import { navigate, type Sandbox, signIn } from './fixtures';

export const press = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .last()
    .click();
export const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
export const tickCheckbox = (page: Page, name: string | RegExp) => page.getByRole('checkbox', { name }).click();

export const openRecent = async (page: Page, activeOperation: 'Refund' | 'Reissue') => {
  await page.goto('/');
  await signIn(page);
  await navigate(page, 'RecentBaskets', { activeOperation });
};
/** Finds a recent booking by a place name. */
export const recentBookingButton = (page: Page, place: string) =>
  page.getByRole('group').filter({ hasText: place }).getByRole('button');

/** Moves the sandbox and the app past the deadline of all offers. */
export const expireOffers = async (page: Page, sandbox: Sandbox) => {
  await sandbox.putForward({ minutes: 11 * 60 });
  await page.evaluate((by) => {
    const { now } = Date;
    Date.now = () => now() + by;
  }, 11 * 3_600_000);
};
