import { expect, openSection, test } from './fixtures';

test('notes and copy button of a booked flight work by keyboard', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openSection(page, 'ChangedFlights');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await expect(page.getByText('Uçuş no: TK0800')).toBeVisible();
  await button('Önemli notlar').press('Enter');
  await expect(page.getByRole('dialog')).toContainText('farklı');
  await page.keyboard.press('Escape');
  await expect(button('Önemli notlar')).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(button('K7PQ2M (Kopyala)')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByText('Kopyalandı')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('K7PQ2M');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Uçuş no: TK0800')).toBeHidden();
});

for (const section of ['HeldFlights', 'ChangedFlights', 'ConnectedFlights', 'Buses', 'Stays'])
  test(`${section}: nothing is cut off in German on a narrow phone`, async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 664 });
    await openSection(page, section);
    await page.getByRole('button', { name: 'de', exact: true }).click();
    const shown = page.getByTestId(section);
    await expect(shown).toContainText(/Flüge|Zelvi|Busfahrt|Aufenthalt/);
    const closed = shown.getByRole('button', { name: /^Details anzeigen/ });
    for (let left = await closed.count(); left; left -= 1) await closed.first().click();
    const cut = await shown.evaluate((root) =>
      [...root.querySelectorAll('*')]
        .filter((each) => !each.childElementCount && each.getBoundingClientRect().right > innerWidth - 16)
        .map((each) => each.textContent),
    );
    expect(cut).toEqual([]);
  });
