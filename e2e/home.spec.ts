/*
 * Drives the search forms for flights, buses and hotels on the home page and compares what was
 * entered with what is sent or stored. Places are picked in a dialog and days in a calendar, whose
 * labels are computed relative to today, so the tests don't expire. Results are read from three
 * sides: the visible labels, the app's store in the browser and the calls that the sandbox has
 * recorded. The last test covers touch screens, where a second tap may land on whatever the first
 * one has uncovered.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, getCurrentRoute, test } from './fixtures';
import { labels } from './labels';

/**
 * Runs in the browser, where the app exposes its store as a global. Each call returns a fresh
 * copy, so callers poll it to see later changes.
 */
const form = (page: Page) => page.evaluate(() => lormo!.store.getState().Home.base.homeEntry.searchForm);
const pickPlace = async (page: Page, row: RegExp, typed: string, place: RegExp) => {
  await page.getByRole('button', { name: row }).click();
  const picker = page.getByRole('dialog');
  // Types key by key instead of setting the value at once, so the app sees each letter as a
  // separate input. The flight test counts requests on this basis.
  await picker.getByRole('textbox').pressSequentially(typed);
  await picker.getByRole('button', { name: place }).first().click();
};
/** The calendar's label of a day. */
const dayFromToday = (days: number) => {
  const day = new Date(Date.now() + days * 86_400_000);
  // Turkey's time zone is fixed here, so the label names the same day whatever the zone of the
  // machine running the tests.
  return new Intl.DateTimeFormat('tr', {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'Europe/Istanbul',
  }).format(day);
};

