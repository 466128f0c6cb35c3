import type { Page } from '@playwright/test';
import { answerBank, expect, getCurrentRoute, navigate, openHome, signIn, test } from './fixtures';
import { labels } from './labels';
import { fillCard } from './payment';
import { closePopup, popup } from './popup';

const open = async (page: Page, route: string) => {
  await openHome(page);
  await signIn(page);
  await navigate(page, route);
};
const usable = (page: Page) =>
  page.evaluate(() => lormo!.store.getState().SessionTracer.user.lormoPoint.TotalUsablePoint ?? 0);
const ask = (page: Page) => page.getByRole('button', { name: 'Puan sorgula' }).click();
const convert = async (page: Page, amount: string) => {
  await page.getByLabel('Çevirmek istediğin puan').fill(amount);
  await page.getByRole('button', { name: 'Çevir', exact: true }).click();
};
const isDone = (page: Page) => expect(page.getByText('İşlemin başarıyla tamamlandı!')).toBeVisible();

test('points of a new card are converted after a decline, and monthly from then on', async ({ page, sandbox }) => {
  await open(page, 'ConvertCCPoints');
  await page.getByRole('radio', { name: 'Yeni kart sorgula' }).click();
  await ask(page);
  await expect(popup(page)).toBeVisible();
  await closePopup(page);
  await fillCard(page, '9792000000000011');
  await ask(page);
  await expect(page.getByText('18 TL')).toBeVisible();
  await convert(page, '18.5');
  await expect(popup(page)).toContainText('aşmayan');
  await closePopup(page);
  const before = await usable(page);
  await convert(page, '10,5');
  await answerBank(page, 'Reddet: bakiye yetersiz');
  await expect(popup(page)).toContainText('bakiye');
  await closePopup(page);
  await page.getByRole('button', { name: 'Çevir', exact: true }).click();
  await answerBank(page);
  await isDone(page);
  await expect.poll(() => usable(page)).toBe(before + 10.5);

  await page.getByRole('checkbox', { name: 'Otomatik çevirme talimatı ver' }).click();
  await page.getByLabel('Kartına bir ad ver').fill('Paraf kartım');
  await page.getByRole('checkbox', { name: /sözleşmesini/ }).click();
  await page.getByRole('button', { name: 'Kaydet', exact: true }).click();
  const sheet = page.getByRole('dialog');
  await expect.poll(() => sandbox.smsCode()).not.toBe('');
  await sheet.getByRole('textbox').fill(await sandbox.smsCode());
  await sheet.getByRole('button', { name: 'Gönder' }).click();
  await expect(popup(page)).toContainText('Kartın kaydedildi. Puanların her ay çevrilecek.');
  await closePopup(page);
  // The card is saved now, with a monthly order
  await navigate(page, 'ConvertCCPoints');
  await page.getByRole('radio', { name: /^Paraf kartım/ }).click();
  await ask(page);
  await convert(page, '1');
  await isDone(page);
  await expect(page.getByRole('checkbox', { name: 'Otomatik çevirme talimatı ver' })).toBeHidden();
});

test('points of a saved card are only added once the server has confirmed them', async ({ page, sandbox }) => {
  await sandbox.next({ path: '/v1/accounts/user/getUserUserCreditCards', reply: 'html' });
  await open(page, 'ConvertCCPoints');
  // An error doesn't mean that there are no cards
  const again = page.getByRole('button', { name: labels.retry });
  await again.click();
  await page.getByRole('radio', { name: /^Bonus kartım/ }).click();
  await expect(again).toBeHidden();
  await ask(page);
  await expect(page.getByText('120.50 TL')).toBeVisible();
  const before = await usable(page);
  const path = '/v1/accounts/user/convertStoredCardPoints';
  await sandbox.next({ path, status: 400, type: 'ErrorCodePayment', name: 'MonthlyConvertCCPointLimitExceeded' });
  await convert(page, '20.5');
  await closePopup(page);
  expect(await usable(page)).toBe(before);
  await page.getByRole('button', { name: 'Çevir', exact: true }).click();
  await isDone(page);
  await expect.poll(() => usable(page)).toBe(before + 20.5);
  // A second click at the same place would be taken for a double tap
  await page.getByRole('button', { name: 'Bitir' }).press('Enter');

  await navigate(page, 'ConvertCCPoints');
  await page.getByRole('radio', { name: /^Bonus kartım/ }).click();
  await ask(page);
  await sandbox.next({ path, reply: 'none' });
  await convert(page, '10');
  await expect(popup(page)).toContainText('henüz belli değil');
  await closePopup(page);
  await expect.poll(() => getCurrentRoute(page)).toBe('PointHistory');
  await expect(page.getByText('+10', { exact: true })).toBeVisible();
  expect(await sandbox.calls(path)).toHaveLength(3);
});

