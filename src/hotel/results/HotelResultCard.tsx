import { Image, StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { wordWidth } from '@/platform/window';
import { useShownMoney } from '@/refdata/currency';
import { LormoIcons } from '@/ui/LormoIcons';
import { OldPrice } from '@/ui/OldPrice';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { pictureAt } from '../pictures';
import type { HotelItem } from '../search/hotel';
import { starText, wholePrices } from '../stayTexts';
import { TermsMark } from '../TermsMark';

/** Enlarged letters need the room. */
const pictureWidth = wordWidth < 300 ? 76 : 118;
/** The frame is higher than wide, and a picture fills it. */
const loadedWidth = 240;

interface StarsProps {
  readonly count: number;
  /** They stand in no button, which would say them with its other words. */
  readonly accessible?: boolean;
}
export function Stars({ count, accessible }: StarsProps) {
  const text = useText();
  if (!count) return null;
  return (
    <View accessible={accessible} role="img" aria-label={starText(count, text)} style={styles.row}>
      {Array.from({ length: count }, (_, at) => (
        <LormoIcons key={at} name="star" size={13} style={styles.star} />
      ))}
    </View>
  );
}

interface Props {
  readonly hotel: HotelItem;
  readonly imageRoot: string;
  /** Whom the price is for, and how long. */
  readonly priceDetailText: string;
  readonly choose: () => unknown;
}
/** A hotel of the list, one button as a whole: it opens the rooms. */
export function HotelResultCard({ hotel, imageRoot, priceDetailText, choose }: Props) {
  const text = useText();
  const { HotelName, LocationName, StarNumber, SurveyScore, RoomQuota, Amenities, Opportunities, IsRefundable } = hotel;
  const { price, before, discount } = wholePrices(hotel, useShownMoney());
  const discountText = discount ? fill(text('HotelPercentOff'), discount) : '';
  const lastRoomCount = RoomQuota > 0 ? `${text('HotelLastRoomCount') ?? ''} ${RoomQuota}` : '';
  const opportunities = Opportunities.flatMap((name) => text(`Hotel${name}`) ?? []);
  return (
    <Touch isOnce testID="hotel-card" onPress={choose} style={styles.card}>
      <View style={styles.item}>
        <View style={styles.facts}>
          <View style={styles.head}>
            <Text style={[Letters.name, styles.fill]}>{HotelName}</Text>
            {SurveyScore > 0 && (
              <Text role="img" aria-label={`${text('HotelCustomerPoint') ?? ''} ${SurveyScore}`} style={styles.score}>
                {SurveyScore}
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
          <TermsMark isFree={IsRefundable} />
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
            <Image source={{ uri: pictureAt(imageRoot, hotel.ImageUrl, loadedWidth) }} style={styles.picture} />
          )}
          {!!discountText && <Text style={styles.discount}>{discountText}</Text>}
        </View>
      </View>
      <View style={styles.foot}>
        <View style={styles.fill}>
          <Text style={styles.small}>{priceDetailText}</Text>
          {!!lastRoomCount && <Text style={styles.last}>{lastRoomCount}</Text>}
        </View>
        <View>
          <OldPrice style={styles.right}>{before}</OldPrice>
          <Text style={[Letters.title, styles.right]}>{price}</Text>
        </View>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: Space.edge,
    marginBottom: Space.field,
    borderRadius: Corners.card,
    overflow: 'hidden',
    backgroundColor: Tones.card,
    boxShadow: '0 1px 4px #21212126',
  },
  // The picture stands left of the facts, and its discount is read after them
  item: { flexDirection: 'row-reverse' },
  frame: { width: pictureWidth, minHeight: 148, backgroundColor: Tones.blank },
  picture: { position: 'absolute', inset: 0 },
  discount: {
    ...Letters.small,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: 4,
    textAlign: 'center',
    fontWeight: '700',
    color: Tones.onColor,
    backgroundColor: Tones.brand,
  },
  facts: { flex: 1, gap: 5, padding: Space.field },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  star: { color: '#b36b00' },
  score: {
    ...Letters.text,
    minWidth: 32,
    flexShrink: 0,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Corners.field,
    overflow: 'hidden',
    textAlign: 'center',
    fontWeight: '700',
    color: Tones.onColor,
    backgroundColor: Tones.action,
  },
  small: { ...Letters.small, color: Tones.quiet },
  quiet: { color: Tones.quiet },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  chip: {
    ...Letters.small,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Corners.field,
    overflow: 'hidden',
    backgroundColor: Tones.ground,
  },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.field,
    padding: Space.field,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
  },
  last: { ...Letters.small, fontWeight: '700', color: Tones.error },
  right: { textAlign: 'right' },
});
