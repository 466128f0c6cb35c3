import { type ReactNode, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CopyCode } from '@/basket/CopyCode';
import type { BookingCode } from '@/basket/codes';
import { openOverlays, useBackButton } from '@/core/back';
import { useText } from '@/core/dictionary';
import { resetRoute } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { userIsMember } from '@/core/user';
import { userActions } from '@/core/userActions';
import { useWasMember } from '@/core/wasMember';
import { FootBar } from '@/ui/FootBar';
import { isTyping } from '@/ui/focus';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { type Bought, openBought, wayToBought } from './bought';
import { Congratulations } from './Congratulations';

/** Points were spent or earned: the member's details are asked for anew. */
const renewPoints: Step = (dispatch, getState) => {
  if (userIsMember(getState())) void dispatch(userActions.fillUserDetails(undefined, true));
};
const goHome = (): Step<boolean> => (dispatch) => {
  dispatch(renewPoints);
  dispatch(resetRoute());
  return true;
};

interface Props extends Bought {
  readonly codes: readonly BookingCode[];
  /** The paid card, where it may be saved. */
  readonly mask?: string;
  /** Keys of the product's own sentences. */
  readonly messages?: readonly string[];
  /** What else there is to know of the booking. */
  readonly children: ReactNode;
}
/**
 * What was bought, right after it was paid: first the code that one needs. Back leads home, never to the bank, and the
 * foot to the booking.
 */
export function PaidPage({ codes, mask, messages, children, ...bought }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const isMembers = useWasMember();
  useBackButton(() => dispatch(goHome()));
  useEffect(() => {
    const asking = setInterval(() => {
      // Not over the code that keeps the card, nor into what is being typed
      if (openOverlays() || isTyping()) return;
      clearInterval(asking);
      dispatch(userActions.rateUs());
    }, 5000);
    return () => clearInterval(asking);
  }, [dispatch]);
  const open = () => {
    dispatch(renewPoints);
    dispatch(openBought(bought, isMembers));
  };
  return (
    <>
      <ScreenHeader titleKey="MasterTitleCheckOut" onBackPress={goHome}>
        <HeaderChat />
      </ScreenHeader>
      <ScrollView contentContainerStyle={styles.page}>
        {codes.length > 0 && (
          <View style={styles.codes}>
            {/* As the page calls it that looks bookings up */}
            <Text style={Letters.text}>
              {text(bought.product === 'hotel' ? 'HotelReservationCode' : 'PaymentBookingCode')}
            </Text>
            {codes.map(({ code, ways }) => (
              <View key={code} style={styles.code}>
                <CopyCode code={code} isLarge />
                {codes.length > 1 && <Text style={Letters.small}>{ways.join(', ')}</Text>}
              </View>
            ))}
          </View>
        )}
        <Congratulations messages={messages} mask={mask} />
        {children}
      </ScrollView>
      <FootBar text={text(wayToBought(isMembers))} onPress={open} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: Space.group, padding: Space.edge },
  codes: { alignItems: 'center', padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  code: { alignItems: 'center' },
});
