/*
 * Shows a sheet at the bottom of the screen for a choice that is applied or cancelled.
 * `ChoiceSheet` supplies the frame and calls a render function for the content; `ChoiceSheet.Body`
 * gives that content its heading, scroll area and buttons. Neither closes the sheet: the parent
 * controls `isVisible` and learns of the user's wishes through the handlers.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { Frame } from '@/ui/Frame';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Colors, LormoFonts } from '@/ui/theme';

/**
 * The `children` function runs during the render of `ChoiceSheet`, so hooks called directly in it
 * would belong to the sheet. Content with state should be a component that the function returns.
 */
interface SheetProps {
  readonly isVisible: boolean;
  readonly onCloseListener: () => unknown;
  /** Drawn anew at each opening. */
  readonly children: () => ReactNode;
}
/** A sheet in which something is chosen and then applied. */
export const ChoiceSheet = ({ isVisible, onCloseListener, children }: SheetProps) => (
  <Frame place="bottom" isVisible={isVisible} closeModal={onCloseListener} animationInTiming={300}>
    {children()}
  </Frame>
);

interface BodyProps {
  readonly title?: string;
  readonly cancel: () => unknown;
  readonly apply: () => unknown;
  readonly children: ReactNode;
}
// A component of its own, so its hooks run only where a caller renders it, not in the sheet
// itself.
ChoiceSheet.Body = function Body({ title, cancel, apply, children }: BodyProps) {
  const text = useText();
  const languageCode = useSelector(({ SessionTracer }) => SessionTracer.user.languageCode);
  // Upper case depends on the language: in Turkish `i` becomes `İ`, not `I`. A key without a text
  // gives an empty label instead of an error.
  const capitals = (key: string) => (text(key) ?? '').toLocaleUpperCase(languageCode);
  return (
    <View style={styles.panel}>
      <ScrollView contentContainerStyle={styles.inner}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {children}
        <View style={styles.buttons}>
          <TextButton
            text={capitals('MasterCancel')}
            textStyle={styles.cancel}
            wrapperStyle={styles.button}
            onPress={cancel}
          />
          <TextButton
            text={capitals('FlightFilterApply')}
            textStyle={styles.apply}
            wrapperStyle={styles.button}
            onPress={apply}
          />
        </View>
      </ScrollView>
    </View>
  );
};

/**
 * `overflow: 'hidden'` keeps the content inside the rounded top corners. The minimum sizes keep
 * the buttons easy to hit even when a translated label is short.
 */
const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden', backgroundColor: Colors.white },
  inner: { padding: 24, paddingBottom: 16 },
  title: { marginBottom: 8, fontSize: LormoFonts.large, fontWeight: '700', color: Colors.black_1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginTop: 8 },
  button: { minWidth: 88, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: LormoFonts.small_2, fontWeight: '600', color: Colors.grey_8 },
  apply: { fontSize: LormoFonts.small_2, fontWeight: '700', color: Colors.lormo_red },
});
