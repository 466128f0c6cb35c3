import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withBusyOverlay } from '@/core/busyOverlay';
import { useText } from '@/core/dictionary';
import { showMessage } from '@/core/popups';
import { useDispatch, useSelector } from '@/core/state';
import { userActions } from '@/core/userActions';
import { Checkbox } from '@/ui/Checkbox';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Spacing } from '@/ui/theme';

/** Consent to marketing e-mails. */
export function MailingOptions() {
  const dispatch = useDispatch();
  const text = useText();
  const { email, mailingAgreed } = useSelector(({ SessionTracer }) => SessionTracer.user);
  const [chosen, setChosen] = useState<boolean>();
  const isAccepted = chosen ?? mailingAgreed;
  useEffect(() => {
    if (email) void dispatch(userActions.getIsMailingAllowed(email, true));
  }, [dispatch, email]);
  const save = async () => {
    const reply = await dispatch(withBusyOverlay(userActions.updateUserMailingAllowed(isAccepted), 'mailing'));
    if (!reply || reply.failure) return;
    setChosen(undefined);
    dispatch(showMessage('UserMailingPreferenceUpdated'));
  };
  return (
    <View style={styles.section}>
      <Checkbox checked={isAccepted} title={text('MasterMailingAgreement')} onPress={() => setChosen(!isAccepted)} />
      <SubmitButtonWhite text={text('UserUpdate')} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: Spacing.field } });
