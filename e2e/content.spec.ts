import type { Page } from '@playwright/test';
import { expect, getCurrentRoute, navigate, openHome, openSection, signIn, test } from './fixtures';
import { labels } from './labels';
import { popup } from './popup';

const open = async (page: Page, route: string, isMember = false) => {
  await openHome(page);
  if (isMember) await signIn(page);
  await navigate(page, route);
};
const menu = async (page: Page, row: string) => {
  await page.getByRole('button', { name: labels.menu }).click();
  await page.getByRole('menuitem', { name: row, exact: true }).click();
};

test('current and past campaigns are listed; a code opens the search form', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await menu(page, 'Kampanyalar');
  await expect(page.getByText('1 Gün Kaldı')).toBeVisible();
  await page.getByRole('button', { name: /%10 indirim/ }).click();
  await expect(page.getByText('Kod: LORMO10')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Geçmiş kampanyalar' }).click();
  await expect(page.getByRole('button', { name: 'Kampanya kodu kullan' })).toHaveCount(0);
  await page.getByRole('tab', { name: 'Güncel kampanyalar' }).click();
  await page.getByRole('button', { name: 'Kampanya kodu kullan' }).first().click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchForm');
});

test('campaigns show that they are loading again after an error', async ({ page, sandbox }) => {
  const path = '/v1/meta/flight/Campaigns';
  await sandbox.next({ path, status: 500 });
  await open(page, 'Campaigns');
  const retry = page.getByRole('button', { name: labels.retry });
  await expect(retry).toBeVisible();
  await sandbox.next({ path, delay: 1500, status: 500 });
  await retry.click();
  await expect(retry).toBeHidden();
  await retry.click();
  await expect(page.getByText('1 Gün Kaldı')).toBeVisible();
});

test('a partner code is loaded once and copied', async ({ page, context, sandbox }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await open(page, 'HomeEntry', true);
  await navigate(page, 'ExternalCampaigns', { campaignId: 11 });
  await page.getByRole('button', { name: 'Kodumu al' }).click();
  const code = page.getByRole('button', { name: /Kopyalamak için dokun/ });
  await code.click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  await expect(code).toContainText(copied);
  expect(await sandbox.calls('/api/v1/meta/campaign/getExternalCampaignCode')).toHaveLength(1);
  await page.evaluate(() => void lormo!.store.dispatch(lormo!.userActions.setLanguage('de')));
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Parkrabatt');
});

test('the contact form is validated, survives errors and sends the message once', async ({
  page,
  sandbox,
  context,
}) => {
  await page.clock.install();
  await open(page, 'Contact');
  const send = page.getByRole('button', { name: 'Gönder', exact: true });
  const isRefused = async (says: RegExp) => {
    await send.click();
    await expect(popup(page)).toContainText(says);
    await popup(page).getByRole('button').click();
    await expect(popup(page)).toBeHidden();
  };
  await isRefused(/e.posta/i);
  await page.getByLabel(/^E-posta/).fill('deniz@example.com');
  await isRefused(/Mesaj/);
  await page.getByLabel(/^Mesajın/).fill('Merhaba');
  await isRefused(/konu/);
  await page.getByLabel('Konu').selectOption({ label: 'Diğer' });
  const path = '/api/v1/meta/contact/SendMessageToInfo';
  await sandbox.next({ path, status: 500 });
  await isRefused(/Beklenmedik/);
  await page.getByLabel('PNR').fill('ab12cd');
  await context.setOffline(true);
  await send.click();
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(popup(page)).toContainText('İnternet bağlantın yok', { timeout: 100 });
  }).toPass({ intervals: [50] });
  await popup(page).getByRole('button').click();
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(popup(page)).toContainText('Beklenmedik', { timeout: 100 });
  }).toPass({ intervals: [50] });
  await popup(page).getByRole('button').click();
  await expect(page.getByLabel(/^Mesajın/)).toHaveValue('Merhaba');
  await context.setOffline(false);
  await send.dblclick();
  await expect(popup(page)).toContainText('Mesajın bize ulaştı');
  await popup(page).getByRole('button').click();
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
  const letters = (await sandbox.calls(path)).filter(({ status }) => status === 200);
  expect(letters.map(({ body }) => body)).toEqual([
    expect.objectContaining({ message: 'PNR: ab12cd\n\nMerhaba', subject: 'Diğer', subjectId: 8 }),
  ]);
});

test('online check-in opens the airline’s page with the traveller’s name', async ({ page }) => {
  await open(page, 'Travels', true);
  await page.getByRole('button', { name: /İstanbul.*Ankara/, expanded: false }).click();
  await page.getByRole('button', { name: 'Online check-in' }).click();
  await expect(page.frameLocator('iframe').getByText(/^YILMAZ 235-/)).toBeVisible();
});

