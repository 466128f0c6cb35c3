import {
  expect,
  expectRating,
  getCurrentRoute,
  getSecretNames,
  getUser,
  navigate,
  openHome,
  sendPush,
  signIn,
  test,
} from './fixtures';

test.beforeEach(async ({ page }) => {
  await openHome(page);
});

test('only unhandled errors show a popup, send a report and lead home', async ({ page, sandbox }) => {
  const reports = async () => (await sandbox.calls('/v1/accounts/user/InsertLogs')).length;
  await navigate(page, 'FAQ');
  await page.evaluate(() => {
    Promise.reject(new Error('handled')).catch(() => undefined);
    void Promise.reject(new Error('Network request failed'));
    // The error of a cross-origin script
    dispatchEvent(new ErrorEvent('error', { message: 'Script error.' }));
  });
  await page.waitForTimeout(300);
  expect(await getCurrentRoute(page)).toBe('FAQ');

  await page.evaluate(() => void Promise.reject(new Error('unexpected')));
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
  await expect(page.getByRole('alertdialog')).toContainText('hata');
  await expect.poll(reports).toBe(1);
  await page.getByRole('button', { name: 'Tamam' }).click();

  await navigate(page, 'FAQ');
  await page.evaluate(() => void setTimeout(() => JSON.parse('{')));
  await expect(page.getByRole('alertdialog')).toBeVisible();
  expect(await getCurrentRoute(page)).toBe('HomeEntry');
  await expect.poll(reports).toBe(2);
});

test('popups take the focus, open one at a time and close before the screen', async ({ page, sandbox }) => {
  await navigate(page, 'FAQ');
  const popup = page.getByRole('alertdialog');
  const refuse = async (name: string) => {
    const path = '/v1/accounts/user/updateMailingPreference';
    await sandbox.next({ path, status: 400, type: 'ErrorCodeAuth', name });
    await page.evaluate(() => lormo!.store.dispatch(lormo!.userActions.updateUserMailingAllowed(true)));
  };
  await refuse('EmailAlreadyExistsError');
  await refuse('EmailNotValidError');
  await expect(popup).toHaveCount(1);
  await expect(popup.getByRole('button', { name: 'Tamam' })).toBeFocused();
  const first = await popup.textContent();
  await page.keyboard.press('Enter');
  await expect(popup).not.toHaveText(first!);
  await expect(popup.getByRole('button', { name: 'Tamam' })).toBeFocused();
  await page.goBack();
  await expect(popup).toBeHidden();
  expect(await getCurrentRoute(page)).toBe('FAQ');

  // Questions stay open until they are answered
  await expectRating(page);
  await page.evaluate(() => lormo!.store.dispatch(lormo!.userActions.rateUs(true)));
  await expect(popup.getByRole('button')).toHaveCount(3);
  await page.keyboard.press('Escape');
  await page.goBack();
  await page.mouse.click(5, 5);
  await expect(popup).toBeVisible();
  await popup.getByRole('button', { name: 'Daha sonra sor' }).click();
  await expect(popup).toBeHidden();
  expect(await getCurrentRoute(page)).toBe('FAQ');
});

test('a member stays signed in after a reload; signing out deletes their data', async ({ page, sandbox }) => {
  await signIn(page);
  await expect.poll(async () => (await getUser(page)).firstName).toBe('Ayşe');
  await expect
    .poll(() => getSecretNames(page))
    .toEqual(['#key', 'SESSION', 'UNIQUE_DEVICE_ID', 'USER', 'USER_PASSWORD']);

  const started = page.waitForResponse(/getintegrationcities/);
  await page.reload();
  await expect.poll(async () => (await getUser(page)).password).toBe('Lormo2024');
  // The last request at start; a pending one would also report the expired session
  await started;
  await sandbox.endSession();
  await page.evaluate(async () => {
    for (const _ of [1, 2]) await lormo!.store.dispatch(lormo!.userActions.getIsMailingAllowed('a@b.example', false));
  });
  expect(await sandbox.calls('/v1/accounts/auth/B2CLogin')).toHaveLength(2);
  await expect(page.getByRole('alertdialog')).toBeHidden();

  await page.evaluate(() => lormo!.store.dispatch(lormo!.userActions.logout()));
  await expect.poll(async () => (await getUser(page)).loginStatus).toBe(1);
  expect(await getUser(page)).toMatchObject({ email: '', firstName: '', password: '' });
  await expect.poll(() => getSecretNames(page)).toEqual(['#key', 'SESSION', 'UNIQUE_DEVICE_ID']);

  // Registering again after a sign-out must not duplicate alerts
  const push = { title: 'Fiyat düştü', body: 'İstanbul 499 TL', data: { url: '/Home/FAQ' } };
  await sendPush(page, push);
  await page.getByRole('alertdialog', { name: push.title }).getByRole('button', { name: 'Git' }).click();
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
});

for (const [tab, search, result, details] of [
  ['Uçak', 'Uçuş ara', 'flight-card', '/v1/flight/booking/allocate'],
  ['Otobüs', 'Otobüs ara', 'bus-card', '/v1/bus/sales/BusTripDetails'],
  ['Otel', 'Otel ara', 'hotel-card', '/v1/hotel/reservation/allocate'],
] as const)
  test(`"${search}" can be retried after a gateway error, and works in expired sessions`, async ({ page, sandbox }) => {
    await page.getByRole('tab', { name: tab }).click();
    const json = { statusCode: 429, message: 'Rate limit is exceeded' };
    await page.route(/\/search$/, (route) => route.fulfill({ status: 429, json }), { times: 1 });
    await page.getByRole('button', { name: search, exact: true }).click();
    const retry = page.getByRole('button', { name: 'Tekrar dene' });
    await expect(retry).toBeVisible();
    await expect(page.getByRole('alertdialog')).toBeHidden();
    await expect
      .poll(async () => JSON.stringify(await sandbox.calls('/v1/accounts/user/InsertLogs')))
      .toContain('Rate limit');
    await sandbox.endSession();
    await retry.click();
    await expect(page.getByTestId(result).first()).toBeVisible();
    await sandbox.endSession();
    await page.getByTestId(result).first().click();
    await expect.poll(async () => (await sandbox.calls(details)).at(-1)?.status).toBe(200);
    await expect(page.getByRole('alertdialog')).toBeHidden();
  });
