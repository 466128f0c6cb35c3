import type { Page } from '@playwright/test';
import { expect } from './journey';

export const popup = (page: Page) => page.getByRole('alertdialog');
/** Presses a button of the popup and waits until that one has gone: the next may take its place at once. */
export const closePopup = async (page: Page, name = 'Tamam') => {
  const button = popup(page).getByRole('button', { name, exact: true });
  const pressed = await button.elementHandle();
  await button.click();
  await pressed!.waitForElementState('hidden');
};
/** Closes the popup that says this. */
export const agree = async (page: Page, says: string | RegExp, button?: string) => {
  await expect(popup(page)).toContainText(says);
  await closePopup(page, button);
};
