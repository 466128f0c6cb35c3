import { useState } from 'react';
import { openOverlays } from '@/core/back';
import { useText } from '@/core/dictionary';
import { tidyEmail } from '@/core/email';
import { latest } from '@/core/latest';
import { currentRouteName, navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { wait } from '@/core/wait';
import { Checkbox } from '@/ui/Checkbox';
import { FieldRow } from '@/ui/FieldRow';
import { EmailField, PasswordField } from '@/ui/Fields';
import { FormInput } from '@/ui/FormInput';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { useForm } from '@/ui/useForm';
import { Agreement } from './Agreement';
import { NotLasting } from './NotLasting';
import { OtherPage, Page } from './Page';
import { SocialSignIn } from './SocialSignIn';
import { getMailingAllowed, onSignupPress, type SignupForm } from './steps';

const empty: SignupForm = { name: '', surname: '', email: '', password: '', passwordRe: '' };

export function SignupScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, refuse } = useForm(empty);
  const [isAccepted, setAccepted] = useState(true);
  const [isMailingAccepted, setMailingAccepted] = useState(true);
  const [mailing, setMailing] = useState({ email: '', isAllowed: true });
  const [nextQuestion] = useState(latest);

  const email = field('email', 'password');
  const leaveEmail = async () => {
    email.onBlur();
    const isNewest = nextQuestion();
    // What was tapped comes first: it may lead elsewhere or check the whole form
    await wait(200);
    if (!isNewest() || openOverlays() || currentRouteName() !== 'Signup') return;
    const isAllowed = await dispatch(getMailingAllowed(form.email));
    if (isNewest()) setMailing({ email: tidyEmail(form.email), isAllowed });
  };
  const signup = () => {
    nextQuestion();
    const isKnown = mailing.email === tidyEmail(form.email) || undefined;
    refuse(dispatch(onSignupPress(form, isAccepted, mailing.isAllowed ? isKnown : isMailingAccepted)));
  };
  return (
    <Page
      title={text('MasterWelcomeToLormoCom')}
      note={text('UserRegisterCCNote')}
      question={text('UserAlreadyRegistered')}
      foot={<OtherPage text={text('MasterLogin')} onPress={() => dispatch(navigate('Login'))} />}
    >
      <FieldRow>
        <FormInput
          description={text('UserName')}
          autoComplete="given-name"
          autoCapitalize="words"
          {...field('name', 'surname')}
        />
        <FormInput
          description={text('UserSurname')}
          autoComplete="family-name"
          autoCapitalize="words"
          {...field('surname', 'email')}
        />
      </FieldRow>
      <EmailField {...email} onBlur={leaveEmail} />
      <PasswordField autoComplete="new-password" {...field('password', 'passwordRe')} />
      <PasswordField
        description={text('UserPasswordConfirmation')}
        autoComplete="new-password"
        {...field('passwordRe')}
      />
      <Agreement isAccepted={isAccepted} accept={setAccepted} />
      {!mailing.isAllowed && (
        <Checkbox
          title={text('MasterMailingAgreement')}
          checked={isMailingAccepted}
          size={22}
          onPress={() => setMailingAccepted(!isMailingAccepted)}
        />
      )}
      <NotLasting />
      <SubmitButtonBlue text={text('UserSignUp')} onPress={signup} />
      <SocialSignIn />
    </Page>
  );
}
