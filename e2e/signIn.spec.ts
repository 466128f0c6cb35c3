import type { Page } from '@playwright/test';
import { heading, press } from './controls';
import { expect, getCurrentRoute, navigate, openHome, test } from './fixtures';
import { labels } from './labels';
import { popup } from './popup';

const link = (address: string) => (page: Page) => page.goto(address);
const signIn = async (page: Page) => {
  await expect.poll(() => getCurrentRoute(page)).toBe('Login');
  const field = (label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true }).last();
  await field('E-posta').fill('ayse.yilmaz@example.com');
  await field('Şifre').fill('Lormo2024');
  await page.keyboard.press('Enter');
};

const fromMenu = (name: string) => async (page: Page) => {
  await openHome(page);
  await press(page, labels.menu);
  await page.getByRole('menuitem', { name }).click();
};

const signInCases: readonly (readonly [
  what: string,
  open: (page: Page) => Promise<unknown>,
  route: string,
  words: string,
])[] = [
  [
    'the account',
    async (page) => {
      await openHome(page);
      await press(page, 'Hesabım');
    },
    'AccountInfo',
    'Ayşe',
  ],
  ['the trips', fromMenu('Seyahatlerim'), 'Travels', 'SAW'],
  [
    'a partner’s campaign',
    async (page) => {
      await fromMenu('Otopark indirimi')(page);
      await popup(page).getByRole('button').click();
    },
    'ExternalCampaigns',
    'Otopark',
  ],
  [
    'a link to the trips',
    async (page) => {
      await page.goto('/Home/Travels');
      await press(page, labels.signIn);
    },
    'Travels',
    'SAW',
  ],
  ['a link to the points', link('/Home/PointHistory'), 'PointHistory', 'İşlem tarihi'],
  ['a link to refunds', link('/Home/RecentBaskets/Refund'), 'RecentBaskets', 'PNR:'],
  ['a link to changes', link('/Home/RecentBaskets/Reissue'), 'RecentBaskets', 'PNR:'],
];
for (const [what, open, route, words] of signInCases)
  test(`signing in on the way to ${what} leads there`, async ({ page }) => {
    await open(page);
    await signIn(page);
    await expect.poll(() => getCurrentRoute(page)).toBe(route);
    await expect(page.getByRole('main')).toContainText(words);
  });

test('a link to an offer asks guests to sign in and then opens the offer', async ({ page, sandbox }) => {
  const { id } = (await sandbox.bookings()).findLast((one) => JSON.stringify(one).includes('"DLM"'))!;
  await page.goto(`/Home/Refund?basketId=${id}`);
  await expect(popup(page)).toContainText('giriş yap');
  await popup(page).getByRole('button').click();
  await signIn(page);
  await expect(heading(page, 'Senin için bir teklif hazırladık!')).toBeVisible();
});

test('signing in keeps the campaign code and continues the search', async ({ page }) => {
  await page.goto('/Home/UseCampaignCode?campaignCode=LORMO10');
  await popup(page).getByRole('button').click();
  await signIn(page);
  const code = page.getByRole('textbox', { name: /kod/i });
  await expect(code).toHaveValue('LORMO10');

  await page.evaluate(() => lormo!.store.dispatch(lormo!.userActions.logout()));
  await navigate(page, 'SearchForm', { showCampaignArea: true, campaignCode: 'LORMO10' });
  await expect(code).toHaveValue('LORMO10');
  await press(page, labels.searchFlights);
  await popup(page).getByRole('button').click();
  await signIn(page);
  await expect(page.getByTestId('flight-card').first()).toBeVisible();
});

test('after a cancelled sign-in, a later one stays on the current screen', async ({ page }) => {
  await openHome(page);
  await press(page, 'Hesabım');
  await expect.poll(() => getCurrentRoute(page)).toBe('Login');
  await page.goBack();
  await navigate(page, 'FAQ');
  await navigate(page, 'Auth');
  await signIn(page);
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  await page.waitForTimeout(500);
  expect(await getCurrentRoute(page)).toBe('FAQ');
});
