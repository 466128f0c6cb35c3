import type { Page } from '@playwright/test';
import { expect, expectRating, getCurrentRoute, getUser, navigate, openHome, signIn, test } from './fixtures';
import { labels } from './labels';

const menu = (page: Page) => page.getByRole('menu', { name: /^(Menü|Menu)$/ });
const row = (page: Page, name: string) => menu(page).getByRole('menuitem', { name, exact: true });
const openMenu = (page: Page) => page.getByRole('button', { name: /^(Menü|Menu)$/ }).click();

const groups = { Hesap: 'Hesap bilgilerim', Puan: 'Puan işlemlerim' };
/** Menu rows with the route they open for members, and for guests if that differs. */
const leads: readonly (readonly [row: string, member: string, others?: string, group?: string])[] = [
  ['Profilim', 'AccountInfo', 'Login', groups.Hesap],
  ['Puan detaylarım', 'PointHistory', 'Login', groups.Hesap],
  ['Davetiye gönder', 'Invitation', 'Login', groups.Hesap],
  ['Seyahatlerim', 'Travels', 'Login'],
  ['Rezervasyonlarım', 'Travels', 'Login'],
  ['Kredi kartı puanlarımı çevir', 'ConvertCCPoints', undefined, groups.Puan],
  ['Rezervasyon sorgula', 'ReservationControl'],
  ['Vize hizmetleri', 'VisaApply'],
  ['Kampanyalar', 'Campaigns'],
  ['Sıkça sorulan sorular', 'FAQ'],
  ['Lormo üyeliği', 'AboutMembership'],
  ['Hakkımızda', 'AboutUs'],
  ['Özellikler', 'LormoStory'],
  ['İletişim', 'Contact'],
  ['Açık kaynak lisansları', 'Notices'],
];

for (const isMember of [false, true])
  test(`each menu row opens its page, ${isMember ? 'for a member' : 'without signing in'}`, async ({ page }) => {
    test.slow();
    await openHome(page);
    if (isMember) await signIn(page);
    for (const [name, member, others = member, group] of leads) {
      if (isMember && member === others) continue;
      await openMenu(page);
      if (group) await row(page, group).click();
      await row(page, name).click();
      await expect.poll(() => getCurrentRoute(page), name).toBe(isMember ? member : others);
      await expect(menu(page)).toBeHidden();
      await page.goBack();
      await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
    }
  });

