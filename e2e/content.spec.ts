import type { Page } from '@playwright/test';
import { currentRoute, expect, navigate, signIn, test } from './journey';

const open = async (page: Page, route: string, isMember = false) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Uçuş ara' })).toBeVisible();
  if (isMember) await signIn(page);
  await navigate(page, route);
};
const popup = (page: Page) => page.getByRole('alertdialog');
const menu = async (page: Page, row: string) => {
  await page.getByRole('button', { name: 'Menü' }).click();
  await page.getByRole('menuitem', { name: row, exact: true }).click();
};

test('campaigns that run and have ended; a code leads into the search form', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await menu(page, 'Kampanyalar');
  await expect(page.getByText('1 Gün Kaldı')).toBeVisible();
  await page.getByRole('button', { name: /%10 indirim/ }).click();
  await expect(page.getByText('Kod: LORMO10')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Geçmiş Kampanyalar' }).click();
  await expect(page.getByRole('button', { name: 'Kampanya Kodu Kullan' })).toHaveCount(0);
  await page.getByRole('tab', { name: 'Güncel Kampanyalar' }).click();
  await page.getByRole('button', { name: 'Kampanya Kodu Kullan' }).first().click();
  await expect.poll(() => currentRoute(page)).toBe('SearchForm');
});

test('a partner’s code is fetched once and copied', async ({ page, context, sandbox }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await open(page, 'HomeEntry', true);
  await navigate(page, 'ExternalCampaigns', { campaignId: 11 });
  await page.getByRole('button', { name: 'Kodumu al' }).click();
  const code = page.getByRole('button', { name: /Kopyalamak için dokun/ });
  await code.click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  await expect(code).toContainText(copied);
  expect(await sandbox.calls('/api/v1/meta/campaign/getExternalCampaignCode')).toHaveLength(1);
});

test('a message to the agency: each check, refused, sent', async ({ page, sandbox }) => {
  await open(page, 'Contact');
  const send = page.getByRole('button', { name: 'Gönder', exact: true });
  const isRefused = async (says: RegExp) => {
    await send.click();
    await expect(popup(page)).toContainText(says);
    await popup(page).getByRole('button').click();
    await expect(popup(page)).toBeHidden();
  };
  await isRefused(/e-posta/i);
  await page.getByLabel(/^E-posta/).fill('deniz@example.com');
  await isRefused(/Mesaj/);
  await page.getByLabel(/^Mesajın/).fill('Merhaba');
  await isRefused(/konu/);
  await page.getByLabel('Konu').selectOption({ label: 'Diğer' });
  const path = '/api/v1/meta/contact/SendMessageToInfo';
  await sandbox.next({ path, status: 500 });
  await isRefused(/./);
  await page.getByLabel('PNR').fill('ab12cd');
  await send.click();
  await popup(page).getByRole('button').click();
  await expect.poll(() => currentRoute(page)).toBe('HomeEntry');
  expect((await sandbox.calls(path)).at(-1)?.body).toMatchObject({
    message: 'PNR: ab12cd\n\nMerhaba',
    subject: 'Diğer',
    subjectId: 8,
  });
});

test('online check-in opens the airline’s page with the traveller’s name', async ({ page }) => {
  await open(page, 'Travels', true);
  await page.getByRole('button', { name: /İstanbul.*Ankara/, expanded: false }).click();
  await page.getByRole('button', { name: 'Online Check-in' }).click();
  await expect(page.frameLocator('iframe').getByText(/^YILMAZ 235-/)).toBeVisible();
});

test('help pages in the traveller’s language; the story to its end', async ({ page }) => {
  await open(page, 'FAQ');
  const heading = page.frameLocator('iframe >> nth=-1').getByRole('heading', { level: 1 });
  for (const route of ['FAQ', 'AboutUs', 'AboutMembership', 'VisaApply']) {
    await navigate(page, route);
    await expect(heading).not.toHaveText('Lormo');
  }
  await navigate(page, 'LormoStory');
  const next = page.getByRole('button', { name: 'Devam' });
  for (let step = 0; step < 7; step++) await next.click();
  await expect(next).toBeHidden();
  await expect(page.getByRole('img', { name: /8\/8$/ })).toBeVisible();
});
