import { test as base, expect, type Page } from '@playwright/test';
import { settled } from './inPage';

export interface ReceivedCall {
  readonly method: string;
  readonly path: string;
  readonly body: { readonly [name: string]: unknown };
  readonly session: string;
  readonly status: number;
}
/** What the sandbox can be told for this journey alone. */
export interface Sandbox {
  readonly calls: (path?: string) => Promise<readonly ReceivedCall[]>;
  readonly events: () => Promise<readonly { event_type: string; event_properties: Record<string, unknown> }[]>;
  readonly next: (order: object) => Promise<unknown>;
  /** The latest code that went out by SMS. */
  readonly smsCode: () => Promise<string>;
  readonly goDown: (seconds: number) => Promise<unknown>;
  readonly endSession: () => Promise<unknown>;
  /** What shall happen next: `{ what: 'fareGone' }`. */
  readonly order: (order: { readonly what: string; readonly [detail: string]: unknown }) => Promise<unknown>;
  readonly putForward: (by: { readonly minutes?: number; readonly days?: number }) => Promise<unknown>;
  /** `faults` tell who paid twice, too little or for nothing. */
  readonly ledger: () => Promise<{ readonly entries: readonly object[]; readonly faults: readonly string[] }>;
}

const rating = (page: Page) => page.getByRole('alertdialog', { name: /beğendiniz/ });
/** For journeys that ask for the rating themselves. */
export const expectRating = (page: Page) => page.removeLocatorHandler(rating(page));

/** Each journey has travellers, switches and records of its own, so that all can run side by side. */
export const test = base.extend<{ sandbox: Sandbox }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names that a fixture needs from here
  extraHTTPHeaders: async ({}, use, { testId, retry }) => use({ 'sandbox-key': `${testId}-${retry}` }),
  page: async ({ page }, use) => {
    // Whoever has looked at a ticket is asked for a rating, wherever he is by then
    const later = rating(page).getByRole('button', { name: 'Daha sonra sor' });
    await page.addLocatorHandler(rating(page), () => later.click());
    await use(page);
  },
  sandbox: async ({ request }, use) => {
    const post = (path: string, data: object = {}) => request.post(`/sandbox/${path}`, { data });
    await use({
      calls: async (path = '') => (await request.get(`/sandbox/calls?path=${path}`)).json(),
      events: async () => (await request.get('/sandbox/events')).json(),
      next: (order) => post('next', order),
      smsCode: async () => (await (await request.get('/sandbox/outbox')).json()).at(-1)?.code ?? '',
      goDown: (seconds) => post('down', { seconds }),
      endSession: () => post('end'),
      order: (order) => post('order', order),
      putForward: (by) => post('clock', by),
      ledger: async () => (await request.get('/sandbox/ledger')).json(),
    });
  },
});
export { expect };

/** Moves by name, as any step of the app does. */
export const navigate = async (page: Page, name: string, params: { readonly [key: string]: unknown } = {}) => {
  // Before its screens are there, an app opens none
  await page.waitForFunction(() => !!lormo?.navigation.now());
  return page.evaluate(([to, given]) => lormo!.navigate(to, given), [name, params] as const);
};
export const currentRoute = (page: Page) => page.evaluate(() => lormo!.navigation.currentRouteName());
export const signIn = async (page: Page, email = 'ayse.yilmaz@example.com', password = 'Lormo2024') => {
  await page.evaluate(([address, secret]) => lormo!.signIn(address, secret), [email, password] as const);
};
/** The names of what lies in the browser's secret store. */
export const secrets = (page: Page) =>
  page.evaluate(async () => {
    const opening = indexedDB.open('secure', 1);
    await new Promise((done) => opening.addEventListener('success', done));
    const reading = opening.result.transaction('entries').objectStore('entries').getAllKeys();
    await new Promise((done) => reading.addEventListener('success', done));
    return reading.result;
  });
/** Answers the bank's page once it has slid in: a press inside a frame doesn't wait for that. */
export const bankAnswers = async (page: Page, answer = 'Onayla') => {
  const button = page.frameLocator('iframe').getByRole('button', { name: answer, exact: true });
  await button.waitFor();
  await page.evaluate(settled);
  await button.click();
};
