/*
 * Drives the app from the home screen to the point where a purchase can be paid, with one sequence
 * of steps per product. Each sequence draws its choices with `pick`, `chance` or `pickOther` and
 * offers `signInAt` the moment when results are due; all but `change` offer it again at the
 * travellers' form. Flights and buses record in `taken` what they use, so that another purchase of
 * the same walk can take it into account. Flights and hotels also compare the form's total with
 * the reservation's, while a bus purchase ends on the form itself.
 */
import type { Page } from '@playwright/test';
import * as buses from '../busBooking';
import { heading, press, tickCheckbox } from '../controls';
import { expect, navigate } from '../fixtures';
import { payButton as goOn, travellerCard } from '../flightBooking';
import { cards, searchFromHome } from '../flightSearch';
import * as hotels from '../hotelBooking';
import { labels } from '../labels';
import { recentBookingButton } from '../offers';
import { isOffered, payButton, pickOther, readPopup, readShownPrice, type WalkContext } from './context';
import { fillContact, fillPerson } from './travellers';

/** From the home screen to the payment page. */
type PurchaseSteps = (context: WalkContext) => Promise<void>;

/** Picks a result once the list has loaded. */
const pickResult = async ({ pick }: WalkContext, name: string, list: ReturnType<Page['getByTestId']>) => {
  await expect(list.first()).toBeVisible();
  // The remainder keeps the choice inside a short list: 3 with two results gives 3 % 2 = 1, the
  // second one. The wait above rules out a count of zero, which would give NaN.
  return list.nth(pick(name, [0, 1, 2, 3]) % (await list.count()));
};

/** The destinations of the member's earlier flights that can be changed. */
const changeable: Readonly<Record<string, string>> = { ESB: 'Esenboğa', ADB: 'Adnan Menderes' };

const flight =
  (isRound: boolean): PurchaseSteps =>
  async (context) => {
    const { page, pick, chance, sandbox, signInAt, taken } = context;
    const [from, to] = pickOther(context, 'route', ['SAW ESB', 'SAW ESB', 'IST ADB', 'SAW AYT', 'IST BER']).split(' ');
    // 'SAW ESB' records 'Esenboğa', the same name by which `change` finds a booking.
    taken.push(changeable[to!] ?? '');
    // '2 1 0' means two adults, one child and no infant, so three forms are filled in below.
    const [adults, children, infants] = pick('passengers', ['1 0 0', '1 0 0', '2 0 0', '1 1 0', '1 1 1', '2 1 0'])
      .split(' ')
      .map(Number);
    await page.getByRole('tab', { name: labels.flightTab }).click();
    await searchFromHome(page, { from, to, isRound, paxes: { 0: adults!, 1: children!, 2: infants! } });
    await expect(cards(page).first()).toBeVisible();
    await signInAt('results');
    await (await pickResult(context, 'flight', cards(page))).click();
    // International round trips are one offer
    const isBack = page.getByText('Dönüş uçuşunu seç');
    // `isVisible` doesn't wait, so either outcome has to be on the page before the next line asks
    // which one it is.
    await expect(goOn(page).or(isBack).first()).toBeVisible();
    if (await isBack.isVisible()) {
      await (await pickResult(context, 'return flight', cards(page))).click();
    }
    await expect(goOn(page)).toBeVisible();

    const packages = page.getByRole('button', { name: /^(Gidiş|Dönüş) .*Paket/ });
    // `chance` comes first, so the draw is made whether or not the page has packages.
    if (chance('another package', 50) && (await packages.count())) {
      await packages.last().click();
      // By key, since the app ignores the second click of a double click
      await (await pickResult(context, 'package', page.getByRole('dialog').getByRole('radio'))).press('Enter');
      await expect(page.getByRole('dialog')).toBeHidden();
    }
    if (chance('extra baggage', 40) && (await isOffered(page, 'button', 'Ek bagaj'))) {
      await press(page, 'Ek bagaj');
      await page
        .getByRole('combobox', { name: /^(Gidiş|Dönüş) uçuşu/ })
        .first()
        .selectOption({ index: 1 });
    }
    for (let index = 0; index < adults! + children! + infants!; index++)
      await fillPerson(page, travellerCard(page, index), index);
    await fillContact(page);
    await signInAt('travellers');
    if (chance('guarantee on the form', 40) && (await isOffered(page, 'checkbox', 'İptal garantisi')))
      await tickCheckbox(page, 'İptal garantisi');
    if (chance('travel insurance on the form', 40) && (await isOffered(page, 'checkbox', 'Seyahat sigortası')))
      await tickCheckbox(page, 'Seyahat sigortası');
    // Read after the extras are ticked, as they may change the total, and before the price can
    // rise.
    const sum = await readShownPrice(page);
    const isDearer = chance('price increase', 8);
    // The rise has to come between reading the total and asking for the reservation, or there
    // would be no difference to compare.
    if (isDearer) await sandbox.simulate({ what: 'priceUp', value: 10 });
    await press(page, labels.goToPayment);
    await expect(page.getByRole('button', { name: labels.pay })).toBeVisible();
    if (isDearer) expect(await readPopup(context)).toContain('Fiyat değişti');
    const { amount } = await readShownPrice(page);
    if (isDearer) expect(amount, 'the reservation costs more').toBeGreaterThan(sum.amount);
    else expect(amount, 'the reservation costs the form’s total').toEqual(sum.amount);
  };

