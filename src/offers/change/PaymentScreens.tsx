import { StyleSheet, View } from 'react-native';
import type { BasketModel } from '@/basket/flightBasket';
import { formatCount, useText } from '@/core/dictionary';
import { refreshPoints } from '@/core/memberDetails';
import { navigate } from '@/core/navigation';
import { useObservable } from '@/core/observable';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember } from '@/core/user';
import { activePayment } from '@/payment/activePayment';
import { Completion } from '@/payment/Completion';
import { PaymentFooter } from '@/payment/PaymentFooter';
import { PaymentForm } from '@/payment/PaymentForm';
import { usePaymentForm } from '@/payment/usePaymentForm';
import { useMoneyConverter } from '@/refdata/currency';
import type { Money } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { BaseScreen } from '@/ui/BaseScreen';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Palette, Radius, Spacing } from '@/ui/theme';
import { NoOpenRequest } from '../NoOpenRequest';
import { OfferResultPage } from '../OfferResultPage';
import { OfferHistoryLink, OfferStepHeader } from '../OfferStep';
import { selectReissuedFlights } from '../slice';
import { navigateToBack } from './closeChange';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { createChangeOffer, formatPassengers } from './offerModel';
import { createChangePurchase } from './purchase';

const titleKey = 'UserReissueOfferOperation';

export function ReissueOfferPaymentScreen() {
  const inputs = { text: useText(), names: useNames() };
  const basket = useSelector(selectReissuedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  const change = basket && createChangeOffer(offers, basket, inputs);
  if (!change?.price) return <NoOpenRequest titleKey={titleKey} />;
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey={titleKey}>
          <HeaderChatButton />
        </ScreenHeader>
        <Page basket={basket!} change={change} price={change.price} />
      </View>
    </BaseScreen>
  );
}

interface Props {
  readonly basket: BasketModel;
  readonly change: NonNullable<ReturnType<typeof createChangeOffer>>;
  readonly price: Money;
}
function Page({ basket, change, price }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const convert = useMoneyConverter();
  const isMember = useSelector(userIsMember);
  const currency = useSelector(userCurrency);
  const { title, subtitle, flights, passengers } = change;
  const purchase = createChangePurchase({ basket, price, convert, currency, isMember });
  const form = usePaymentForm(purchase);
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <OfferStepHeader title={title && text(title)} subtitle={subtitle && text(subtitle)} />
        <View style={styles.card}>
          <ReissueFlightsComparison pairs={flights} />
          <ReissuePassengersLine {...formatPassengers(passengers, text)} />
        </View>
        <PaymentForm form={form} purchase={purchase} />
        <OfferHistoryLink
          text={text('AutomatedOfferFinalizedReissueOffers')}
          onClick={() => dispatch(navigate('ReissueOfferHistory'))}
        />
      </KeyboardScroll>
      <PaymentFooter form={form} purchase={purchase} note={formatCount(text, passengers.length, 'FlightPassenger')} />
    </>
  );
}

/** The success page. */
export const ReissueCheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion>{() => <Changed />}</Completion>
    </View>
  </BaseScreen>
);
const leave = (): Thunk => (dispatch) => {
  dispatch(refreshPoints());
  dispatch(navigateToBack());
};
function Changed() {
  // Changes to a flight at the same or a lower price cost nothing
  const freeTitle = useObservable(activePayment, (current) =>
    current?.purchase.due?.amount === 0 ? current.purchase.texts.found : undefined,
  );
  return (
    <OfferResultPage
      titleKey={titleKey}
      image="offer_approved"
      title={freeTitle ?? 'PaymentPaymentSuccesfulMessage'}
      subtitle="AutomatedOfferReissueOfferAccepted"
      button="AutomatedOfferMasterYes"
      onNewSearchClick={leave}
      onLeave={leave}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  page: { gap: Spacing.group, padding: Spacing.edge },
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
});
