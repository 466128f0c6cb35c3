import type { Page } from '@playwright/test';
import { expect, getCurrentRoute, getSecretNames, getUser, navigate, openHome, readStorage, test } from './fixtures';
import { labels } from './labels';
import { closePopupWithText, popup } from './popup';

/** On the top screen: covered ones stay mounted. */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true }).last();
const typeLogin = async (page: Page, email: string, password: string) => {
  await field(page, 'E-posta').fill(email);
  await field(page, 'Şifre').fill(password);
};

const typeNewcomer = async (page: Page) => {
  await field(page, 'Ad').fill('Deniz');
  await field(page, 'Soyad').fill('Ak');
  await field(page, 'E-posta').fill('deniz.ak@example.com');
  await field(page, 'Şifre').fill('gizli-söz');
  await field(page, 'Şifre tekrar').fill('gizli-söz');
};

test.beforeEach(async ({ page }) => {
  await openHome(page);
});

test('signing up and signing in return to the previous screen', async ({ page, sandbox }) => {
  await navigate(page, 'FAQ');
  await navigate(page, 'Auth');
  await page.getByRole('button', { name: 'Üye ol' }).click();
  await page.getByLabel('Ad', { exact: true }).fill(' Deniz ');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Ak');
  await page.keyboard.press('Enter');
  await page.keyboard.type(' Deniz.Ak@Example.com ');
  await page.keyboard.press('Enter');
  await page.keyboard.type('gizli-söz');
  await page.keyboard.press('Enter');
  await page.keyboard.type('gizli-söz');
  const consent = page.getByRole('checkbox', { name: /Kampanya|kampanya|e.posta/ });
  await expect(consent).toBeChecked();
  await consent.click();
  await page.getByRole('button', { name: 'Üye ol' }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  const [signup] = await sandbox.calls('/v1/accounts/auth/B2CSignUp');
  expect(signup!.body).toMatchObject({
    FirstName: 'Deniz',
    LastName: 'Ak',
    Email: 'deniz.ak@example.com',
    Gender: 'R',
    AgreementAgreed: true,
    IsMailingAllowed: false,
  });
  expect(await getUser(page)).toMatchObject({ loginStatus: 2, firstName: 'Deniz', email: 'deniz.ak@example.com' });

  await page.evaluate(() => lormo!.store.dispatch(lormo!.userActions.logout()));
  await expect.poll(async () => (await getUser(page)).loginStatus).toBe(1);
  await navigate(page, 'Signup');
  await page.getByRole('button', { name: labels.signIn }).click();
  await typeLogin(page, 'DENIZ.AK@example.com', 'gizli-söz');
  await page.keyboard.press('Enter');
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  expect((await getUser(page)).loginStatus).toBe(2);
});

test('a sign-up whose response is lost ends signed in', async ({ page, sandbox }) => {
  await navigate(page, 'Signup');
  await typeNewcomer(page);
  await sandbox.next({ path: '/v1/accounts/auth/B2CSignUp', reply: 'none' });
  await page.getByRole('button', { name: 'Üye ol' }).click();
  await expect.poll(async () => (await getUser(page)).loginStatus).toBe(2);
  expect(await sandbox.calls('/v1/accounts/auth/B2CSignUp')).toHaveLength(2);
  await expect(popup(page)).toBeHidden();
});

test("sign-up doesn't wait for side requests", async ({ page, sandbox }) => {
  await navigate(page, 'Signup');
  await sandbox.next({ path: '/v1/meta/flight/isMailingAllowed', delay: 100_000 });
  await typeNewcomer(page);
  await expect.poll(async () => (await sandbox.calls('/v1/meta/flight/isMailingAllowed')).length).toBe(1);
  await page.getByRole('button', { name: 'Üye ol' }).click();
  await expect.poll(async () => (await getUser(page)).loginStatus).toBe(2);
  const [signup] = await sandbox.calls('/v1/accounts/auth/B2CSignUp');
  // No question shown, so no answer sent
  expect(signup!.body).not.toHaveProperty('IsMailingAllowed');
});

test('invalid fields are explained, marked and focused', async ({ page, sandbox }) => {
  await navigate(page, 'Login');
  const login = page.getByRole('button', { name: labels.signIn });
  await typeLogin(page, 'ayse.yilmaz@example', '');
  await login.click();
  await closePopupWithText(page, /e.posta/);
  await expect(field(page, 'E-posta')).toBeFocused();
  await expect(field(page, 'E-posta')).toHaveAttribute('aria-invalid', 'true');
  await typeLogin(page, 'ayse.yilmaz@example.com', '123');
  await expect(field(page, 'E-posta')).not.toHaveAttribute('aria-invalid', 'true');
  await page.keyboard.press('Enter');
  await closePopupWithText(page, /şifre/i);
  await expect(field(page, 'Şifre')).toBeFocused();

  await navigate(page, 'Signup');
  await page.getByRole('button', { name: 'Üye ol' }).click();
  await closePopupWithText(page, /\bad/i);
  await expect(field(page, 'Ad')).toBeFocused();
  expect(await sandbox.calls('/v1/accounts/auth/B2CLogin')).toEqual([]);
  expect(await sandbox.calls('/v1/accounts/auth/B2CSignUp')).toEqual([]);
});

test('a wrong password keeps the user on the form, signed out', async ({ page, sandbox }) => {
  await navigate(page, 'Login');
  await typeLogin(page, 'zeynep.kaya@example.com', 'unuttum');
  await page.getByRole('button', { name: 'Şifreyi göster' }).click();
  await expect(field(page, 'Şifre')).not.toHaveAttribute('type', 'password');
  await page.getByRole('button', { name: labels.signIn }).click();
  await closePopupWithText(page, /şifre/i);
  expect(await getCurrentRoute(page)).toBe('Login');
  expect(await getUser(page)).toMatchObject({ loginStatus: 1, email: '', password: '' });
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/user/InsertLogs')).length).toBe(1);
  expect(JSON.stringify(await sandbox.calls('/v1/accounts/user/InsertLogs'))).not.toContain('unuttum');
});

test('sign-in fails on network errors and gateway pages', async ({ page, sandbox, context }) => {
  await page.clock.install();
  await page.reload();
  await expect(page.getByRole('button', { name: labels.searchFlights })).toBeVisible();
  await navigate(page, 'Login');
  await typeLogin(page, 'ayse.yilmaz@example.com', 'Lormo2024');
  const login = page.getByRole('button', { name: labels.signIn });
  const isSaid = async (message: string) => {
    await expect(async () => {
      await page.clock.runFor(3000);
      expect(await popup(page).isVisible()).toBe(true);
    }).toPass({ intervals: [50] });
    await closePopupWithText(page, message);
    expect(await getCurrentRoute(page)).toBe('Login');
    expect(await getUser(page)).toMatchObject({ loginStatus: 1, email: '', password: '' });
  };
  await sandbox.next({ path: '/v1/accounts/auth/B2CLogin', reply: 'html' });
  await login.click();
  await isSaid('Beklenmedik bir hata');

  await context.setOffline(true);
  await login.click();
  const busy = page.locator('[aria-busy=true]');
  await expect(busy).toBeVisible();
  await isSaid('İnternet bağlantın yok');
  await expect(busy).toBeHidden();
  // The offline sign-in is still pending
  await login.click();
  await expect(busy).toBeVisible();
  await context.setOffline(false);
  await expect(async () => {
    await page.clock.runFor(3000);
    expect(await getCurrentRoute(page)).toBe('HomeEntry');
  }).toPass({ intervals: [50] });
  expect((await sandbox.calls('/v1/accounts/auth/B2CLogin')).map(({ status }) => status)).toEqual([502, 200]);
});

test('requesting a password reset mail returns to the sign-in', async ({ page, sandbox }) => {
  await navigate(page, 'Login');
  await page.getByRole('button', { name: 'Şifreni mi unuttun?' }).click();
  const send = page.getByRole('button', { name: 'Bağlantıyı gönder' });
  await send.click();
  await closePopupWithText(page, /e.posta/);
  await field(page, 'E-posta').fill('nobody@example.com');
  await send.click();
  await closePopupWithText(page, /e.posta/);
  expect(await getCurrentRoute(page)).toBe('ForgotPassword');
  await field(page, 'E-posta').fill(' Zeynep.Kaya@example.com');
  await page.keyboard.press('Enter');
  await closePopupWithText(page, /gönder/);
  expect(await getCurrentRoute(page)).toBe('Login');
  const body = (await sandbox.calls('/v1/accounts/user/SendResetPasswordMail')).at(-1)?.body;
  expect(body).toMatchObject({ email: 'zeynep.kaya@example.com', url: '/kullanici/parola-sifirla' });
});

test('a social account signs up, and in again after a reload', async ({ page, sandbox, context }) => {
  await navigate(page, 'FAQ');
  await navigate(page, 'Login');
  const google = page.getByRole('button', { name: 'Google ile devam et' });
  const choose = async (name: RegExp | string) => {
    const opened = context.waitForEvent('page');
    await google.click();
    await (await opened).getByRole('link', { name }).click();
  };
  await choose('Cancel');
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/user/InsertLogs')).length).toBe(1);
  await expect(popup(page)).toBeHidden();
  await choose(/Can Aydın/);
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  await expect.poll(() => context.pages().length).toBe(1);
  const member = await getUser(page);
  expect(member).toMatchObject({ loginStatus: 2, firstName: 'Can', lastName: 'Aydın', email: 'can.aydin@example.com' });

  await expect.poll(() => getSecretNames(page)).toContain('USER');
  await sandbox.endSession();
  await page.reload();
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/auth/B2CLogin')).length).toBe(1);
  await expect.poll(async () => (await getUser(page)).authData.userId).toBe(member.authData.userId);
});

test('password, session and profile are only in the secure store', async ({ page, sandbox }) => {
  const password = 'Lormo2024';
  await navigate(page, 'Login');
  await typeLogin(page, 'ayse.yilmaz@example.com', password);
  await page.keyboard.press('Enter');
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
  await expect.poll(async () => (await sandbox.events()).length).toBeGreaterThan(0);
  const stored = await readStorage(page);
  const token = await page.evaluate(() => lormo!.store.getState().SessionTracer.securityHeader.sessionToken);
  expect(stored).toContain('languageCode');
  for (const secret of [password, token, 'ayse.yilmaz', 'Ayşe']) expect(stored).not.toContain(secret);
  const others = (await sandbox.calls()).filter(({ path }) => !path.endsWith('B2CLogin'));
  expect(JSON.stringify(others)).not.toContain(password);
});
