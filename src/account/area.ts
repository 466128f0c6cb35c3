import type { Area } from '@/core/area';
import { later } from '@/core/later';

const signIn = later(() => import('./signIn/screens'));
const profile = later(() => import('./profile/screens'));
const billingAddress = profile('BillingAddressScreen');

export const area = {
  rest: () => import('./rest'),
  screens: {
    Home: {
      Drawer: {
        AccountInfo: {
          AccountInfo: profile('AccountInfoScreen'),
          ProfileForm: profile('ProfileFormScreen'),
          PasswordForm: profile('PasswordFormScreen'),
          DeactivateForm: profile('DeactivateFormScreen'),
          HomeAddress: profile('HomeAddressScreen'),
          BillingAddress: billingAddress,
          MailingOptions: profile('MailingOptionsScreen'),
        },
        Reissue: { ReissueOfferPayment: { BillingAddress: billingAddress } },
      },
    },
    // Every payment asks for it
    Payment: { BillingAddress: billingAddress },
    Bus: { BusBillingAddress: billingAddress },
    Hotel: { BillingAddress: billingAddress },
    Auth: {
      Login: signIn('LoginScreen'),
      Signup: signIn('SignupScreen'),
      ForgotPassword: signIn('ForgotPasswordScreen'),
    },
  },
} satisfies Area;