const bus: PurchaseSteps = async (context) => {
  const { page, pick, chance, sandbox, signInAt, taken } = context;
  const firstCompany = 'Anadolu Yıldızı';
  // The joined trip is only drawn while the company is free, and then takes it at once.
  const isJoined = !taken.includes(firstCompany) && chance('two buses', 20);
  if (isJoined) taken.push(firstCompany);
  await buses.searchFromHome(page, isJoined ? 'Nevşehir' : 'Ankara');
  await signInAt('results');
  // A joined trip has one traveller, who needs a seat in each of the two plans; otherwise `count`
  // is both the number of seats and of travellers.
  const count = isJoined ? 1 : pick('seats', [1, 1, 2, 3]);
  const company = isJoined
    ? /Zelvi Otobüs/
    : pickOther(context, 'company', [firstCompany, firstCompany, 'Metro Turizm', 'Başkent Konfor']);
  await buses.openSeatMap(page, new RegExp(company));
  if (isJoined)
    for (const at of [0, 1]) {
      const plan = page.getByRole('dialog').last().getByTestId('seats').nth(at);
      await buses.selectSeat(page, plan.getByRole('button', { name: /^Koltuk.*boş$/ }).first());
    }
  else for (let seat = 0; seat < count; seat++) await buses.selectSeat(page);
  await buses.continueButton(page).click();
  await expect(page.getByRole('button', { name: payButton })).toBeVisible();
  await signInAt('travellers');
  for (let index = 0; index < count; index++) await fillPerson(page, buses.traveller(page, index), index);
  await fillContact(page);
  if (chance('price increase', 8)) await sandbox.simulate({ what: 'priceUp', value: 10 });
};

const hotel: PurchaseSteps = async (context) => {
  const { page, pick, signInAt, earlier } = context;
  // `filter(Boolean)` drops empty pieces, which `Number` would turn into a child aged 0; '7' gives
  // [7].
  const ages = pick('children', ['', '', '7']).split(' ').filter(Boolean).map(Number);
  await hotels.searchFromHome(page, {
    place: pick('place', ['antalya', 'izmir']),
    nights: pick('nights', [1, 4]),
    ages,
  });
  await signInAt('results');
  // The earlier hotel is left out before `pickResult` counts the cards, so the remainder can't
  // lead back to it.
  const cards = earlier ? hotels.cards(page).filter({ hasNotText: earlier }) : hotels.cards(page);
  await (await pickResult(context, 'hotel', cards)).click();
  const rooms = hotels.rooms(page);
  await expect(rooms.first()).toBeVisible();
  await rooms.nth(pick('room', [0, 1, 2]) % (await rooms.count())).click();
  await expect(hotels.continueButton(page)).toBeVisible();
  await fillContact(page);
  // Two guests come on top of the children: with ages [7], the indexes run from 0 to 2.
  for (let index = 0; index < 2 + ages.length; index++) await fillPerson(page, hotels.guest(page, index), index);
  await signInAt('travellers');
  const sum = await readShownPrice(page);
  await hotels.continueButton(page).click();
  await expect(page.getByRole('button', { name: labels.pay })).toBeVisible();
  expect(await readShownPrice(page), 'the reservation costs the form’s total').toEqual(sum);
};

const change: PurchaseSteps = async (context) => {
  const { page, pick, chance, sandbox, signInAt } = context;
  await signInAt('results');
  // Set before the offer is requested further down.
  await sandbox.simulate({ what: 'changePrice', value: pick('price', [120, 333.33, 745.9]) });
  await navigate(page, 'RecentBaskets', { activeOperation: 'Reissue' });
  const booking = pickOther(context, 'booking', Object.values(changeable));
  await recentBookingButton(page, booking).click();
  await expect(heading(page, 'Yolcu seç')).toBeVisible();
  await tickCheckbox(page, /Ayşe/);
  // For 'Esenboğa' the condition stops early: Kerem is neither drawn nor ticked.
  if (booking !== 'Esenboğa' && chance('with Kerem', 50)) await tickCheckbox(page, /Kerem/);
  await press(page, labels.continue);
  await tickCheckbox(page, /^Gidiş/);
  await press(page, labels.continue);
  // Counted from zero, so the first flight in the list is never chosen.
  await cards(page)
    .nth(pick('flight', [1, 2]))
    .click();
  await press(page, 'Değişiklik teklifi al');
  await press(page, labels.ok);
  await sandbox.putForward({ minutes: 10 });
  // The booking is opened a second time, since the first visit only requests the offer and this
  // one pays for it.
  await recentBookingButton(page, booking).click();
  await press(page, 'Öde');
  await expect(page.getByLabel(labels.cardNumber)).toBeVisible();
};

/**
 * These keys make up `Product`, so a new one also needs its path in `completions` to compile.
 * `payNow` tests the names for "flight" or "round", so renaming a key can change what it does
 * after the app is closed.
 */
export const purchases = { flight: flight(false), 'round trip': flight(true), bus, hotel, change };
export type Product = keyof typeof purchases;
