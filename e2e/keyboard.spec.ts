/*
 * Works the app with key presses and checks after each step where the focus has gone. Two helpers
 * bring the focus to a control: walkTo gets there with real Tab presses and so proves that the way
 * exists, while pressEnter sets the focus directly where only the effect of the key matters. After
 * that, the tests look at what the focus does when something opens, closes or vanishes. Key
 * presses go to whatever has the focus, so many expectations also hold the next key back until its
 * target is ready.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, getCurrentRoute, navigate, openHome, signIn, test } from './fixtures';
import { chooseFlight, payButton } from './flightBooking';
import { cards, search } from './flightSearch';
import { labels } from './labels';

/** Presses the Tab key until the control has the focus. */
const walkTo = async (page: Page, control: Locator, key = 'Tab') => {
  // A failed evaluation counts as not focused, for instance when the locator matches two elements,
  // so such a mistake ends in the error below too.
  const isThere = () => control.evaluate((element) => element === document.activeElement).catch(() => false);
  // The check comes before each press: a control that has the focus already gets no key, and the
  // farthest one found is 79 presses away.
  for (let step = 0; step < 80; step += 1) {
    if (await isThere()) return;
    await page.keyboard.press(key);
  }
  throw new Error(`The Tab key doesn't lead to ${control}`);
};

test('a flight is searched and chosen by keyboard only', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const press = async (control: Locator, key = 'Enter') => {
    await walkTo(page, control);
    await page.keyboard.press(key);
  };
  await page.goto('/');
  await expect(button(labels.searchFlights)).toBeVisible();

  // The arrow key both moves to the other radio button and checks it. The round trip chosen here
  // is why a return flight must be picked further down.
  await walkTo(page, page.getByRole('radio', { name: 'Tek yön' }));
  await page.keyboard.press('ArrowRight');
  await expect(page.getByRole('radio', { name: 'Gidiş-dönüş' })).toBeChecked();

  await press(button(/^Nereden/));
  // Typing goes to the focused element, so the text would be lost if it began before the field has
  // the focus.
  await expect(page.getByRole('dialog').getByRole('textbox')).toBeFocused();
  await page.keyboard.type('izmir');
  await page.keyboard.press('Enter');
  await expect(button(/^Nereden İzmir/)).toBeFocused();

  await press(button(/^Gidiş tarihi/), 'Space');
  await expect(page.getByRole('dialog')).toBeVisible();
  // Closing must give the focus back to the opener; the next walk also starts from there.
  await page.keyboard.press('Escape');
  await expect(button(/^Gidiş tarihi/)).toBeFocused();

  await press(button(/^Yolcu bilgileri/));
  await press(button('Yetişkin +'), 'Space');
  await press(button(labels.apply));
  await expect(button(/2 yolcu/)).toBeFocused();

  await press(page.getByRole('switch'), 'Space');
  await expect(page.getByRole('switch')).toBeChecked();
  await press(button(labels.searchFlights));
  // Only the origin was changed, to İzmir (ADB), so ESB is the destination that the form already
  // had.
  await expect(page.getByRole('heading', { name: 'ADB - ESB' })).toBeFocused();
  await expect(cards(page).first()).toBeVisible();

  const details = button('Detaylar').first();
  await press(details);
  await expect(page.getByRole('dialog')).toContainText('Yolculuk süresi');
  await page.keyboard.press('Escape');
  await expect(details).toBeFocused();

  // The card comes before its details button in the tab order, so the way to it is backwards.
  await walkTo(page, cards(page).first(), 'Shift+Tab');
  await page.keyboard.press('Enter');
  // The same locator finds the cards of both lists. Without this wait, the next press could hit an
  // outbound flight again.
  await expect(page.getByText('Dönüş uçuşunu seç')).toBeVisible();
  await press(cards(page).first());
  await expect.poll(() => getCurrentRoute(page)).toBe('FlightPassengers');
});

/**
 * Skips the walk with Tab, so it doesn't show that the control can be reached by keyboard.
 */
const pressEnter = async (control: Locator) => {
  await control.focus();
  await control.page().keyboard.press('Enter');
};

test('arrow keys reach every way to pay and every installment plan', async ({ page }) => {
  await search(page);
  await signIn(page);
  await chooseFlight(page);
  await payButton(page).click();
  await page.getByRole('button', { name: 'Sigortayı çıkar' }).click();
  const savedCards = page.getByRole('radio', { name: 'Kayıtlı kart ile öde' });
  await savedCards.focus();
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('radio', { name: /^Banka/ })).toBeChecked();
  // The second press leads back to the first option: the arrows wrap around, and the round
  // consists of these two.
  await page.keyboard.press('ArrowDown');
  await expect(savedCards).toBeChecked();

  await page.getByRole('radio', { name: /^Bonus/ }).click();
  const plan = page.getByRole('button', { name: /^Taksit seçenekleri/ });
  await pressEnter(plan);
  // The sheet closes when a plan is selected
  await page.getByRole('dialog').getByRole('radio').first().focus();
  // Two steps from the first plan lead to the third. The arrows may only move the focus here,
  // since selecting a plan would close the sheet before Enter.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  // Fits "3 taksit" as well as "3+2 taksit"; the space in front keeps "13 taksit" out.
  await expect(plan).toHaveAccessibleName(/ 3(\+\d)? taksit$/);
});

