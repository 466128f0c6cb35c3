import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { BaseScreen } from '../BaseScreen';
import { Checkbox } from '../Checkbox';
import { FootBar } from '../FootBar';
import { ScreenHeader } from '../ScreenHeader';
import { Letters, Tones } from '../theme';

interface Props {
  readonly titleKey: string;
  readonly orders: readonly { readonly id: number; readonly title: string }[];
  /** The order in force. */
  readonly current: number;
  readonly apply: (id: number) => unknown;
}
/** The orders of a results list; going back without "apply" changes nothing. */
export function SortPage({ titleKey, orders, current, apply }: Props) {
  const text = useText();
  const [chosen, setChosen] = useState(current);
  return (
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} />
      <BaseScreen>
        <ScrollView role="radiogroup" style={styles.fill}>
          {orders.map(({ id, title }) => (
            <Checkbox
              key={id}
              title={title}
              checked={id === chosen}
              isRadio
              size={24}
              parentStyle={styles.row}
              wrapperStyle={styles.choice}
              textStyle={[Letters.text, id === chosen && styles.selected]}
              onPress={() => setChosen(id)}
            />
          ))}
        </ScrollView>
        <FootBar text={text('FlightFilterApply')} onPress={() => apply(chosen)} />
      </BaseScreen>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  fill: { flex: 1 },
  row: { alignItems: 'stretch', borderBottomWidth: 1, borderBottomColor: Tones.line },
  choice: { minHeight: 56, paddingHorizontal: 20, gap: 14 },
  selected: { fontWeight: '600' },
});
