import type { Page } from '@playwright/test';

export const press = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .last()
    .click();
export const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
export const tickCheckbox = (page: Page, name: string | RegExp) => page.getByRole('checkbox', { name }).click();
