import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember, userLanguage } from '@/core/user';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { maxLabelScale, Palette, Typography } from '@/ui/theme';
import { formatAmount } from '../money';
import { getLanguageName } from './choosers';
import { setChooseCurrencyVisibility, setChooseLanguageVisibility } from './slice';
import { closeDrawerAndOpenModal } from './thunks';

const Choice = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <Touchable onPress={onPress} style={styles.choice}>
    <Text maxFontSizeMultiplier={maxLabelScale} style={styles.text}>
      {text}
    </Text>
    <LormoIcons name="arrow_triangle_down" size={10} style={{ color: Palette.text }} />
  </Touchable>
);

/** Point balance and currency selector. */
export function DrawerCurrencyItem() {
  const dispatch = useDispatch();
  const text = useText();
  const { lormoPoint, currencyCode } = useSelector(({ SessionTracer }) => SessionTracer.user);
  // Until the member's balance has loaded
  const unknown = useSelector(userIsMember) ? '–' : 0;
  return (
    <View style={styles.item}>
      <View style={styles.points}>
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.total}>
          {lormoPoint.TotalPoint === undefined ? unknown : formatAmount(lormoPoint.TotalPoint)}
        </Text>
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.caption}>
          {text('FlightPoints')}
        </Text>
      </View>
      <Choice
        text={text(`BaseCurrency_${currencyCode}`)}
        onPress={() => dispatch(closeDrawerAndOpenModal(setChooseCurrencyVisibility))}
      />
    </View>
  );
}

export function DrawerLanguageItem() {
  const dispatch = useDispatch();
  const languageCode = useSelector(userLanguage);
  return (
    <Choice
      text={getLanguageName(languageCode)}
      onPress={() => dispatch(closeDrawerAndOpenModal(setChooseLanguageVisibility))}
    />
  );
}

const styles = StyleSheet.create({
  item: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  points: { alignItems: 'center', paddingLeft: 16 },
  total: { ...Typography.headline, fontWeight: '700' },
  caption: { ...Typography.caption, color: Palette.muted },
  choice: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 56, paddingHorizontal: 12 },
  text: { ...Typography.body, flexShrink: 1, fontWeight: '500' },
});
