import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { expect, openSection, test } from './fixtures';
import { labels } from './labels';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('the first invalid field shows its error, scrolls into view and gets the focus', async ({ page }) => {
  await openSection(page, 'Fields');
  const wrong = async (name: string) => {
    await button(page, 'Check').click();
    const field = page.getByRole('textbox', { name });
    await expect(field).toBeFocused();
    await expect(field).toHaveAccessibleDescription(new RegExp(`^Please fill in "${name.replace('-', '.')}"$`));
    await expect(field).toBeInViewport();
    return field;
  };
  // The same error moves the focus there again
  await wrong('First name');
  const first = await wrong('First name');
  await first.fill('Ayşe');
  await expect(first).toHaveAccessibleDescription('');
  await wrong('Last name');
  await page.getByRole('textbox', { name: 'Last name' }).fill('Yılmaz');
  for (const name of ['E-mail', 'Card number', 'Expiry', 'Phone']) await (await wrong(name)).fill('1111');
  await button(page, 'Check').click();
  const choice = page.getByRole('combobox', { name: 'Gender' });
  await expect(choice).toBeFocused();
  await expect(choice).toHaveAccessibleDescription('Please choose a gender');
});

test('Space and arrow keys work on checkboxes and radios', async ({ page }) => {
  await openSection(page, 'Choices');
  const box = page.getByRole('checkbox', { name: 'Kutu' });
  await box.press('Space');
  await expect(box).not.toBeChecked();
  const [first, second] = ['Gidiş', 'Gidiş-dönüş'].map((name) => page.getByRole('radio', { name, exact: true }));
  await first!.press('ArrowRight');
  await expect(second!).toBeFocused();
  await expect(second!).toBeChecked();
  await second!.press('ArrowDown');
  await expect(first!).toBeChecked();
});

test('a sheet can be dragged down; a nested dialog closes alone', async ({ page }) => {
  await openSection(page, 'Frames');
  const [outer, inner] = ['The outer sheet', 'The inner card'].map((name) => page.getByRole('dialog', { name }));
  await button(page, 'Frame in a frame').click();
  await button(page, 'More').click();
  await expect(inner!).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(inner!).toBeHidden();
  await expect(outer!).toBeVisible();
  await expect(button(page, 'More')).toBeFocused();
  const { x, y } = (await page.getByRole('heading', { name: 'The outer sheet' }).boundingBox())!;
  await page.mouse.move(x + 5, y + 5);
  await page.mouse.down();
  await page.mouse.move(x + 5, y + 120, { steps: 5 });
  await page.mouse.up();
  await expect(outer!).toBeHidden();
  await expect(button(page, 'Frame in a frame')).toBeFocused();
});

test('a changed total is announced, the old one struck through; notices disappear', async ({ page }) => {
  await openSection(page, 'Pages');
  await button(page, labels.continue).click();
  await expect(page.locator('[aria-live=polite]', { hasText: '1250.00 TL' })).toBeVisible();
  await expect(page.getByText('1400.00 TL')).toHaveCSS('text-decoration-line', 'line-through');
  await button(page, 'Notice').click();
  const notice = page.getByRole('status');
  await expect(notice).toBeVisible();
  await expect(notice).toBeHidden();
});

test('axe finds nothing serious on any widget', async ({ page }) => {
  await page.goto('/gallery');
  await button(page, 'tr').waitFor();
  // Deals come from the sandbox
  await page.waitForLoadState('networkidle');
  await page.evaluate(readFileSync('node_modules/axe-core/axe.min.js', 'utf8'));
  const found = await page.evaluate(async () => {
    const { axe } = globalThis as unknown as { axe: { run: (options: object) => Promise<Result> } };
    interface Result {
      readonly violations: readonly { id: string; impact: string; nodes: readonly { html: string }[] }[];
    }
    const { violations } = await axe.run({ rules: { 'frame-tested': { enabled: false } } });
    return violations
      .filter(({ impact }) => ['serious', 'critical'].includes(impact))
      .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`));
  });
  expect(found).toEqual([]);
});
