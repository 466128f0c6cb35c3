import type { APIRequestContext, Page } from '@playwright/test';
import { cents } from '../../sandbox/money';
import { expect, type Sandbox, signIn } from '../journey';
import { Choices } from './choices';
import { payNow } from './ending';
import { choose } from './form';
import { type Ground, type Place, places } from './ground';
import { type Product, roads } from './roads';

interface World {
  readonly page: Page;
  readonly sandbox: Sandbox;
  readonly request: APIRequestContext;
}
const members = { Ayşe: 'ayse.yilmaz', Mehmet: 'mehmet.demir', Emma: 'emma.schneider' } as const;
const currencies = { TRY: 'Türk lirası', EUR: 'Euro', USD: 'Amerikan doları', SAR: 'Suudi riyali' } as const;
type Currency = keyof typeof currencies;
const some: readonly Currency[] = ['TRY', 'TRY', 'EUR', 'USD', 'SAR'];

const chooseCurrency = async (page: Page, currency: Currency) => {
  await page.evaluate(() => lormo!.store.dispatch({ type: 'CHOOSE_CURRENCY', payload: { isVisible: true } }));
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('radio', { name: currencies[currency] }).click();
  await dialog.getByRole('button', { name: 'Uygula' }).click();
  await expect(dialog).toBeHidden();
};

interface Entry {
  readonly why: string;
  readonly amount: number;
  readonly currency: string;
}
interface Booking {
  readonly id: number;
  readonly state: string;
  readonly payments: readonly { readonly amount: number; readonly refunded: number }[];
}
/** Whatever was charged is booked or paid back. */
const settleUp = async ({ sandbox, request }: World, charged: readonly object[]) => {
  const { entries, faults } = await sandbox.ledger();
  expect(faults, 'nobody paid twice, too little, or for nothing').toEqual([]);
  const of = (why: string) =>
    (entries as readonly Entry[])
      .filter((one) => one.why === why)
      .map(({ amount, currency }) => ({ amount, currency }));
  const back = cents(of('refund').reduce((sum, { amount }) => sum - amount, 0));
  if (charged.length || !back) expect(of('charge'), 'the ledger has what the form showed').toEqual(charged);
  else expect(back, 'everything was paid back').toBe(cents(of('charge').reduce((sum, { amount }) => sum + amount, 0)));
  const bookings: readonly Booking[] = await (await request.get('/sandbox/bookings')).json();
  const forNothing = bookings.filter(
    ({ state, payments }) =>
      ['held', 'reserved', 'expired', 'cancelled'].includes(state) &&
      payments.some(({ amount, refunded }) => amount > refunded),
  );
  expect(forNothing, 'what was paid is booked').toEqual([]);
};

/** Buys something, as the seed wants it. */
const buy = async (world: World, chosen: Choices) => {
  const { page, sandbox, request } = world;
  const { pick } = chosen;
  const product = pick('buys', Object.keys(roads) as Product[]);
  const member = product === 'change' ? 'Ayşe' : pick('who', ['a guest', 'Ayşe', 'Ayşe', 'Mehmet', 'Emma']);
  const currency = pick('currency', some);
  const signsIn = member === 'a guest' ? undefined : pick('signs in', places);
  const email = `${members[member as keyof typeof members]}@example.com`;
  const ground: Ground = {
    ...chosen,
    page,
    sandbox,
    signInAt: async (place: Place) => {
      if (place !== (product === 'change' ? 'results' : signsIn)) return;
      await signIn(page, email);
      await expect
        .poll(() => page.evaluate(() => lormo!.store.getState().SessionTracer.user.currencyCode))
        .toBe(currency);
    },
  };
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Uçuş ara' })).toBeVisible();
  if (signsIn) {
    const change = { UserDetail: { CurrencyCode: currency, LanguageCode: 'tr' } };
    await request.post('/sandbox/traveller', { data: { email, change } });
  } else if (currency !== 'TRY') await chooseCurrency(page, currency);
  await ground.signInAt('start');
  await roads[product](ground);
  await choose(ground);
  await settleUp(world, await payNow(ground, product));
};
const late = () =>
  new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error('It takes too long')), 100_000);
  });
/** The same, and who fails tells what was chosen. */
export const walk = async (world: World, seed: number) => {
  const chosen = Choices(seed);
  try {
    await Promise.race([buy(world, chosen), late()]);
  } catch (error) {
    const story = `Seed ${seed}\n${chosen.made.map((one) => `  ${one}`).join('\n')}\n`;
    if (error instanceof Error) error.message = `${story}${error.message}`;
    if (error instanceof Error) error.stack = `${story}${error.stack}`;
    throw error;
  }
};
