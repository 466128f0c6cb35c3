import { later } from '@/core/later';

const signIn = later(() => import('./signIn/screens'));

export const signInScreens = {
  Login: signIn('LoginScreen'),
  Signup: signIn('SignupScreen'),
  ForgotPassword: signIn('ForgotPasswordScreen'),
};
