import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { EmailField } from '@/ui/Fields';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { useForm } from '@/ui/useForm';
import { AuthPage, SwitchPageButton } from './AuthPage';
import { onCloseListener, onPressResetPassword } from './passwordReset';

export function ForgotPasswordScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, showErrors } = useForm({ email: '' });
  const reset = () => showErrors(dispatch(onPressResetPassword(form.email)));
  const [first, second] = text('MasterWelcomeToLormoCom')?.split(' ') ?? [];
  return (
    <AuthPage
      title={
        <>
          {first}
          <Text style={{ fontWeight: '400' }}>{second && ` ${second}`}</Text>
        </>
      }
      note={text('MasterResetPasswordDescription')}
      onClose={onCloseListener}
      foot={<SwitchPageButton text={text('MasterLogin')} onPress={() => dispatch(navigate('BACK'))} />}
    >
      <EmailField {...field('email')} onSubmitEditing={reset} />
      <SubmitButtonBlue text={text('UserResetPassword')} onPress={reset} />
    </AuthPage>
  );
}
