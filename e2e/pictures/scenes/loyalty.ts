import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  cardPoints: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('ConvertCCPoints');
    await t.takePicture('saved');
    await t.tap('radio', 'ConvertCCPointsInqureNewCard');
    await t.takePicture('new');
    await t.tap('button', 'UserQueryPoints');
    await t.closePopup();
    await t.takePicture('mistakes');
    await t.tap('radio', 'ConvertCCPointsInquiryStoredCard');
    await t.tap('radio', /^Bonus/);
    await t.tap('button', 'UserQueryPoints');
    await t.takePicture('amount');
    await t.page.getByRole('textbox').filter({ visible: true }).last().fill('500');
    await t.tap('button', 'ConvertCCPointsConvert', true);
    await t.takePicture('too-many');
    await t.closePopup();
    await t.page.getByRole('textbox').filter({ visible: true }).last().fill('20');
    await t.tap('button', 'ConvertCCPointsConvert', true);
    await t.rest(800);
    await t.takePicture('done');
    await t.scroll(600);
    await t.takePicture('done-end');
  },
  newCardPoints: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('ConvertCCPoints');
    await t.tap('radio', 'ConvertCCPointsInqureNewCard');
    const ask = async (card: string) => {
      const fields = t.page.getByRole('textbox').filter({ visible: true });
      for (const [place, value] of [card, 'Ayşe Yılmaz', '1240', '739'].entries()) await fields.nth(place).fill(value);
      await t.tap('button', 'UserQueryPoints');
    };
    await ask('4000020000000000');
    await t.takePicture('none');
    await t.tap('button', 'ConvertCCPointsAnotherCard');
    await ask('9792000000000011');
    await t.page.getByRole('textbox').filter({ visible: true }).last().fill('5');
    await t.tap('button', 'ConvertCCPointsConvert', true);
    await t.rest(1200);
    await t.takePicture('bank');
    await t.page.frameLocator('iframe').getByRole('button', { name: 'Onayla', exact: true }).click();
    await t.rest(2500);
    await t.tap('checkbox', 'ConvertCCPointsPeriodicConversionTitle');
    await t.scroll(700);
    await t.takePicture('monthly');
    await t.page.getByRole('textbox').filter({ visible: true }).first().fill('Paraf');
    await t.page.getByRole('checkbox').last().click();
    await t.tap('button', 'SaveCardSaveButton', true);
    await t.rest(900);
    await t.takePicture('code');
  },
  points: async (t) => {
    await t.open();
    await t.signIn();
    await t.post('next', { path: '/v1/accounts/user/pointHistory', delay: 2500 });
    await t.go('PointHistory');
    await t.takePicture('coming');
    await t.rest(2500);
    await t.takePicture('history');
    await t.tap('button', 'FlightFlightChangeDateRange');
    await t.takePicture('days');
    await t.back();
    await t.go('Invitation');
    await t.takePicture('invitation');
    await t.page.getByRole('textbox').filter({ visible: true }).last().fill('ece.uzun.soyadli@example.com');
    await t.page.keyboard.press('Enter');
    await t.scroll(600);
    await t.takePicture('invitation-end');
  },
};
