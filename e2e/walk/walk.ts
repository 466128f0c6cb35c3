import type { Page } from '@playwright/test';
import { expect, getSecretNames, openHome, type Sandbox, signIn } from '../fixtures';
import { labels } from '../labels';
import { cancelBooking } from './cancelBooking';
import { convertCardPoints } from './cardPoints';
import { Choices } from './choices';
import { type Place, places, type WalkContext } from './context';
import { choose, enterCode } from './form';
import { payNow } from './payment';
import { type Product, purchases } from './purchases';
import { openBooking, reopenReservation, searchBooking } from './reopen';
import { checkSettlement } from './settlement';
import { checkTicket } from './shownPrices';
import { buyTwo } from './twoPurchases';

const members = { Ayşe: 'ayse.yilmaz', Mehmet: 'mehmet.demir', Emma: 'emma.schneider' } as const;
const currencies = { TRY: 'Türk lirası', EUR: 'Euro', USD: 'Amerikan doları', SAR: 'Suudi riyali' } as const;
type Currency = keyof typeof currencies;
const currencyOptions: readonly Currency[] = ['TRY', 'TRY', 'EUR', 'USD', 'SAR'];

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
  await dialog.getByRole('button', { name: labels.apply }).click();
  await expect(dialog).toBeHidden();
};

interface WalkFixtures {
  readonly page: Page;
  readonly sandbox: Sandbox;
}
const buy = async ({ page, sandbox }: WalkFixtures, chosen: Choices, next: Choices) => {
  const { pick, chance } = chosen;
  const product = pick('buys', products);
  const other = chance('buys something else before the first purchase is complete', 35)
    ? next.pick('then buys', products)
    : undefined;
  const isMembers = [product, other].some((one) => one === 'change' || one === 'card points');
  const member = isMembers ? 'Ayşe' : pick('who', ['a guest', 'Ayşe', 'Ayşe', 'Mehmet', 'Emma']);
  const currency = pick('currency', currencyOptions);
  const signInPlace = member === 'a guest' ? undefined : isMembers ? 'start' : pick('signs in', places);
  const email = `${members[member as keyof typeof members]}@example.com`;
  const context: WalkContext = {
    ...chosen,
    page,
    sandbox,
    taken: [],
    signInAt: async (place: Place) => {
      if (place !== signInPlace) return;
      await signIn(page, email);
      await expect
        .poll(() => page.evaluate(() => lormo!.store.getState().SessionTracer.user.currencyCode))
        .toBe(currency);
      // Wait until the sign-in is stored, for later page loads
      await expect.poll(() => getSecretNames(page)).toContain('USER');
    },
  };
  await openHome(page);
  if (signInPlace) {
    const change = { UserDetail: { CurrencyCode: currency, LanguageCode: 'tr' } };
    await sandbox.changeMember(email, change);
  } else if (currency !== 'TRY') await chooseCurrency(page, currency);
  await context.signInAt('start');
  if (other) return buyTwo(context, product, { ...context, ...next, signInAt: async () => {} }, other);
  if (product === 'card points') return checkSettlement(sandbox, [{ sum: await convertCardPoints(context) }]);
  await purchases[product](context);
  if (/flight|round/.test(product) && chance('opens the reservation again', 15)) {
    if (chance('with a code', 60)) await enterCode(context);
    await reopenReservation(context);
  }
  await choose(context);
  if (chance('waits for an hour', 4)) await sandbox.putForward({ minutes: 60 });
  const paid = await payNow(context, product);
  await checkSettlement(sandbox, paid ? [paid] : []);
  if (!paid) return;
  await checkTicket(context, paid);
  if (chance('opens the booking', 30)) await openBooking(context, paid);
  if (product === 'change' || !chance('searches the booking', 50)) return;
  await searchBooking(context, paid);
  if (chance('cancels the booking', 50)) await cancelBooking(context, paid);
};
const failAfterTimeout = () =>
  new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error('Not finished after 200 s')), 200_000);
  });
/** Reports the choices of failed runs. */
export const walk = async (fixtures: WalkFixtures, seed: number, isVerbose = false) => {
  const chosen = Choices(seed);
  fixtures.page.setDefaultTimeout(30_000);
  const formatLog = () => `Seed ${seed}\n${chosen.log.map((one) => `  ${one}`).join('\n')}\n`;
  try {
    await Promise.race([buy(fixtures, chosen, Choices(seed, 'then ', chosen.log)), failAfterTimeout()]);
    if (isVerbose) console.log(formatLog());
  } catch (error) {
    if (error instanceof Error) {
      error.message = `${formatLog()}${error.message}`;
      error.stack = `${formatLog()}${error.stack}`;
    }
    throw error;
  }
};
