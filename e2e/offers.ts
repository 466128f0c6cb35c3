import type { Page } from '@playwright/test';
import { heading, press, tickCheckbox } from './controls';
import { expect, navigate, type Sandbox, signIn, skipTime } from './fixtures';
import { labels } from './labels';

export const openRecent = async (page: Page, activeOperation: 'Refund' | 'Reissue') => {
  await page.goto('/');
  await signIn(page);
  await navigate(page, 'RecentBaskets', { activeOperation });
};
/** Finds a recent booking by a place name. */
export const recentBookingButton = (page: Page, place: string) =>
  page.getByRole('group').filter({ hasText: place }).getByRole('button');

/** On the first two pages of a refund or change request. */
export const choosePassengersAndFlights = async (page: Page, who: readonly RegExp[], flights: readonly RegExp[]) => {
  await expect(heading(page, 'Yolcu seç')).toBeVisible();
  for (const name of who) await tickCheckbox(page, name);
  await press(page, labels.continue);
  await expect(heading(page, 'Uçuş seç')).toBeVisible();
  for (const name of flights) await tickCheckbox(page, name);
};

/** Moves the sandbox and the app past the deadline of all offers. */
export const expireOffers = async (page: Page, sandbox: Sandbox) => {
  await sandbox.putForward({ minutes: 11 * 60 });
  await skipTime(page, 11 * 60);
};
