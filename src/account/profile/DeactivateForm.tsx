import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { PasswordField } from '@/ui/Fields';
import { Text } from '@/ui/Text';
import { SubmitButtonRed } from '@/ui/TextButton';
import { Spacing, Typography } from '@/ui/theme';
import { useForm } from '@/ui/useForm';
import { deactivateAccount } from './deactivate';

export function DeactivateForm() {
  const dispatch = useDispatch();
  const text = useText();
  const hasPassword = useSelector(({ SessionTracer }) => !!SessionTracer.user.password);
  const { form, field, showErrors } = useForm({ password: '' });
  const close = () => showErrors(dispatch(deactivateAccount(form.password)));
  return (
    <View style={styles.section}>
      <Text style={Typography.body}>
        {text('UserAccountDeactivate')} {text('UserAccountDeactivateWarning')}
      </Text>
      {hasPassword && (
        <PasswordField
          description={text('UserCurrentPassword')}
          autoComplete="current-password"
          {...field('password')}
          onSubmitEditing={close}
        />
      )}
      <SubmitButtonRed text={text('MasterDeactivateAccount')} onPress={close} />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: Spacing.field } });
