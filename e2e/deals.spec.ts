import type { Page } from '@playwright/test';
import { expect, openSection, test } from './fixtures';
import { labels } from './labels';

const waitForReply = (page: Page, path: string) => page.waitForResponse((response) => response.url().endsWith(path));
/** Opens the weekend deals early in a month: at its end, the calendar shows none. */
const openWeekends = async (page: Page) => {
  const now = new Date();
  await page.clock.setFixedTime(Date.UTC(now.getFullYear(), now.getMonth() + 1, 2, 12));
  await openSection(page, 'Weekends');
  // An introduction is shown the first time
  await expect(page.getByRole('dialog')).toContainText('kaçamağı');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: /Hafta sonu nereye/ }).click();
};

for (const timezoneId of ['Pacific/Kiritimati', 'America/Los_Angeles'])
  test.describe(timezoneId, () => {
    test.use({ timezoneId });

    test('a cheap flight fills the form and a hot deal opens a search, with the dates shown', async ({
      page,
      sandbox,
    }) => {
      const flights = waitForReply(page, '/getCheapFlights');
      await openSection(page, 'Deals');
      const [flight] = (await (await flights).json()).CheapFlights;
      await page.getByRole('button', { name: `${flight.OriginCityName} - ${flight.DestinationCityName}` }).click();
      const day = flight.OutgoingDepartureDate.slice(0, 10);
      await expect(page.getByTestId('form')).toHaveText(`Form: IST ${flight.DestinationCityCode} ${day}`);

      const deals = waitForReply(page, '/flights_to');
      await page.getByRole('button', { name: /Son gün/ }).click();
      const [deal] = await (await deals).json();
      expect((await sandbox.calls('/api/v1/analytics/cheapest/flights_to')).at(-1)?.body).toMatchObject({
        origins: [{ code: 'IST', locationCodeType: 1 }],
        maxNumberOfResults: 8,
        tripType: 'OW',
      });
      const number = Number(deal.OutboundDepartureDate.slice(8, 10));
      const time = deal.OutboundDepartureDate.slice(11, 16);
      await page
        .getByRole('button', { name: new RegExp(`^${time} - .* ${number} `) })
        .first()
        .click();
      const route = `${deal.Origin.AirportCode} ${deal.Destination.AirportCode}`;
      await expect(page.getByTestId('search')).toHaveText(
        `Search: ${route} ${deal.OutboundDepartureDate.slice(0, 10)}`,
      );
    });

    test('a weekend deal opens a round-trip search', async ({ page, sandbox }) => {
      const weekends = waitForReply(page, '/weeklyOpportunities');
      await openWeekends(page);
      const [first] = JSON.parse(await (await weekends).json()).FlightItems;
      // Out on Friday, back on Sunday
      expect((await sandbox.calls('/api/v1/meta/cheapestflight/weeklyOpportunities'))[0]!.body).toMatchObject({
        outgoingDays: [4],
        incomingDays: [6],
      });
      await page
        .getByRole('button', { name: /^\d+\sTL, / })
        .first()
        .click();
      const days = [first.OutgoingDepartureDate, first.IncomingDepartureDate].map((time) => time.slice(0, 10));
      await expect(page.getByTestId('search')).toHaveText(`Search: SAW ESB ${days.join(' ')}`);
    });
  });

test('hot deals belong to the campaign that was opened last', async ({ page, sandbox }) => {
  await openSection(page, 'Deals');
  const openCampaign = async (place: number) => {
    const request = page.waitForRequest(/flights_to$/);
    await page
      .getByRole('button', { name: /günün fırsatları/ })
      .nth(place)
      .click();
    return request;
  };
  await sandbox.next({ path: '/api/v1/analytics/cheapest/flights_to', delay: 1500 });
  const slowRequest = await openCampaign(0);
  const { destination } = (await openCampaign(1)).postDataJSON();
  await slowRequest.response();
  await page.waitForTimeout(300);
  await expect(page.getByRole('button', { name: /^\d\d:\d\d - / }).first()).toContainText(`- ${destination.code}`);
});

test('weekend fares are hidden until they have loaded in a new currency', async ({ page }) => {
  await openWeekends(page);
  const fares = (currency: string) => page.getByRole('button', { name: new RegExp(`^\\d+\\s${currency}, `) });
  await expect(fares('TL').first()).toBeVisible();
  await page.evaluate(() => void lormo!.store.dispatch(lormo!.userActions.setCurrency('EUR')));
  await expect(fares('(TL|EUR)')).toHaveCount(0);
  await expect(fares('EUR').first()).toBeVisible();
});

test('the gift for new members is shown once', async ({ page }) => {
  const startApp = async () => {
    await openSection(page, 'HomeWidgets');
    await page.getByRole('button', { name: 'First start' }).click();
  };
  const popup = page.getByRole('alertdialog');
  await startApp();
  await expect(popup).toContainText('Lormo App’te yeni misin?');
  await popup.getByRole('button', { name: labels.ok }).click();
  await startApp();
  await page.waitForTimeout(1500);
  await expect(popup).toBeHidden();
});

test('the flight summary shows the route and the price', async ({ page }) => {
  await openSection(page, 'Summary');
  const summary = page.getByTestId('Summary');
  await expect(summary.getByRole('heading', { name: 'SAW - ESB' })).toBeVisible();
  await expect(summary.getByText(/^[\d.]+\sTL$/).first()).toBeVisible();
  await expect(summary.getByRole('button', { name: 'Devam' })).toBeVisible();
});
