import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { directionKey } from '@/basket/flights/cards';
import { FlightSection } from '@/basket/flights/FlightSection';
import { freeBaggage } from '@/basket/flights/freeBaggage';
import { directionsOf } from '@/basket/flights/groups';
import { lastFlightDay } from '@/basket/flights/lastFlightDay';
import { InsuranceOffers } from '@/basket/insurance/InsuranceOffers';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { useFormInsurance } from '@/basket/insurance/travelOffer';
import { flightPrice } from '@/basket/prices/flightPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { priceNotes } from '@/basket/prices/priceNotes';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';
import { ContactForm } from '@/basket/travellers/ContactForm';
import { TravelRules } from '@/basket/travellers/checks';
import type { HistoryPlace } from '@/basket/travellers/history';
import { TravellerForms } from '@/basket/travellers/TravellerForm';
import { checkTravel, mark, useTravelForm } from '@/basket/travellers/travelForm';
import { useTyped } from '@/basket/travellers/typed';
import { useBackButton } from '@/core/back';
import { counted } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { showMoney, total } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { HeaderChat } from '@/ui/HeaderChat';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Space, Tones } from '@/ui/theme';
import { allocate, getProviderConstraints, goBack, mileAirlineOf, needsPassports, openAllocation } from './allocate';
import type { AllocateResult } from './calls';
import { noChoices, sells } from './choices';
import { ExtraBaggage } from './ExtraBaggage';
import { extrasOf, offersOf } from './extras';
import { insuranceForForm } from './insurance';
import { Packages } from './Packages';
import { fareOf, isZelvi } from './purchase';
import { refusedField } from './refusals';
import { reserve } from './reserve';
import { SET_PASSENGER_HISTORY } from './slice';
import { Waiting } from './Waiting';

/** Who flies, with what, for how much: from the chosen flights to their reservation. */
export function FlightPassengersScreen() {
  const dispatch = useDispatch();
  const [basket, setBasket] = useState<AllocateResult>();
  useBackButton(() => dispatch(goBack()));
  useEffect(() => {
    const end = openAllocation();
    void dispatch(allocate()).then((result) => result && setBasket(result));
    return end;
  }, [dispatch]);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="FlightPassengerInformation" onBackPress={() => goBack()}>
          <HeaderChat />
        </ScreenHeader>
        {basket ? <FlightPassengersPage basket={basket} /> : <Waiting says="FlightAllocating" />}
      </View>
    </BaseScreen>
  );
}

const history: HistoryPlace = {
  read: ({ Flight }) => Flight.passengers.history,
  store: SET_PASSENGER_HISTORY,
};

/** The provider's limits come a little later. */
function useRules(basket: AllocateResult) {
  const dispatch = useDispatch();
  const departure = useSelector(({ Flight }) => Flight.search.searchCriteria?.date.departure) ?? '';
  const [nameLengths, setLengths] = useState<TravelRules['nameLengths']>();
  useEffect(() => {
    let isOpen = true;
    void dispatch(getProviderConstraints()).then(({ data }) => isOpen && data && setLengths(data));
    return () => {
      isOpen = false;
    };
  }, [dispatch]);
  return TravelRules({
    product: 'flight',
    departure,
    lastDay: lastFlightDay(basket.products) ?? departure,
    isPassportNeeded: needsPassports(basket),
    mileAirline: mileAirlineOf(basket),
    ...(nameLengths && { nameLengths }),
  });
}

function FlightPassengersPage({ basket }: { readonly basket: AllocateResult }) {
  const dispatch = useDispatch();
  const { basketId, products, notices } = basket;
  const means = usePriceMeans(products[0]?.PriceSummary.Currency);
  const { text, convert } = means;
  const isMember = useSelector(userIsMember);
  const rules = useRules(basket);
  const form = useTravelForm(products, 'flight');
  useTyped('flight', form, basketId);

  const [choices, setChoices] = useState(noChoices);
  const offers = offersOf(basket);
  const travellers = useLive(form, (all) => all.filledIn.travellers);
  const refundOffer = RefundInsuranceModel(products);
  const [isRefundSelected, setRefundSelected] = useState(refundOffer.isSelected);
  const travel = useFormInsurance(form, { basket, ask: () => insuranceForForm(basket, form.get().travellers) });
  const refund = {
    offer: refundOffer,
    isSelected: isRefundSelected,
    toggle: () => setRefundSelected(!isRefundSelected),
  };
  const extras = extrasOf({ basket, offers, choices, travellers }, means);
  const price = flightPrice(
    {
      page: 'form',
      products,
      hasZelviFlight: isZelvi(basket),
      baggage: sells(offers, choices, 'HandBaggageOptions') ? [] : freeBaggage(basket, 'form', text),
      extras,
      insurances: { refund, travel },
    },
    means,
  );

  const goOn = (sendNotification: boolean) => {
    if (dispatch(checkTravel(form, rules))) return;
    const typed = form.get();
    const booking = {
      basketId,
      travellers: typed.travellers,
      contact: typed.contact,
      isMailingAccepted: typed.mailing.isAccepted,
      offers,
      choices,
      mileAirline: rules.mileAirline,
      isRefundInsuranceSelected: refundOffer.isActive && isRefundSelected,
      isTravelInsuranceSelected: travel ? travel.isSelected : null,
      travelOffer: travel?.offer,
      fare: total([convert(fareOf(basket)), extras.price]),
      sendNotification,
    };
    const refused = (failure: Parameters<typeof refusedField>[0]) =>
      mark(form, dispatch(refusedField(failure, form.get())));
    void dispatch(reserve(booking, refused));
  };

  const baggage = {
    offers,
    choices,
    change: setChoices,
    travellers,
    ways: directionsOf(basket, 'form').map((direction) => {
      const [first, last] = [direction.group[0]!.segment, direction.group.at(-1)!.segment];
      return `${text(directionKey(direction, 'form')) ?? ''} (${first.Origin}-${last.Destination})`;
    }),
  };
  const sold = (['BaggageOptions', 'HandBaggageOptions'] as const).filter((kind) => sells(offers, choices, kind));
  // The price shows at once; the forms of a large family follow below it, without holding up a tap
  const isWhole = useDeferredValue(true, false);
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        <PriceSection
          price={price}
          notes={priceNotes({ page: 'form', products, notices, isMember }, text)}
          toggle={{ refundInsurance: refund.toggle, travelInsurance: travel?.toggle }}
          isFolded
        >
          <Packages offers={offers} choices={choices} change={setChoices} />
        </PriceSection>
        {sold.length > 0 && (
          <View style={styles.baggage}>
            {sold.map((kind) => (
              <ExtraBaggage key={kind} kind={kind} {...baggage} />
            ))}
          </View>
        )}
        <LoginPromptCard />
        {isWhole && (
          <>
            <FlightSection page="form" purchase={basket} />
            <TravellerForms form={form} rules={rules} history={history} />
            <ContactForm form={form} product="flight" history={history} />
            <InsuranceOffers product="flight" refund={refund} travel={travel} insurable={form} />
            {products.some(({ IsReservable }) => IsReservable) && (
              <SubmitButtonWhite text={text('FlightMakeReservationButton')} onPress={() => goOn(true)} />
            )}
          </>
        )}
      </KeyboardScroll>
      <FootBar
        total={price.total && showMoney(price.total)}
        note={counted(text, travellers.length, 'FlightPassenger')}
        text={text('PaymentReservationPagePaymentButtonText')}
        onPress={() => goOn(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  page: { gap: Space.group, padding: Space.edge },
  baggage: { gap: 8 },
});
