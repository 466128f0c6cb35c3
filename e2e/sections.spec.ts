import type { Page } from '@playwright/test';
import { expect, openSection, signIn, test } from './fixtures';
import { labels } from './labels';

const traveller = (page: Page, name: string) => page.getByRole('group', { name });
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('saved travellers fill the forms, but an expired passport must be updated', async ({ page }) => {
  await openSection(page, 'FlightForms');
  await signIn(page);
  const [ayse, kerem, child] = ['1. yolcu (yetişkin)', '2. yolcu (yetişkin)', '3. yolcu (çocuk)'].map((name) =>
    traveller(page, name),
  );
  await expect(ayse!.getByLabel('Ad', { exact: true })).toHaveValue('Ayşe');
  await ayse!.getByRole('button', { name: /önceki yolcularından/ }).click();
  await page.getByRole('button', { name: /U21345678/ }).click();
  await expect(ayse!.getByLabel('Pasaport no')).toHaveValue('U21345678');
  await kerem!.getByRole('button', { name: /önceki yolcularından/ }).click();
  await page.getByRole('button', { name: /U10987654/ }).click();
  await expect(kerem!.getByLabel('Ad', { exact: true })).toHaveValue('Kerem');

  const sentence = 'Pasaport geçerli olmalı. Lütfen son geçerlilik tarihini gir.';
  await button(page, 'OK').click();
  await expect(page.getByRole('alertdialog').getByText(sentence)).toBeVisible();
  await button(page, labels.ok).click();
  await expect(child!.getByText('Lütfen ad ve soyadı gir.')).toHaveCount(2);
  await kerem!.getByRole('button', { name: /^Pasaport geçerlilik tarihi/ }).click();
  await page.getByRole('combobox', { name: 'Yıl' }).selectOption('2040');
  await page.getByRole('dialog').getByRole('button', { name: 'Tamam' }).click();
  await expect(kerem!.getByText(sentence)).toBeHidden();
});

test('a country is found by its calling code; typos show a hint', async ({ page }) => {
  await openSection(page, 'BusForms');
  await page.getByRole('button', { name: /^Ülke kodu/ }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill('amlanya');
  await expect(dialog.getByText('Yazımı kontrol et.')).toBeVisible();
  await dialog.getByRole('textbox').fill('+49');
  await dialog.getByRole('button', { name: /Almanya/ }).click();
  await expect(page.getByRole('button', { name: /^Ülke kodu/ })).toContainText('+49');
});

test('a date can be selected day first; dates out of range are explained', async ({ page }) => {
  await page.clock.setFixedTime(new Date('2026-12-24T09:00:00Z'));
  await openSection(page, 'FlightForms');
  const card = traveller(page, '1. yolcu (yetişkin)');
  const dialog = page.getByRole('dialog');
  const choose = async (field: RegExp, day: string, month: string, year: string) => {
    await card.getByRole('button', { name: field }).click();
    await dialog.getByLabel('Gün').selectOption(day);
    await dialog.getByLabel('Ay').selectOption(month);
    await dialog.getByLabel('Yıl').selectOption(year);
    await dialog.getByRole('button', { name: 'Tamam' }).click();
  };
  await choose(/^Doğum tarihi/, '29', 'Şubat', '1980');
  await expect(card.getByRole('button', { name: /^Doğum tarihi/ })).toContainText('29.02.1980');
  await choose(/^Pasaport geçerlilik/, '10', 'Mart', '2026');
  await expect(dialog.getByRole('alert')).toHaveText('Tarih en erken 24.12.2026, en geç 24.12.2126 olabilir.');
  await dialog.getByLabel('Yıl').selectOption('2031');
  await dialog.getByRole('button', { name: 'Tamam' }).click();
  await expect(card.getByRole('button', { name: /^Pasaport geçerlilik/ })).toContainText('10.03.2031');
});

test('a form works by keyboard, in German on a narrow phone', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 664 });
  await openSection(page, 'BusForms');
  await button(page, 'de').press('Enter');
  await page.keyboard.press('Tab');
  const person = async (seat: string, surname: string, number: string) => {
    const form = traveller(page, seat);
    await expect(form.getByRole('button', { name: /früherer Reisender/ })).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(form.getByRole('button', { name: 'Nationalität, Türkei' })).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.type(number);
    await page.keyboard.press('Enter');
    await page.keyboard.type('Ayşe Nur');
    await page.keyboard.press('Enter');
    await page.keyboard.type(surname);
    await expect(form.getByLabel('Vorname')).toHaveValue('Ayşe Nur');
    await page.keyboard.press('Tab');
    await expect(form.getByRole('button', { name: /^Geburtsdatum/ })).toBeFocused();
    await page.keyboard.press('Tab');
  };
  await person('Platz 12', 'Kaya', '10000000146');
  await person('Platz 13', 'Demir', '10000000078');
  await page.keyboard.press('Tab');
  await page.keyboard.type('Ayse@Example.com');
  await page.keyboard.press('Enter');
  await page.keyboard.type('0532 123 45 67');
  await expect(page.getByLabel('Mobiltelefon')).toHaveValue('5321234567');
  await expect(page.getByRole('textbox', { name: 'E-Mail' })).toHaveValue('ayse@example.com');
  await button(page, 'OK').press('Enter');
  await expect(page.getByText('All fields are valid')).toBeVisible();
});

