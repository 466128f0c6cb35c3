import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium } from '@playwright/test';
import { launching } from '../scripts/browser.mjs';
import { letters } from './booking';
import type { Row } from './flights';
import { textsOf } from './held';

/** Packed: the area that pays, and the packages that nobody else uses. */
function added(folder: string) {
  const scripts = readdirSync(join(folder, '_expo/static/js/web')).filter((name) => name.endsWith('.js'));
  const texts = textsOf(scripts.map((name) => join(folder, '_expo/static/js/web', name)));
  const own = ['src/payment', 'card-validator', 'credit-card-type'].map((owner) => texts.get(owner));
  return gzipSync(own.join('')).length / 1024;
}

/** The card form under a reserved flight, on a phone four times slower than this machine. */
export async function payment(address: string, folder: string): Promise<readonly Row[]> {
  const app = await chromium.launch(launching());
  const page = await app.newPage({ viewport: { width: 375, height: 664 }, locale: 'tr-TR' });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  await page.goto(address);
  await press('Hesabım');
  await page.getByLabel('E-posta').fill('mehmet.demir@example.com');
  await page.getByLabel('Şifre', { exact: true }).fill('Lormo2024');
  await press('Giriş yap');
  await press('Arama yap');
  await press('Uçuş ara');
  await page.getByTestId('flight-card').first().click();
  await press('Ödemeye geç');
  await page.getByLabel('Kart numarası').click();
  // What loads beside the form
  await page.waitForTimeout(3000);
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const typed = await letters(page, '5400610000000001');
  await page.setContent('<input autofocus>');
  await page.locator('input').click();
  const plain = await letters(page, '5400610000000001');
  await app.close();
  return [
    { name: 'Work for a digit of a card, on a slow phone', value: typed, floor: plain, limit: 1000 / 60 },
    { name: 'Script that paying adds to a booking', value: added(folder), floor: 0, limit: 60, unit: 'KB' },
  ];
}
