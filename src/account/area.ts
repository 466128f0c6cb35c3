import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const signIn = lazyComponents(() => import('./signIn/screens'));
const profile = lazyComponents(() => import('./profile/screens'));
const billingAddress = profile('BillingAddressScreen');

export const area = {
  loadResources: () => import('./resources'),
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
    // Used by every payment flow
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
