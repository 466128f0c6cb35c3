import { useState } from 'react';
import { countOpenOverlays } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { normalizeEmail } from '@/core/email';
import { currentRouteName, navigate } from '@/core/navigation';
import { createRequestGuard } from '@/core/requestGuard';
import { useDispatch } from '@/core/state';
import { wait } from '@/core/wait';
import { Checkbox } from '@/ui/Checkbox';
import { FieldRow } from '@/ui/FieldRow';
import { EmailField, PasswordField } from '@/ui/Fields';
import { FormInput } from '@/ui/FormInput';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { useForm } from '@/ui/useForm';
import { Agreement } from './Agreement';
import { AuthPage, SwitchPageButton } from './AuthPage';
import { SocialSignIn } from './SocialSignIn';
import { TemporarySignInNotice } from './TemporarySignInNotice';
import { getMailingAllowed, onSignupPress, type SignupForm } from './thunks';

const empty: SignupForm = { name: '', surname: '', email: '', password: '', passwordRe: '' };

export function SignupScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, showErrors } = useForm(empty);
  const [isAccepted, setAccepted] = useState(true);
  const [isMailingAccepted, setMailingAccepted] = useState(true);
  const [mailing, setMailing] = useState({ email: '', isAllowed: true });
  const [startMailingRequest] = useState(createRequestGuard);

  const email = field('email', 'password');
  const handleEmailBlur = async () => {
    email.onBlur();
    const isNewest = startMailingRequest();
    // Wait for a pending tap, which may submit the form or navigate
    await wait(200);
    if (!isNewest() || countOpenOverlays() || currentRouteName() !== 'Signup') return;
    const isAllowed = await dispatch(getMailingAllowed(form.email));
    if (isNewest()) setMailing({ email: normalizeEmail(form.email), isAllowed });
  };
  const signup = () => {
    startMailingRequest();
    const isKnown = mailing.email === normalizeEmail(form.email) || undefined;
    showErrors(dispatch(onSignupPress(form, isAccepted, mailing.isAllowed ? isKnown : isMailingAccepted)));
  };
  return (
    <AuthPage
      title={text('MasterWelcomeToLormoCom')}
      note={text('UserRegisterCCNote')}
      question={text('UserAlreadyRegistered')}
      foot={<SwitchPageButton text={text('MasterLogin')} onPress={() => dispatch(navigate('Login'))} />}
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
      <EmailField {...email} onBlur={handleEmailBlur} />
      <PasswordField autoComplete="new-password" {...field('password', 'passwordRe')} />
      <PasswordField
        description={text('UserPasswordConfirmation')}
        autoComplete="new-password"
        {...field('passwordRe')}
      />
      <Agreement isAccepted={isAccepted} onChange={setAccepted} />
      {!mailing.isAllowed && (
        <Checkbox
          title={text('MasterMailingAgreement')}
          checked={isMailingAccepted}
          size={22}
          onPress={() => setMailingAccepted(!isMailingAccepted)}
        />
      )}
      <TemporarySignInNotice />
      <SubmitButtonBlue text={text('UserSignUp')} onPress={signup} />
      <SocialSignIn />
    </AuthPage>
  );
}