test("names reach the airline's form unchanged and can't inject scripts", async ({ page }) => {
  const surname = `O'Neill-Şahin"</script><img src=x onerror=isHacked=1>;isHacked=1//`;
  await openSection(page, 'Checkin');
  await page.getByLabel('Surname').fill(surname);
  const [url, ...steps] = await page.getByTestId(/^step-/).allTextContents();
  await page.goto(url!);
  const said = await page.evaluate(async (scripts) => {
    const heard: string[] = [];
    Object.assign(globalThis, { ReactNativeWebView: { postMessage: (text: string) => heard.push(text) } });
    document.forms[0]!.addEventListener('submit', (event) => {
      event.preventDefault();
      heard.push('sent');
    });
    // biome-ignore lint/security/noGlobalEval: the phone's web view does the same
    for (const script of scripts) globalThis.eval(script);
    return heard;
  }, steps);
  expect(said).toEqual([surname, 'sent']);
  await expect(page.locator('[name=surname]')).toHaveValue(surname);
  await expect(page.locator('[name=firstName]')).toHaveValue('ÇAĞLA');
  expect(await page.evaluate(() => 'isHacked' in globalThis)).toBe(false);
});

test('help pages follow the language and can be reloaded after an error', async ({ page }) => {
  await open(page, 'FAQ');
  const heading = page.frameLocator('iframe >> nth=-1').getByRole('heading', { level: 1 });
  const speak = (to: 'tr' | 'en' | 'de') =>
    page.evaluate((code) => void lormo!.store.dispatch(lormo!.userActions.setLanguage(code)), to);
  // Only the FAQ page exists in German
  for (const [route, en, de, tr] of [
    ['FAQ', 'Frequently asked questions', 'Häufige Fragen', 'Sıkça sorulan sorular'],
    ['AboutMembership', 'Lormo membership', 'Lormo membership', 'Lormo üyeliği'],
    ['VisaApply', 'Visa services', 'Visa services', 'Vize hizmetleri'],
    ['AboutUs', 'About Lormo', 'About Lormo', 'Lormo hakkında'],
  ] as const) {
    await navigate(page, route);
    for (const [code, title] of Object.entries({ en, de, tr })) {
      await speak(code as 'tr');
      await expect(heading).toHaveText(title);
    }
    await expect(page.getByRole('progressbar').filter({ visible: true })).toHaveCount(0);
    await page.goBack();
  }
  const address = '**/pages/hakkimizda/**';
  await page.route(address, (route) => route.abort());
  await navigate(page, 'AboutUs');
  const again = page.getByRole('button', { name: labels.retry });
  await expect(again).toBeVisible();
  await page.unroute(address);
  await again.click();
  await expect(heading).toHaveText('Lormo hakkında');
});

for (const api of ['navigation', ''])
  test(`a help page whose frame moved on closes without leaving the app, ${api ? 'with' : 'without'} the Navigation API`, async ({
    page,
  }) => {
    await page.addInitScript((name) => {
      if (!name) Reflect.deleteProperty(globalThis, 'navigation');
      // Safari may keep the old `history.state` after going back
      let { state } = history;
      for (const method of ['pushState', 'replaceState'] as const) {
        const write = history[method].bind(history);
        history[method] = (next, ...rest) => {
          state = next;
          write(next, ...rest);
        };
      }
      Object.defineProperty(history, 'state', { get: () => state });
    }, api);
    await openHome(page);
    const heading = page.frameLocator('iframe').getByRole('heading', { level: 1 });
    await navigate(page, 'FAQ');
    await expect(heading).toHaveText('Sıkça sorulan sorular');
    await heading.evaluate(() => location.assign('/pages/hakkimizda/mobil'));
    await expect(heading).toHaveText('Lormo hakkında');
    await page.getByRole('button', { name: 'Geri' }).click();
    await expect.poll(() => page.evaluate(() => history.state?.depth)).toBe(0);
    expect(await getCurrentRoute(page)).toBe('HomeEntry');
  });

test('stepping back from a help page whose frame moved on adds no entry to the browser history', async ({ page }) => {
  await openHome(page);
  const heading = page.frameLocator('iframe').getByRole('heading', { level: 1 });
  await navigate(page, 'FAQ');
  await expect(heading).toHaveText('Sıkça sorulan sorular');
  await heading.evaluate(() => location.assign('/pages/hakkimizda/mobil'));
  await expect(heading).toHaveText('Lormo hakkında');
  const length = await page.evaluate(() => history.length);
  // `page.goBack` waits for the page, but this step only changes the frame
  await page.evaluate(() => history.back());
  await expect(heading).toHaveText('Sıkça sorulan sorular');
  await page.goBack();
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
  // A new entry would replace the later ones
  expect(await page.evaluate(() => history.length)).toBe(length);
});

test('the story shows its next picture only after a tap', async ({ page }) => {
  await page.clock.install();
  await open(page, 'LormoStory');
  const picture = (number: number) => page.getByRole('img', { name: new RegExp(`${number}/8$`) });
  await expect(picture(1)).toBeInViewport();
  // An empty picture would count as visible
  expect((await picture(1).boundingBox())?.height).toBeGreaterThan(300);
  await page.clock.runFor(60_000);
  await expect(picture(1)).toBeInViewport({ ratio: 0.9 });
  const next = page.getByRole('button', { name: 'Devam' });
  while (await next.isVisible()) await next.click();
  await expect(picture(8)).toBeInViewport({ ratio: 0.9 });
});
