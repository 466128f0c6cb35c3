import { StyleSheet, View } from 'react-native';
import type { BasketModel } from '@/basket/flightBasket';
import { counted, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember } from '@/core/user';
import { userActions } from '@/core/userActions';
import { Completion } from '@/payment/Completion';
import { PaymentFoot } from '@/payment/PaymentFoot';
import { PaymentForm } from '@/payment/PaymentForm';
import { usePaymentForm } from '@/payment/usePaymentForm';
import { useMoney } from '@/refdata/currency';
import type { Money } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { BaseScreen } from '@/ui/BaseScreen';
import { HeaderChat } from '@/ui/HeaderChat';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Corners, Space, Tones } from '@/ui/theme';
import { NothingOpen } from '../NothingOpen';
import { OfferResultPage } from '../OfferResultPage';
import { OfferHistoryLink, OfferStepHeader } from '../OfferStep';
import { reissuedFlights } from '../slice';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { navigateToBack } from './leave';
import { changeOffer, passengersLine } from './offerModel';
import { changePurchase } from './purchase';

const titleKey = 'UserReissueOfferOperation';

/** An accepted change is paid here. */
export function ReissueOfferPaymentScreen() {
  const inputs = { text: useText(), names: useNames() };
  const basket = useSelector(reissuedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  const change = basket && changeOffer(offers, basket, inputs);
  if (!change?.price) return <NothingOpen titleKey={titleKey} />;
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey={titleKey}>
          <HeaderChat />
        </ScreenHeader>
        <Page basket={basket!} change={change} price={change.price} />
      </View>
    </BaseScreen>
  );
}

interface Props {
  readonly basket: BasketModel;
  readonly change: NonNullable<ReturnType<typeof changeOffer>>;
  readonly price: Money;
}
function Page({ basket, change, price }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const convert = useMoney();
  const isMember = useSelector(userIsMember);
  const currency = useSelector(userCurrency);
  const { title, subtitle, flights, passengers } = change;
  const purchase = changePurchase({ basket, price, convert, currency, isMember });
  const form = usePaymentForm(purchase);
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <OfferStepHeader title={title && text(title)} subtitle={subtitle && text(subtitle)} />
        <View style={styles.card}>
          <ReissueFlightsComparison pairs={flights} />
          <ReissuePassengersLine {...passengersLine(passengers, text)} />
        </View>
        <PaymentForm form={form} purchase={purchase} />
        <OfferHistoryLink
          text={text('AutomatedOfferFinalizedReissueOffers')}
          onClick={() => dispatch(navigate('ReissueOfferHistory'))}
        />
      </KeyboardScroll>
      <PaymentFoot form={form} purchase={purchase} note={counted(text, passengers.length, 'FlightPassenger')} />
    </>
  );
}

/** The change is done. */
export const ReissueCheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion>{() => <Changed />}</Completion>
    </View>
  </BaseScreen>
);
function Changed() {
  const dispatch = useDispatch();
  const isMember = useSelector(userIsMember);
  const leave = () => {
    // Points were spent
    if (isMember) void dispatch(userActions.fillUserDetails(undefined, true));
    return navigateToBack();
  };
  return (
    <OfferResultPage
      titleKey={titleKey}
      image="offer_approved"
      title="PaymentPaymentSuccesfulMessage"
      subtitle="AutomatedOfferReissueOfferAccepted"
      button="AutomatedOfferMasterYes"
      onNewSearchClick={leave}
      leave={leave}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.group, padding: Space.edge },
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
});
