import { StyleSheet, View } from 'react-native';
import { CancelApplyButtons } from '@/ui/CancelApplyButtons';
import { Checkbox } from '@/ui/Checkbox';
import { SlidingModal } from '@/ui/SlidingModal';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';
import { useModel } from '@/ui/useModel';

interface Choice {
  readonly code: string;
  readonly value: string;
}
interface Props {
  readonly isVisible: boolean;
  readonly title?: string;
  readonly items: readonly Choice[];
  readonly current: string;
  readonly close: () => unknown;
  readonly apply: (code: string) => unknown;
}
/** The selection takes effect on Apply; each opening starts from the current value. */
const Model = ({ current }: { readonly current: string; readonly isVisible: boolean }) => ({ marked: current });

export function ChooserModal({ isVisible, title, items, current, close, apply }: Props) {
  const [{ marked }, patch] = useModel(Model, { current, isVisible });
  const confirm = () => {
    // The current value may not be among the items
    if (items.some(({ code }) => code === marked)) apply(marked);
    close();
  };
  return (
    <SlidingModal placement="above" label={title} isVisible={isVisible} closeModal={close}>
      <View style={styles.card}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <View role="radiogroup" aria-label={title}>
          {items.map(({ code, value }) => (
            <Checkbox
              key={code}
              title={value}
              checked={code === marked}
              isRadio
              size={25}
              parentStyle={styles.row}
              wrapperStyle={styles.choice}
              textStyle={styles.value}
              onPress={() => patch({ marked: code })}
            />
          ))}
        </View>
        <CancelApplyButtons cancel={close} apply={confirm} />
      </View>
    </SlidingModal>
  );
}

const styles = StyleSheet.create({
  card: { padding: 24, paddingBottom: 12, borderRadius: 16, backgroundColor: Palette.card },
  title: { ...Typography.title, marginBottom: 8 },
  row: { alignItems: 'stretch' },
  choice: { minHeight: 48, gap: 12, paddingHorizontal: 0 },
  value: Typography.body,
});
