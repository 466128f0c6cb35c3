import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { FormInput, type FormInputProps } from '@/ui/FormInput';
import { LormoIcons } from '@/ui/LormoIcons';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';

export const Field = (props: FormInputProps) => (
  <FormInput autoCorrect={false} inputWrapperStyle={styles.box} inputTextStyle={styles.text} {...props} />
);

export const EmailField = (props: FormInputProps) => (
  <Field placeholder={useText()('UserEmail')} inputMode="email" autoComplete="email" spellCheck={false} {...props} />
);

/** Masked until the eye is tapped. */
export function PasswordField(props: FormInputProps) {
  const text = useText();
  const [isHidden, hide] = useState(true);
  return (
    <Field
      placeholder={text('UserPassword')}
      autoComplete="current-password"
      secureTextEntry={isHidden}
      fontIcon={
        <LormoIcons
          name={isHidden ? 'eye-with-line' : 'eye'}
          size={LormoImages.medium}
          style={{ color: Colors.body_text_color }}
        />
      }
      icon={{ position: 'right' }}
      iconLabel={text(isHidden ? 'LabelShowPassword' : 'LabelHidePassword')}
      onIconPress={() => hide(!isHidden)}
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 52, backgroundColor: Colors.input_color },
  text: { fontSize: LormoFonts.small_2 },
});
