import { test as base, expect, type Page } from '@playwright/test';
import { waitForAnimations } from './pageFunctions';

export interface ReceivedCall {
  readonly method: string;
  readonly path: string;
  readonly body: { readonly [name: string]: unknown };
  readonly session: string;
  readonly status: number;
}
/** Controls the sandbox for this test only. */
export interface Sandbox {
  readonly calls: (path?: string) => Promise<readonly ReceivedCall[]>;
  readonly events: () => Promise<readonly { event_type: string; event_properties: Record<string, unknown> }[]>;
  readonly next: (override: object) => Promise<unknown>;
  /** The latest code sent by SMS. */
  readonly smsCode: () => Promise<string>;
  readonly goDown: (seconds: number) => Promise<unknown>;
  readonly endSession: () => Promise<unknown>;
  /** Simulates an event: `{ what: 'fareGone' }`. */
  readonly simulate: (scenario: { readonly what: string; readonly [detail: string]: unknown }) => Promise<unknown>;
  readonly putForward: (by: { readonly minutes?: number; readonly days?: number }) => Promise<unknown>;
  /** `faults`: payments made twice, too low or for nothing. */
  readonly ledger: () => Promise<{ readonly entries: readonly object[]; readonly faults: readonly string[] }>;
}

/** Varies what the API leaves open about its replies, differently for each test. */
const { REPLY_SEED: replySeed = '1' } = process.env;

const rating = (page: Page) => page.getByRole('alertdialog', { name: /beğendi/ });
/** For tests that open the rating popup themselves. */
export const expectRating = (page: Page) => page.removeLocatorHandler(rating(page));

/** Each test has its own sandbox data and overrides, so tests can run in parallel. */
export const test = base.extend<{ sandbox: Sandbox }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright requires a destructured argument
  extraHTTPHeaders: async ({}, use, { testId, retry }) =>
    use({
      'sandbox-key': `${testId}-${retry}`,
      'reply-seed': replySeed === '0' ? '0' : `${replySeed} ${testId}`,
    }),
  page: async ({ page }, use) => {
    // After viewing a ticket, the app asks for a rating on any screen
    const later = rating(page).getByRole('button', { name: 'Daha sonra sor' });
    await page.addLocatorHandler(rating(page), () => later.click());
    await use(page);
  },
  sandbox: async ({ request }, use) => {
    const post = (path: string, data: object = {}) => request.post(`/sandbox/${path}`, { data });
    await use({
      calls: async (path = '') => (await request.get(`/sandbox/calls?path=${path}`)).json(),
      events: async () => (await request.get('/sandbox/events')).json(),
      next: (override) => post('next', override),
      smsCode: async () => (await (await request.get('/sandbox/outbox')).json()).at(-1)?.code ?? '',
      goDown: (seconds) => post('down', { seconds }),
      endSession: () => post('end'),
      simulate: (scenario) => post('scenario', scenario),
      putForward: (by) => post('clock', by),
      ledger: async () => (await request.get('/sandbox/ledger')).json(),
    });
  },
});
export { expect };

/** Opens a screen by name, like the app does. */
export const navigate = async (page: Page, name: string, params: { readonly [key: string]: unknown } = {}) => {
  // The app ignores navigation until it is ready
  await page.waitForFunction(() => !!lormo?.navigation.getNavigationState());
  return page.evaluate(([to, given]) => lormo!.navigate(to, given), [name, params] as const);
};
export const getCurrentRoute = (page: Page) => page.evaluate(() => lormo!.navigation.currentRouteName());
export const signIn = async (page: Page, email = 'ayse.yilmaz@example.com', password = 'Lormo2024') => {
  await page.evaluate(([address, secret]) => lormo!.signIn(address, secret), [email, password] as const);
};
/** The keys in the browser's secure store. */
export const getSecretNames = (page: Page) =>
  page.evaluate(async () => {
    const opening = indexedDB.open('secure', 1);
    await new Promise((done) => opening.addEventListener('success', done));
    const reading = opening.result.transaction('entries').objectStore('entries').getAllKeys();
    await new Promise((done) => reading.addEventListener('success', done));
    return reading.result;
  });
/** Answers the bank page after the transition, which clicks inside a frame don't wait for. */
export const answerBank = async (page: Page, answer = 'Onayla') => {
  const button = page.frameLocator('iframe').getByRole('button', { name: answer, exact: true });
  await button.waitFor();
  await page.evaluate(waitForAnimations);
  await button.click();
};