test('guests are asked to sign in for member pages and see no sign-out', async ({ page }) => {
  await openHome(page);
  await openMenu(page);
  await expect(row(page, 'Çıkış yap')).toBeHidden();
  for (const name of ['Kampanya kodu kullan', 'Otopark indirimi']) {
    await row(page, name).click();
    await page.getByRole('alertdialog').getByRole('button', { name: labels.ok }).click();
    await expect.poll(() => getCurrentRoute(page)).toBe('Login');
    await page.goBack();
    await openMenu(page);
  }
  await page.getByRole('button', { name: /^Giriş yap/ }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('Login');
});

test('a member sees their name, status and campaigns, and signs out', async ({ page, context }) => {
  await openHome(page);
  await signIn(page, 'mehmet.demir@example.com');
  await openMenu(page);
  await expect(page.getByRole('button', { name: /Mehmet Demir\s*Elite Plus üye/ })).toBeVisible();

  await row(page, 'Otopark indirimi').click();
  await expect.poll(() => getCurrentRoute(page)).toBe('ExternalCampaigns');
  await page.goBack();
  await openMenu(page);
  await row(page, 'Kampanya kodu kullan').click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchForm');
  await page.goBack();

  await openMenu(page);
  const blog = context.waitForEvent('page');
  await row(page, 'Lormo Blog').click();
  expect((await blog).url()).toContain('/blog/');
  await expectRating(page);
  await row(page, 'Şimdi puanla').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Daha sonra sor' }).click();

  await row(page, 'Çıkış yap').click();
  await expect(page.getByRole('button', { name: /^Giriş yap/ })).toBeVisible();
  await expect(row(page, 'Çıkış yap')).toBeHidden();
  await expect(row(page, 'Otopark indirimi')).toBeVisible();
});

test('the menu only opens on the home screen; back, Escape and a tap outside close it', async ({ page }) => {
  await openHome(page);
  for (const close of [() => page.goBack(), () => page.keyboard.press('Escape'), () => page.mouse.click(10, 300)]) {
    await openMenu(page);
    await expect(menu(page)).toBeVisible();
    const covered = page.getByRole('button', { name: labels.menu, includeHidden: true });
    await covered.focus();
    await expect(covered).not.toBeFocused();
    await close();
    await expect(menu(page)).toBeHidden();
    expect(await getCurrentRoute(page)).toBe('HomeEntry');
    await expect(page.getByRole('button', { name: labels.menu })).toBeFocused();
  }
  const command = () => page.evaluate(() => lormo!.navigation.navigateWithRouterAction({ type: 'OPEN_DRAWER' }));
  for (const name of ['FAQ', 'Travels']) {
    await navigate(page, name);
    await command();
    await page.waitForTimeout(400);
    await expect(menu(page)).toBeHidden();
    expect(await getCurrentRoute(page)).toBe(name);
  }
  await navigate(page, 'BACK');
  await navigate(page, 'BACK');
  await command();
  await expect(menu(page)).toBeVisible();
  // The closed menu is offscreen, and the page must not scroll to it
  await page.keyboard.press('Escape');
  await expect(menu(page)).toBeHidden();
  await page.evaluate(() => scrollTo(300, 0));
  expect(await page.evaluate(() => scrollX)).toBe(0);
});

const choose = async (page: Page, current: string, wanted: string, apply: string) => {
  await openMenu(page);
  await page.getByRole('button', { name: current, exact: true }).click();
  await expect(menu(page)).toBeHidden();
  const chooser = page.getByRole('dialog');
  await expect(chooser.getByRole('radio', { name: current })).toBeChecked();
  await chooser.getByRole('radio', { name: wanted }).click();
  await chooser.getByRole('button', { name: apply }).click();
  await expect(chooser.getByRole('radiogroup')).toBeHidden();
};

test('changing the language updates all texts and survives a reload, even without the server', async ({ page }) => {
  /** Place names, server texts and words shared by all languages. */
  const stays = /^(İstanbul|Ankara|Otopark|Araç kiralama|Lormo Blog|Menü)/;
  const lines = async () => {
    await openMenu(page);
    await row(page, 'Lormo Blog').or(row(page, 'Lormo-Blog')).waitFor();
    const words = await page.locator('body').innerText();
    await page.keyboard.press('Escape');
    return words.split('\n').filter((line) => /\p{L}/u.test(line) && !stays.test(line));
  };
  await openHome(page);
  const before = new Set(await lines());
  await page.route(/\/(v1|api)\//, (call) => call.abort());
  for (const [current, wanted, apply, search] of [
    ['Türkçe', 'English', labels.apply, 'Search flights'],
    ['English', 'Deutsch', 'Apply', 'Flüge suchen'],
  ] as const) {
    await choose(page, current, wanted, apply);
    await expect(page.getByRole('button', { name: search })).toBeVisible();
    expect((await lines()).filter((line) => before.has(line))).toEqual([]);
    await expect(page.locator('html')).toHaveAttribute('lang', wanted === 'English' ? 'en' : 'de');
    await page.reload();
    await expect(page.getByRole('button', { name: search })).toBeVisible();
  }
});

test('a new language or currency is kept, but only sent to the server for members', async ({ page, sandbox }) => {
  const updates = async () => (await sandbox.calls()).filter(({ path }) => /updateUser(Currency|Language)/.test(path));
  test.slow();
  await openHome(page);
  await choose(page, 'Türk lirası', 'Euro', labels.apply);
  expect((await getUser(page)).currencyCode).toBe('EUR');
  expect(await updates()).toEqual([]);

  await signIn(page);
  await expect.poll(async () => (await getUser(page)).currencyCode).toBe('TRY');
  await choose(page, 'Türk lirası', 'Amerikan doları', 'Vazgeç');
  await choose(page, 'Türk lirası', 'Türk lirası', labels.apply);
  expect(await updates()).toEqual([]);
  await choose(page, 'Türk lirası', 'Amerikan doları', labels.apply);
  await choose(page, 'Türkçe', 'Deutsch', labels.apply);
  const { userId } = (await getUser(page)).authData;
  await expect
    .poll(async () => (await updates()).map(({ body }) => body))
    .toEqual([
      { AppVersion: 9.2, UserId: userId, CurrencyCode: 'USD' },
      { AppVersion: 9.2, UserId: userId, LanguageCode: 'de' },
    ]);
  // The choice is kept even if the request fails
  const path = '/v1/accounts/user/updateUserCurrency';
  await sandbox.next({ path, status: 400, type: 'ErrorCodeAll', name: 'UnknownError' });
  await choose(page, 'US-Dollar', 'Euro', 'Anwenden');
  await page.getByRole('alertdialog').getByRole('button').click();
  await openMenu(page);
  await expect(page.getByRole('button', { name: 'Euro' })).toBeVisible();
});

test('any screen can open the currency chooser', async ({ page }) => {
  await openHome(page);
  for (const route of ['FAQ', 'Contact']) {
    await navigate(page, route);
    await page.waitForTimeout(600);
    await page.evaluate(() => lormo!.store.dispatch({ type: 'CHOOSE_CURRENCY', payload: { isVisible: true } }));
    await expect(page.getByRole('dialog').getByRole('radio', { name: 'Euro' })).toBeInViewport();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toBeHidden();
    expect(await getCurrentRoute(page)).toBe(route);
  }
});

test.describe('with reduced motion', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });
  test('a double tap on the menu button leaves the menu open', async ({ page }) => {
    await page.goto('/');
    const { x, y } = (await page.getByRole('button', { name: labels.menu }).boundingBox())!;
    // Taps within the page, since separate calls may take longer than a double tap
    await page.evaluate(
      async ([clientX, clientY]) => {
        const tap = () => {
          const target = document.elementFromPoint(clientX, clientY)!;
          const init = { bubbles: true, cancelable: true, detail: 1, pointerType: 'touch', clientX, clientY };
          target.dispatchEvent(new PointerEvent('click', init));
          return target;
        };
        const first = tap();
        while (document.elementFromPoint(clientX, clientY) === first) await new Promise(requestAnimationFrame);
        tap();
      },
      [x + 20, y + 10] as const,
    );
    await page.waitForTimeout(500);
    await expect(page.getByRole('menu', { name: labels.menu })).toBeVisible();
  });
});
