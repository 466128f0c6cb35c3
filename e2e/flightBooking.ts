import type { Locator, Page } from '@playwright/test';
import { expect } from './fixtures';
import { cards } from './flightSearch';
import { labels } from './labels';

/** A valid Turkish ID number, unique for each seed. */
export const citizenNo = (seed: number) => {
  const digits = [...`${100_000_000 + seed}`].map(Number);
  const sum = (start: number) => digits.reduce((all, digit, at) => (at % 2 === start ? all + digit : all), 0);
  const tenth = (7 * sum(0) + 9 * sum(1)) % 10;
  return `${digits.join('')}${tenth}${(sum(0) + sum(1) + tenth) % 10}`;
};

/** The last group of this name: the extra baggage above names its groups after the travellers, too. */
export const travellerCard = (page: Page, index: number) =>
  page.getByRole('group', { name: new RegExp(`^${index + 1}\\. `) }).last();
export const chooseDay = async (page: Page, field: Locator, [year, month, day]: readonly number[]) => {
  await field.click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Yıl').selectOption(`${year}`);
  await dialog.getByLabel('Ay').selectOption({ index: month! - 1 });
  await dialog.getByLabel('Gün').selectOption(`${day}`);
  await dialog.getByRole('button', { name: 'Tamam' }).click();
  await expect(dialog).toBeHidden();
};

interface Person {
  readonly name: string;
  readonly surname?: string;
  readonly identity?: string;
  readonly gender?: 'Erkek' | 'Kadın';
  readonly born: readonly [year: number, month: number, day: number];
}
export const fillTraveller = async (page: Page, index: number, person: Person) => {
  const card = travellerCard(page, index);
  await card.getByLabel('T.C. kimlik no').fill(person.identity ?? citizenNo(index));
  await card.getByLabel('Ad', { exact: true }).fill(person.name);
  await card.getByLabel('Soyad').fill(person.surname ?? 'Deniz');
  await card.getByLabel('Cinsiyet').selectOption({ label: person.gender ?? 'Kadın' });
  await chooseDay(page, card.getByLabel('Doğum tarihi'), person.born);
};
export const fillContact = async (page: Page) => {
  await page.getByRole('textbox', { name: 'E-posta' }).fill('deniz@example.com');
  await page.getByLabel('Cep telefonu').fill('5321234567');
};
export const adult = { name: 'Deniz', born: [1990, 5, 17] } as const;
export const child = { name: 'Can', born: [new Date().getFullYear() - 7, 6, 1] } as const;

export const payButton = (page: Page) => page.getByRole('button', { name: labels.goToPayment });
/** Opens the booking form. */
export const chooseFlight = async (page: Page, card = cards(page).first()) => {
  await card.click();
  await expect(payButton(page)).toBeVisible();
};
