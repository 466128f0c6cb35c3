import type { Locator, Page } from '@playwright/test';
import { chooseDay, citizenNo } from '../flightBooking';

/** Children have names of their own, since the forms suggest the travellers of earlier purchases. */
const names = ['Deniz', 'Ada', 'Ege', 'Can', 'Su'];
const thisYear = new Date().getFullYear();
const birthDates = { yetişkin: [1990, 5, 17], çocuk: [thisYear - 7, 5, 17], bebek: [thisYear - 1, 5, 17] } as const;

const isEmpty = async (field: Locator) =>
  (await field.count()) > 0 &&
  (await field.evaluate((element) =>
    'value' in element
      ? !element.value || element.value === '-1'
      : !/\d/.test(element.getAttribute('aria-label') ?? ''),
  ));
/** Fills in the empty fields of a traveller. Members' data is prefilled. */
export const fillPerson = async (page: Page, card: Locator, index: number) => {
  await card.scrollIntoViewIfNeeded();
  const title = (await card.getAttribute('aria-label')) ?? '';
  const types = Object.keys(birthDates) as readonly (keyof typeof birthDates)[];
  const type = types.find((each) => title.toLocaleLowerCase('tr').includes(each)) ?? 'yetişkin';
  const [year, month, day] = birthDates[type];
  const person = type === 'yetişkin' ? index : type === 'çocuk' ? 3 : 4;
  const field = (label: string) => card.getByLabel(label, { exact: label === 'Ad' });
  const texts = {
    'T.C. kimlik no': citizenNo(person + 7),
    Ad: names[person]!,
    Soyad: 'Deniz',
    'Pasaport no': `U1234567${person}`,
  };
  for (const [label, text] of Object.entries(texts)) if (await isEmpty(field(label))) await field(label).fill(text);
  if (await isEmpty(field('Cinsiyet'))) await field('Cinsiyet').selectOption({ label: 'Kadın' });
  if (await isEmpty(field('Doğum tarihi'))) await chooseDay(page, field('Doğum tarihi'), [year, month, day]);
  if (await isEmpty(field('Pasaport geçerlilik tarihi')))
    await chooseDay(page, field('Pasaport geçerlilik tarihi'), [2099, 5, 17]);
};
export const fillContact = async (page: Page) => {
  for (const [label, text] of [
    ['E-posta', 'deniz@example.com'],
    ['Cep telefonu', '5321234567'],
  ] as const) {
    const field = page.getByRole('textbox', { name: label });
    if (await isEmpty(field)) await field.fill(text);
  }
};
