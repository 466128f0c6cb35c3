import type { Page } from '@playwright/test';
import { expect, secrets, signIn } from '../journey';
import { findBooking, openReservationAgain } from './again';
import { convertPoints } from './cardPoints';
import { Choices } from './choices';
import { payNow } from './ending';
import { choose, enterCode } from './form';
import { type Ground, type Place, places } from './ground';
import { type Product, roads } from './roads';
import { settleUp, type World } from './verdict';

const members = { Ayşe: 'ayse.yilmaz', Mehmet: 'mehmet.demir', Emma: 'emma.schneider' } as const;
const currencies = { TRY: 'Türk lirası', EUR: 'Euro', USD: 'Amerikan doları', SAR: 'Suudi riyali' } as const;
type Currency = keyof typeof currencies;
const some: readonly Currency[] = ['TRY', 'TRY', 'EUR', 'USD', 'SAR'];

const products: readonly (Product | 'card points')[] = [
  'flight',
  'flight',
  'round trip',
  'round trip',
  'bus',
  'bus',
  'hotel',
  'hotel',
  'change',
  'card points',
];

const chooseCurrency = async (page: Page, currency: Currency) => {
  await page.evaluate(() => lormo!.store.dispatch({ type: 'CHOOSE_CURRENCY', payload: { isVisible: true } }));
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('radio', { name: currencies[currency] }).click();
  await dialog.getByRole('button', { name: 'Uygula' }).click();
  await expect(dialog).toBeHidden();
};

/** Buys something, as the seed wants it. */
const buy = async (world: World, chosen: Choices) => {
  const { page, sandbox, request } = world;
  const { pick, does } = chosen;
  const product = pick('buys', products);
  const isMembers = product === 'change' || product === 'card points';
  const member = isMembers ? 'Ayşe' : pick('who', ['a guest', 'Ayşe', 'Ayşe', 'Mehmet', 'Emma']);
  const currency = pick('currency', some);
  const signsIn = member === 'a guest' ? undefined : pick('signs in', places);
  const email = `${members[member as keyof typeof members]}@example.com`;
  const ground: Ground = {
    ...chosen,
    page,
    sandbox,
    signInAt: async (place: Place) => {
      if (place !== (isMembers ? 'results' : signsIn)) return;
      await signIn(page, email);
      await expect
        .poll(() => page.evaluate(() => lormo!.store.getState().SessionTracer.user.currencyCode))
        .toBe(currency);
      // A page that is opened anew finds only what is kept by then
      await expect.poll(() => secrets(page)).toContain('USER');
    },
  };
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Uçuş ara' })).toBeVisible();
  if (signsIn) {
    const change = { UserDetail: { CurrencyCode: currency, LanguageCode: 'tr' } };
    await request.post('/sandbox/traveller', { data: { email, change } });
  } else if (currency !== 'TRY') await chooseCurrency(page, currency);
  await ground.signInAt('start');
  if (product === 'card points') return convertPoints(ground);
  await roads[product](ground);
  if (/flight|round/.test(product) && does('opens the reservation again', 15)) {
    if (does('with a code', 60)) await enterCode(ground);
    await openReservationAgain(ground);
  }
  await choose(ground);
  if (does('thinks for an hour', 4)) await sandbox.putForward({ minutes: 60 });
  const paid = await payNow(ground, product);
  await settleUp(world, paid);
  if (paid && does('looks at the booking', 30)) await findBooking(ground);
};
const late = () =>
  new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error('It takes too long')), 100_000);
  });
/** The same, and who fails tells what was chosen. */
export const walk = async (world: World, seed: number, isTold = false) => {
  const chosen = Choices(seed);
  world.page.setDefaultTimeout(30_000);
  const story = () => `Seed ${seed}\n${chosen.made.map((one) => `  ${one}`).join('\n')}\n`;
  try {
    await Promise.race([buy(world, chosen), late()]);
    if (isTold) console.log(story());
  } catch (error) {
    if (error instanceof Error) {
      error.message = `${story()}${error.message}`;
      error.stack = `${story()}${error.stack}`;
    }
    throw error;
  }
};
