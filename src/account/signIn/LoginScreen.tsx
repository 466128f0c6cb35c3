import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { EmailField, PasswordField } from '@/ui/Fields';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { useForm } from '@/ui/useForm';
import { NotLasting } from './NotLasting';
import { Link, OtherPage, Page } from './Page';
import { SocialSignIn } from './SocialSignIn';
import { type LoginForm, onLoginPress } from './steps';

export function LoginScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, refuse } = useForm<LoginForm>({ email: '', password: '' });
  const login = () => refuse(dispatch(onLoginPress(form)));
  return (
    <Page
      hasPicture
      title={text('MasterWelcomeToLormoCom')}
      note={text('UserRegisterCCNote')}
      question={text('UserNotSignedYet')}
      foot={<OtherPage text={text('UserSignUp')} onPress={() => dispatch(navigate('Signup'))} />}
    >
      <EmailField {...field('email', 'password')} />
      <PasswordField {...field('password')} onSubmitEditing={login} />
      <NotLasting />
      <SubmitButtonBlue text={text('MasterLogin')} onPress={login} />
      <Link text={text('UserForgotPassword')} onPress={() => dispatch(navigate('ForgotPassword'))} />
      <SocialSignIn />
    </Page>
  );
}
