import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { EmailField } from '@/ui/Fields';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { useForm } from '@/ui/useForm';
import { OtherPage, Page } from './Page';
import { onCloseListener, onPressResetPassword } from './passwordReset';

export function ForgotPasswordScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, refuse } = useForm({ email: '' });
  const reset = () => refuse(dispatch(onPressResetPassword(form.email)));
  const [first, second] = text('MasterWelcomeToLormoCom')?.split(' ') ?? [];
  return (
    <Page
      title={
        <>
          {first}
          <Text style={{ fontWeight: '400' }}>{second && ` ${second}`}</Text>
        </>
      }
      note={text('MasterResetPasswordDescription')}
      close={onCloseListener}
      foot={<OtherPage text={text('MasterLogin')} onPress={() => dispatch(navigate('BACK'))} />}
    >
      <EmailField {...field('email')} onSubmitEditing={reset} />
      <SubmitButtonBlue text={text('UserResetPassword')} onPress={reset} />
    </Page>
  );
}
