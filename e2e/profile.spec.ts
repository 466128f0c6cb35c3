import type { Page } from '@playwright/test';
import { currentRoute, expect, navigate, signIn, test } from './journey';

const front = (page: Page) => page.getByRole('dialog').or(page.locator('body')).last();
const field = (page: Page, label: string | RegExp) =>
  front(page)
    .getByLabel(label, { exact: typeof label === 'string' })
    .filter({ visible: true })
    .last();
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).last();
const popup = (page: Page) => page.getByRole('alertdialog');
const confirm = async (page: Page, message: string | RegExp, answer = /^tamam$/i) => {
  await expect(popup(page)).toContainText(message);
  await popup(page).getByRole('button', { name: answer }).click();
  await expect(popup(page)).toBeHidden();
};
const user = (page: Page) => page.evaluate(() => lormo!.store.getState().SessionTracer.user);
const open = async (page: Page, route = 'AccountInfo') => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Uçuş ara' })).toBeVisible();
  await signIn(page);
  await expect.poll(async () => (await user(page)).billingAddress?.TaxNo).toBeTruthy();
  await navigate(page, route);
};

test('what is changed is there after a reload; what the server refuses stays typed', async ({ page, sandbox }) => {
  await open(page);
  await field(page, 'Ad').fill('Ayşe Nur2');
  await expect(field(page, 'Ad')).toHaveValue('Ayşe');
  await field(page, 'Ad').fill('Ayşe Nur');
  await sandbox.next({ path: '/v1/accounts/user/updateUserDetails', status: 400, name: 'UnknownError' });
  await button(page, 'Kaydet').click();
  await confirm(page, 'Beklenmedik bir hata');
  await expect(field(page, 'Ad')).toHaveValue('Ayşe Nur');
  expect((await user(page)).firstName).toBe('Ayşe');
  await button(page, 'Kaydet').click();
  await confirm(page, /güncellendi|kaydedildi/i);
  const sent = (await sandbox.calls('/v1/accounts/user/updateUserDetails')).at(-1)?.body;
  expect(sent).toMatchObject({ FirstName: 'Ayşe Nur', GenderType: 'F', MobilePhoneNumber: '+90-5321234567' });
  await page.reload();
  await expect.poll(async () => (await user(page)).firstName).toBe('Ayşe Nur');
});

test('a phone number counts as verified once its code is confirmed', async ({ page, sandbox }) => {
  await open(page);
  await expect(page.getByText('Numaran onaylı')).toBeVisible();
  await field(page, 'Cep telefonu').fill('5449876543');
  await button(page, 'Numaramı onayla').click();
  await button(page, 'Kod gönder').click();
  await confirm(page, 'başka bir hesaba kayıtlı');
  await field(page, /^Cep telefonu \(/).fill('5551112233');
  await button(page, 'Kod gönder').click();
  await field(page, 'Onay kodu').fill('A1B2C3');
  await button(page, /^gönder$/i).click();
  await expect(page.getByText(/Kod yanlış/).first()).toBeVisible();
  await field(page, 'Onay kodu').fill(await sandbox.smsCode());
  await button(page, /^gönder$/i).click();
  await confirm(page, /onaylandı|doğrulandı/i);
  await expect(field(page, 'Cep telefonu')).toHaveValue('5551112233');
  await expect(page.getByText('Numaran onaylı')).toBeVisible();
});

test('a new password signs in, the old one doesn’t', async ({ page, sandbox }) => {
  await open(page, 'PasswordForm');
  await field(page, 'Mevcut şifre').fill('falsch');
  await button(page, 'Güncelle').click();
  await confirm(page, /şifre/i);
  await field(page, 'Mevcut şifre').fill('Lormo2024');
  await field(page, 'Yeni şifre').fill('Yeni2025');
  await field(page, 'Yeni şifre tekrar').fill('Yeni2026');
  await button(page, 'Güncelle').click();
  await confirm(page, /şifre/i);
  await field(page, 'Yeni şifre tekrar').fill('Yeni2025');
  await button(page, 'Güncelle').click();
  await confirm(page, /şifre/i);
  await sandbox.endSession();
  await page.reload();
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/auth/B2CLogin')).at(-1)?.status).toBe(200);
  await expect.poll(async () => (await user(page)).loginStatus).toBe(2);
});

test('an invoice address, at home and abroad', async ({ page, sandbox }) => {
  await open(page, 'BillingAddress');
  await field(page, 'Vergi numarası*').fill('123456789');
  await button(page, 'Onayla').click();
  await confirm(page, /vergi/i);
  await expect(field(page, 'Vergi numarası*')).toBeFocused();
  await button(page, /^Ülke/).click();
  await page.getByRole('textbox').last().fill('alman');
  await page.getByText('Almanya').last().click();
  await field(page, 'Şehir*').fill('Berlin');
  await field(page, 'Vergi dairesi*').fill('Finanzamt Mitte');
  await field(page, 'Vergi numarası*').fill('DE 123/456');
  await button(page, 'Onayla').click();
  await confirm(page, /adres/i);
  await expect.poll(() => currentRoute(page)).not.toBe('BillingAddress');
  const sent = (await sandbox.calls('/v1/accounts/user/updateUserAddress')).at(-1)?.body;
  expect(sent?.UserAddress).toMatchObject({ Country: 'DE', City: 'Berlin', PhonePrefix: '+49', AddressType: 1 });
});

test('closing the account asks first, signs out, and the account is gone', async ({ page }) => {
  await open(page, 'DeactivateForm');
  await button(page, 'Hesabımı Kapat').click();
  await confirm(page, /şifre/i);
  await field(page, 'Mevcut şifre').fill('Lormo2024');
  await button(page, 'Hesabımı Kapat').click();
  await confirm(page, /emin misin/i, /^hayır$/i);
  expect((await user(page)).loginStatus).toBe(2);
  await button(page, 'Hesabımı Kapat').click();
  await confirm(page, /emin misin/i, /^evet$/i);
  await expect.poll(async () => (await user(page)).loginStatus, { timeout: 10_000 }).toBe(1);
  expect(await currentRoute(page)).toBe('HomeEntry');
  await signIn(page);
  expect((await user(page)).loginStatus).toBe(1);
});
