import type { Scenes, Visitor } from '../visitor';
import { form, typeIn } from './booking';
import { booking } from './bus';
import { payment } from './hotels';

const pay = (t: Visitor) => t.button('PaymentPaymentInformationMobile');
const typeCard = async (t: Visitor, number: string) => {
  await t.page.getByLabel(t.say('PaymentCreditCardOwner')).fill('Deniz Işık');
  await t.page.getByLabel(t.say('PaymentCreditCardNumber')).fill(number);
  await t.page.getByLabel(t.say('PaymentDateOfExpiry')).fill('1240');
  await t.page.getByLabel(t.say('PaymentCVVCode')).fill('123');
  await t.rest(900);
};
/** The bank page: its first button approves, the last one declines. */
const bank = async (t: Visitor, answer: 'first' | 'last') => {
  const buttons = t.page.frameLocator('iframe').getByRole('button');
  await buttons.first().waitFor();
  await t.rest();
  if (answer === 'first') await t.takePicture('bank');
  await buttons[answer]().click();
};
const paid = async (t: Visitor, pages: number) => {
  await t.at('heading', 'PaymentCongratulations').first().waitFor();
  await t.rest(1200);
  await t.learn();
  await t.page.evaluate(() => void lormo!.store.dispatch(lormo!.userActions.setAppRate({ actionType: 2 })));
  for (let page = 1; page <= pages; page++) {
    await t.takePicture(`paid-${page}`);
    await t.scroll(t.height - 200);
  }
};
/** Signs in and continues to the payment page. */
const asMember = async (t: Visitor) => {
  await t.open();
  await t.signIn();
  await form(t, { isSignedIn: true });
  await t.button('PaymentReservationPagePaymentButtonText').click();
  await pay(t).waitFor();
  await t.rest(1500);
  await t.learn();
};

export const scenes: Scenes = {
  payingFlight: async (t) => {
    await form(t, { isRound: true });
    await typeIn(t, 'Deniz', 'Işık');
    await t.button('PaymentReservationPagePaymentButtonText').click();
    await pay(t).waitFor();
    await t.rest(1500);
    await t.learn();
    await t.takePicture('top');
    await typeCard(t, '5400640000000081');
    await t.takePicture('card');
    await t.tap('button', new RegExp(`^${t.say('PaymentShowAllInstallmentOptions')}`));
    await t.takePicture('plans');
    await t.page.getByRole('dialog').getByRole('radio').nth(1).click();
    await t.rest();
    await t.scroll(30_000);
    await t.takePicture('end');
    await pay(t).click();
    await bank(t, 'last');
    await t.popup.waitFor();
    await t.rest();
    await t.takePicture('refused');
    await t.closePopup();
    await t.rest();
    await t.takePicture('again');
    await typeCard(t, '5400610000000001');
    await pay(t).click();
    await bank(t, 'first');
    await paid(t, 5);
  },
  payingSavedCard: async (t) => {
    await asMember(t);
    await t.tap('button', 'PaymentLeaveInsurance');
    await t.takePicture('cards');
    await t.tap('radio', /^Ev/);
    await t.takePicture('code');
    await pay(t).click();
    await t.popup.waitFor();
    await t.closePopup();
    await t.takePicture('mistake');
    await t.tap('button', new RegExp(`^${t.say('PaymentShowAllInstallmentOptions')}`));
    await t.takePicture('plans');
    await t.page.keyboard.press('Escape');
    await t.rest();
    await t.tap('button', new RegExp(`^${t.say('FlightPayWithPointsUppercase')}`));
    await t.takePicture('points');
    await t.page.getByRole('dialog').getByRole('textbox').fill('100');
    await t.takePicture('points-typed');
    await t.tap('button', 'PaymentUse');
    await t.tap('radio', new RegExp(t.say('PaymentPayWithCreditCardApp').replaceAll('%', '')));
    await t.scroll(30_000);
    await t.takePicture('end');
    await typeCard(t, '9792000000000011');
    await pay(t).click();
    await bank(t, 'first');
    await paid(t, 1);
    await t.tap('button', 'SaveCardTitle');
    await t.takePicture('keep-card');
  },
  payingBus: async (t) => {
    await booking(t);
    const field = (key: string) => t.page.getByLabel(t.say(key), { exact: true }).first();
    await field('UserCitizenNo').fill('10000000146');
    await field('UserName').fill('Deniz');
    await field('UserSurname').fill('Işık');
    await field('FlightMobile').fill('5321234567');
    await t.page.getByLabel(t.say('UserEmail')).first().fill('deniz@example.com');
    await typeCard(t, '5400610000000001');
    await t.takePicture('card');
    await pay(t).click();
    await bank(t, 'first');
    await paid(t, 4);
  },
  payingStay: async (t) => {
    await payment(t);
    await t.takePicture('top');
    await t.scroll(900);
    await t.takePicture('form');
    await typeCard(t, '5400610000000001');
    await pay(t).click();
    await bank(t, 'first');
    await paid(t, 4);
  },
};
