import { StyleSheet, View } from 'react-native';
import { isFreeToCancel } from '@/basket/hotel/cancellationCost';
import type { RoomPrice } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { useFrameWidth } from '@/platform/window';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Spacing, Typography } from '@/ui/theme';
import { Amenities } from './Amenities';
import { getCancellationCost, type RoomType } from './allocation';
import { Pictures } from './Pictures';

interface Props {
  readonly room?: RoomType;
  readonly price?: RoomPrice;
  readonly imageRoot?: string;
  readonly isVisible: boolean;
  readonly onClose: () => unknown;
}
export function RoomDetails({ room, price, imageRoot, isVisible, onClose }: Props) {
  const text = useText();
  const width = useFrameWidth() - 2 * Spacing.sheet;
  const amenities = (room?.AmenityGroups ?? []).flatMap((group) => group.Amenities);
  const terms = [
    price?.PensionLabel,
    text(isFreeToCancel(getCancellationCost(price)) ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation'),
  ];
  return (
    <Sheet isVisible={isVisible} closeModal={onClose} title={room?.RoomName}>
      <View style={styles.content}>
        <Pictures root={imageRoot} paths={room?.Photos ?? []} width={width} />
        {!!room?.Description && <Text style={Typography.body}>{room.Description}</Text>}
        <Text style={[Typography.body, styles.bold]}>{terms.filter(Boolean).join(' · ')}</Text>
        {amenities.length > 0 && (
          <>
            <Text role="heading" aria-level={2} style={Typography.headline}>
              {text('HotelRoomAmenities')}
            </Text>
            <Amenities names={amenities} />
          </>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.field }, bold: { fontWeight: '600' } });
