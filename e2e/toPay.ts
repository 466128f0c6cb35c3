import type { Page } from '@playwright/test';

/** What the foot of the page asks for. */
export const toPay = async (page: Page) =>
  Number.parseFloat(
    (await page
      .locator('[aria-live=polite]', { hasText: /^[\d.]+\s(TL|EUR)$/ })
      .last()
      .textContent()) ?? '',
  );
