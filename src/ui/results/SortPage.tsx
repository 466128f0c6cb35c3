import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { BaseScreen } from '../BaseScreen';
import { Checkbox } from '../Checkbox';
import { FooterBar } from '../FooterBar';
import { ScreenHeader } from '../ScreenHeader';
import { Palette, Typography } from '../theme';

interface Props {
  readonly titleKey: string;
  readonly orders: readonly { readonly id: number; readonly title: string }[];
  readonly current: number;
  readonly onApply: (id: number) => unknown;
}
/** Sort options for results. Going back without "Apply" changes nothing. */
export function SortPage({ titleKey, orders, current, onApply }: Props) {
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
              textStyle={[Typography.body, id === chosen && styles.selected]}
              onPress={() => setChosen(id)}
            />
          ))}
        </ScrollView>
        <FooterBar text={text('FlightFilterApply')} onPress={() => onApply(chosen)} />
      </BaseScreen>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  fill: { flex: 1 },
  row: { alignItems: 'stretch', borderBottomWidth: 1, borderBottomColor: Palette.divider },
  choice: { minHeight: 56, paddingHorizontal: 20, gap: 14 },
  selected: { fontWeight: '600' },
});