/**
 * The store's format of the same day. Adding three hours to UTC gives Turkey's clock: at 22:30 UTC
 * on 1 May it is already 01:30 on 2 May there, so inDays(0) yields 2 May, in line with
 * dayFromToday.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000 + 3 * 3_600_000).toISOString().slice(0, 10);

test('flights: places, dates, passengers and cabin are sent with the search', async ({ page, sandbox }) => {
  await page.goto('/');
  await pickPlace(page, /^Nereden/, 'izmir', /İzmir.*ADB/);
  await pickPlace(page, /^Nereye/, 'antalya', /Antalya.*AYT/);
  const requestCount = (await sandbox.calls('/v1/meta/autocomplete/flight')).length;
  // One request per typed letter: 5 for "izmir" and 7 for "antalya" make 12. More would mean
  // repeated requests, fewer would mean skipped ones.
  expect(requestCount).toBe('izmir'.length + 'antalya'.length);
  // After the swap the trip starts in Antalya, which is why the first leg below runs from AYT to
  // ADB.
  await page.getByRole('button', { name: 'Kalkış ve varışın yerini değiştir' }).click();
  await expect(page.getByRole('button', { name: /^Nereden Antalya/ })).toBeVisible();

  await page.getByRole('button', { name: /^Gidiş tarihi/ }).click();
  await page.getByRole('button', { name: dayFromToday(10), exact: true }).click();
  await page.getByRole('button', { name: /^Dönüş tarihi/ }).click();
  await page.getByRole('button', { name: dayFromToday(17), exact: true }).click();
  await expect(page.getByRole('radio', { name: 'Gidiş-dönüş' })).toBeChecked();
  // A later departure moves the return
  await page.getByRole('button', { name: /^Gidiş tarihi/ }).click();
  await page.getByRole('button', { name: dayFromToday(19), exact: true }).click();
  // The return was on day 17, before the new departure on day 19, so it moves to day 19 and the
  // trip stays a return trip.
  await expect.poll(async () => (await form(page)).flight.date).toEqual({ departure: inDays(19), return: inDays(19) });

  await page.getByRole('button', { name: /Ekonomi$/ }).click();
  // The form starts with one adult, so one more adult and one child give the three passengers
  // expected below.
  await page.getByRole('button', { name: 'Yetişkin +' }).click();
  await page.getByRole('button', { name: 'Çocuk +' }).click();
  await page.getByRole('radio', { name: 'Business' }).click();
  await page.getByRole('button', { name: labels.apply }).click();
  await expect(page.getByRole('button', { name: /3 yolcu \/ Business/ })).toBeVisible();

  await page.getByRole('button', { name: labels.searchFlights }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
  // The route can change before the request has gone out, so this waits for the call before
  // reading it. It also shows that the button press led to a single search.
  await expect.poll(async () => (await sandbox.calls('/v1/flight/booking/search')).length).toBe(1);
  const [search] = await sandbox.calls('/v1/flight/booking/search');
  // Fields that aren't listed here are ignored, but arrays must match in length: exactly two legs
  // and two passenger types.
  expect(search!.body.SearchForm).toMatchObject({
    Legs: [
      { Origin: 'AYT', Destination: 'ADB' },
      { Origin: 'ADB', Destination: 'AYT' },
    ],
    Paxes: [
      { Type: '0', Count: 2 },
      { Type: '1', Count: 1 },
    ],
    Preferences: { CabinClass: 2 },
    TripType: 1,
  });

  // The places and the recent searches survive a reload, whereas passengers and cabin return to
  // one person in economy.
  await page.reload();
  await expect(page.getByRole('button', { name: /^Nereden Antalya/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /1 yolcu \/ Ekonomi/ })).toBeVisible();
  await page.getByRole('button', { name: /^Nereden/ }).click();
  await expect(page.getByText('Son aramalar')).toBeVisible();
  await expect(page.getByRole('dialog').getByRole('button', { name: /İzmir.*ADB/ })).toBeVisible();
});

test('identical places are rejected', async ({ page }) => {
  await page.goto('/');
  // Only the destination is picked, so the test relies on the form's initial departure clashing
  // with SAW.
  await pickPlace(page, /^Nereye/, 'saw', /SAW/);
  await page.getByRole('button', { name: labels.searchFlights }).click();
  await expect(page.getByRole('alertdialog')).toContainText('varış aynı olamaz');
  // The popup is already visible, so the search has been stopped by now and the route can be read
  // once without polling.
  expect(await getCurrentRoute(page)).toBe('HomeEntry');
});

test('too many infants are rejected, and Cancel discards the changes', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: /1 yolcu/ }).click();
  await page.getByRole('button', { name: 'Bebek +' }).click();
  // With a single adult the second infant is one too many. The popup appears and the count stays
  // at 1.
  await page.getByRole('button', { name: 'Bebek +' }).click();
  const popup = page.getByRole('alertdialog');
  await expect(popup).toBeVisible();
  await popup.getByRole('button', { name: labels.ok }).click();
  await expect(page.getByLabel('Bebek: 1')).toBeVisible();
  // One infant was accepted in the dialog, so keeping the changes would give two passengers.
  // Seeing one again proves that they were dropped.
  await page.getByRole('button', { name: 'VAZGEÇ' }).click();
  await expect(page.getByRole('button', { name: /1 yolcu/ })).toBeVisible();
});

test('buses: terminal and day are used in the search', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('tab', { name: labels.busTab }).click();
  await expect(page.getByRole('radio', { name: 'Yarın' })).toBeChecked();
  await page.getByRole('radio', { name: 'Bugün' }).click();
  await pickPlace(page, /^Nereye/, 'bursa', /Bursa/);
  await page.getByRole('button', { name: labels.searchBuses }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
  const criteria = await page.evaluate(() => lormo!.store.getState().Bus.search.searchCriteria);
  // The criteria used for the search must equal the form as it stands, including the day changed
  // from tomorrow to today.
  expect(criteria).toEqual((await form(page)).bus);
  expect(criteria!.originDestination.destination.id).toContain('bursa');
});

test('hotels: place, dates and ages of children are used in the search', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('tab', { name: labels.hotelTab }).click();
  await pickPlace(page, /Antalya$/, 'bodrum', /Bodrum/);
  await page.getByRole('button', { name: /^Giriş/ }).click();
  // The check-out day until now
  await page.getByRole('button', { name: dayFromToday(5), exact: true }).click();
  // Day 5 was the check-out day, so choosing it as check-in pushes check-out to day 6 and keeps
  // the stay at one night or more.
  await expect.poll(async () => (await form(page)).hotel.date).toEqual({ checkIn: inDays(5), checkOut: inDays(6) });
  await page.getByRole('button', { name: /^Çıkış/ }).click();
  await page.getByRole('button', { name: dayFromToday(20), exact: true }).click();

  await page.getByRole('button', { name: /0 çocuk$/ }).click();
  await page.getByRole('button', { name: 'Çocuk +' }).click();
  // The child has no age yet, so this first attempt must be refused. The dialog stays open behind
  // the popup, and applying works once an age is selected.
  await page.getByRole('button', { name: labels.apply }).click();
  const popup = page.getByRole('alertdialog');
  await expect(popup).toContainText('yaşını seç');
  await popup.getByRole('button', { name: labels.ok }).click();
  await page.getByRole('combobox').selectOption('7');
  await page.getByRole('button', { name: labels.apply }).click();

  await page.getByRole('button', { name: labels.searchHotels, exact: true }).click();
  await expect.poll(() => getCurrentRoute(page)).toBe('SearchResults');
  const criteria = await page.evaluate(() => lormo!.store.getState().Hotel.search.searchCriteria);
  expect(criteria!.preferences).toMatchObject({
    guests: [
      { id: 1, count: 1 },
      { id: 2, count: 1, ages: [7] },
    ],
    searchPreferences: { language: 'tr', currency: 'TRY' },
  });
  // Both dates are parsed as midnight in UTC, so a clock change can't distort the difference: day
  // 20 minus day 5 is 15 nights.
  const nights = Date.parse(criteria!.date.checkOut) - Date.parse(criteria!.date.checkIn);
  expect(nights / 86_400_000).toBe(15);
});

test.describe('with touch', () => {
  // Playwright's touchscreen and tap() work only in a context with touch enabled.
  test.use({ hasTouch: true });
  test("a double tap doesn't hit controls that the first tap has revealed", async ({ page }) => {
    const doubleTap = async (control: Locator) => {
      // A trial click waits until the control is visible, stable and able to receive events, but
      // doesn't press it. The position measured next is therefore final.
      await control.click({ trial: true });
      const { x, y, width, height } = (await control.boundingBox())!;
      const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
      // Both taps aim at the same coordinates and neither waits for the other. The second one
      // lands there even if the control has gone, which a normal locator tap would avoid by
      // looking the control up again.
      await Promise.all([tap(), tap()]);
    };
    await page.goto('/');
    await page.getByRole('button', { name: /^Nereye/ }).tap();
    const picker = page.getByRole('dialog');
    await picker.getByRole('textbox').pressSequentially('antalya');
    await doubleTap(picker.getByRole('button', { name: /AYT/ }).first());
    await expect(page.getByRole('button', { name: /^Nereye Antalya/ })).toBeVisible();

    await page.getByRole('button', { name: /^Gidiş tarihi/ }).tap();
    await doubleTap(page.getByRole('button', { name: dayFromToday(3), exact: true }));
    await doubleTap(page.getByRole('button', { name: /1 yolcu/ }));
    await doubleTap(page.getByRole('button', { name: labels.apply }));
    // A second tap that reached the page underneath could have reopened a dialog or switched the
    // tab, so both are checked.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByRole('tab', { name: 'Uçak' })).toHaveAttribute('aria-selected', 'true');

    await doubleTap(page.getByRole('button', { name: labels.menu }));
    // A menu closed by the second tap may still be visible for a moment, so an immediate check
    // could pass too early.
    await page.waitForTimeout(500);
    await expect(page.getByRole('menu', { name: labels.menu })).toBeVisible();
  });
});
