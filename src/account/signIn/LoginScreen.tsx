import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { EmailField, PasswordField } from '@/ui/Fields';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { useForm } from '@/ui/useForm';
import { AuthPage, Link, SwitchPageButton } from './AuthPage';
import { SocialSignIn } from './SocialSignIn';
import { TemporarySignInNotice } from './TemporarySignInNotice';
import { type LoginForm, onLoginPress } from './thunks';

export function LoginScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, showErrors } = useForm<LoginForm>({ email: '', password: '' });
  const login = () => showErrors(dispatch(onLoginPress(form)));
  return (
    <AuthPage
      hasPicture
      title={text('MasterWelcomeToLormoCom')}
      note={text('UserRegisterCCNote')}
      question={text('UserNotSignedYet')}
      foot={<SwitchPageButton text={text('UserSignUp')} onPress={() => dispatch(navigate('Signup'))} />}
    >
      <EmailField {...field('email', 'password')} />
      <PasswordField {...field('password')} onSubmitEditing={login} />
      <TemporarySignInNotice />
      <SubmitButtonBlue text={text('MasterLogin')} onPress={login} />
      <Link text={text('UserForgotPassword')} onPress={() => dispatch(navigate('ForgotPassword'))} />
      <SocialSignIn />
    </AuthPage>
  );
}
