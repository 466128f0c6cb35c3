import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { openPriceChart } from '../steps';

/** Leads to cheaper days. What the server says of the prices takes the place of a text here: no flight moves for it. */
export function PriceChartLink({ isBrief }: { readonly isBrief: boolean }) {
  const dispatch = useDispatch();
  const text = useText();
  const message = useSelector(({ Flight }) => Flight.search.base.priceMessages[0]?.message);
  return (
    <Touch onPress={() => dispatch(openPriceChart())} style={[styles.link, !isBrief && styles.tall]}>
      <LormoIcons name={message ? 'thumb_up' : 'bar_chart'} size={LormoImages.medium} />
      <View style={styles.texts}>
        <Text style={styles.title}>{text('FlightPriceChartSeeCheapest')}</Text>
        {!isBrief && <Text style={styles.message}>{message || text('FlightPriceChartDesc')}</Text>}
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    marginHorizontal: Space.edge,
    marginBottom: Space.field,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: Corners.card,
    backgroundColor: Tones.pale,
  },
  tall: { minHeight: 68 },
  texts: { flex: 1 },
  title: { ...Letters.text, fontWeight: '600', color: Tones.action },
  message: { ...Letters.small, color: Tones.quiet },
});
