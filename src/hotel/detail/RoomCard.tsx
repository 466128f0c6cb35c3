import { Image, StyleSheet, View } from 'react-native';
import { isFree } from '@/basket/hotel/terms';
import { useText } from '@/core/dictionary';
import type { Money } from '@/refdata/money';
import { Group } from '@/ui/Group';
import { LormoIcons } from '@/ui/LormoIcons';
import { OldPrice } from '@/ui/OldPrice';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, TextButton } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, Space, Tones } from '@/ui/theme';
import { pictureAt } from '../pictures';
import { wholePrices } from '../stayTexts';
import { TermsMark } from '../TermsMark';
import { type RoomPrice, type RoomType, termsOf } from './allocation';

interface Props {
  readonly room: RoomType;
  readonly price: RoomPrice;
  readonly imageRoot?: string | null;
  readonly priceDetailText: string;
  readonly choose: () => unknown;
  readonly openDetails: () => unknown;
  readonly openTerms: () => unknown;
}
const pictureWidth = 104;
/** A room as the hotel names its price: hotels aren't converted here. */
const asTold = (money: Money) => money;

/** A room at one of its prices. */
export function RoomCard({ room, price, imageRoot, priceDetailText, choose, openDetails, openTerms }: Props) {
  const text = useText();
  const { RoomName, Image: image, Photos, AmenityGroups } = room;
  const { price: net, before } = wholePrices(price.RoomPricing, asTold);
  const terms = termsOf(price);
  const amenities = (AmenityGroups ?? []).flatMap(({ Amenities }) => Amenities?.[0]?.AmenityName ?? []);
  const name = [RoomName, price.PensionLabel].filter(Boolean).join(', ');
  return (
    <Group aria-label={`${name}, ${net}`} style={styles.card}>
      <View style={styles.top}>
        {!!image && <Image source={{ uri: pictureAt(imageRoot, image, pictureWidth * 1.5) }} style={styles.picture} />}
        <View style={styles.facts}>
          <Text role="heading" aria-level={3} style={Letters.name}>
            {RoomName}
          </Text>
          {!!price.PensionLabel && <Text style={styles.board}>{price.PensionLabel}</Text>}
          {amenities.map((amenity) => (
            <View key={amenity} style={styles.row}>
              <LormoIcons name="check" size={11} style={styles.quiet} />
              <Text style={styles.small}>{amenity}</Text>
            </View>
          ))}
        </View>
      </View>
      <View style={styles.links}>
        {terms.kind === 'all' ? (
          <View style={styles.terms}>
            <TermsMark isFree={false} />
          </View>
        ) : (
          <Touch onPress={openTerms} style={styles.terms}>
            <TermsMark isFree={isFree(terms)}>
              <LormoIcons name="info_circle" size={14} style={{ color: Tones.action }} />
            </TermsMark>
          </Touch>
        )}
        {!!Photos?.length && (
          <TextButton
            text={text('HotelDetailsWithUppercase')}
            label={`${text('HotelDetailsWithUppercase') ?? ''}: ${name}`}
            textStyle={styles.link}
            wrapperStyle={styles.details}
            onPress={openDetails}
          />
        )}
      </View>
      <View style={styles.foot}>
        <View style={styles.sum}>
          <OldPrice>{before}</OldPrice>
          <Text style={Letters.title}>{net}</Text>
          <Text style={styles.small}>{priceDetailText}</Text>
        </View>
        <SubmitButtonBlue
          text={text('HotelReserveRoom')}
          label={`${text('HotelReserveRoom') ?? ''}: ${name}`}
          wrapperStyle={styles.button}
          onPress={choose}
        />
      </View>
    </Group>
  );
}

const styles = StyleSheet.create({
  card: { padding: Space.field, borderRadius: Corners.card, backgroundColor: Tones.card },
  top: { flexDirection: 'row', gap: Space.field },
  picture: { width: pictureWidth, minHeight: 92, borderRadius: Corners.field, backgroundColor: Tones.blank },
  facts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  board: {
    ...Letters.small,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: Corners.field,
    overflow: 'hidden',
    fontWeight: '600',
    color: Tones.text,
    backgroundColor: Tones.pale,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  quiet: { color: Tones.quiet },
  small: { ...Letters.small, color: Tones.quiet },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  terms: { justifyContent: 'center', minHeight: 44 },
  details: { minWidth: 44, justifyContent: 'center' },
  link: { ...Letters.small, fontWeight: '600', color: Tones.action },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Space.field,
    paddingTop: Space.field,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
  },
  sum: { flexGrow: 1, flexBasis: forWords(120) },
  button: { flexGrow: 1, flexBasis: forWords(130) },
});
