import type { Page } from '@playwright/test';
import { expect } from './fixtures';
import { labels } from './labels';

export const popup = (page: Page) => page.getByRole('alertdialog');
/** Presses a button and waits until it is gone, since the next popup may open at once. */
export const closePopup = async (page: Page, name = labels.ok) => {
  const button = popup(page).getByRole('button', { name, exact: true });
  const pressed = await button.elementHandle();
  await button.click();
  await pressed!.waitForElementState('hidden');
};
export const closePopupWithText = async (page: Page, says: string | RegExp, button?: string) => {
  await expect(popup(page)).toContainText(says);
  await closePopup(page, button);
};
