import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  account: async (t) => {
    await t.open();
    await t.go('Login');
    await t.takePicture('login');
    await t.tap('button', 'MasterLogin');
    await t.takePicture('login-popup');
    await t.closePopup();
    await t.takePicture('login-wrong');
    await t.page.getByRole('textbox').filter({ visible: true }).first().fill('ayse.yilmaz@example.com');
    await t.page.locator('input[type=password]').first().fill('yanlis123');
    await t.post('next', { path: '/v1/accounts/auth/B2CLogin', delay: 2000 });
    await t.button('MasterLogin').click();
    await t.rest(500);
    await t.takePicture('login-busy');
    await t.popup.waitFor();
    await t.rest(300);
    await t.takePicture('login-refused');
    await t.closePopup();
    await t.go('Signup');
    await t.takePicture('signup');
    await t.scroll(900);
    await t.takePicture('signup-end');
    await t.go('ForgotPassword');
    await t.takePicture('forgot');
  },
  profile: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('AccountInfo');
    await t.takePicture('hub');
    await t.scroll(900);
    await t.takePicture('hub-middle');
    await t.scroll(1500);
    await t.takePicture('hub-end');
    for (const page of ['PasswordForm', 'HomeAddress', 'BillingAddress']) {
      await t.go(page);
      await t.takePicture(page);
      await t.back();
    }
    await t.go('ProfileForm');
    await t.page.getByRole('textbox').filter({ visible: true }).nth(3).fill('5551112233');
    await t.tap('button', 'UserVerifyPhone');
    await t.takePicture('verify');
    await t.tap('button', 'PaymentDoVerify');
    await t.takePicture('verify-code');
  },
};
