import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RoomPrice } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { useFrameWidth } from '@/platform/window';
import { BaseScreen } from '@/ui/BaseScreen';
import { useBottomInset } from '@/ui/BottomSafeArea';
import { focusView } from '@/ui/focus';
import { Html } from '@/ui/Html';
import { getAnimationDuration } from '@/ui/motion';
import { SkeletonCards } from '@/ui/results/SkeletonCards';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { HotelHeader } from '../HotelHeader';
import { Stars } from '../results/HotelResultCard';
import { formatRating, priceDetailText } from '../stayTexts';
import { useFetchForUser } from '../useRefetchForUser';
import { Amenities } from './Amenities';
import type { Allocation, RoomType } from './allocation';
import { CancellationTerms } from './CancellationTerms';
import { HotelRules } from './HotelRules';
import { Pictures } from './Pictures';
import { RoomCard } from './RoomCard';
import { RoomDetails } from './RoomDetails';
import { footerSpace, RoomsFooter } from './RoomsFooter';
import { allocate, setChosenRoom } from './thunks';

/** A hotel with its rooms and their prices. */
export function HotelAllocateScreen() {
  const text = useText();
  const hotel = useSelector(({ Hotel }) => Hotel.allocate.results);
  useFetchForUser(allocate);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <HotelHeader />
        {hotel ? (
          <HotelPage hotel={hotel} />
        ) : (
          <View style={styles.waiting}>
            <SkeletonCards height={230} message={text('HotelStillSearching')} />
          </View>
        )}
      </View>
    </BaseScreen>
  );
}

/** How much of the rooms must be visible to count as in view. */
const minVisibleHeight = 120;

/** The room shown in a modal. Kept while the modal closes. */
interface OpenedRoom {
  readonly room?: RoomType;
  readonly price?: RoomPrice;
  readonly what?: 'details' | 'terms';
}
function HotelPage({ hotel }: { readonly hotel: Allocation }) {
  const dispatch = useDispatch();
  const text = useText();
  const criteria = useSelector(({ Hotel }) => Hotel.search.searchCriteria);
  const bottom = useBottomInset();
  const stars = useSelector(({ Hotel }) => Hotel.search.base.chosenHotel?.StarNumber) ?? 0;
  const [openedRoom, setOpenedRoom] = useState<OpenedRoom>({});
  const page = useRef<ScrollView>(null);
  const rooms = useRef<View>(null);
  const layout = useRef({ rooms: 0, end: 0, window: 0, scrolled: 0 });
  const [isRoomInView, setRoomInView] = useState(true);
  const updateRoomVisibility = (changes: Partial<typeof layout.current>) => {
    const now = Object.assign(layout.current, changes);
    if (!now.end || !now.window) return;
    const [top, end] = [now.scrolled + minVisibleHeight, now.scrolled + now.window - footerSpace - minVisibleHeight];
    setRoomInView(now.rooms < end && top < now.end);
  };
  const scrollToRooms = () => {
    page.current?.scrollTo({ y: layout.current.rooms - Spacing.edge, animated: getAnimationDuration(1) > 0 });
    // Hiding the footer loses the focus
    focusView(rooms.current);
  };
  const { HotelDetails, MobileImageRoot: imageRoot, RoomTypes, HotelAmenities } = hotel;
  const { HotelName, Address, SurveyScore, Description, HotelImages, HotelRule } = HotelDetails;
  const detail = criteria ? priceDetailText(criteria, text) : '';
  // Long names don't fit into half a row
  const amenities = HotelAmenities.filter((name) => name.length < 16);
  const close = () => setOpenedRoom({ ...openedRoom, what: undefined });
  return (
    <>
      <ScrollView
        ref={page}
        contentContainerStyle={[styles.page, { paddingBottom: footerSpace + Spacing.group + bottom }]}
        onLayout={({ nativeEvent }) => updateRoomVisibility({ window: nativeEvent.layout.height })}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => updateRoomVisibility({ scrolled: nativeEvent.contentOffset.y })}
      >
        <Pictures root={imageRoot} paths={HotelImages} width={useFrameWidth()} />
        <View style={styles.about}>
          {!!SurveyScore && (
            <Text style={styles.score}>{`${text('HotelCustomerPoint') ?? ''}: ${formatRating(SurveyScore / 10)}`}</Text>
          )}
          <Text role="heading" aria-level={2} style={Typography.title}>
            {HotelName}
          </Text>
          <Stars accessible count={stars} />
          {!!Address && <Text style={styles.quiet}>{Address}</Text>}
          {!!Description && <Html html={Description} />}
        </View>
        <View
          ref={rooms}
          tabIndex={-1}
          style={styles.rooms}
          onLayout={({ nativeEvent: { layout } }) =>
            updateRoomVisibility({ rooms: layout.y, end: layout.y + layout.height })
          }
        >
          {RoomTypes.map((room, at) =>
            room.RoomPrices.map((price, index) => (
              <RoomCard
                key={`${price.PriceKey}`}
                room={room}
                price={price}
                imageRoot={imageRoot}
                priceDetailText={detail}
                onSelect={() => dispatch(setChosenRoom(at, index))}
                onOpenDetails={() => setOpenedRoom({ room, price, what: 'details' })}
                onOpenTerms={() => setOpenedRoom({ room, price, what: 'terms' })}
              />
            )),
          )}
        </View>
        {amenities.length > 0 && (
          <Card title={text('HotelHotelAmenities')}>
            <Amenities names={amenities} />
          </Card>
        )}
        {HotelRule && (
          <Card title={text('HotelHotelOpportunities')}>
            <HotelRules rule={HotelRule} />
          </Card>
        )}
      </ScrollView>
      <RoomsFooter rooms={RoomTypes} isShown={!isRoomInView} onPress={scrollToRooms} />
      <RoomDetails {...openedRoom} imageRoot={imageRoot} isVisible={openedRoom.what === 'details'} onClose={close} />
      <CancellationTerms price={openedRoom.price} isVisible={openedRoom.what === 'terms'} onClose={close} />
    </>
  );
}

const Card = ({ title, children }: { readonly title?: string; readonly children: ReactNode }) => (
  <View style={styles.card}>
    <Text role="heading" aria-level={2} style={Typography.headline}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  waiting: { flex: 1, paddingTop: Spacing.edge, overflow: 'hidden' },
  page: { gap: Spacing.edge },
  about: { gap: 6, padding: Spacing.edge, marginTop: -Spacing.edge, backgroundColor: Palette.card },
  score: { ...Typography.body, fontWeight: '700', color: Palette.action },
  quiet: { ...Typography.body, color: Palette.muted },
  rooms: { gap: Spacing.field, paddingHorizontal: Spacing.edge, outlineStyle: 'solid', outlineWidth: 0 },
  card: {
    gap: Spacing.field,
    marginHorizontal: Spacing.edge,
    padding: Spacing.edge,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
});
