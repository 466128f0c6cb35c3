import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { useFrameWidth } from '@/platform/window';
import { BaseScreen } from '@/ui/BaseScreen';
import { takeFocus } from '@/ui/focus';
import { Html } from '@/ui/Html';
import { movement } from '@/ui/motion';
import { useBottomSpace } from '@/ui/PageEnd';
import { WaitingCards } from '@/ui/results/WaitingCards';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { HotelHead } from '../HotelHead';
import { Stars } from '../results/HotelResultCard';
import { priceDetailText } from '../stayTexts';
import { useAnswer } from '../useFresh';
import { Amenities } from './Amenities';
import type { Allocation, RoomPrice, RoomType } from './allocation';
import { Pictures } from './Pictures';
import { RoomCard } from './RoomCard';
import { RoomDetails } from './RoomDetails';
import { footSpace, RoomsFoot } from './RoomsFoot';
import { Rules } from './Rules';
import { allocate, setChosenRoom } from './steps';
import { Terms } from './Terms';

/** A hotel with its rooms and their prices. */
export function HotelAllocateScreen() {
  const text = useText();
  const hotel = useSelector(({ Hotel }) => Hotel.allocate.results);
  useAnswer(allocate);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <HotelHead />
        {hotel ? (
          <HotelPage hotel={hotel} />
        ) : (
          <View style={styles.waiting}>
            <WaitingCards height={230} says={text('HotelStillSearching')} />
          </View>
        )}
      </View>
    </BaseScreen>
  );
}

/** So much of a room is to be seen before it counts as in view. */
const peek = 120;

/** A room that is looked at more closely. It stays while its window closes. */
interface Shown {
  readonly room?: RoomType;
  readonly price?: RoomPrice;
  readonly what?: 'details' | 'terms';
}
function HotelPage({ hotel }: { readonly hotel: Allocation }) {
  const dispatch = useDispatch();
  const text = useText();
  const guests = useSelector(({ Hotel }) => Hotel.search.searchCriteria?.preferences.guests) ?? [];
  const bottom = useBottomSpace();
  const stars = useSelector(({ Hotel }) => Hotel.search.base.chosenHotel?.StarNumber) ?? 0;
  const [shown, setShown] = useState<Shown>({});
  const page = useRef<ScrollView>(null);
  const rooms = useRef<View>(null);
  const place = useRef({ rooms: 0, end: 0, window: 0, scrolled: 0 });
  const [isRoomInView, setRoomInView] = useState(true);
  const look = (seen: Partial<typeof place.current>) => {
    const now = Object.assign(place.current, seen);
    if (!now.end || !now.window) return;
    const [top, end] = [now.scrolled + peek, now.scrolled + now.window - footSpace - peek];
    setRoomInView(now.rooms < end && top < now.end);
  };
  const goToRooms = () => {
    page.current?.scrollTo({ y: place.current.rooms - Space.edge, animated: movement(1) > 0 });
    // The foot leaves with the focus
    takeFocus(rooms.current);
  };
  const { HotelDetails, MobileImageRoot: imageRoot, RoomTypes, HotelAmenities } = hotel;
  const { HotelName, Address, SurveyScore, Description, HotelImages, HotelRule } = HotelDetails;
  const detail = priceDetailText(hotel.nights, guests, text);
  // Long ones don't fit into half a row
  const amenities = (HotelAmenities ?? []).map(({ AmenityName }) => AmenityName).filter((name) => name.length < 16);
  const close = () => setShown({ ...shown, what: undefined });
  return (
    <>
      <ScrollView
        ref={page}
        contentContainerStyle={[styles.page, { paddingBottom: footSpace + Space.group + bottom }]}
        onLayout={({ nativeEvent }) => look({ window: nativeEvent.layout.height })}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => look({ scrolled: nativeEvent.contentOffset.y })}
      >
        <Pictures root={imageRoot} paths={HotelImages ?? []} width={useFrameWidth()} />
        <View style={styles.about}>
          {!!SurveyScore && (
            <Text style={styles.score}>{`${text('HotelCustomerPoint') ?? ''}: ${SurveyScore / 10}`}</Text>
          )}
          <Text role="heading" aria-level={2} style={Letters.title}>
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
          onLayout={({ nativeEvent: { layout } }) => look({ rooms: layout.y, end: layout.y + layout.height })}
        >
          {RoomTypes.map((room, at) =>
            room.RoomPrices.map((price, index) => (
              <RoomCard
                key={price.PriceKey}
                room={room}
                price={price}
                imageRoot={imageRoot}
                priceDetailText={detail}
                choose={() => dispatch(setChosenRoom(at, index))}
                openDetails={() => setShown({ room, price, what: 'details' })}
                openTerms={() => setShown({ room, price, what: 'terms' })}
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
            <Rules rule={HotelRule} />
          </Card>
        )}
      </ScrollView>
      <RoomsFoot rooms={RoomTypes} isShown={!isRoomInView} onPress={goToRooms} />
      <RoomDetails {...shown} imageRoot={imageRoot} isVisible={shown.what === 'details'} close={close} />
      <Terms price={shown.price} isVisible={shown.what === 'terms'} close={close} />
    </>
  );
}

const Card = ({ title, children }: { readonly title?: string; readonly children: ReactNode }) => (
  <View style={styles.card}>
    <Text role="heading" aria-level={2} style={Letters.name}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  waiting: { flex: 1, paddingTop: Space.edge, overflow: 'hidden' },
  page: { gap: Space.edge },
  about: { gap: 6, padding: Space.edge, marginTop: -Space.edge, backgroundColor: Tones.card },
  score: { ...Letters.text, fontWeight: '700', color: Tones.action },
  quiet: { ...Letters.text, color: Tones.quiet },
  rooms: { gap: Space.field, paddingHorizontal: Space.edge, outlineStyle: 'solid', outlineWidth: 0 },
  card: {
    gap: Space.field,
    marginHorizontal: Space.edge,
    padding: Space.edge,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
});