test('a dialog keeps the focus, and the page behind it becomes inert a moment later', async ({ page }) => {
  await openHome(page);
  const opener = page.getByRole('button', { name: /^Nereden/ });
  const field = page.getByRole('dialog').getByRole('textbox');
  const isInert = () => opener.evaluate((button) => !!button.closest('[inert]'));
  await opener.focus();
  // The state has to be noted in the page at the very moment the focus moves, as a question from
  // the test would come too late. The listener works once, so it must be added after the opener
  // got the focus, or that event would use it up.
  await opener.evaluate((button) => {
    const noteState = () => button.setAttribute('data-was-inert', `${!!button.closest('[inert]')}`);
    addEventListener('focusin', noteState, { once: true });
  });
  await page.keyboard.press('Enter');
  await expect(field).toBeFocused();
  // Otherwise, screen readers may not announce the dialog
  await expect(opener).toHaveAttribute('data-was-inert', 'false');
  await expect(opener).toHaveCSS('pointer-events', 'none');
  // The focus must end in the field either way: an inert opener refuses it, and before that the
  // dialog has to take it back.
  await opener.focus();
  await expect(field).toBeFocused();
  await expect.poll(isInert).toBe(true);
  await page.keyboard.press('Escape');
  await expect(opener).toBeFocused();
});

test('a browser extension that claims the focus causes no endless loop with an open dialog', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await openHome(page);
  await page.evaluate(() => {
    const field = document.createElement('input');
    document.body.append(field);
    // This runs within each focus change. A dialog that took the focus back every time would call
    // it again and again until the stack overflows, which would show up as a page error.
    document.addEventListener('focusin', () => field.focus());
  });
  await page.getByRole('button', { name: /^Nereden/ }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(errors).toEqual([]);
});

test('holding the Enter key on the menu button only opens the menu', async ({ page }) => {
  await openHome(page);
  await page.getByRole('button', { name: labels.menu }).focus();
  await page.keyboard.down('Enter');
  const first = page.getByRole('group', { name: labels.menu }).getByRole('button').first();
  await expect(first).toBeFocused();
  // A second press without a release counts as a key repeat. The focus has moved meanwhile, so
  // repeat and release both land on the first menu item, which must ignore them.
  await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  // Leaves time for an unwanted navigation to show; the check below would otherwise pass at once.
  await page.waitForTimeout(500);
  await expect(first).toBeFocused();
  await page.keyboard.press('Enter');
  await expect.poll(() => getCurrentRoute(page)).not.toBe('HomeEntry');
});

test('after a page or a dialog from the menu, the focus is on the home screen', async ({ page }) => {
  await page.goto('/');
  await pressEnter(page.getByRole('button', { name: labels.menu }));
  await pressEnter(page.getByRole('menuitem', { name: 'Sıkça sorulan sorular' }));
  await expect(page.getByRole('heading', { name: /sıkça sorulan sorular/i, level: 1 })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('heading', { name: 'Lormo', level: 1 })).toBeFocused();

  await pressEnter(page.getByRole('button', { name: labels.menu }));
  await pressEnter(page.getByRole('button', { name: 'Türkçe' }));
  await expect(page.getByRole('dialog')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // When the focused element vanishes, browsers drop the focus to the body. Then nothing inside
  // main matches, and this fails.
  await expect(page.getByRole('main').locator(':focus')).toBeVisible();
});

test('a button that disappears when pressed passes the focus on', async ({ page, sandbox }) => {
  await openHome(page);
  await signIn(page);
  // Must be ordered before the screen asks for its data, as the retry button appears only after a
  // failure.
  await sandbox.next({ path: '/v1/accounts/user/pointHistory', status: 500 });
  await navigate(page, 'PointHistory');
  await pressEnter(page.getByRole('button', { name: labels.retry }));
  await expect(page.getByRole('heading', { name: 'Puan detaylarım', level: 1 })).toBeFocused();

  await navigate(page, 'ConvertCCPoints');
  await page.getByRole('radio', { name: /^Bonus/ }).click();
  await pressEnter(page.getByRole('button', { name: 'Puan sorgula' }));
  await expect(page.getByRole('heading', { name: 'Kart puanlarını çevir', level: 1 })).toBeFocused();

  await navigate(page, 'HomeEntry');
  await pressEnter(page.getByRole('button', { name: labels.menu }));
  await pressEnter(page.getByRole('menuitem', { name: 'Çıkış yap' }));
  await expect(page.getByRole('menu')).toBeFocused();
});