test('missing points, a closed bank page and lost responses are explained; points are added once', async ({
  page,
  sandbox,
}) => {
  await open(page, 'ConvertCCPoints');
  await page.getByRole('radio', { name: 'Yeni kart sorgula' }).click();
  await fillCard(page, '4000020000000000');
  await ask(page);
  await expect(page.getByRole('status')).toContainText('çevirebileceğin puan yok');
  await page.getByRole('button', { name: 'Başka bir kart ile dene' }).click();
  await fillCard(page, '9792000000000011');
  await ask(page);
  const before = await usable(page);
  await convert(page, '5');
  const bank = page.frameLocator('iframe');
  const approve = bank.getByRole('button', { name: 'Onayla', exact: true });
  await expect(approve).toBeVisible();
  await page.goBack();
  await expect(popup(page)).toContainText('çevrilmedi');
  await closePopup(page);
  await expect(page.getByLabel('Çevirmek istediğin puan')).toHaveValue('5');
  expect(await usable(page)).toBe(before);

  const path = '/v1/accounts/user/InsertLPFromPointConvertPayment';
  await sandbox.next({ path, reply: 'html', times: 11 });
  await page.getByRole('button', { name: 'Çevir', exact: true }).click();
  await answerBank(page);
  await expect(popup(page)).toContainText('henüz belli değil', { timeout: 40_000 });
  await closePopup(page);
  await expect.poll(() => getCurrentRoute(page)).toBe('PointHistory');
  // Approved points are added exactly once, when the server responds
  await expect(popup(page)).toContainText('çevrildi', { timeout: 40_000 });
  await closePopup(page);
  await expect.poll(() => usable(page)).toBe(before + 5);
});

test('the point history shows reasons, opens bookings and filters by date', async ({ page, sandbox }) => {
  // A failed page isn't mistaken for the end
  let pages = 0;
  await page.route('**/pointHistory', (route) => {
    pages += 1;
    return pages === 2 ? route.fulfill({ status: 502, body: '<html>' }) : route.continue();
  });
  await open(page, 'PointHistory');
  await page.getByRole('button', { name: labels.retry }).click();
  await expect
    .poll(async () => (await sandbox.calls('/v1/accounts/user/pointHistory')).at(-1)?.body.pageNumber)
    .toBe(3);
  await expect(page.getByRole('button', { name: labels.retry })).toBeHidden();
  const readFigure = async (name: string) =>
    Number((await page.getByText(name, { exact: true }).locator('..').innerText()).split('\n').at(-1));
  expect(await readFigure('Kullanılabilir puan')).toBe(await usable(page));
  const [gained, used] = [await readFigure('Kazanılan'), await readFigure('Harcanan')];
  expect([gained > 0, used < 0]).toEqual([true, true]);
  expect(await readFigure('Dönem toplamı')).toBeCloseTo(gained + used, 2);
  await page
    .getByRole('button', { name: /Alışverişinden kazandın/ })
    .first()
    .click();
  await expect.poll(() => getCurrentRoute(page)).toMatch(/PointDetail$/);
  await page.goBack();
  await page.getByRole('button', { name: /^Tarih aralığını değiştir/ }).click();
  const sheet = page.getByRole('dialog').first();
  await sheet.getByRole('button', { name: /^Başlangıç tarihi/ }).click();
  const days = page.getByRole('dialog').last();
  await days.getByLabel('Yıl').selectOption('2019');
  await days.getByRole('button', { name: 'Tamam' }).click();
  await sheet.getByRole('button', { name: /^Bitiş tarihi/ }).click();
  await days.getByLabel('Yıl').selectOption('2020');
  await days.getByRole('button', { name: 'Tamam' }).click();
  await sheet.getByRole('button', { name: labels.apply }).click();
  await expect(page.getByText(/puan işlemi yok/)).toBeVisible();
});

test('the invitation link is copied, or shared if the browser supports it', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await open(page, 'Invitation');
  const share = page.getByRole('button', { name: 'Davet bağlantını paylaş' });
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  await share.click();
  await expect(page.getByText('Kopyalandı')).toBeVisible();
  const link = await copied();
  expect(link).toMatch(/^https?:\/\/.+\w{8}$/);

  // Mocks the missing share sheet: cancelled the first time, used the second time
  await page.evaluate(() => {
    const shared: string[] = [];
    const share = async ({ text = '' }: ShareData) => {
      shared.push(text);
      if (shared.length === 1) throw new DOMException('', 'AbortError');
      await navigator.clipboard.writeText(shared.join());
    };
    Object.assign(navigator, { share });
    return navigator.clipboard.writeText('mine');
  });
  await share.click();
  expect(await copied()).toBe('mine');
  await share.click();
  await expect.poll(copied).toBe(`${link},${link}`);
});

test('several friends are invited at once, invalid addresses rejected', async ({ page, sandbox }) => {
  await open(page, 'Invitation');
  await expect(page.getByRole('button', { name: 'Davet bağlantını paylaş' })).toBeVisible();
  const field = page.getByLabel('Arkadaşlarının e-posta adresleri');
  const add = page.getByRole('button', { name: 'Adresi ekle' });
  await field.fill('yanlış@adres');
  await add.click();
  await closePopup(page);
  await field.fill('ece@example.com');
  await add.click();
  await field.fill('can@example.com');
  await page.getByRole('button', { name: 'Davetiye gönder' }).last().click();
  await expect(popup(page)).toContainText('ece@example.com, can@example.com');
  const [call] = await sandbox.calls('/v1/accounts/user/sendInvitation');
  expect(call!.body.emails).toEqual(['ece@example.com', 'can@example.com']);
});
