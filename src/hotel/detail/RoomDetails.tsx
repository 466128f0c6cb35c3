import { StyleSheet, View } from 'react-native';
import { isFree } from '@/basket/hotel/terms';
import { useText } from '@/core/dictionary';
import { useFrameWidth } from '@/platform/window';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Letters, Space } from '@/ui/theme';
import { Amenities } from './Amenities';
import { type RoomPrice, type RoomType, termsOf } from './allocation';
import { Pictures } from './Pictures';

interface Props {
  readonly room?: RoomType;
  readonly price?: RoomPrice;
  readonly imageRoot?: string | null;
  readonly isVisible: boolean;
  readonly close: () => unknown;
}
/** All that there is to see and to know of a room. */
export function RoomDetails({ room, price, imageRoot, isVisible, close }: Props) {
  const text = useText();
  const width = useFrameWidth() - 2 * Space.sheet;
  const amenities = (room?.AmenityGroups ?? []).flatMap((group) => group.Amenities ?? []);
  const terms = [
    price?.PensionLabel,
    text(isFree(termsOf(price)) ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation'),
  ];
  return (
    <Sheet isVisible={isVisible} closeModal={close} title={room?.RoomName}>
      <View style={styles.content}>
        <Pictures root={imageRoot} paths={room?.Photos ?? []} width={width} />
        {!!room?.Description && <Text style={Letters.text}>{room.Description}</Text>}
        <Text style={[Letters.text, styles.bold]}>{terms.filter(Boolean).join(' · ')}</Text>
        {amenities.length > 0 && (
          <>
            <Text role="heading" aria-level={2} style={Letters.name}>
              {text('HotelRoomAmenities')}
            </Text>
            <Amenities names={amenities.map(({ AmenityName }) => AmenityName)} />
          </>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ content: { gap: Space.field }, bold: { fontWeight: '600' } });
