import type { Page } from '@playwright/test';
import { expect, getSecretNames, openHome, signIn } from '../fixtures';
import { labels } from '../labels';
import { cancelBooking } from './cancelBooking';
import { convertPoints } from './cardPoints';
import { Choices } from './choices';
import { type Place, places, type WalkContext } from './context';
import { choose, enterCode } from './form';
import { payNow } from './payment';
import { type Product, purchases } from './purchases';
import { findBooking, reopenReservation } from './reopen';
import { checkSettlement, type WalkFixtures } from './settlement';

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

const buy = async (fixtures: WalkFixtures, chosen: Choices) => {
  const { page, sandbox } = fixtures;
  const { pick, chance } = chosen;
  const product = pick('buys', products);
  const isMembers = product === 'change' || product === 'card points';
  const member = isMembers ? 'Ayşe' : pick('who', ['a guest', 'Ayşe', 'Ayşe', 'Mehmet', 'Emma']);
  const currency = pick('currency', currencyOptions);
  const signInPlace = member === 'a guest' ? undefined : pick('signs in', places);
  const email = `${members[member as keyof typeof members]}@example.com`;
  const context: WalkContext = {
    ...chosen,
    page,
    sandbox,
    signInAt: async (place: Place) => {
      if (place !== (isMembers ? 'results' : signInPlace)) return;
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
  if (product === 'card points') return convertPoints(context);
  await purchases[product](context);
  if (/flight|round/.test(product) && chance('opens the reservation again', 15)) {
    if (chance('with a code', 60)) await enterCode(context);
    await reopenReservation(context);
  }
  await choose(context);
  if (chance('waits for an hour', 4)) await sandbox.putForward({ minutes: 60 });
  const paid = await payNow(context, product);
  await checkSettlement(fixtures, paid);
  if (paid && chance('opens the booking', 30)) await findBooking(context);
  if (paid && product !== 'change' && chance('cancels the booking', 25)) await cancelBooking(context);
};
const failAfterTimeout = () =>
  new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error('Not finished after 100 s')), 100_000);
  });
/** Reports the choices of failed runs. */
export const walk = async (fixtures: WalkFixtures, seed: number, isVerbose = false) => {
  const chosen = Choices(seed);
  fixtures.page.setDefaultTimeout(30_000);
  const formatLog = () => `Seed ${seed}\n${chosen.log.map((one) => `  ${one}`).join('\n')}\n`;
  try {
    await Promise.race([buy(fixtures, chosen), failAfterTimeout()]);
    if (isVerbose) console.log(formatLog());
  } catch (error) {
    if (error instanceof Error) {
      error.message = `${formatLog()}${error.message}`;
      error.stack = `${formatLog()}${error.stack}`;
    }
    throw error;
  }
};
