import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '@/basket/flights/ExtrasTables';
import { FlightSection } from '@/basket/flights/FlightSection';
import { freeBaggage } from '@/basket/flights/freeBaggage';
import { InsuranceOffers } from '@/basket/insurance/InsuranceOffers';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { useTravelInsurance } from '@/basket/insurance/travelOffer';
import { flightPrice } from '@/basket/prices/flightPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { priceNotes } from '@/basket/prices/priceNotes';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';
import type { ReserveResult } from '@/basket/reservation';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { useBackButton } from '@/core/back';
import { counted, useText } from '@/core/dictionary';
import { navigate, navigateToFlightSearch, searchAnew, useParams } from '@/core/navigation';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userIsMember, userLanguage } from '@/core/user';
import { PaymentFoot } from '@/payment/PaymentFoot';
import { PaymentForm } from '@/payment/PaymentForm';
import { usePaymentForm } from '@/payment/usePaymentForm';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { HeaderChat } from '@/ui/HeaderChat';
import { KeyboardScroll, useScrollTo } from '@/ui/KeyboardScroll';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Space, Tones } from '@/ui/theme';
import { useCampaignCode } from './campaignCode';
import { insurableOf, insuranceForReservation } from './insurance';
import { flightPurchase, isZelvi } from './purchase';
import { ReservationDoneNote } from './ReservationDoneNote';
import { isOver, ReservationOver } from './ReservationOver';
import { backToHome, cancelReservation, fillBasket, isReserving, leaveReservation } from './reserve';
import { Waiting } from './Waiting';

/** A reservation, just asked for or held for a while: it can be paid here, or given back. */
export function ReserveScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { basketId, isThere, sendNotification = false } = useParams('Payment');
  const { results, isReservationCancelled: isCancelled } = useSelector(({ Payment }) => Payment.reservation);
  const isHeld = basketId !== undefined;
  const [isReady, setReady] = useState(!isHeld);
  const load = useEffectEvent(() => {
    if (isHeld) void dispatch(fillBasket(basketId, isThere)).then(() => setReady(true));
  });
  useEffect(() => load(), []);
  const isEnded = isCancelled || (!!results && isOver(results));
  const leave = (): Step<boolean> =>
    isHeld ? navigate('BACK', { targetName: 'Payment' }) : isEnded ? searchAnew() : leaveReservation();
  useBackButton(() => dispatch(leave()));
  const [isEmpty] = useState(() => !isHeld && !results && !isReserving());
  const waiting = isEmpty ? (
    <Empty
      icon="plane_right"
      title={text('PaymentNothingHere')}
      buttonText={text('PaymentToHome')}
      onPress={() => dispatch(navigateToFlightSearch())}
    />
  ) : (
    <Waiting says={isHeld ? 'FlightOpeningReservation' : 'FlightReserving'} isSaid={!isHeld} />
  );
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="PaymentPaymentInformation" onBackPress={leave}>
          <HeaderChat />
        </ScreenHeader>
        {!(results && isReady) ? (
          waiting
        ) : isEnded ? (
          <ReservationOver reservation={results} isCancelled={isCancelled} />
        ) : (
          <ReservePage
            key={results.basketId}
            reservation={results}
            isOnlyHeld={!isHeld && sendNotification}
            isQuoted={isHeld && results.travelOffer !== undefined}
          />
        )}
      </View>
    </BaseScreen>
  );
}

interface PageProps {
  readonly reservation: ReserveResult;
  /** The traveller only wanted to have it held. */
  readonly isOnlyHeld: boolean;
  /** The insurer has just been asked. */
  readonly isQuoted: boolean;
}
function ReservePage({ reservation, isOnlyHeld, isQuoted }: PageProps) {
  const dispatch = useDispatch();
  const means = usePriceMeans();
  const { text, convert, currency } = means;
  const { basketId, products, passengers, notices } = reservation;
  const isMember = useSelector(userIsMember);
  const langCode = useSelector(userLanguage);

  const refundOffer = RefundInsuranceModel(products);
  const [isRefundSelected, setRefundSelected] = useState(refundOffer.isSelected);
  const refund = {
    offer: refundOffer,
    isSelected: isRefundSelected,
    toggle: () => setRefundSelected(!isRefundSelected),
  };
  const travel = useTravelInsurance({
    basket: reservation,
    ask: () => insuranceForReservation(reservation),
    of: isQuoted ? '' : `${basketId}`,
    start: reservation.travelOffer,
  });
  const insurances = { refund, travel };
  const code = useCampaignCode(reservation);

  const purchase = flightPurchase({
    reservation,
    insurances,
    code,
    isMember,
    langCode,
    currency,
    convert,
  });
  const form = usePaymentForm(purchase);
  const payment = useRef<View>(null);
  const [isScrolled, setScrolled] = useState(false);
  const purchased = { page: 'reserve', purchase: reservation } as const;
  const price = flightPrice(
    {
      page: 'reserve',
      products,
      hasZelviFlight: isZelvi(reservation),
      baggage: freeBaggage(reservation, 'reserve', text),
      insurances,
      codeTotal: code.total && convert(code.total),
    },
    means,
  );
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page} onScroll={() => setScrolled(true)}>
        {isOnlyHeld && <ReservationDoneNote reservation={reservation} payment={payment} />}
        {!isOnlyHeld && !isScrolled && <ScrollDown to={payment} />}
        <PriceSection
          price={price}
          notes={priceNotes({ page: 'reserve', products, notices, isMember }, text)}
          toggle={{ refundInsurance: refund.toggle, travelInsurance: travel?.toggle }}
        />
        <LoginPromptCard />
        <ExtraBaggageTable {...purchased} />
        <ExtraHandBaggageTable {...purchased} />
        <FlightSection {...purchased} cancelReservation={() => dispatch(cancelReservation(basketId))} />
        <BookedTravellers page="reserve" basket={reservation} change={() => dispatch(backToHome())} />
        <SeatAndMealTable {...purchased} />
        <InsuranceOffers
          product="flight"
          refund={refund}
          travel={travel}
          insurable={insurableOf(passengers).map(({ FirstName, LastName }) => `${FirstName ?? ''} ${LastName ?? ''}`)}
        />
        <View ref={payment}>
          <PaymentForm form={form} purchase={purchase} />
        </View>
      </KeyboardScroll>
      <PaymentFoot form={form} purchase={purchase} note={counted(text, passengers.length, 'FlightPassenger')} />
    </>
  );
}

/** Who came to pay is led to the payment, unless he looks around by then. */
function ScrollDown({ to }: { readonly to: RefObject<View | null> }) {
  const scrollTo = useScrollTo();
  const go = useEffectEvent(() => scrollTo(to.current));
  useEffect(() => {
    const timer = setTimeout(() => go(), 900);
    return () => clearTimeout(timer);
  }, []);
  return null;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.group, padding: Space.edge },
});
