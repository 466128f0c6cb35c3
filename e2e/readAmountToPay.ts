import type { Page } from '@playwright/test';

export const readAmountToPay = async (page: Page) =>
  Number.parseFloat(
    (await page
      .locator('[aria-live=polite]', { hasText: /^[\d.]+\s(TL|EUR)$/ })
      .last()
      .textContent()) ?? '',
  );
