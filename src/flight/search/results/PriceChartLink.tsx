/*
 * Renders a link that dispatches the opening of the price chart, in a tall form with a description
 * or a brief one with just the title.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { Html } from '@/ui/Html';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { openPriceChart } from '../thunks';

/** Opens the price chart. Server messages replace the description, so that the layout doesn't shift. */
export function PriceChartLink({ isBrief }: { readonly isBrief: boolean }) {
  const dispatch = useDispatch();
  const text = useText();
  // Only the first message is used. If there is none, or it is empty, the standard description and
  // the chart icon appear.
  const message = useSelector(({ Flight }) => Flight.search.base.priceMessages[0]?.message);
  // In the brief form the message itself isn't rendered, but it still switches the icon.
  return (
    <Touchable onPress={() => dispatch(openPriceChart())} style={[styles.link, !isBrief && styles.tall]}>
      <LormoIcons name={message ? 'thumb_up' : 'bar_chart'} size={LormoImages.medium} />
      <View style={styles.texts}>
        <Text style={styles.title}>{text('FlightPriceChartSeeCheapest')}</Text>
        {!isBrief && <Html html={message || text('FlightPriceChartDesc')} style={styles.message} />}
      </View>
    </Touchable>
  );
}

/**
 * `tall` follows `link` in the style array, so its minimum height of 68 replaces the 48.
 */
const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    marginHorizontal: Spacing.edge,
    marginBottom: Spacing.field,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: Radius.card,
    backgroundColor: Palette.highlight,
  },
  tall: { minHeight: 68 },
  texts: { flex: 1 },
  title: { ...Typography.body, fontWeight: '600', color: Palette.action },
  message: { ...Typography.caption, color: Palette.muted },
});
