import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium } from '@playwright/test';
import { getLaunchOptions } from '../scripts/browser.mjs';
import { keyPressLimit, measureKeyPresses } from './booking';
import { getTextByOwner } from './bundleSizes';
import type { Measurement } from './flights';

/** Compressed size of the payment area and its own packages, in KB. */
function getPaymentScriptSize(folder: string) {
  const scripts = readdirSync(join(folder, '_expo/static/js/web')).filter((name) => name.endsWith('.js'));
  const texts = getTextByOwner(scripts.map((name) => join(folder, '_expo/static/js/web', name)));
  const own = ['src/payment', 'card-validator', 'credit-card-type'].map((owner) => texts.get(owner));
  return gzipSync(own.join('')).length / 1024;
}

export async function measurePayment(url: string, folder: string): Promise<readonly Measurement[]> {
  const app = await chromium.launch(getLaunchOptions());
  const page = await app.newPage({ viewport: { width: 375, height: 664 }, locale: 'tr-TR' });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  await page.goto(url);
  await press('Hesabım');
  await page.getByLabel('E-posta').fill('mehmet.demir@example.com');
  await page.getByLabel('Şifre', { exact: true }).fill('Lormo2024');
  await press('Giriş yap');
  await press('Arama yap');
  await press('Uçuş ara');
  await page.getByTestId('flight-card').first().click();
  await press('Ödemeye geç');
  await page.getByLabel('Kart numarası').click();
  // Wait for background requests
  await page.waitForTimeout(3000);
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const typed = await measureKeyPresses(page, '5400610000000001');
  await page.setContent('<input autofocus>');
  await page.locator('input').click();
  const plain = await measureKeyPresses(page, '5400610000000001');
  await app.close();
  return [
    { name: 'Key press in the card number, slow phone', value: typed, baseline: plain, limit: keyPressLimit },
    {
      name: 'Script of the payment area',
      value: getPaymentScriptSize(folder),
      baseline: 0,
      limit: 60,
      unit: 'KB',
    },
  ];
}
