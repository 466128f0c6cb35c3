/*
 * An input for a campaign code with one button that applies or removes it. Whether a code is
 * applied is read from `code.total`, not kept here; local state holds only what the user types.
 * Applying may first ask for a verified phone, and then runs again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { FormInput } from '@/ui/FormInput';
import { TextButton } from '@/ui/TextButton';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import type { CampaignCode } from './purchase';

interface Props {
  readonly code: CampaignCode;
  readonly verifyPhone: (onVerified: () => unknown) => void;
}
export function CampaignCodeBox({ code, verifyPhone }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  // `code.code` is only the initial value. While a code is applied, the input shows `code.code`
  // instead and can't be edited.
  const [typed, setTyped] = useState(code.code);
  // A total of 0 counts as not applied, just like a missing one.
  const isApplied = !!code.total;
  const apply = async () => {
    // If the phone must be verified first, `apply` is handed over as the callback, so the same
    // typed code is sent again without another press.
    if ((await dispatch(code.apply(typed.trim()))) === 'verifyPhone') verifyPhone(apply);
  };
  // Shared by the keyboard and the button. Removing also clears the typed text, or the old code
  // would reappear once the input is editable again.
  const submit = () => {
    if (!isApplied) return apply();
    setTyped('');
    return dispatch(code.remove());
  };
  return (
    <View style={styles.row}>
      <View style={styles.fill}>
        <FormInput
          description={text('CampaignGeneralCampaignCodePlaceholder')}
          value={isApplied ? code.code : typed}
          editable={!isApplied}
          autoCapitalize="characters"
          autoComplete="off"
          onChangeText={setTyped}
          onSubmitEditing={submit}
        />
      </View>
      <TextButton
        text={text(isApplied ? 'PaymentRemoveCode' : 'PaymentApplyCode')}
        textStyle={styles.label}
        wrapperStyle={styles.button}
        onPress={submit}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // With large fonts, the button wraps
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: Spacing.field },
  fill: { flexGrow: 1, flexBasis: scaleWithFont(120) },
  button: {
    minHeight: 52,
    paddingHorizontal: Spacing.edge,
    borderWidth: 1,
    borderColor: Palette.action,
    borderRadius: Radius.field,
  },
  label: { ...Typography.headline, color: Palette.action },
});
