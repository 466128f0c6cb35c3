import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember, userLanguage } from '@/core/user';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, Tones } from '@/ui/theme';
import { languageName } from './choosers';
import { setChooseCurrencyVisibility, setChooseLanguageVisibility } from './slice';
import { closeDrawerAndOpenModal } from './steps';

const Choice = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <Touch onPress={onPress} style={styles.choice}>
    <Text style={styles.text}>{text}</Text>
    <LormoIcons name="arrow_triangle_down" size={10} style={{ color: Tones.text }} />
  </Touch>
);

/** The traveller's points, and the currency that prices are shown in. */
export function DrawerCurrencyItem() {
  const dispatch = useDispatch();
  const text = useText();
  const { lormoPoint, currencyCode } = useSelector(({ SessionTracer }) => SessionTracer.user);
  // Until the server has said how many a member has
  const unknown = useSelector(userIsMember) ? '–' : 0;
  return (
    <View style={styles.item}>
      <View style={styles.points}>
        <Text style={styles.total}>{lormoPoint.TotalPoint ?? unknown}</Text>
        <Text style={styles.caption}>{text('FlightPoints')}</Text>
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
      text={languageName(languageCode)}
      onPress={() => dispatch(closeDrawerAndOpenModal(setChooseLanguageVisibility))}
    />
  );
}

const styles = StyleSheet.create({
  item: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  points: { alignItems: 'center', paddingLeft: 16 },
  total: { ...Letters.name, fontWeight: '700' },
  caption: { ...Letters.small, color: Tones.quiet },
  choice: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 56, paddingHorizontal: 12 },
  text: { ...Letters.text, flexShrink: 1, fontWeight: '500' },
});