test('a foreign nationality requires a passport; closing the list changes nothing', async ({ page }) => {
  await openSection(page, 'BusForms');
  const form = traveller(page, '12 numaralı koltuk');
  const nationality = form.getByRole('button', { name: /^Uyruk/ });
  await nationality.click();
  await expect(page.getByRole('dialog').getByRole('button', { name: /Türkiye/ })).toHaveAttribute(
    'aria-current',
    'true',
  );
  await page.keyboard.press('Escape');
  await expect(form.getByLabel('T.C. kimlik no')).toBeVisible();
  await nationality.click();
  await page.getByPlaceholder('Ülke/bölge ara').fill('alman');
  await page.getByRole('button', { name: /Almanya/ }).click();
  await expect(form.getByLabel('T.C. kimlik no')).toBeHidden();
  await expect(form.getByLabel('Pasaport no')).toBeVisible();
});

test('price details expand, insurances update the total, notes open', async ({ page }) => {
  await openSection(page, 'Prices');
  const details = page.getByRole('button', { name: 'Fiyat detayları' }).first();
  await details.click();
  await expect(page.getByText('Vergiler')).toBeVisible();
  await details.click();
  await expect(page.getByText('Vergiler')).toBeHidden();
  await page.getByRole('checkbox', { name: /^Seyahat sigortası ekle/ }).click();
  await expect(page.getByText('9900 TL')).toHaveCount(3);
  await page.getByRole('checkbox', { name: 'İptal garantisi', exact: true }).click();
  await expect(page.getByText('10260 TL')).toBeVisible();
  await button(page, 'Önemli notlar').click();
  await expect(page.getByRole('dialog')).toContainText('Bagaj hakkı');
});

test('copying a ticket number shows a confirmation', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openSection(page, 'Bought');
  await page.getByRole('button', { name: /^235240010871/ }).click();
  await expect(page.getByText('Kopyalandı')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('235240010871');
});

test('updating an expired passport requires a new expiry date', async ({ page, sandbox }) => {
  await openSection(page, 'Bought');
  await traveller(page, 'Ayşe Yılmaz').getByRole('button', { name: 'Güncelle' }).first().click();
  const sheet = page.getByRole('dialog');
  await sheet.getByLabel('Pasaport no').fill('U 2134-5678');
  await expect(sheet.getByLabel('Pasaport no')).toHaveValue('U21345678');
  await sheet.getByRole('button', { name: 'Güncelle' }).click();
  const sentence = 'Pasaport geçerli olmalı. Lütfen son geçerlilik tarihini gir.';
  await expect(page.getByRole('alertdialog').getByText(sentence)).toBeVisible();
  await button(page, labels.ok).click();
  await expect(sheet.getByText(sentence)).toBeVisible();
  expect(await sandbox.calls('/v1/flight/booking/updatePassengerPassportInfo')).toEqual([]);
});

for (const language of ['tr', 'en', 'de'])
  test(`nothing is wider than a narrow phone, in ${language}`, async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 664 });
    for (const section of ['FlightForms', 'BusForms', 'Prices', 'Bought']) {
      await openSection(page, section);
      await button(page, language).click();
      await expect(page.getByTestId(section).getByRole('heading').nth(2)).toBeVisible();
      const wide = await page.evaluate(() =>
        [...document.querySelectorAll('[data-testid] *')]
          .filter((element) => element.getBoundingClientRect().right > innerWidth)
          .map((element) => element.textContent),
      );
      expect(wide, section).toEqual([]);
    }
  });
