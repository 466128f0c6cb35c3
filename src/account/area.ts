import type { Area } from '@/core/area';
import { later } from '@/core/later';

const signIn = later(() => import('./signIn/screens'));

export const area = {
  rest: () => import('./rest'),
  screens: {
    Auth: {
      Login: signIn('LoginScreen'),
      Signup: signIn('SignupScreen'),
      ForgotPassword: signIn('ForgotPasswordScreen'),
    },
  },
} satisfies Area;
