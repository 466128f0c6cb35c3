import { Image, StyleSheet, View } from 'react-native';
import { isFreeToCancel } from '@/basket/hotel/cancellationCost';
import type { RoomPrice } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { scaledWidth } from '@/platform/window';
import { Group } from '@/ui/Group';
import { LormoIcons } from '@/ui/LormoIcons';
import { OldPrice } from '@/ui/OldPrice';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, TextButton } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { CancellationBadge } from '../CancellationBadge';
import { getPictureUrl } from '../pictures';
import { formatRoundedPrices } from '../stayTexts';
import { getCancellationCost, type RoomType } from './allocation';

interface Props {
  readonly room: RoomType;
  readonly price: RoomPrice;
  readonly imageRoot?: string;
  readonly priceDetailText: string;
  readonly onSelect: () => unknown;
  readonly onOpenDetails: () => unknown;
  readonly onOpenTerms: () => unknown;
}
/** Large fonts need the space. */
const pictureWidth = scaledWidth < 300 ? 76 : 104;

export function RoomCard({ room, price, imageRoot, priceDetailText, onSelect, onOpenDetails, onOpenTerms }: Props) {
  const text = useText();
  const { RoomName, Image: image, Photos, AmenityGroups } = room;
  const { price: net, before } = formatRoundedPrices(price.RoomPricing);
  const terms = getCancellationCost(price);
  const amenities = AmenityGroups.flatMap(({ Amenities }) => Amenities[0] ?? []);
  const name = [RoomName, price.PensionLabel].filter(Boolean).join(', ');
  return (
    <Group aria-label={`${name}, ${net}`} style={styles.card}>
      <View style={styles.top}>
        {!!image && (
          <Image source={{ uri: getPictureUrl(imageRoot, image, pictureWidth * 1.5) }} style={styles.picture} />
        )}
        <View style={styles.facts}>
          <Text role="heading" aria-level={3} style={Typography.headline}>
            {RoomName}
          </Text>
          {!!price.PensionLabel && <Text style={styles.board}>{price.PensionLabel}</Text>}
          {amenities.map((amenity, at) => (
            <View key={at} style={styles.row}>
              <LormoIcons name="check" size={11} style={styles.quiet} />
              <Text style={[styles.small, styles.amenity]}>{amenity}</Text>
            </View>
          ))}
        </View>
      </View>
      <View style={styles.links}>
        {terms.kind === 'all' ? (
          <View style={styles.terms}>
            <CancellationBadge isFree={false} />
          </View>
        ) : (
          <Touchable onPress={onOpenTerms} style={styles.terms}>
            <CancellationBadge isFree={isFreeToCancel(terms)}>
              <LormoIcons name="info_circle" size={14} style={{ color: Palette.action }} />
            </CancellationBadge>
          </Touchable>
        )}
        {Photos.length > 0 && (
          <TextButton
            text={text('HotelDetailsWithUppercase')}
            label={`${text('HotelDetailsWithUppercase') ?? ''}: ${name}`}
            textStyle={styles.link}
            wrapperStyle={styles.details}
            onPress={onOpenDetails}
          />
        )}
      </View>
      <View style={styles.foot}>
        <View style={styles.sum}>
          <OldPrice>{before}</OldPrice>
          <Text style={Typography.title}>{net}</Text>
          <Text style={styles.small}>{priceDetailText}</Text>
        </View>
        <SubmitButtonBlue
          text={text('HotelReserveRoom')}
          label={`${text('HotelReserveRoom') ?? ''}: ${name}`}
          wrapperStyle={styles.button}
          onPress={onSelect}
        />
      </View>
    </Group>
  );
}

const styles = StyleSheet.create({
  card: { padding: Spacing.field, borderRadius: Radius.card, backgroundColor: Palette.card },
  top: { flexDirection: 'row', gap: Spacing.field },
  picture: { width: pictureWidth, minHeight: 92, borderRadius: Radius.field, backgroundColor: Palette.placeholder },
  facts: { flex: 1, gap: 4 },
  board: {
    ...Typography.caption,
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: Radius.field,
    overflow: 'hidden',
    fontWeight: '600',
    color: Palette.text,
    backgroundColor: Palette.highlight,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  // Browsers break long words only with a minimum width
  amenity: { flexShrink: 1, minWidth: 0 },
  quiet: { color: Palette.muted },
  small: { ...Typography.caption, color: Palette.muted },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  terms: { justifyContent: 'center', minHeight: 44 },
  details: { minWidth: 44, justifyContent: 'center' },
  link: { ...Typography.caption, fontWeight: '600', color: Palette.action },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Spacing.field,
    paddingTop: Spacing.field,
    borderTopWidth: 1,
    borderTopColor: Palette.divider,
  },
  sum: { flexGrow: 1, flexBasis: scaleWithFont(120) },
  button: { flexGrow: 1, flexBasis: scaleWithFont(130) },
});
