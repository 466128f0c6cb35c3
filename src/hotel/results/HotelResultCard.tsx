/*
 * Draws one hotel of the result list: its facts beside a picture, and the price below. The card
 * keeps no state of its own. It first turns the hotel's raw values into texts, where an empty text
 * or list means that the part is left out, and then lays them out in one pressable area. `Stars`
 * is exported for use outside of a card too.
 */
import { Image, StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { scaledWidth } from '@/platform/window';
import { useDisplayMoney } from '@/refdata/currency';
import { LormoIcons } from '@/ui/LormoIcons';
import { OldPrice } from '@/ui/OldPrice';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { CancellationBadge } from '../CancellationBadge';
import { getPictureUrl } from '../pictures';
import type { HotelItem } from '../search/hotel';
import { formatRating, formatRoundedPrices, formatStars } from '../stayTexts';

/** Large fonts need the space. */
const pictureWidth = scaledWidth < 300 ? 76 : 118;
/** Wide enough to fill the frame's height. */
const loadedWidth = 240;

interface StarsProps {
  readonly count: number;
  /** Set outside of buttons, which would already announce them. */
  readonly accessible?: boolean;
}
/**
 * Draws one icon per star but gives the row a single label, so screen readers announce one phrase
 * instead of a series of icons. The array length is cut to a whole number: a count of 4.5 would
 * draw four icons.
 */
export function Stars({ count, accessible }: StarsProps) {
  // Called before the early return, as hooks must run on every render.
  const text = useText();
  // Without stars, an empty row would still take up a gap in the card's column.
  if (!count) return null;
  return (
    <View accessible={accessible} role="img" aria-label={formatStars(count, text)} style={styles.row}>
      {Array.from({ length: count }, (_, at) => (
        <LormoIcons key={at} name="star" size={13} style={styles.star} />
      ))}
    </View>
  );
}

interface Props {
  readonly hotel: HotelItem;
  /**
   * Prefix of the hotel's `ImageUrl`. The picture is asked for in device pixels: at a pixel ratio
   * of 2, the loaded width of 240 becomes `w=480`.
   */
  readonly imageRoot: string;
  /** For how many guests and nights. */
  readonly priceDetailText: string;
  readonly onSelect: () => unknown;
}
/** A result card; pressing it opens the rooms. */
export function HotelResultCard({ hotel, imageRoot, priceDetailText, onSelect }: Props) {
  const text = useText();
  // The markup compares the score with 0, since a bare `SurveyScore &&` would yield the number 0,
  // which React Native can't render outside of a Text.
  const { HotelName, LocationName, StarNumber, SurveyScore, RoomQuota, Amenities, Opportunities, IsRefundable } = hotel;
  // The hook sits in an argument list but still runs on every render, as nothing returns before
  // it. Keep it above any early return.
  const { price, before, discount } = formatRoundedPrices(hotel, useDisplayMoney());
  // An empty text means no badge. The markup tests such texts with `!!`, so that no bare empty
  // string ends up in a View.
  const discountText = discount ? interpolate(text('HotelPercentOff'), discount) : '';
  // A quota of 3 gives the label followed by 3; a quota of 0 or less shows nothing.
  const lastRoomCount = RoomQuota > 0 ? `${text('HotelLastRoomCount') ?? ''} ${RoomQuota}` : '';
  // Looks up each name with a prefix, as in `HotelBreakfast` for Breakfast. A name without a text
  // becomes an empty array, which `flatMap` drops, so an unknown opportunity leaves no blank row.
  const opportunities = Opportunities.flatMap((name) => text(`Hotel${name}`) ?? []);
  // Amenities stop at the first five, whereas opportunities have no limit. Both lists use the
  // shown text as React key, so texts within one list must differ.
  return (
    <Touchable preventDoubleTap testID="hotel-card" onPress={onSelect} style={styles.card}>
      <View style={styles.item}>
        <View style={styles.facts}>
          <View style={styles.head}>
            <Text style={[Typography.headline, styles.fill]}>{HotelName}</Text>
            {SurveyScore > 0 && (
              <Text
                role="img"
                aria-label={`${text('HotelCustomerPoint') ?? ''} ${formatRating(SurveyScore)}`}
                style={styles.score}
              >
                {formatRating(SurveyScore)}
              </Text>
            )}
          </View>
          <Stars count={StarNumber} />
          {!!LocationName && (
            <View style={styles.row}>
              <LormoIcons name="location" size={13} style={styles.quiet} />
              <Text style={[styles.small, styles.fill]}>{LocationName}</Text>
            </View>
          )}
          <CancellationBadge isFree={IsRefundable} />
          <View style={styles.chips}>
            {Amenities.slice(0, 5).map((name) => (
              <Text key={name} style={styles.chip}>
                {name}
              </Text>
            ))}
          </View>
          {opportunities.map((name) => (
            <View key={name} style={styles.row}>
              <LormoIcons name="check" size={11} style={styles.quiet} />
              <Text style={[styles.small, styles.fill]}>{name}</Text>
            </View>
          ))}
        </View>
        <View style={styles.frame}>
          {!!hotel.ImageUrl && (
            <Image source={{ uri: getPictureUrl(imageRoot, hotel.ImageUrl, loadedWidth) }} style={styles.picture} />
          )}
          {!!discountText && <Text style={styles.discount}>{discountText}</Text>}
        </View>
      </View>
      <View style={styles.foot}>
        <View style={styles.offer}>
          <Text style={styles.small}>{priceDetailText}</Text>
          {!!lastRoomCount && <Text style={styles.last}>{lastRoomCount}</Text>}
        </View>
        <View>
          <OldPrice style={styles.right}>{before}</OldPrice>
          <Text style={[Typography.title, styles.right]}>{price}</Text>
        </View>
      </View>
    </Touchable>
  );
}

/**
 * The picture is positioned absolutely, so it fills the frame without adding height: the frame is
 * at least 148 high and stretches with the facts beside it. The score doesn't shrink, so a long
 * hotel name wraps next to it. Texts with rounded corners need `overflow: 'hidden'` for their
 * background to be clipped on iOS.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: Spacing.edge,
    marginBottom: Spacing.field,
    borderRadius: Radius.card,
    overflow: 'hidden',
    backgroundColor: Palette.card,
    boxShadow: '0 1px 4px #21212126',
  },
  // The picture is on the left, but screen readers read its discount last
  item: { flexDirection: 'row-reverse' },
  frame: { width: pictureWidth, minHeight: 148, backgroundColor: Palette.placeholder },
  picture: { position: 'absolute', inset: 0 },
  discount: {
    ...Typography.caption,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: 4,
    textAlign: 'center',
    fontWeight: '700',
    color: Palette.onColor,
    backgroundColor: Palette.brand,
  },
  facts: { flex: 1, gap: 5, padding: Spacing.field },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  // Browsers break long words only with a minimum width
  fill: { flex: 1, minWidth: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  star: { color: '#b36b00' },
  score: {
    ...Typography.body,
    minWidth: 32,
    flexShrink: 0,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Radius.field,
    overflow: 'hidden',
    textAlign: 'center',
    fontWeight: '700',
    color: Palette.onColor,
    backgroundColor: Palette.action,
  },
  small: { ...Typography.caption, color: Palette.muted },
  quiet: { color: Palette.muted },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  chip: {
    ...Typography.caption,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Radius.field,
    overflow: 'hidden',
    backgroundColor: Palette.background,
  },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: Spacing.field,
    padding: Spacing.field,
    borderTopWidth: 1,
    borderTopColor: Palette.divider,
  },
  // With large fonts, the price wraps below
  offer: { flexGrow: 1, flexBasis: scaleWithFont(120) },
  last: { ...Typography.caption, fontWeight: '700', color: Palette.error },
  right: { textAlign: 'right' },
});
