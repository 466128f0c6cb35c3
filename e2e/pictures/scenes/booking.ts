import type { Scenes, Visitor } from '../visitor';

interface Trip {
  readonly from?: string;
  readonly to?: string;
  readonly isRound?: boolean;
  readonly paxes?: { readonly [type: number]: number };
  readonly airline?: RegExp;
  /** A member is on the home screen already. */
  readonly isSignedIn?: boolean;
}
/** Opens the booking form. */
export const form = async (t: Visitor, trip: Trip = {}) => {
  const { from = 'SAW', to = 'ESB', isRound, paxes = { 0: 1 }, airline = /\d/ } = trip;
  if (!trip.isSignedIn) await t.open();
  const place = (code: string) => ({ code, id: code, label: code, value: code, country: 'TR', isCity: false });
  await t.dispatch('SET_SEARCH_CRITERIA_ROUTES', { origin: place(from), destination: place(to) });
  await t.dispatch('SET_SEARCH_FORM_PASSENGER', { paxes, cabin: 'FlightEconomy' });
  if (isRound) await t.tap('radio', 'FlightRoundTrip');
  await t.button('FlightFlightSearchMobile').click();
  const card = t.page.getByTestId('flight-card').filter({ hasText: airline }).first();
  await card.click();
  await t.learn();
  const pay = t.button('PaymentReservationPagePaymentButtonText');
  if (isRound) {
    await t.rest(1500);
    if (!(await pay.isVisible())) await card.click();
  }
  await pay.waitFor();
  await t.rest(1500);
  await t.learn();
};
export const typeIn = async (t: Visitor, name: string, surname: string) => {
  const field = (key: string) => t.page.getByLabel(t.say(key), { exact: true }).first();
  await field('UserCitizenNo').fill('10000000146');
  await field('UserName').fill(name);
  await field('UserSurname').fill(surname);
  await t.button(new RegExp(`^${t.say('UserDateOfBirth')}`)).click();
  await t.rest();
  await t.takePicture('birth-date');
  await t.page
    .getByRole('dialog')
    .getByRole('button', { name: t.say('MasterOkayTamamUppercase') })
    .click();
  await field('FlightMobile').fill('5321234567');
  await t.page.getByLabel(t.say('UserEmail')).first().fill('deniz@example.com');
  await t.rest();
};
const wholePage = async (t: Visitor, name: string) => {
  for (let step = 1; step < 9; step += 1) {
    await t.takePicture(`${name}-${step}`);
    await t.scroll(t.height - 200);
  }
};

export const scenes: Scenes = {
  'booking-form': async (t) => {
    await form(t, { isRound: true, paxes: { 0: 2, 1: 1, 2: 1 } });
    await wholePage(t, 'page');
    await t.scroll(-20_000);
    await t.tap('button', new RegExp(t.say('FlightPackagesPackage')));
    await t.takePicture('packages');
    await t.tap('button', 'FlightPackagesChangePackageDescription');
    await t.takePicture('what');
    await t.page.keyboard.press('Escape');
    await t.rest();
    await t.page.getByRole('radio').last().click();
    await t.rest();
    await t.button('PaymentReservationPagePaymentButtonText').click();
    await t.rest();
    await t.takePicture('refused');
    await t.closePopup();
    await t.rest();
    await t.takePicture('mistake');
  },
  'booking-reserve': async (t) => {
    await form(t, { from: 'IST', to: 'ADB', airline: /T(ürk Hava|urkish)/ });
    await typeIn(t, 'Deniz', 'Kaya');
    await t.takePicture('typed');
    await t.post('next', { path: '/v1/flight/booking/reserve', delay: 3000 });
    await t.scroll(20_000);
    await t.takePicture('end');
    await t.button('FlightMakeReservationButton').click();
    await t.rest(1200);
    await t.takePicture('waiting');
    await t.button('PaymentPaymentInformationMobile').waitFor();
    await t.rest(1200);
    await t.learn();
    await wholePage(t, 'page');
    await t.page.getByRole('button', { name: t.say('LabelBack') }).click();
    await t.rest();
    await t.takePicture('leave');
  },
};
