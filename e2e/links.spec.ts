/*
 * Enters the app from outside, by links and push messages, and checks which screen opens, with
 * which params, and where back leads. The tests mostly poll the route, because navigation goes on
 * after a press or a page load has returned. Some first wait for a login call in the sandbox's
 * records, so that the message comes after it. The last test reads the recorded analytics events
 * instead.
 */
import type { Page } from '@playwright/test';
import { expect, getCurrentRoute, getSecretNames, openHome, sendPush, signIn, test } from './fixtures';
import { labels } from './labels';
import { popup } from './popup';

/** The params of the current screen. */
const getParams = (page: Page) =>
  page.evaluate(() => {
    type Stack = { readonly routes: readonly Route[]; readonly index?: number };
    type Route = { readonly params?: object; readonly state?: Stack };
    // Follows the nested navigators down to the innermost route. A state without an index stands
    // on its last route: of Home and FAQ, that is FAQ.
    const front = ({ routes, index = routes.length - 1 }: Stack): Route => {
      const route = routes[index]!;
      return route.state ? front(route.state) : route;
    };
    return front(lormo!.navigation.getNavigationState()!).params;
  });
const news = {
  title: 'Bagaj kuralları değişti',
  body: 'Yeni kurallara göz at.',
  data: { url: '/Home/FAQ', params: '?topic=baggage' },
};

test('a link opens its screen, and back leads home', async ({ page }) => {
  await page.goto('/Home/FAQ');
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  await expect(page).toHaveURL(/\/Home\/FAQ$/);
  // The link was the first address in this tab, so back can only lead home if the app puts the
  // home screen beneath the linked one.
  await page.goBack();
  await expect.poll(() => getCurrentRoute(page)).toBe('HomeEntry');
  await expect(page).toHaveURL(/\/$/);
});

// Each pair becomes a test of its own; the path in the title keeps the titles apart.
for (const [path, routeName] of [
  ['/davetiye/3f9a01bc', 'Signup'],
  ['/auth/ayse', 'Login'],
] as const)
  test(`a link to ${path} opens ${routeName} for guests`, async ({ page }) => {
    await page.goto(path);
    await expect.poll(() => getCurrentRoute(page)).toBe(routeName);
  });

test('a link with a campaign code fills the form for members and asks guests to sign in', async ({ page, sandbox }) => {
  const link = '/Home/UseCampaignCode?campaignCode=LORMO10';
  await page.goto(link);
  await expect(popup(page)).toContainText(/üye/i);
  await popup(page).getByRole('button').click();
  await expect.poll(() => getCurrentRoute(page)).toBe('Login');
  await signIn(page);
  await expect.poll(async () => (await sandbox.calls('/v1/meta/flight/isMailingAllowed')).length).toBe(1);
  // Wait until the sign-in is stored
  await expect.poll(() => getSecretNames(page)).toEqual(expect.arrayContaining(['USER', 'USER_PASSWORD']));
  // This loads the app anew, so the member is known only from what was stored. The same link now
  // leads to the search form instead of the alert.
  await page.goto(link);
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchForm');
  expect(await getParams(page)).toEqual({ showCampaignArea: true, campaignCode: 'LORMO10' });
});

test('a push message closes an open sheet, and back leads to the screen below it', async ({ page, sandbox }) => {
  await openHome(page);
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/auth/AnonymousLogin')).length).toBe(1);
  await page.getByRole('button', { name: /^Yolcu bilgileri/ }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await sendPush(page, news);
  await popup(page).getByRole('button', { name: 'Git' }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('button', { name: labels.searchFlights })).toBeVisible();
  // Needs no polling, since the button above is already visible.
  expect(await getCurrentRoute(page)).toBe('HomeEntry');
});

test('a push message in the open app shows an alert with a link', async ({ page, sandbox }) => {
  await openHome(page);
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/auth/AnonymousLogin')).length).toBe(1);
  await sendPush(page, news);
  // The text of neighbouring elements is joined without a space: "…değiştiYeni kurallara…".
  await expect(popup(page)).toContainText(news.title + news.body);
  await popup(page).getByRole('button', { name: 'Tamam' }).click();
  await expect(popup(page)).toBeHidden();

  await signIn(page);
  await page.evaluate(() => lormo!.store.dispatch(lormo!.userActions.logout()));
  // The first anonymous login came from the start, the second follows the logout. So this message
  // reaches a guest again.
  await expect.poll(async () => (await sandbox.calls('/v1/accounts/auth/AnonymousLogin')).length).toBe(2);
  await sendPush(page, news);
  await popup(page).getByRole('button', { name: 'Git' }).click();
  await expect(popup(page)).toBeHidden();
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  // The query arrives as one unparsed string, "?topic=baggage", not as a topic param.
  expect(await getParams(page)).toEqual({ extraParams: news.data.params });
});

test('a push message that starts the app opens its page', async ({ page }) => {
  // Runs before the page's own scripts, so the app finds the message as it starts.
  await page.addInitScript((message) => {
    globalThis.lormoPush = message;
  }, news);
  await page.goto('/');
  await expect.poll(() => getCurrentRoute(page)).toBe('FAQ');
  expect(await getParams(page)).toEqual({});
  // A message that started the app is followed directly, without an alert to confirm.
  await expect(popup(page)).toBeHidden();
});

test('analytics receives screen views and searches', async ({ page, sandbox }) => {
  await openHome(page);
  await signIn(page);
  await page.getByRole('button', { name: labels.searchFlights }).click();
  const named = async (name: string) => {
    const events = await sandbox.events();
    return events.filter(({ event_type }) => event_type === name).map(({ event_properties }) => event_properties);
  };
  await expect.poll(() => named('TicketFunnelFlights')).toHaveLength(1);
  // Read again after the poll, which only tells that the event has arrived.
  const [search] = await named('TicketFunnelFlights');
  // Ids may be numbers or strings
  expect({ ...search, label: Number(search!.label) }).toEqual({
    action: 'SAW-ESB',
    label: 410_023,
    value: 1,
    description: '',
  });
  const screens = (await named('screen_view')).map(({ screen_name }) => screen_name);
  // The whole list is compared, so a screen reported twice would fail, and so would a view added
  // by signing in.
  expect(screens).toEqual(['HomeEntry', 'SearchResults']);
});
