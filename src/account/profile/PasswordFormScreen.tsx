import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { PasswordField } from '@/ui/Fields';
import { PrimaryInfo } from '@/ui/InfoBox';
import { useForm } from '@/ui/useForm';
import { AccountPage } from './AccountPage';
import { changePassword, type PasswordForm } from './password';

const empty: PasswordForm = { password: '', newPassword: '', newPasswordRe: '' };

export function PasswordFormScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { form, field, showErrors, clear } = useForm(empty);
  const save = async () => {
    const result = await dispatch(changePassword(form));
    if (result === true) clear();
    else if (result) showErrors(result);
  };
  return (
    <AccountPage titleKey="UserChangePasswordTitle" buttonText={text('UserUpdate')} onPress={save}>
      <PrimaryInfo text={text('UserPasswordFormNote')} />
      <PasswordField
        description={text('UserCurrentPassword')}
        autoComplete="current-password"
        {...field('password', 'newPassword')}
      />
      <PasswordField
        description={text('UserNewPassword')}
        autoComplete="new-password"
        {...field('newPassword', 'newPasswordRe')}
      />
      <PasswordField
        description={text('UserNewPasswordConfirm')}
        autoComplete="new-password"
        {...field('newPasswordRe')}
        onSubmitEditing={save}
      />
    </AccountPage>
  );
}
